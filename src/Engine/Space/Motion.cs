using System.Numerics;

namespace Rosette.Engine;

/// <summary>A skeleton's movement: for every frame one matrix a bone.</summary>
public sealed record Motion(Matrix4x4[][] Frames, float Length, bool Loops = true)
{
    /// <summary>The bones at a time, between the two nearest frames.</summary>
    public void Pose(float time, Span<Matrix4x4> bones)
    {
        float frame = time / Length * (Loops ? Frames.Length : Frames.Length - 1);
        frame = Loops ? frame - MathF.Floor(frame / Frames.Length) * Frames.Length : Math.Clamp(frame, 0, Frames.Length - 1);
        int now = Math.Min((int)frame, Frames.Length - 1);
        Matrix4x4[] from = Frames[now];
        Matrix4x4[] to = Frames[Loops ? (now + 1) % Frames.Length : Math.Min(now + 1, Frames.Length - 1)];
        for (int i = 0; i < from.Length; i++)
            bones[i] = Matrix4x4.Lerp(from[i], to[i], frame - now);
    }
}
