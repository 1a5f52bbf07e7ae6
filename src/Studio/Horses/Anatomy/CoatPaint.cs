using System.Numerics;

namespace Rosette.Studio;

/// <summary>Colours the skin by its place in the rest pose: belly, dark points, dapples, socks and face markings.</summary>
public sealed class CoatPaint(HorseLook look, Build build) : Paint
{
    private static readonly Vector3 White = Rgb(0xF8F3EC);
    private static readonly Vector3 PinkNose = Rgb(0xD9A08F);
    private readonly Coat coat = look.Coat;

    public override Finish At(in SurfacePoint point)
    {
        Vector3 p = point.Rest;
        Vector3 color = Body(p);
        Vector3 head = HeadSpace.ToLocal(p);
        head.X = build.FromFace(head.X);
        float onHead = p.X < 0.7f ? 0 : Smooth(-0.04f, 0.08f, head.X) * Smooth(-0.30f, -0.20f, head.Y);
        if (onHead > 0)
            color = Vector3.Lerp(color, Head(color, head), onHead);
        return new Finish(color, 0.42f, 0.55f);
    }

    private Vector3 Body(Vector3 p)
    {
        // Light comes from below the ribs only: on the outside of the legs it would look like a patch.
        float under = Smooth(1.15f, 0.88f, p.Y) * Smooth(0.75f, 0.88f, p.Y) * (0.25f + 0.75f * Smooth(0.20f, 0.09f, MathF.Abs(p.Z)));
        Vector3 color = Vector3.Lerp(coat.Body, coat.Belly, 0.8f * under);
        color *= 0.94f + 0.12f * Noise.Value(p * 5);
        if (coat.Dapples > 0)
        {
            float spot = Smooth(0.62f, 0.25f, Noise.Cells(p * 13));
            float where = Smooth(0.8f, 1.1f, p.Y);
            color = Vector3.Lerp(color, coat.Belly, coat.Dapples * spot * where * 0.75f);
        }
        color = Vector3.Lerp(color, coat.Points, Smooth(0.82f, 0.52f, p.Y));
        if (coat.Patches > 0)
        {
            float cloud = 0.72f * Noise.Value(p * new Vector3(2.5f, 1.9f, 2.1f) + new Vector3(7.3f, 2.2f, 4.1f))
                + 0.28f * Noise.Value(p * 5.5f);

            // The left shoulder is all but white: the thin brown that would be left there looks like a stain. So does a lone white spot
            // on the right flank.
            cloud += 0.07f * Smooth(0, -0.1f, p.Z) * Smooth(0.3f, 0.45f, p.X) * Smooth(0.98f, 1.04f, p.Y);
            cloud -= 0.03f * Smooth(0, 0.1f, p.Z) * Smooth(0.12f, 0.05f, new Vector2(p.X - 0.16f, p.Y - 1.12f).Length());

            // With a softer edge, a patch that only just breaks through would be a grey smudge.
            color = Vector3.Lerp(color, White, coat.Patches * Smooth(0.545f, 0.551f, cloud));
        }

        int leg = (p.X < 0 ? 2 : 0) + (p.Z > 0 ? 1 : 0);
        float sock = look.Socks[leg];
        if (sock > 0)
        {
            float rim = sock + 0.02f * (Noise.Value(p * 22) - 0.5f);
            color = Vector3.Lerp(color, White, Smooth(rim + 0.008f, rim - 0.008f, p.Y));
        }
        return color;
    }

    private Vector3 Head(Vector3 color, Vector3 h)
    {
        color = Vector3.Lerp(color, coat.Belly, 0.4f * Smooth(0.02f, -0.1f, h.Y));
        Vector3 muzzle = Vector3.Lerp(coat.Points, coat.Body, 0.25f);
        color = Vector3.Lerp(color, muzzle, 0.85f * Smooth(0.40f, 0.55f, h.X));
        color = Vector3.Lerp(color, coat.Points, Smooth(0.14f, 0.26f, h.Y) * 0.8f);
        // A shade around the eye makes it look larger.
        float eye = new Vector2((h.X - 0.187f) / 0.085f, (h.Y - 0.018f) / 0.078f).Length() / build.Eyes;
        color = Vector3.Lerp(color, coat.Points, 0.40f * Smooth(1.0f, 0.7f, eye) * Smooth(0.04f, 0.06f, MathF.Abs(h.Z)));
        color = Vector3.Lerp(color, h.X > 0.52f ? Vector3.Lerp(White, PinkNose, 0.5f * Smooth(0.52f, 0.58f, h.X)) : White, Mark(h));
        return Vector3.Lerp(color, Rgb(0x1E1110), look.Rendition.HasPaintedNostrils ? MathF.Max(Mouth(h), Nostril(h)) : Mouth(h));
    }

    private static float Nostril(Vector3 h)
    {
        Vector2 d = new(h.X - 0.556f, h.Y - 0.016f);
        float across = (d.X + 0.45f * d.Y) / 0.0145f, along = (d.Y - 0.45f * d.X) / 0.026f;
        return Smooth(1.15f, 0.80f, MathF.Sqrt(across * across + along * along)) * Smooth(0.025f, 0.035f, MathF.Abs(h.Z));
    }

    /// <summary>A thin line that rises at its corner: the horse smiles a little.</summary>
    private float Mouth(Vector3 h)
    {
        float line = -0.060f + 0.9f * MathF.Pow(MathF.Max(0, 0.545f - h.X), 1.6f);
        float thick = look.Rendition.Mouth * Smooth(0.445f, 0.50f, h.X);
        return Smooth(thick + 0.0012f, thick - 0.0012f, MathF.Abs(h.Y - line)) * Smooth(0.445f, 0.455f, h.X);
    }

    private float Mark(Vector3 h)
    {
        if (h.Y < 0)
            return 0;
        float across = MathF.Abs(h.Z) + 0.008f * (Noise.Value(h * 30) - 0.5f);
        float Inside(float half) => Smooth(half + 0.004f, half - 0.004f, across);
        float Between(float from, float to) => Smooth(from - 0.012f, from + 0.012f, h.X) * Smooth(to + 0.012f, to - 0.012f, h.X);
        float star = Smooth(1.08f, 0.94f, new Vector2((h.X - 0.15f) / 0.055f, h.Z / 0.036f).Length());
        return look.Face switch
        {
            FaceMark.Star => star,
            FaceMark.Stripe => MathF.Max(star, Inside(0.013f) * Between(0.14f, 0.46f)),
            FaceMark.Blaze =>
                Inside(0.034f + 0.012f * Smooth(0.35f, 0.1f, h.X) + 0.014f * Smooth(0.42f, 0.56f, h.X)) * Between(0.07f, 0.70f),
            FaceMark.Snip => MathF.Max(star, Inside(0.02f) * Between(0.50f, 0.62f)),
            _ => 0,
        };
    }
}
