using System.Numerics;

namespace Rosette.Studio;

/// <summary>A shell in the form of an ellipsoid, open towards its own x: the cups of blinkers.</summary>
public sealed class BowlSolid(Rig rig, Bone bone, Vector3 center, Vector3 radii, Matrix4x4 axes, float wall)
    : BoneSolid(rig, bone, center, axes)
{
    protected override float Reach => MathF.Max(radii.X, MathF.Max(radii.Y, radii.Z)) + wall;

    public override float Distance(Vector3 p, float flesh)
    {
        Vector3 q = ToLocal(p);
        return MathF.Max(MathF.Abs(EllipsoidDistance(q, radii)) - wall, q.X) * Scale;
    }
}
