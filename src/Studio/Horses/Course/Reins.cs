using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The reins of the race model, from the bit to the jockey's hands. The end of each has a bone of its own, which follows the hand that
/// holds it.
/// </summary>
public static class Reins
{
    /// <summary>They come after those of horse and jockey.</summary>
    public const int Bones = 2;

    private const int Pieces = 6;

    public static RaceMesh Build(TextureSheet sheet)
    {
        // It runs out in a point, which the hand hides.
        SkinPoint leather = sheet.Right.Place(HeadSpace.At(0.28f, -0.047f, 0.08f));
        return new[] { -1, 1 }.Select(side => RaceMeshBuilder.Cord(
            [.. Enumerable.Range(0, Pieces + 1).Select(i => (Vector3.Lerp(Bit(side), Grip(side), i / (float)Pieces)
                + Bow(MathF.Sin(i * MathF.PI / Pieces), side), i < Pieces ? 0.008f : 0.002f))],
            Bone.Head, BoneOf(side), leather)).Aggregate((a, b) => a + b);
    }

    /// <summary>It turns with the head, so the rein hangs the same in every pose.</summary>
    public static Matrix4x4 PoseMatrix(Rig rig, int side)
    {
        Vector3 hand = Hand(rig, side), other = Hand(rig, -side), bit = rig.ToPose(Bone.Head, Bit(side));

        // A hand that swings back has let go, and the other holds both.
        float free = Paint.Smooth(0.15f, 0.35f, Vector3.Distance(hand, bit) - Vector3.Distance(other, bit));
        Matrix4x4 bone = rig.PoseMatrix(Bone.Head);
        bone.Translation += Vector3.Lerp(hand, other with { Z = 0 }, free) - Vector3.Transform(Grip(side), bone);
        return bone;
    }

    /// <summary>It hangs a little, and keeps clear of the neck.</summary>
    private static Vector3 Bow(float share, int side) => new(0, -0.05f * share, side * 0.10f * MathF.Sqrt(MathF.Max(0, share)));

    private static Bone BoneOf(int side) => (Bone)(Studio.Bones.Count + (side + 1) / 2);
    private static Vector3 Bit(int side) => HeadSpace.At(0.474f, -0.050f, side * 0.044f);
    private static Vector3 Grip(int side) => new(0.59f, 1.785f, side * 0.104f);
    private static Vector3 Hand(Rig rig, int side) => rig.ToPose(side < 0 ? Bone.RiderLeftHand : Bone.RiderRightHand, Grip(side));
}
