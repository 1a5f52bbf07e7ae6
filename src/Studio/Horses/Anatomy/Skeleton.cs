using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Rest pose in metres: x forward, y up, z to the horse's right, ground at y = 0.
/// </summary>
public static class Skeleton
{
    public const float FrontTrack = 0.125f, HindTrack = 0.13f;
    private static readonly (Bone? Parent, Vector3 Joint)[] Table = new (Bone?, Vector3)[Bones.Count];

    static Skeleton()
    {
        Set(Bone.Hips, null, -0.35f, 1.25f, 0);
        Set(Bone.Chest, Bone.Hips, 0.05f, 1.22f, 0);
        Set(Bone.NeckLow, Bone.Chest, 0.44f, 1.34f, 0);
        Set(Bone.NeckHigh, Bone.NeckLow, 0.67f, 1.64f, 0);
        Set(Bone.Head, Bone.NeckHigh, 0.87f, 1.93f, 0);
        for (int right = 0; right < 2; right++)
        {
            float side = right == 0 ? -1 : 1;
            Chain(right, Bone.Chest, side * FrontTrack, (0.46f, 1.16f), (0.38f, 0.96f), (0.42f, 0.54f), (0.42f, 0.215f));
            Chain(2 + right, Bone.Hips, side * HindTrack, (-0.52f, 1.28f), (-0.42f, 0.98f), (-0.72f, 0.60f), (-0.69f, 0.215f));
        }
        Set(Bone.TailRoot, Bone.Hips, -0.77f, 1.40f, 0);
        Set(Bone.TailMiddle, Bone.TailRoot, -0.90f, 1.15f, 0);
        Set(Bone.TailTip, Bone.TailMiddle, -0.92f, 0.85f, 0);
        Set(Bone.Mane, Bone.NeckHigh, 0.62f, 1.79f, 0);
        RiderSkeleton();
    }

    public static Bone? Parent(Bone bone) => Table[(int)bone].Parent;
    public static Vector3 Joint(Bone bone) => Table[(int)bone].Joint;

    private static void Chain(int leg, Bone body, float z, params (float X, float Y)[] joints)
    {
        for (int part = 0; part < 4; part++)
            Set(Bones.Leg(leg, part), part == 0 ? body : Bones.Leg(leg, part - 1), joints[part].X, joints[part].Y, z);
    }

    private static void RiderSkeleton()
    {
        Set(Bone.RiderHips, Bone.Chest, -0.04f, 1.74f, 0);
        Set(Bone.RiderChest, Bone.RiderHips, 0.10f, 1.84f, 0);
        Set(Bone.RiderHead, Bone.RiderChest, 0.38f, 2.03f, 0);
        for (int right = 0; right < 2; right++)
        {
            float side = right == 0 ? -1 : 1;
            Set(Bone.RiderLeftArm + 2 * right, Bone.RiderChest, 0.30f, 1.94f, side * 0.15f);
            Set(Bone.RiderLeftHand + 2 * right, Bone.RiderLeftArm + 2 * right, 0.36f, 1.70f, side * 0.19f);
            Set(Bone.RiderLeftThigh + 2 * right, Bone.RiderHips, -0.04f, 1.72f, side * 0.10f);
            Set(Bone.RiderLeftShin + 2 * right, Bone.RiderLeftThigh + 2 * right, 0.26f, 1.58f, side * 0.25f);
        }
    }

    private static void Set(Bone bone, Bone? parent, float x, float y, float z) => Table[(int)bone] = (parent, new Vector3(x, y, z));
}
