using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What shows the player where to touch and how long: lessons, suggested drags, the block in the hand.</summary>
public static class Guides
{
    public static IEnumerable<Sprite> All()
    {
        yield return new("guide-hand", 40, 46, Hand) { Margin = 3 };
        yield return new("guide-ring", 48, 48, Ring) { Margin = 3, Stretch = new(23.5f, 23.5f, 23.5f, 23.5f) };
        yield return new("guide-arrow", 34, 40, Arrow) { Margin = 3 };
        yield return new("drag-ring", 56, 56, DragRing) { Margin = 2 };
        yield return new("drag-clock", 20, 22, DragClock) { Margin = 2 };
        yield return new("target", 30, 22, Target) { Margin = 3 };
    }

    private static void Ring(SKCanvas canvas)
    {
        canvas.Line(Shapes.Circle(24, 24, 21), 6, Palette.Ink.Fade(0.6f));
        canvas.Line(Shapes.Circle(24, 24, 21), 3.4f, SKColors.White, Palette.Gold.Middle);
    }

    /// <summary>Points down at what to touch.</summary>
    private static void Arrow(SKCanvas canvas) =>
        Enamel.DrawPiped(
            canvas,
            Shapes.Soften(Shapes.Poly((9, 2), (25, 2), (25, 18), (32, 18), (17, 37), (2, 18), (9, 18)), 2.5f),
            Palette.Fire, 1.5f, 0.4f, 2);

    /// <summary>A rider's white glove. The fingertip is at the upper left.</summary>
    private static void Hand(SKCanvas canvas)
    {
        SKPath glove = Shapes.Path("""
            M6 4 C8.5 1.2 12.5 2.4 13.6 5.6 L18 17 C20 14.6 24 15 25 18 C27.4 16.6 30.6 18 31 21
            C34 20.6 36 23 36 26 L36.5 33 C36.5 38 33 42 28 42
            H21 C17 42 14.5 40 12.5 37 L4.6 26.6 C2.8 23.6 6 20.6 9 22.4 L12 24.6 L5.4 8.4 C4.8 6.8 5 5 6 4 Z
            """);
        Enamel.Draw(canvas, glove, Palette.Cream, 0, 2);
        canvas.Line(Shapes.Path("M18.6 18.4 L20.6 24 M25.4 19.6 L26.8 24.6 M31 22.6 L31.8 26.6"), 1.3f, Palette.Ash.Deep);
        canvas.At(27, 41, 1, () => Enamel.Draw(canvas, Shapes.Box(-9, -3, 18, 7, 2.4f), Palette.Claret, 0.3f, 1.2f), -6);
    }

    private static void Target(SKCanvas canvas) =>
        Enamel.DrawPiped(canvas, Shapes.Soften(Shapes.Poly((3, 3), (27, 3), (15, 19)), 3), Palette.Fire, 1.3f, 0.4f, 1.4f);

    private static void DragRing(SKCanvas canvas)
    {
        SKPath ring = Shapes.Circle(28, 28, 24);
        canvas.Haze(Shapes.Circle(28, 28, 25), 3, Palette.Gold.Light.Fade(0.6f));
        canvas.Line(ring, 5, Palette.Ink.Fade(0.7f));
        canvas.Line(ring, 3, SKColors.White, Palette.Gold.Middle);
    }

    private static void DragClock(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Box(7, 0, 6, 4, 1.2f), Palette.Gold, 0, 0.6f);
        Enamel.DrawPiped(canvas, Shapes.Circle(10, 12.4f, 7.4f), Palette.Cream, 1.3f, 0, 1);
        canvas.Line(Shapes.Path("M10 8 V12.6 L13 14.4"), 1.7f, Palette.Claret.Middle);
    }
}
