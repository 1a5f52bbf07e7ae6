namespace Rosette.Studio;

public sealed partial class HorseBuilder
{
    // Cross sections of the face: how far along it, then their middle, half height and half width.
    private static readonly (float X, float Middle, float Height, float Width)[] FaceSections =
        [(0.20f, 0, 0.105f, 0.098f), (0.33f, -0.006f, 0.086f, 0.074f), (0.45f, -0.006f, 0.070f, 0.060f)];

    /// <summary>Sheepskin around the nose, so that the horse doesn't shy at shadows on the ground.</summary>
    private void ShadowRoll(Paint wool)
    {
        for (int row = 0; row < 3; row++)
            for (int curl = 0; curl < 18; curl++)
                Curl(wool, 0.350f + 0.026f * row, 20 * curl + 10 * row, row == 1 ? 0.029f : 0.023f);
    }

    /// <summary>Sheepskin along the cheek straps.</summary>
    private void CheekPieces(Paint wool)
    {
        for (int row = 0; row < 2; row++)
            for (int curl = 0; curl < 10; curl++)
                foreach (int side in new[] { -1, 1 })
                    Curl(wool, 0.205f + 0.024f * curl + 0.012f * row, 90 - side * (look.Rendition.CheekPieces + 18 * row), 0.023f);
    }

    /// <param name="angle">0 is the right cheek, 90 the bridge of the nose.</param>
    private void Curl(Paint wool, float x, float angle, float radius)
    {
        int i = x < FaceSections[1].X ? 0 : 1;
        var (from, to) = (FaceSections[i], FaceSections[i + 1]);
        float share = (x - from.X) / (to.X - from.X);
        var (up, side) = MathF.SinCos(angle * MathF.PI / 180);
        float y = float.Lerp(from.Middle, to.Middle, share) + up * float.Lerp(from.Height, to.Height, share);
        shapes.Add(new Ellipsoid(
            rig, Bone.Head, OnFace(x, y, side * float.Lerp(from.Width, to.Width, share)), new(radius * K), HeadSpace.Axes())
        { Paint = wool, Layer = Layer.Tack, Blend = 0.006f });
    }
}
