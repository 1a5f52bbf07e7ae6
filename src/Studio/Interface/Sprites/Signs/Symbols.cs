using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Small signs of which skill icons are composed. Each fills a box from -10 to 10.</summary>
public static class Symbols
{
    public static void Heart(SKCanvas canvas) => Enamel.Draw(canvas, Shapes.Emblem(Shapes.Heart, 0, 0.4f, 18, 3), Palette.Life, 0.6f, 1.4f);

    public static void BrokenHeart(SKCanvas canvas)
    {
        Heart(canvas);
        Crack(canvas);
    }

    public static void Shield(SKCanvas canvas)
    {
        Enamel.Draw(
            canvas,
            Shapes.Path("M0 -9 C3 -6.6 6 -6.2 8 -6.4 C8.4 2 5 7.4 0 9.6 C-5 7.4 -8.4 2 -8 -6.4 C-6 -6.2 -3 -6.6 0 -9 Z"),
            Palette.Sky, 0.5f, 1.4f);
        canvas.Line(Shapes.Path("M0 -5.8 V6 M-5.4 -1 H5.4"), 1.5f, SKColors.White);
    }

    public static void BrokenShield(SKCanvas canvas)
    {
        Shield(canvas);
        Crack(canvas);
    }

    /// <summary>A pane that stops what comes.</summary>
    public static void Barrier(SKCanvas canvas)
    {
        SKPath cell = Shapes.Soften(Shapes.Poly((-8.6f, -5), (0, -9.8f), (8.6f, -5), (8.6f, 5), (0, 9.8f), (-8.6f, 5)), 1.5f);
        Enamel.Draw(canvas, cell, Palette.Glass, 0.7f, 1.4f);
        canvas.Line(cell.Scaled(0.62f, 0.62f), 1.2f, Palette.Sky.Middle);
    }

    public static void Clock(SKCanvas canvas)
    {
        Enamel.DrawPiped(canvas, Shapes.Circle(0, 0.4f, 7.4f), Palette.Cream, 1.3f, 0, 1);
        canvas.Line(Shapes.Path("M0 -4 V0.6 L3.4 2.6"), 1.9f, Palette.Claret.Middle);
    }

    /// <summary>Speed and strength, which are one for a horse.</summary>
    public static void Power(SKCanvas canvas) => Enamel.Draw(canvas, Shapes.Emblem(Shapes.Bolt, 0, 0, 19.5f, 1), Palette.Gold, 0.5f, 1.4f);

    public static void Whip(SKCanvas canvas)
    {
        canvas.Line(Shapes.Path("M-7 8 L3 -2"), 4.6f, Palette.Ink);
        canvas.Line(Shapes.Path("M3 -2 C9 -8 10 -2 5 -9"), 3.4f, Palette.Ink);
        canvas.Line(Shapes.Path("M-7 8 L3 -2"), 2.6f, Palette.Cream.Light, Palette.Cream.Deep);
        canvas.Line(Shapes.Path("M3 -2 C9 -8 10 -2 5 -9"), 1.5f, Palette.Gold.Light);
    }

