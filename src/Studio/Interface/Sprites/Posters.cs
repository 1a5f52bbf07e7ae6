using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What stands on the posters of the menus, beside horses.</summary>
public static class Posters
{
    [Atlas("posters")]
    public static IEnumerable<Sprite> All() =>
    [
        new("poster-ticket", 190, 100, Ticket) { Margin = 6 },
    ];

    /// <summary>A ticket in racing silk, with a stub to tear off.</summary>
    private static void Ticket(SKCanvas canvas)
    {
        SKPath ticket = Shapes.Path(
            "M8 3 H182 A5 5 0 0 0 187 8 V39 A11 11 0 0 0 187 61 V92 A5 5 0 0 0 182 97"
            + " H8 A5 5 0 0 0 3 92 V61 A11 11 0 0 0 3 39 V8 A5 5 0 0 0 8 3 Z");
        Enamel.DrawPiped(canvas, ticket, Palette.Turf, 2, gloss: 0, depth: 4);
        canvas.Within(ticket, () => Silk.Draw(canvas, ticket, Palette.Turf, 22, 0.2f));

        SKPath page = Shapes.Box(62, 13, 114, 74, 6);
        canvas.Line(page, 3.4f, Palette.Turf.Deep);
        canvas.Line(page, 1.8f, Palette.Gold.Light, Palette.Gold.Middle);
        Lettering.Word(canvas, "RACE", 119, 34, 29);
        Lettering.Word(canvas, "TICKET", 119, 66, 25);

        for (float y = 9; y < 96; y += 7.4f)
            canvas.Fill(Shapes.Circle(53, y, 1.7f), Palette.Ink.Fade(0.7f));
        canvas.At(29, 50, 1, () =>
        {
            Enamel.DrawPiped(canvas, Shapes.Star(0, 0, 19, 0.84f, 12, 0.8f), Palette.Claret, 1.3f, 0.3f, 1.6f);
            canvas.Fill(Shapes.Emblem(Shapes.HorseHead, 0, 0, 23, 1), Palette.Gold.Light, Palette.Gold.Middle);
        });
    }
}
