using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The proportions of a horse, as factors of the common anatomy. They stretch the bones with everything on them, so markings
/// and tack fit every build.
/// </summary>
public sealed record Build
{
    private const float FaceStart = 0.22f;

    /// <summary>Size of the whole horse beside others. Only the camera knows it.</summary>
    public float Height { get; init; } = 1;

    public float Head { get; init; } = 1;

    /// <summary>Length of the face in front of the eyes.</summary>
    public float Muzzle { get; init; } = 1;

    public float Eyes { get; init; } = 1;
    public float Neck { get; init; } = 1;
    public float Trunk { get; init; } = 1;

    /// <summary>How high withers and shoulders rise. Over the thin trunk of a foal, those of a grown horse would be a step.</summary>
    public float Withers { get; init; } = 1;

    public float LegLength { get; init; } = 1;
    public float LegGirth { get; init; } = 1;

    public static readonly Build Thoroughbred = new();
    public static readonly Build Slender = new()
    {
        Head = 0.96f, Muzzle = 1.03f, Neck = 0.92f, Trunk = 0.93f, LegLength = 1.07f, LegGirth = 0.92f,
    };
    public static readonly Build Heavy = new()
    {
        Height = 1.03f, Head = 1.06f, Neck = 1.14f, Trunk = 1.10f, LegLength = 0.92f, LegGirth = 1.26f,
    };

    public static readonly Build Foal = new()
    {
        Height = 0.80f, Head = 1.22f, Muzzle = 0.84f, Eyes = 1.16f, Neck = 0.88f, Trunk = 0.84f, Withers = 0.78f,
        LegLength = 1.08f, LegGirth = 1.02f,
    };

    public static readonly Build Youngster = new()
    {
        Height = 0.92f, Head = 1.10f, Muzzle = 0.93f, Eyes = 1.08f, Neck = 0.95f, Trunk = 0.93f, LegLength = 1.05f,
    };

    public static readonly Build Pony = new()
    {
        Height = 0.80f, Head = 1.20f, Muzzle = 0.92f, Eyes = 1.08f, Neck = 1.10f, Trunk = 1.10f, LegLength = 0.80f, LegGirth = 1.20f,
    };

    /// <summary>Stretches a bone along the axes of the rest pose.</summary>
    public Vector3 Scale(Bone bone) => bone switch
    {
        Bone.Head => new Vector3(Head),
        Bone.Chest => new Vector3(1, Withers, 1),
        Bone.NeckLow or Bone.NeckHigh => new Vector3((1 + Neck) / 2),
        _ when IsFreeLeg(bone) => new Vector3(LegGirth, LegLength, LegGirth),
        _ => Vector3.One,
    };

    /// <summary>Moves a place on the face that lies this far from the poll.</summary>
    public float AlongFace(float x) => x < FaceStart ? x : FaceStart + (x - FaceStart) * Muzzle;

    public float FromFace(float x) => x < FaceStart ? x : FaceStart + (x - FaceStart) / Muzzle;

    /// <summary>How much thicker the flesh is on a bone.</summary>
    public float Girth(Bone bone) => bone switch
    {
        Bone.Head => Head,
        Bone.NeckLow or Bone.NeckHigh => Neck,
        _ when IsFreeLeg(bone) => LegGirth,
        <= Bone.HindRightFoot => Trunk,
        _ => 1,
    };

    /// <summary>All of a leg but its first bone, which lies in the trunk.</summary>
    private static bool IsFreeLeg(Bone bone) =>
        bone is >= Bone.FrontLeftArm and <= Bone.HindRightFoot && (bone - Bone.FrontLeftArm) % 4 > 0;
}
