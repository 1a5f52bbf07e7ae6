using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What hangs at the lowest flower of a garland.</summary>
public static class PendantPainter
{
    public static void Draw(SKCanvas canvas, Pendant pendant, Tone tone)
    {
        switch (pendant)
        {
            case Pendant.Ribbon:
                Bow(canvas, tone);
                break;
            case Pendant.Stone:
                Stone(canvas, tone, 9);
                break;
            case Pendant.Star:
                Enamel.DrawPiped(canvas, Shapes.Star(0, 0, 13, 0.52f, round: 2), tone, 1.3f);
                break;
            case Pendant.Flame:
                Enamel.DrawPiped(canvas, Shapes.Emblem(Shapes.Flame, size: 27, round: 2), tone, 1.3f);
                break;
            case Pendant.Bolt:
                Enamel.DrawPiped(canvas, Shapes.Emblem(Shapes.Bolt, size: 29, round: 2), tone, 1.3f);
                break;
            case Pendant.Sun:
                Enamel.DrawPiped(canvas, Shapes.Star(0, 0, 14, 0.68f, 10, 0.6f), tone, 1.3f);
                canvas.Line(Shapes.Circle(0, 0, 5.5f), 1.2f, Palette.Gold.Deep);
                break;
            case Pendant.Leaf:
                Enamel.DrawPiped(canvas, Shapes.Emblem(Shapes.Leaf, size: 25, round: 2), tone, 1.3f);
                break;
            case Pendant.Horn:
                Enamel.DrawPiped(
                    canvas,
                    Shapes.Emblem("M-34 -40 L34 -40 L34 4 C30 28 14 42 0 50 C-14 42 -30 28 -34 4 Z", size: 26, round: 6),
                    tone, 1.3f);
                Emblem(canvas, Shapes.Horseshoe, 11);
                break;
            case Pendant.Wisdom:
                Enamel.DrawPiped(canvas, Shapes.Circle(0, 0, 11), tone, 1.3f);
                Emblem(canvas, "M0 -50 L11 -11 L50 0 L11 11 L0 50 L-11 11 L-50 0 L-11 -11 Z", 15);
                break;
            case Pendant.Crown:
                SKPath crown = Shapes.Emblem("M-46 38 L-50 -28 L-24 -4 L0 -44 L24 -4 L50 -28 L46 38 Z", size: 25, round: 5);
                Enamel.DrawPiped(canvas, crown, tone, 1.3f);
                foreach (int x in new[] { -7, 0, 7 })
                    canvas.Fill(Shapes.Circle(x, 4.5f, 1.7f), Palette.Gold.Light, Palette.Gold.Middle);
                break;
            case Pendant.Moon:
                Enamel.DrawPiped(canvas, Shapes.Circle(0, 0, 11), tone, 1.3f);
                Emblem(canvas, "M14 -42 C-20 -44 -46 -18 -40 12 C-34 42 6 52 34 28 C8 34 -14 18 -14 -6 C-14 -22 -2 -36 14 -42 Z", 16);
                break;
            case Pendant.Tent:
                SKPath tent = Shapes.Emblem("M0 -48 L48 -8 L38 -2 L38 42 L-38 42 L-38 -2 L-48 -8 Z", size: 26, round: 2);
                Enamel.DrawPiped(canvas, tent, tone, 1.3f);
                foreach (int side in new[] { -1, 1 })
                {
                    (float inner, float outer) = (side * 4, side * 7.5f);
                    canvas.Fill(Shapes.Poly((0, -12), (inner, -1.5f), (inner, 10), (outer, 10), (outer, -1.5f)), SKColors.White);
                }

                break;
        }
    }

    private static void Emblem(SKCanvas canvas, string data, float size)
    {
        SKPath sign = Shapes.Emblem(data, size: size);
        canvas.Line(sign, 1.6f, Palette.Ink);
        canvas.Fill(sign, Palette.Gold.Light, Palette.Gold.Middle);
    }

    private static void Bow(SKCanvas canvas, Tone tone)
    {
        foreach (int side in new[] { -1, 1 })
        {
            Enamel.Draw(
                canvas,
                Shapes.Emblem(side < 0 ? "M0 0 L-20 44 L-34 34 L-44 40 L-22 -4 Z" : "M0 0 L20 44 L34 34 L44 40 L22 -4 Z", 0, 2, 26, 3),
                tone, 0);
            Enamel.Draw(
                canvas,
                Shapes.Emblem(
                    side < 0 ? "M0 0 C-14 -30 -46 -38 -50 -14 C-52 10 -24 18 0 0 Z" : "M0 0 C14 -30 46 -38 50 -14 C52 10 24 18 0 0 Z",
                    0, 0, 28),
                tone);
        }

        Enamel.Draw(canvas, Shapes.Box(-3.2f, -3.6f, 6.4f, 6.6f, 2.4f), tone);
    }

    private static void Stone(SKCanvas canvas, Tone tone, float radius)
    {
        SKPath stone = Shapes.Poly(
            (0, -radius * 1.15f),
            (radius * 0.85f, -radius * 0.4f),
            (radius * 0.7f, radius * 0.6f),
            (0, radius * 1.2f),
            (-radius * 0.7f, radius * 0.6f),
            (-radius * 0.85f, -radius * 0.4f));
        Enamel.DrawPiped(canvas, stone, tone, 1.3f);
        canvas.Fill(
            Shapes.Poly((0, -radius * 1.15f), (radius * 0.4f, -radius * 0.3f), (0, radius * 0.35f), (-radius * 0.4f, -radius * 0.3f)),
            SKColors.White.Fade(0.55f));
    }

    /// <summary>A pleated rosette with two tails, as a judge pins it on.</summary>
    public static void Rosette(SKCanvas canvas, Tone tone)
    {
        foreach (int side in new[] { -1, 1 })
            Enamel.Draw(
                canvas,
                Shapes.Emblem(side < 0 ? "M-4 0 L-36 0 L-44 48 L-26 38 L-12 50 Z" : "M4 0 L36 0 L44 48 L26 38 L12 50 Z", 0, 24, 46, 2),
                tone, 0);
        for (int ring = 0; ring < 3; ring++)
        {
            Tone pleat = ring == 1 ? Palette.Cream : tone;
            Enamel.Draw(canvas, Shapes.Star(0, -9, 38 - ring * 8, 0.88f, 18, 2), pleat, 0, 1.6f);
            for (int i = 0; i < 18; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18 + MathF.PI / 18);
                canvas.Line(
                    Shapes.Line(cos * 12, sin * 12 - 9, cos * (33 - ring * 8), sin * (33 - ring * 8) - 9), 0.7f, pleat.Deep.Fade(0.5f));
            }
        }

        Enamel.DrawPiped(canvas, Shapes.Circle(0, -9, 14), Palette.Gold, 1.2f);
        SKPath shoe = Shapes.Emblem(Shapes.Horseshoe, 0, -9, 17);
        canvas.Line(shoe, 1.4f, Palette.Gold.Deep);
        canvas.Fill(shoe, tone.Light, tone.Middle, tone.Deep);
    }
}
