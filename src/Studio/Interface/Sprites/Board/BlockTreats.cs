using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The third block design: what horses like. The most playful one, and the easiest to name aloud.</summary>
public static class BlockTreats
{
    /// <summary>A sugar heart.</summary>
    public static void Life(SKCanvas canvas)
    {
        SKPath heart = Shapes.Emblem(Shapes.Heart, 0, 0, 40, 5);
        Enamel.Draw(canvas, heart, Palette.Life, 0.3f, 3);
        canvas.Line(heart.Scaled(0.66f, 0.66f), 1.8f, Palette.Paper);
        Random grains = new(3);
        for (int i = 0; i < 9; i++)
            canvas.Fill(Shapes.Box(-9 + grains.NextSingle() * 17, -9 + grains.NextSingle() * 13, 1.5f, 1.5f, 0.4f), Palette.Paper);
    }

    public static void Fire(SKCanvas canvas)
    {
        canvas.Line(Shapes.Path("M0 -10 C0 -15 2 -17 5 -18.5"), 5, Palette.Ink);
        SKPath apple = Shapes.Path(
            "M0 -11 C-5 -15 -19 -14 -19 1 C-19 12 -10 20 -5 19 C-2 18.5 2 18.5 5 19 C10 20 19 12 19 1 C19 -14 5 -15 0 -11 Z");
        Enamel.Draw(canvas, apple, Palette.Fire, 0.45f, 3);
        canvas.Line(Shapes.Path("M0 -10 C0 -15 2 -17 5 -18.5"), 2.6f, Palette.Earth.Middle);
        Enamel.Draw(canvas, Shapes.Path("M1 -13 C-1 -20 -9 -20 -13 -18 C-12 -12 -5 -10 1 -13 Z"), Palette.Wind, 0.3f, 1);
        canvas.Fill(Shapes.Oval(-10.5f, -2.5f, 2.6f, 4.6f), SKColors.White.Fade(0.9f));
    }

    /// <summary>A peppermint in its wrapper.</summary>
    public static void Water(SKCanvas canvas)
    {
        foreach (int side in new[] { -1, 1 })
        {
            Enamel.Draw(
                canvas,
                Shapes.Soften(Shapes.Poly((side * 11, 0), (side * 20.5f, -10), (side * 18.5f, 0), (side * 20.5f, 10)), 1.5f),
                Palette.Water, 0.2f, 2);
        }

        SKPath disc = Shapes.Circle(0, 0, 15.8f);
        Enamel.Draw(canvas, disc, Palette.Water, 0, 3);
        canvas.Within(disc, () =>
        {
            for (int i = 0; i < 5; i++)
                canvas.Turned(i * 72, () => canvas.Fill(Shapes.Path("M0 0 C2 -8 8 -13 16 -14 L5 -20 C0 -15 -2 -8 0 0 Z"), Palette.Paper));
            canvas.Haze(Shapes.Around(disc.Moved(0, -3)), 1.8f, Palette.Water.Deep.Fade(0.6f));
            canvas.Fill(Shapes.Oval(0, -11, 11, 7), SKColors.White.Fade(0.7f), SKColors.White.Fade(0));
        });
    }

    /// <summary>A clover with four leaves.</summary>
    public static void Wind(SKCanvas canvas)
    {
        SKPath leaf = Shapes.Emblem(Shapes.Heart, 0, -11, 20, 3);
        SKPath clover = leaf;
        for (int i = 1; i < 4; i++)
        {
            SKPath next = new(leaf);
            next.Transform(SKMatrix.CreateRotationDegrees(i * 90));
            clover = clover.Op(next, SKPathOp.Union);
        }
        clover.Transform(SKMatrix.CreateRotationDegrees(45));
        Enamel.Draw(canvas, clover, Palette.Wind, 0.5f, 3);
        canvas.Line(Shapes.Path("M-9 -9 L9 9 M9 -9 L-9 9"), 1.5f, Palette.Wind.Deep.Fade(0.7f));
    }

    /// <summary>A corn cob.</summary>
    public static void Light(SKCanvas canvas) => canvas.At(-0.5f, 0.5f, 0.92f, () =>
    {
        SKPath cob = Shapes.Box(-13, -21, 26, 40, 13);
        Enamel.Draw(canvas, cob, Palette.Light, 0.3f, 3);
        canvas.Within(cob, () =>
        {
            for (int row = 0; row < 6; row++)
            {
                for (int i = -1; i <= 1; i++)
                {
                    SKPath corn = Shapes.Box(i * 8.4f - 3.8f, -20 + row * 6.4f, 7.6f, 5.6f, 2.4f);
                    canvas.Fill(corn.Moved(0, 1), Palette.Light.Deep.Fade(0.8f));
                    canvas.Fill(corn, Palette.Rgb(0xFFFBC0), Palette.Rgb(0xFFD02C));
                }
            }
        });
        foreach (int side in new[] { -1, 1 })
        {
            Enamel.Draw(
                canvas,
                Shapes.Path($"M0 20 C{side * 13} 22 {side * 19} 13 {side * 18} 3 C{side * 11} 5 {side * 3} 12 0 20 Z"),
                Palette.Wind, 0.35f, 1.5f);
        }
    }, 14);

    /// <summary>A biscuit baked as a horseshoe.</summary>
    public static void Earth(SKCanvas canvas)
    {
        SKPath shoe = Shapes.Emblem(
            "M-36 49 C-58 16 -54 -49 0 -49 C54 -49 58 16 36 49 L10 42 C26 14 26 -11 0 -12 C-26 -11 -26 14 -10 42 Z", 0, 0, 41, 3);
        Enamel.Draw(canvas, shoe, Palette.Earth, 0.3f, 3);
        SKPath icing = Shapes.Path("M-13 12 C-18 -4 -13 -13 0 -13 C13 -13 18 -4 13 12");
        canvas.Line(icing.Moved(0, 0.8f), 3.4f, Palette.Earth.Deep.Fade(0.7f));
        canvas.Line(icing, 2.8f, Palette.Paper);
    }
}
