using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Pictures of places and duties: the six tabs and the rows of the home screen. Drawn 36 units wide.</summary>
public static class MenuIcons
{
    /// <summary>The stable.</summary>
    public static void Home(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Box(-12.5f, -6, 25, 21, 2), Palette.Cream, 0, 1.6f);
        Enamel.Draw(canvas, Shapes.Path("M-5.5 15 V5 C-5.5 -1 5.5 -1 5.5 5 V15 Z"), Palette.Earth, 0.2f, 1);
        Enamel.Draw(
            canvas,
            Shapes.Soften(Shapes.Poly((0, -17.5f), (18, -3.5f), (15, 1), (0, -9.6f), (-15, 1), (-18, -3.5f)), 2),
            Palette.Claret, 0.3f, 1.6f);
        canvas.Fill(Shapes.Emblem(Shapes.Heart, 0, -4.6f, 6), Palette.Claret.Middle);
    }

    /// <summary>The chequered flag.</summary>
    public static void Race(SKCanvas canvas) => canvas.Turned(6, () =>
    {
        Enamel.Draw(canvas, Shapes.Box(-14.5f, -17, 3.4f, 35, 1.7f), Palette.Gold, 0.3f, 1);
        SKPath cloth = Shapes.Path("M-11 -15 C-4 -19 3 -11 15 -15.5 V3.5 C3 8 -4 0 -11 4 Z");
        Enamel.Draw(canvas, cloth, Palette.Cream, 0, 1.6f);
        canvas.Within(cloth, () =>
        {
            for (int x = 0; x < 4; x++)
            {
                for (int y = 0; y < 4; y++)
                {
                    if ((x + y) % 2 == 0)
                        canvas.Fill(
                            Shapes.Box(-11 + x * 6.6f, -18.5f + y * 6.2f + MathF.Sin(x * 1.5f + 0.4f) * 1.8f, 6.6f, 6.2f, 0), Palette.Ink);
                }
            }

            canvas.Fill(Shapes.Path("M-3 -20 h7 v30 h-7 Z"), SKColors.White.Fade(0.22f));
        });
    });

    /// <summary>A bucket of carrots.</summary>
    public static void Farm(SKCanvas canvas)
    {
        canvas.At(-7.5f, -2, 1.1f, () => Treasures.Carrot(canvas), -50);
        canvas.At(7.5f, -2, 1.1f, () => Treasures.Carrot(canvas), -14);
        canvas.At(0, -1, 1.15f, () => Treasures.Carrot(canvas), -32);
        SKPath bucket = Shapes.Path("M-14.5 -1 H14.5 L11 16 C10.8 17 10 17.5 9 17.5 H-9 C-10 17.5 -10.8 17 -11 16 Z");
        Enamel.Draw(canvas, bucket, Palette.Sky, 0.2f, 1.8f);
        canvas.Within(bucket, () => canvas.Line(Shapes.Line(-16, 8, 16, 8), 2.2f, Palette.Paper));
        Enamel.Draw(canvas, Shapes.Box(-16, -3.4f, 32, 4.6f, 2.3f), Palette.Silver, 0.2f, 1);
    }

    /// <summary>A stall with an awning.</summary>
    public static void Shop(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Box(-13.5f, -4, 27, 20.5f, 2), Palette.Cream, 0, 1.6f);
        canvas.Fill(Shapes.Box(-10, 0, 20, 7.4f, 1), Palette.Night.Middle);
        canvas.At(-4.6f, 4.2f, 0.42f, () => Treasures.Coin(canvas));
        canvas.At(4.6f, 4.2f, 0.42f, () => Treasures.Carrot(canvas));
        Enamel.Draw(canvas, Shapes.Box(-14.8f, 7.2f, 29.6f, 4.4f, 1.6f), Palette.Earth, 0.2f, 1);
        SKPath awning = Shapes.Path(
            "M-14 -16 H14 L17.5 -4 a3.5 3.5 0 0 1 -7 0 a3.5 3.5 0 0 1 -7 0 a3.5 3.5 0 0 1 -7 0 a3.5 3.5 0 0 1 -7 0 a3.5 3.5 0 0 1 -7 0 Z");
        Enamel.Draw(canvas, awning, Palette.Claret, 0, 1.6f);
        canvas.Within(awning, () =>
        {
            foreach (int i in new[] { -1, 1 })
                canvas.Fill(
                    Shapes.Poly((i * 7 - 3.5f, 2), (i * 7 + 3.5f, 2), (i * 5.6f + 2.8f, -17), (i * 5.6f - 2.8f, -17)), Palette.Paper);
            canvas.Fill(Shapes.Box(-20, -17, 40, 6, 0), SKColors.White.Fade(0.45f), SKColors.White.Fade(0));
            canvas.Haze(Shapes.Around(awning.Moved(0, -1.6f)), 0.9f, Palette.Claret.Deep.Fade(0.6f));
        });
    }

    /// <summary>A capsule from the draw.</summary>
    public static void Draw(SKCanvas canvas) => Capsules.Ball(canvas, Palette.Claret, 16);

    /// <summary>Two jockeys.</summary>
    public static void Friends(SKCanvas canvas)
    {
        Jockey(canvas, 6.5f, -2.5f, 0.92f, Palette.Sky);
        Jockey(canvas, -6, 1.5f, 1.05f, Palette.Claret);
    }

    public static void Jockey(SKCanvas canvas, float x, float y, float scale, Tone silk) => canvas.At(x, y, scale, () =>
    {
        Tone skin = new(Palette.Rgb(0xFFE2C4), Palette.Rgb(0xF8C29A), Palette.Rgb(0xD98E68));
        Enamel.Draw(canvas, Shapes.Path("M-10.5 16 C-10.5 7 -6 5 0 5 C6 5 10.5 7 10.5 16 Z"), silk, 0.2f, 1.4f);
        Enamel.Draw(canvas, Shapes.Circle(0, -2.5f, 8), skin, 0, 1.4f);
        foreach (int side in new[] { -1, 1 })
            canvas.Fill(Shapes.Oval(side * 3.1f, -0.6f, 1.1f, 1.5f), Palette.Ink);
        canvas.Line(Shapes.Path("M-2 2.6 Q0 4.2 2 2.6"), 1, Palette.Ink);
        Enamel.Draw(canvas, Shapes.Path("M-9 -4.5 C-10 -17 10 -17 9 -4.5 Z"), silk, 0.5f, 1.4f);
        Enamel.Draw(canvas, Shapes.Box(-10.5f, -6, 21, 3.2f, 1.6f), silk, 0.3f, 0.8f);
    });

    public static void News(SKCanvas canvas) => canvas.Turned(-12, () =>
    {
        Enamel.Draw(canvas, Shapes.Box(-8, 3, 6.5f, 12, 2.4f), Palette.Earth, 0.2f, 1.2f);
        Enamel.Draw(canvas, Shapes.Path("M-13 -6 H-5 L12 -14.5 V14.5 L-5 7 H-13 C-16.5 7 -16.5 -6 -13 -6 Z"), Palette.Claret, 0.4f, 1.8f);
        Enamel.Draw(canvas, Shapes.Oval(12, 0, 3.4f, 15), Palette.Gold, 0.4f, 1.2f);
        canvas.Line(Shapes.Path("M-5.5 -5.5 V6.5"), 1.5f, Palette.Gold.Light, Palette.Gold.Middle);
    });

    public static void Present(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Box(-13, -3, 26, 19, 2.4f), Palette.Turf, 0, 1.8f);
        canvas.Fill(Shapes.Box(-3, -3, 6, 18.4f, 0), Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        foreach (int side in new[] { -1, 1 })
        {
            Enamel.Draw(
                canvas,
                Shapes.Path($"M0 -8 C{side * 3} -18 {side * 13} -19 {side * 13} -13 C{side * 13} -8.5 {side * 6} -7.5 0 -8 Z"),
                Palette.Gold, 0.3f, 1.2f);
        }

        Enamel.Draw(canvas, Shapes.Box(-15.5f, -8.6f, 31, 7.6f, 2), Palette.Turf, 0.5f, 1.4f);
        canvas.Fill(Shapes.Box(-3, -8.2f, 6, 6.8f, 0), Palette.Gold.Light, Palette.Gold.Middle);
    }

    public static void Mission(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Box(-13, -14, 26, 31, 3), Palette.Earth, 0.2f, 1.8f);
        canvas.Fill(Shapes.Box(-10, -10.5f, 20, 24.5f, 1.4f), SKColors.White, Palette.Paper);
        for (int i = 0; i < 3; i++)
        {
            canvas.Line(Shapes.Line(-1, -5 + i * 7, 7, -5 + i * 7), 1.7f, Palette.Ash.Middle);
            canvas.Line(Shapes.Emblem(Shapes.Check, -5.2f, -5.2f + i * 7, 5.4f), 2, i < 2 ? Palette.Turf.Middle : Palette.Ash.Light);
        }
        Enamel.Draw(canvas, Shapes.Box(-6, -17, 12, 5.6f, 2), Palette.Gold, 0.4f, 1);
    }

    /// <summary>The album of all horses.</summary>
    public static void Collection(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Box(-11, -14.5f, 26, 31, 2.4f), Palette.Cream, 0, 1.6f);
        Enamel.Draw(canvas, Shapes.Box(-14, -16.5f, 26.5f, 31.5f, 3), Palette.Sky, 0.3f, 1.8f);
        canvas.Fill(Shapes.Box(-14, -16.5f, 5, 31.5f, 1.5f), Palette.Sky.Deep.Fade(0.7f));
        canvas.At(2, -1, 0.82f, () => Treasures.GoldShoe(canvas));
    }

    public static void Settings(SKCanvas canvas)
    {
        SKPath gear = Shapes.Circle(0, 0, 11.5f);
        for (int i = 0; i < 8; i++)
        {
            SKPath tooth = Shapes.Box(-3.4f, -16, 6.8f, 9, 1.8f);
            tooth.Transform(SKMatrix.CreateRotationDegrees(i * 45));
            gear = gear.Op(tooth, SKPathOp.Union);
        }
        Enamel.Draw(canvas, gear.Op(Shapes.Circle(0, 0, 5), SKPathOp.Difference), Palette.Silver, 0.5f, 1.8f);
    }

    public static void Trophy(SKCanvas canvas)
    {
        foreach (int side in new[] { -1, 1 })
        {
            SKPath handle = Shapes.Path($"M{side * 9} -11 C{side * 19} -13 {side * 18} 1 {side * 8} 2");
            canvas.Line(handle, 5, Palette.Ink);
            canvas.Line(handle, 2.8f, Palette.Gold.Middle, Palette.Gold.Deep);
        }
        Enamel.Draw(canvas, Shapes.Box(-2.6f, 4, 5.2f, 8, 1), Palette.Gold, 0.2f, 1);
        Enamel.Draw(canvas, Shapes.Box(-9, 10.5f, 18, 6.4f, 1.8f), Palette.Claret, 0.3f, 1.2f);
        Enamel.Draw(canvas, Shapes.Path("M-11 -15.5 H11 C11.5 -2 8 6.5 0 6.5 C-8 6.5 -11.5 -2 -11 -15.5 Z"), Palette.Gold, 0.6f, 2);
        canvas.Fill(Shapes.Star(0, -5, 5, 0.5f, 5, 0.6f), Palette.Claret.Middle);
    }
}
