using System.Numerics;

namespace Rosette.Studio;

/// <summary>Threads before an eye that shines through, held by a solid rim.</summary>
internal sealed class GauzePaint(Paint rim, Vector3 thread, Vector3 iris) : Paint
{
    private static readonly Vector2 half = new Vector2(0.076f, 0.070f) * HeadSpace.Scale;

    private readonly EyePaint eye = new(iris, 0.054f * HeadSpace.Scale);

    public override Finish At(in SurfacePoint point)
    {
        Vector2 place = new(point.Along, point.Around);
        if ((place / half).Length() > 0.78f)
            return rim.At(point);

        Finish behind = eye.At(point);
        float share = 0.85f * MathF.Max(Thread(place.X + place.Y), Thread(place.X - place.Y));
        return behind with { Color = Vector3.Lerp(behind.Color, thread, share), Glow = behind.Glow * (1 - share) };
    }

    private static float Thread(float at)
    {
        float t = at / 0.026f;
        return Smooth(0.17f, 0.09f, MathF.Abs(t - MathF.Round(t)));
    }
}
