using System.Numerics;

namespace Rosette.Studio;

/// <summary>A square of firm leather with a thick seam, a little hollow towards its own x: one of a pair of blinkers.</summary>
public sealed class BlinkerSolid(Rig rig, Vector3 center, float half, Matrix4x4 axes) : BoneSolid(rig, Bone.Head, center, axes)
{
    protected override float Reach => 1.5f * half;

    public override float Distance(Vector3 p, float flesh)
    {
        Vector3 q = ToLocal(p);
        Vector2 side = new(q.Y, q.Z), corner = Vector2.Abs(side) - new Vector2(0.65f * half);
        float outline = Vector2.Max(corner, Vector2.Zero).Length() + MathF.Min(MathF.Max(corner.X, corner.Y), 0) - 0.35f * half;
        float depth = q.X - 0.12f * side.LengthSquared() / half;
        float sheet = MathF.Max(outline, MathF.Abs(depth) - 0.07f * half), seam = new Vector2(outline, depth).Length() - 0.14f * half;
        return MathF.Min(sheet, seam) * Scale;
    }
}
