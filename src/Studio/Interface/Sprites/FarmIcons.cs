using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The rows of the farm menu in their order, the boxes that can be made larger, and prizes that come in kinds.</summary>
public static class FarmIcons
{
    private static readonly Action<SKCanvas>[] Icons =
    [
        Team, Training, Evolution, Selling, Breakthrough, Exchange, MenuIcons.Home, Teacher, Harness, Garland, MenuIcons.Collection,
    ];

    public static IEnumerable<Sprite> All() =>
    [
        .. Icons.Select((paint, row) => Sprite.Centred($"farm/{row}", 38, 1, paint)),
        Sprite.Centred("box/0", 38, 1, MenuIcons.Home),
        Sprite.Centred("box/1", 38, 1, Garland),
        Sprite.Centred("box/2", 38, 1, MenuIcons.Friends),
        .. new[] { Palette.Claret, Palette.Sky, Palette.Gold, Palette.Poison }
            .Select((tone, kind) => Sprite.Centred($"draw-ticket/{kind}", 26, 2, canvas => Treasures.Ticket(canvas, tone))),
        Sprite.Centred("race-ticket", 26, 2, RaceTicket),
        Sprite.Centred("carrot", 26, 2, canvas => Carrots(canvas, 1)),
        Sprite.Centred("carrots", 26, 4, canvas => Carrots(canvas, 3)),
    ];

    private static void Team(SKCanvas canvas)
    {
        HorseHead.Draw(canvas, 8, -4.4f, 22, Palette.Silver, Palette.Ash);
        HorseHead.Draw(canvas, -6.8f, -4.4f, 22, Palette.Earth, Palette.Bronze);
        HorseHead.Draw(canvas, 1, 3.6f, 27, Palette.Gold, Palette.Cream);
    }

    private static void Training(SKCanvas canvas)
    {
        canvas.At(-4, 2, 1.4f, () => Treasures.Carrot(canvas));
        canvas.At(9, 6, 1.7f, () => Symbols.Arrow(canvas, true));
    }

    private static void Evolution(SKCanvas canvas)
    {
        Garland(canvas);
        canvas.At(0, 1, 1.5f, () => Symbols.Arrow(canvas, true));
    }

    private static void Selling(SKCanvas canvas)
    {
        HorseHead.Draw(canvas, -2.4f, -3, 28.5f, Palette.Earth, Palette.Night);
        canvas.At(10.6f, 11, 0.68f, () => Treasures.Coin(canvas));
    }

    private static void Breakthrough(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Star(0, 0, 17.5f, 0.62f, 9, 1.5f), Palette.Poison, 0.3f, 1.6f);
        canvas.At(0, 0, 1.9f, () => Symbols.Arrow(canvas, true));
    }

    private static void Exchange(SKCanvas canvas)
    {
        SKPath arrow = Shapes.Path(
            "M-17 -1 A17 17 0 0 1 11.5 -12.5 L14.5 -15.5 L17 -4 L6.2 -6.6 L8.6 -9.2 A12.4 12.4 0 0 0 -12.4 -1 Z");
        foreach (int turn in new[] { 0, 180 })
            canvas.Turned(turn, () => Enamel.Draw(canvas, Shapes.Soften(arrow, 0.8f), Palette.Gold, 0.2f, 1));
        canvas.At(0, 0, 0.56f, () => Treasures.GoldShoe(canvas));
    }

    /// <summary>A horse with a scholar's cap, its ear before it, and with glasses: it is fed to others.</summary>
    private static void Teacher(SKCanvas canvas)
    {
        canvas.Scale(0.37f);
        canvas.At(8, -32, 1, () =>
        {
            Enamel.Draw(canvas, Shapes.Box(-16, 0, 32, 20, 5), Palette.Night, 0, 4, outline: 3);
            Enamel.Draw(canvas, Shapes.Poly((-38, 0), (0, -13), (38, 0), (0, 13)), Palette.Night, 0.2f, 4, outline: 3);
        }, 12);
        canvas.Line(Shapes.Path("M43 -23 V-4"), 4, Palette.Gold.Middle);
        canvas.Fill(Shapes.Circle(43, -2, 5), Palette.Gold.Middle);

        HorseHead.Draw(canvas, -3, 7, 82, Palette.Cream, Palette.Gold, outline: 3);
        SKPath glasses = Shapes.Path("M20 5 A11 11 0 1 1 -2 5 A11 11 0 1 1 20 5 M-2 3 L-15 -3");
        canvas.Line(glasses, 7, Palette.Ink);
        canvas.Line(glasses, 3, Palette.Gold.Middle);
    }

    /// <summary>A horse's head in a bridle, with its reins.</summary>
    private static void Harness(SKCanvas canvas)
    {
        canvas.Scale(0.35f);
        HorseHead.Draw(canvas, 0, 0, 100, Palette.Cream, Palette.Gold, outline: 3.2f);
        Strap("M20 21 C8 38 -16 42 -36 38");
        canvas.Within(Shapes.Emblem(Shapes.HorseHead), () =>
        {
            Strap("M-12 -15 L20 21");
            Strap("M-12 -15 L24 -22");
            Strap("M34 -8 L14 34");
        });
        Ring(-12, -15, 4.5f);
        Ring(20, 21, 7);

        void Strap(string way)
        {
            SKPath strap = Shapes.Path(way);
            canvas.Line(strap, 13, Palette.Ink);
            canvas.Line(strap, 7.5f, Palette.Claret.Light, Palette.Claret.Middle);
        }

        void Ring(float x, float y, float radius)
        {
            canvas.Line(Shapes.Circle(x, y, radius), 8, Palette.Ink);
            canvas.Line(Shapes.Circle(x, y, radius), 4, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        }
    }

    /// <summary>A Lei: leaves, and on them blossoms in two colours. The one in front is the largest.</summary>
    private static void Garland(SKCanvas canvas)
    {
        const int Count = 8;
        SKPath leaf = Shapes.Oval(0, -14.5f, 2.4f, 4);
        for (int i = 0; i < Count; i++)
            canvas.Turned((i + 0.5f) * 360f / Count, () => Enamel.Draw(canvas, leaf, Palette.Turf, 0, 0.8f, 0.8f));
        for (int i = 1; i <= Count; i++)
        {
            float turn = i * 360f / Count;
            canvas.Turned(turn, () => canvas.At(0, 11.5f, i == Count ? 0.95f : 0.66f, () =>
                Flowers.Blossom(canvas, i % 2 == 0 ? Palette.Life : Palette.Cream), -turn));
        }
    }

    private static void RaceTicket(SKCanvas canvas)
    {
        Treasures.Ticket(canvas, Palette.Turf);
        canvas.At(0, 0, 0.3f, () => MenuIcons.Race(canvas));
    }

    /// <summary>A bunch of carrots, fanned out.</summary>
    public static void Carrots(SKCanvas canvas, int count)
    {
        for (int i = 0; i < count; i++)
            canvas.At(
                (i - (count - 1) / 2f) * 5.4f, 0, count == 1 ? 1 : 0.86f, () => Treasures.Carrot(canvas), (i - (count - 1) / 2f) * 16);
    }
}
