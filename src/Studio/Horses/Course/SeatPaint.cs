using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The breeches of the race course, whose mesh is too light for folds: a seam parts the seat, and a soft shadow lies around the root of
/// each thigh.
/// </summary>
public sealed class SeatPaint : Paint
{
    private static readonly Vector3 AlongThigh = Vector3.Normalize(new(0.13f, -0.06f, 0.095f));

    public override Finish At(in SurfacePoint p)
    {
        float aside = MathF.Abs(p.Rest.Z), along = Vector3.Dot(p.Rest with { Z = aside } - Breeches.Seat, AlongThigh);
        float fold = Smooth(0.06f, 0.10f, along) * Smooth(0.20f, 0.10f, along);
        float seam = 0.85f * Smooth(0.008f, 0.004f, aside);
        return new(Vector3.Lerp(Rgb(0xE8E3DF), Rgb(0xA69BA9), MathF.Max(fold, seam)));
    }
}
