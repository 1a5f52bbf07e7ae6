using System.Numerics;

namespace Rosette.Studio;

/// <summary>A solid that hangs on one bone and has its own axes.</summary>
public abstract class BoneSolid(Rig rig, Bone bone, Vector3 center, Matrix4x4 axes) : Shape
{
    private readonly Matrix4x4 toLocal = Invert(axes * Matrix4x4.CreateTranslation(center) * rig.PoseMatrix(bone));
    private readonly Vector3 posedCenter = rig.ToPose(bone, center);

    /// <summary>Turns lengths in the solid's own axes into lengths of the pose.</summary>
    protected float Scale { get; } = SmallestScale(rig.Build.Scale(bone));

    protected abstract float Reach { get; }
    protected Vector3 ToLocal(Vector3 p) => Vector3.Transform(p, toLocal);

    public override (Vector3 Min, Vector3 Max) Bounds => (posedCenter - new Vector3(Reach * 1.3f), posedCenter + new Vector3(Reach * 1.3f));

    public override SurfacePoint Locate(Vector3 p)
    {
        Vector3 q = ToLocal(p);
        return new SurfacePoint { Rest = rig.ToRest(bone, p), Along = q.X, Around = q.Y, Seed = Seed };
    }

    public override void AddBoneWeights(Vector3 p, float share, Span<float> weights) => weights[(int)bone] += share;

    private static float SmallestScale(Vector3 s) => MathF.Min(s.X, MathF.Min(s.Y, s.Z));

    private static Matrix4x4 Invert(Matrix4x4 m)
    {
        Matrix4x4.Invert(m, out Matrix4x4 inverse);
        return inverse;
    }
}

public sealed class Ellipsoid(Rig rig, Bone bone, Vector3 center, Vector3 radii, Matrix4x4 axes) : BoneSolid(rig, bone, center, axes)
{
    protected override float Reach => MathF.Max(radii.X, MathF.Max(radii.Y, radii.Z));
    public override float Distance(Vector3 p, float flesh) => EllipsoidDistance(ToLocal(p), radii) * Scale;
}

public sealed class Ring(Rig rig, Bone bone, Vector3 center, float radius, float thickness, Matrix4x4 axes)
    : BoneSolid(rig, bone, center, axes)
{
    protected override float Reach => radius + thickness;

    public override float Distance(Vector3 p, float flesh)
    {
        Vector3 q = ToLocal(p);
        return (new Vector2(new Vector2(q.X, q.Y).Length() - radius, q.Z).Length() - thickness) * Scale;
    }
}

/// <summary>
/// A band, bandage or cloth: the skin, thickened, inside a box. It fits every body because it is cut from the body.
/// </summary>
public class Wrap(Rig rig, Bone bone, Vector3 center, Vector3 half, Matrix4x4 axes, float thickness)
    : BoneSolid(rig, bone, center, axes)
{
    protected override float Reach => half.Length() + thickness;

    /// <summary>Rounding of the rim; wide for sheepskin, narrow for leather.</summary>
    public float Soft { get; init; } = 0.004f;

    /// <summary>Radius of the corners.</summary>
    public float Round { get; init; }

    /// <summary>Leaves out everything inside this ellipsoid, such as the eye opening of a hood.</summary>
    public Shape? Opening { get; init; }

    public override float Distance(Vector3 p, float flesh)
    {
        Vector3 d = Vector3.Abs(ToLocal(p)) - half + new Vector3(Round);
        float box = (Vector3.Max(d, Vector3.Zero).Length() + MathF.Min(MathF.Max(d.X, MathF.Max(d.Y, d.Z)), 0) - Round) * Scale;
        float result = SoftMax(flesh - thickness, box, Soft);
        return Opening is null ? result : SoftMax(result, -Opening.Distance(p, flesh), Soft);
    }

    private static float SoftMax(float a, float b, float k)
    {
        float h = MathF.Max(k - MathF.Abs(a - b), 0) / k;
        return MathF.Max(a, b) + h * h * k * 0.25f;
    }
}
