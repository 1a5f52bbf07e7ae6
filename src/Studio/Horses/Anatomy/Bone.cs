namespace Rosette.Studio;

/// <summary>Joints of horse and jockey. The four legs follow each other with four bones each: see <see cref="Bones.Leg"/>.</summary>
public enum Bone
{
    Hips, Chest, NeckLow, NeckHigh, Head,
    FrontLeftArm, FrontLeftFore, FrontLeftCannon, FrontLeftFoot,
    FrontRightArm, FrontRightFore, FrontRightCannon, FrontRightFoot,
    HindLeftThigh, HindLeftGaskin, HindLeftCannon, HindLeftFoot,
    HindRightThigh, HindRightGaskin, HindRightCannon, HindRightFoot,
    TailRoot, TailMiddle, TailTip, Mane,
    RiderHips, RiderChest, RiderHead,
    RiderLeftArm, RiderLeftHand, RiderRightArm, RiderRightHand,
    RiderLeftThigh, RiderLeftShin, RiderRightThigh, RiderRightShin,
}

public static class Bones
{
    public static readonly int Count = Enum.GetValues<Bone>().Length;

    /// <param name="leg">0 front left, 1 front right, 2 hind left, 3 hind right.</param>
    /// <param name="part">0 at the body to 3 at the hoof.</param>
    public static Bone Leg(int leg, int part) => Bone.FrontLeftArm + leg * 4 + part;
}
