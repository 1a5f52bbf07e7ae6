using System.Numerics;

namespace Rosette.Studio;

/// <summary>A cone with a flat sole that leans forward and is a little longer than wide.</summary>
public sealed class HoofSolid(Rig rig, Bone bone, Vector3 sole, float height, float top, float bottom)
    : BoneSolid(rig, bone, sole, Matrix4x4.Identity)
{
    private const float Lean = 0.35f, Rim = 0.008f;

    protected override float Reach => height + bottom;

    public override float Distance(Vector3 p, float flesh)
    {
        Vector3 q = ToLocal(p);
        float t = Math.Clamp(q.Y / height, 0, 1);
        float radius = float.Lerp(bottom, top, t) - Rim;
        float side = new Vector2((q.X - 0.03f + q.Y * Lean) / 1.08f, q.Z).Length() - radius;
        float flat = MathF.Abs(q.Y - height / 2) - height / 2 + Rim;
        Vector2 outside = Vector2.Max(new Vector2(side * 0.9f, flat), Vector2.Zero);
        return (outside.Length() + MathF.Min(MathF.Max(side * 0.9f, flat), 0) - Rim) * Scale;
    }
}
