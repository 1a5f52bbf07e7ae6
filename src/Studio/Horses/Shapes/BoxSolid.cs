using System.Numerics;

namespace Rosette.Studio;

public sealed class BoxSolid(Rig rig, Bone bone, Vector3 center, Vector3 half, Matrix4x4 axes, float rim = 0.004f)
    : BoneSolid(rig, bone, center, axes)
{
    protected override float Reach => half.Length();

    public override float Distance(Vector3 p, float flesh)
    {
        Vector3 d = Vector3.Abs(ToLocal(p)) - half + new Vector3(rim);
        return (Vector3.Max(d, Vector3.Zero).Length() + MathF.Min(MathF.Max(d.X, MathF.Max(d.Y, d.Z)), 0) - rim) * Scale;
    }
}
