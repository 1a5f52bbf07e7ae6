using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The tail of the course's horses: one full brush, with a ragged end. All of it hangs on the bones of the tail, so it leaves the rump
/// as thick in the gallop as at rest.
/// </summary>
public static class RaceTail
{
    public static Sculpture Sculpt(Coat coat)
    {
        TailPaint paint = new(coat);
        return new(
        [
            Lock(paint,
                new Station(Bone.TailRoot, new(-0.69f, 1.41f, 0), 0.046f, 0.050f),
                new Station(Bone.TailRoot, new(-0.80f, 1.33f, 0), 0.060f, 0.064f),
                new Station(Bone.TailMiddle, new(-0.93f, 1.06f, 0), 0.076f, 0.086f),
                new Station(Bone.TailTip, new(-0.945f, 0.80f, 0), 0.074f, 0.080f),
                new Station(Bone.TailTip, new(-0.90f, 0.48f, 0), 0.010f, 0.012f)),
            Tip(paint, new(0.050f, 0, 0.015f), 0.44f),
            Tip(paint, new(-0.045f, 0, 0.034f), 0.50f),
            Tip(paint, new(-0.010f, 0, -0.046f), 0.39f),
        ]);
    }

    private static Tube Tip(TailPaint paint, Vector3 aside, float end) => Lock(paint,
        new Station(Bone.TailMiddle, new Vector3(-0.940f, 1.00f, 0) + aside * 0.6f, 0.030f),
        new Station(Bone.TailTip, new Vector3(-0.935f, 0.74f, 0) + aside, 0.040f),
        new Station(Bone.TailTip, new Vector3(-0.890f, end, 0) + aside * 1.7f, 0.008f));

    private static Tube Lock(TailPaint paint, params Station[] stations) =>
        new(RaceModel.Rest, Vector3.UnitZ, 1, stations) { Paint = paint, Layer = Layer.Hair };

    /// <summary>
    /// Broad locks and fine strands, for which the mesh is too light. The first hairs have the colour of the coat, so that the tail grows
    /// out of the rump.
    /// </summary>
    private sealed class TailPaint(Coat coat) : Paint
    {
        public override Finish At(in SurfacePoint p)
        {
            float down = Smooth(1.45f, 0.45f, p.Rest.Y);
            float broad = Noise.Value(new(p.Around * 1.6f + 9, down * 1.5f, 0)),
                fine = Noise.Value(new(p.Around * 4.5f + 40, down * 3, 0));
            float strand = Smooth(0.15f, 0.85f, (broad + fine) / 2);
            Vector3 hair = Vector3.Lerp(coat.Mane, coat.ManeTips, Math.Clamp(down * 0.9f + strand - 0.5f, 0, 1)) * (0.58f + 0.64f * strand);
            return new(Vector3.Lerp(coat.Body, hair, Smooth(-0.01f, 0.17f, down + 0.1f * (strand - 0.5f))));
        }
    }
}
