using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What players win for themselves: rosettes for their rank, medals, crowns, and the stamps of daily visits.</summary>
public static class Honours
{
    /// <summary>The rosette behind the player's rank. It grows with the titles: more pleats, laurel, jewels, a crown.</summary>
    private static readonly (Tone Petals, Tone Middle)[] Plates =
    [
        (Palette.Earth, Palette.Turf), (Palette.Bronze, Palette.Turf), (Palette.Turf, Palette.Cream), (Palette.Sky, Palette.Night),
        (Palette.Silver, Palette.Sky),
        (Palette.Life, Palette.Claret), (Palette.Gold, Palette.Claret), (Palette.Night, Palette.Poison), (Palette.Platinum, Palette.Poison),
        (Palette.Claret, Palette.Night), (Palette.Poison, Palette.Night), (Palette.Fire, Palette.Night), (Palette.Gold, Palette.Poison),
        (Palette.Cream, Palette.Night),
    ];

    [Atlas("rosettes")]
    public static IEnumerable<Sprite> Rosettes() => Plates.Select((plate, i) =>
        new Sprite($"rank-plate/{i}", 44, 44, canvas => Plate(canvas, plate.Petals, plate.Middle, i)) { Margin = 8 });

    public static IEnumerable<Sprite> All() =>
    [
        .. new[] { Palette.Gold, Palette.Silver, Palette.Bronze, Palette.Claret }
            .Select((metal, i) => new Sprite($"medal/{i}", 34, 40, canvas => Medal(canvas, metal, i < 3)) { Margin = 3 }),
        new("crown/0", 24, 18, canvas => Badges.Crown(canvas, Palette.Gold)) { Margin = 2 },
        new("crown/1", 24, 18, canvas => Badges.Crown(canvas, Palette.Silver)) { Margin = 2 },
    ];

    public static void Plate(SKCanvas canvas, Tone petals, Tone middle, int grade)
    {
        canvas.Translate(22, 21);
        int ribbons = grade < 5 ? 2 : 3;
        for (int i = 0; i < ribbons; i++)
        {
            float side = ribbons == 2 ? i * 2 - 1 : i - 1;
            float x = side * (ribbons == 2 ? 6.5f : 8.5f);
            Enamel.Draw(
                canvas,
                Shapes.Poly((x - 4.6f, 8), (x + 4.6f, 8), (x * 1.3f + 5, 23.4f), (x * 1.3f, 20.6f), (x * 1.3f - 5, 23.4f)),
                petals, 0, 1);
        }

        int pleats = 14 + grade / 2 * 2;
        if (grade >= 6)
            Enamel.Draw(canvas, Shapes.Star(0, 0, 22, 0.9f, pleats, 1.4f), petals, 0, 1.4f);
        SKPath rosette = Shapes.Star(0, 0, grade >= 6 ? 18.2f : 20.5f, 0.86f, pleats, 2);
        Tone inner = grade < 6 ? petals : grade % 2 == 0 ? Palette.Cream : Palette.Gold;
        Enamel.Draw(canvas, rosette, inner, 0, 1.8f);
        canvas.Within(rosette, () =>
        {
            for (int i = 0; i < pleats; i++)
            {
                canvas.Turned((i + 0.5f) * 360 / pleats, () =>
                    canvas.Line(Shapes.Line(0, -10, 0, -18.6f), 1, grade == 13 ? rainbow(i) : inner.Deep.Fade(0.7f)));
            }
        });
        if (grade >= 8)
            Laurel(canvas);
        Enamel.DrawPiped(canvas, Shapes.Circle(0, 0, 12.4f), middle, 1.3f, 0.35f, 1.6f);
        if (grade >= 10)
            canvas.At(-8.4f, -26, 0.7f, () => Badges.Crown(canvas, Palette.Gold));

        static SKColor rainbow(int i) => SKColor.FromHsl(i * 360 / 20f, 90, 60);
    }

    private static void Laurel(SKCanvas canvas)
    {
        for (int i = 0; i < 12; i++)
        {
            float turn = i < 6 ? 40 + i * 22 : -40 - (i - 6) * 22;
            canvas.Turned(turn, () => canvas.At(
                0, -15.4f, 1, () => Enamel.Draw(canvas, Shapes.Oval(0, 0, 1.8f, 3.6f), Palette.Wind, 0, 0.5f, 0.7f), i < 6 ? 60 : -60));
        }
    }

    private static void Medal(SKCanvas canvas, Tone metal, bool placed)
    {
        foreach (int side in new[] { -1, 1 })
        {
            Enamel.Draw(
                canvas, Shapes.Poly((17 + side * 2, 16), (17 + side * 13, 0), (17 + side * 5, 0), (17 - side * 3, 12)),
                side < 0 ? Palette.Claret : Palette.Cream, 0, 1);
        }

        Enamel.DrawPiped(canvas, placed ? Shapes.Circle(17, 25, 12.4f) : Shapes.Star(17, 25, 13.4f, 0.88f, 14, 1), metal, 1.2f, 0.5f, 1.6f);
        canvas.Line(Shapes.Circle(17, 25, 9.6f), 0.9f, metal.Deep, metal.Light);
    }
}