    public static void Attack(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Star(0, 0, 10, 0.52f, 8, 0.6f), Palette.Fire, 0.3f, 1.2f);
        canvas.Fill(Shapes.Star(0, 0, 5.4f, 0.52f, 8, 0.4f), Palette.Gold.Light);
    }

    /// <summary>Makes well again.</summary>
    public static void Recovery(SKCanvas canvas) =>
        Enamel.Draw(
            canvas,
            Shapes.Soften(Shapes.Path("M-3.2 -9 H3.2 V-3.2 H9 V3.2 H3.2 V9 H-3.2 V3.2 H-9 V-3.2 H-3.2 Z"), 1.6f),
            Palette.Turf, 0.5f, 1.4f);

    public static void Skill(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Circle(0, 0, 8.6f), Palette.Poison, 0.5f, 1.4f);
        canvas.Fill(Shapes.Star(0, 0.2f, 6.2f, 0.5f, 5, 0.6f), SKColors.White, Palette.Gold.Light);
    }

    public static void Horse(SKCanvas canvas) => HorseHead.Draw(canvas, 0, 0, 19.5f, Palette.Earth, Palette.Bronze);

    public static void Skull(SKCanvas canvas)
    {
        Enamel.Draw(
            canvas,
            Shapes.Path("M-8 -1.6 C-8.6 -12 8.6 -12 8 -1.6 C8 2.4 5 3 4.6 4 V8 H-4.6 V4 C-5 3 -8 2.4 -8 -1.6 Z"),
            Palette.Cream, 0, 1.2f);
        canvas.Fill(Shapes.Circle(-3.2f, -1.4f, 2.1f), Palette.Ink);
        canvas.Fill(Shapes.Circle(3.2f, -1.4f, 2.1f), Palette.Ink);
        canvas.Line(Shapes.Path("M-1.6 5 V7.4 M1.6 5 V7.4"), 0.9f, Palette.Ink);
    }

    public static void Chain(SKCanvas canvas)
    {
        foreach (SKPath link in new[] { Shapes.Path("M-8 4 L-3 -1"), Shapes.Path("M3 1 L8 -4"), Shapes.Path("M-3.4 3.4 L3.4 -3.4") })
        {
            canvas.Line(link, 8, Palette.Ink);
            canvas.Line(link, 5.8f, Palette.Silver.Light, Palette.Silver.Middle);
            canvas.Line(link, 2, Palette.Night.Middle);
        }
    }

    public static void Combo(SKCanvas canvas)
    {
        foreach (var (x, y, tone) in new[] { (-5.6f, 4.4f, Palette.Fire), (5.6f, 4.4f, Palette.Water), (0f, -4.8f, Palette.Light) })
            Enamel.Draw(canvas, Shapes.Circle(x, y, 4.6f), tone, 0.5f, 1);
    }

    public static void Coins(SKCanvas canvas)
    {
        canvas.At(-3.4f, 3, 0.6f, () => Treasures.Coin(canvas));
        canvas.At(3.4f, -2.4f, 0.66f, () => Treasures.Coin(canvas));
    }

    /// <summary>The five elements in a ring.</summary>
    public static void Elements(SKCanvas canvas)
    {
        Tone[] tones = [Palette.Fire, Palette.Water, Palette.Wind, Palette.Light, Palette.Earth];
        for (int i = 0; i < tones.Length; i++)
            Enamel.Draw(
                canvas,
                Shapes.Circle(6.2f * MathF.Sin(i * MathF.Tau / 5), -6.2f * MathF.Cos(i * MathF.Tau / 5), 3.4f),
                tones[i], 0.5f, 0.8f);
    }

    public static void Flag(SKCanvas canvas) => canvas.At(0, 0, 0.56f, () => MenuIcons.Race(canvas));

    /// <summary>Something turns into something else.</summary>
    public static void Turning(SKCanvas canvas)
    {
        foreach (var (color, width) in new[] { (Palette.Ink, 4.8f), (Palette.Gold.Middle, 2.6f) })
        {
            canvas.Line(Shapes.Path("M-8.4 -1 A8.4 8.4 0 0 1 6.4 -5.6 M8.4 1 A8.4 8.4 0 0 1 -6.4 5.6"), width, color);
            canvas.Line(Shapes.Path("M7.2 -9.4 L6.8 -5.2 L2.6 -5.4 M-7.2 9.4 L-6.8 5.2 L-2.6 5.4"), width, color);
        }
    }

    public static void Crack(SKCanvas canvas)
    {
        SKPath crack = Shapes.Path("M1 -8 L-2.6 -2.6 L2.4 0.6 L-1.4 8");
        canvas.Line(crack, 3.2f, Palette.Ink);
        canvas.Line(crack, 1.4f, SKColors.White);
    }

    public static void Text(SKCanvas canvas, string text, float size = 13) => Lettering.Title(canvas, text, 0, 0, size);

    /// <summary>Up or down, in the lower right corner of an icon.</summary>
    public static void Arrow(SKCanvas canvas, bool up)
    {
        SKPath arrow = Shapes.Soften(Shapes.Poly((0, -5.4f), (5, 0), (2, 0), (2, 5), (-2, 5), (-2, 0), (-5, 0)), 0.8f);
        canvas.Turned(up ? 0 : 180, () => Enamel.Draw(canvas, arrow, up ? Palette.Turf : Palette.Water, 0.2f, 0.6f));
    }

    public static void Cross(SKCanvas canvas)
    {
        SKPath cross = Shapes.Path("M-7.4 -7.4 L7.4 7.4 M7.4 -7.4 L-7.4 7.4");
        canvas.Line(cross, 5.6f, Palette.Ink);
        canvas.Line(cross, 3.4f, Palette.Fire.Light, Palette.Fire.Middle);
    }
}
