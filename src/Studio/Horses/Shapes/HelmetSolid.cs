using System.Numerics;

namespace Rosette.Studio;

/// <summary>A ball cut off by a plane that rises towards the face.</summary>
public sealed class HelmetSolid(Rig rig, Bone bone, Vector3 center, float radius) : BoneSolid(rig, bone, center, Matrix4x4.Identity)
{
    private static readonly Vector3 Rim = Vector3.Normalize(new Vector3(0.35f, -1, 0));

    protected override float Reach => radius * 1.1f;

    public override float Distance(Vector3 p, float flesh)
    {
        Vector3 q = ToLocal(p);
        float ball = EllipsoidDistance(q, new Vector3(radius * 1.04f, radius, radius * 0.96f));
        float cut = Vector3.Dot(q, Rim) - 0.012f;
        float h = MathF.Max(0.01f - MathF.Abs(ball - cut), 0) / 0.01f;
        return MathF.Max(ball, cut) + h * h * 0.0025f;
    }
}
