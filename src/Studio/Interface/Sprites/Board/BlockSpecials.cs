using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Blocks without an element. They look the same in every design, so that their rules are learnt only once.</summary>
public static class BlockSpecials
{
    /// <summary>Glass that belongs to no element.</summary>
    public static void Clear(SKCanvas canvas)
    {
        SKPath glass = Shapes.Soften(Shapes.Diamond(0, 0, 21, 21), 5);
        Enamel.Draw(canvas, glass, Palette.Glass, 0.3f, 3);
        canvas.Fill(Shapes.Poly((0, -18), (10, -2), (0, 4), (-10, -2)), SKColors.White.Fade(0.95f), SKColors.White.Fade(0.5f));
        canvas.Line(Shapes.Path("M-17 0 L-10 -2 L0 4 L10 -2 L17 0 M0 4 L0 17"), 1.2f, Palette.Glass.Deep.Fade(0.7f));
    }

    /// <summary>A grinning mushroom; it hurts when cleared.</summary>
    public static void Poison(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Path("M-10 0 L10 0 C9 8 12 13 11 17 C8 20.5 -8 20.5 -11 17 C-12 13 -9 8 -10 0 Z"), Palette.Cream, 0, 2);
        Enamel.Draw(
            canvas,
            Shapes.Path("M-20.5 1 C-20 -14 -10 -20 0 -20 C10 -20 20 -14 20.5 1 C20.5 5 -20.5 5 -20.5 1 Z"),
            Palette.Poison, 0.35f, 3);
        foreach (var (x, y, r) in new[] { (-10.5f, -6f, 3.6f), (1f, -12f, 3.2f), (11f, -4.5f, 3.8f), (0.5f, -1.5f, 2.2f) })
            canvas.Fill(Shapes.Circle(x, y, r), Palette.Rgb(0xE9FF9A));
        canvas.Line(Shapes.Path("M-6.5 7 L-2.5 8.8 M6.5 7 L2.5 8.8"), 1.6f, Palette.Ink);
        canvas.Fill(Shapes.Circle(-4, 10.4f, 1.6f), Palette.Ink);
        canvas.Fill(Shapes.Circle(4, 10.4f, 1.6f), Palette.Ink);
        canvas.Line(Shapes.Path("M-4 14 Q0 16.6 4 14"), 1.5f, Palette.Ink);
    }

    /// <summary>The winner's rosette in all colours; it clears the board around it.</summary>
    public static void Special(SKCanvas canvas)
    {
        canvas.Glow(0, 0, 22, Palette.Rgb(0xFFF6B0).Fade(0.9f));
        SKPath petals = Shapes.Star(0, 0, 20.5f, 0.84f, 12, 2);
        Enamel.DrawPiped(canvas, petals, Palette.Cream, 0.6f, 0, 2);
        canvas.Within(petals, () =>
        {
            Tone[] tones = [Palette.Fire, Palette.Light, Palette.Wind, Palette.Water, Palette.Poison, Palette.Life];
            for (int i = 0; i < 12; i++)
                canvas.Turned(i * 30, () =>
                    canvas.Fill(Shapes.Poly((0, 0), (-5.7f, -22), (5.7f, -22)), tones[i % 6].Light, tones[i % 6].Middle));
            canvas.Haze(Shapes.Around(petals.Moved(0, -3)), 1.6f, Palette.Ink.Fade(0.35f));
        });
        Enamel.DrawPiped(canvas, Shapes.Circle(0, 0, 10), Palette.Claret, 1.4f, 0.3f, 2);
        canvas.Fill(Shapes.Star(0, 0.2f, 7.4f, 0.5f, 5, 1), SKColors.White, Palette.Gold.Light, Palette.Gold.Middle);
    }

    /// <summary>The dark horse: shown instead of a darkened block, because nobody may know which one it is.</summary>
    public static void DarkHorse(SKCanvas canvas)
    {
        Tone dark = new(Palette.Rgb(0x8C7AA0), Palette.Rgb(0x3A2E4C), Palette.Rgb(0x120A1C));
        Enamel.Draw(canvas, Shapes.Box(-19.5f, -19.5f, 39, 39, 11), dark, 0.2f, 3);
        SKPath frame = Shapes.Box(-16.5f, -16.5f, 33, 33, 8.5f);
        canvas.Fill(frame, Palette.Rgb(0x6A5684), Palette.Rgb(0x43345A));
        canvas.Within(frame, () =>
        {
            SKPath horse = Shapes.Emblem(Shapes.HorseHead, -0.6f, 2, 30);
            canvas.Haze(horse, 2.4f, Palette.Rgb(0xB49AD8));
            canvas.Fill(horse, Palette.Rgb(0x120A1C));
            canvas.Fill(Shapes.Oval(4, 1, 1.7f, 2.1f), Palette.Gold.Middle);
        });
    }
}
