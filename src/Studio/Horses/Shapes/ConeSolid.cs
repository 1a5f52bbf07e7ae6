using System.Numerics;

namespace Rosette.Studio;

/// <summary>A cone with two flat ends and rounded rims, standing on its centre along its own y: hats, bells, candles.</summary>
public sealed class ConeSolid(Rig rig, Bone bone, Vector3 center, Matrix4x4 axes, float height, float bottom, float top, float rim = 0.004f)
    : BoneSolid(rig, bone, center, axes)
{
    protected override float Reach => height + MathF.Max(bottom, top);

    public override float Distance(Vector3 p, float flesh)
    {
        Vector3 q = ToLocal(p);
        float half = height / 2 - rim, low = bottom - rim, high = top - rim;
        Vector2 at = new(new Vector2(q.X, q.Z).Length(), q.Y - height / 2);

        // The nearest points on an end and on the side; the nearer of them counts.
        Vector2 end = new(at.X - MathF.Min(at.X, at.Y < 0 ? low : high), MathF.Abs(at.Y) - half);
        Vector2 slope = new(high - low, 2 * half), fromTop = new Vector2(high, half) - at;
        Vector2 side = slope * Math.Clamp(Vector2.Dot(fromTop, slope) / slope.LengthSquared(), 0, 1) - fromTop;
        float distance = MathF.Sqrt(MathF.Min(end.LengthSquared(), side.LengthSquared()));
        return ((side.X < 0 && end.Y < 0 ? -distance : distance) - rim) * Scale;
    }
}
