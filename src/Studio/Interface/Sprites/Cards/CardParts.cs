using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What is laid over the picture of a horse card, which is 50 units square. The numbers are those the game asks for.</summary>
public static class CardParts
{
    private const float Card = 50;

    private const float TagLetters = 7.4f;

    /// <summary>In the order of the game's card labels.</summary>
    private static readonly (string Word, Tone Tone)[] Labels =
    [
        ("IN USE", Palette.Sky), ("KEPT", Palette.Life), ("COST", Palette.Cream),
        ("NO USE", Palette.Night), ("GROWN", Palette.Cream),
        ("LEVEL", Palette.Cream), ("ITEMS", Palette.Cream), ("SKILL+", Palette.Poison),
        ("LIMIT+", Palette.Turf), ("OUT", Palette.Night),
        ("GOT IT", Palette.Turf),
    ];

    public static IEnumerable<Sprite> All() =>
    [
        .. Enumerable.Range(1, 10).Select(number => Sprite.Centred($"card-chosen/{number - 1}", 18, 2, canvas => Number(canvas, number))),
        Sprite.Centred("card-chosen/10", 18, 2, canvas => canvas.At(-9, -9, 0.9f, () => Badges.Chosen(canvas))),
        .. Labels.Select((label, i) =>
            new Sprite($"card-label/{i}", TagWidth(label.Word), 11, canvas => Tag(canvas, label.Word, label.Tone)) { Margin = 2 }),
        new("card-mark/0", 14, 13, canvas => Enamel.Draw(canvas, Shapes.Emblem(Shapes.Heart, 7, 6.5f, 12.5f), Palette.Life, 0.5f, 0.8f))
        {
            Margin = 2,
        },
        Sprite.Centred("card-mark/1", 20, 2, New),
        .. new[] { ("RANKING", Palette.Gold), ("BONUS", Palette.Turf), ("RACE BONUS", Palette.Sky) }
            .Select((label, i) =>
                new Sprite($"card-event/{i}", Card, 12, canvas => Label(canvas, label.Item1, label.Item2)) { Margin = 2 }),
        .. Enumerable.Range(1, 8).SelectMany(places => Enumerable.Range(1, places).Select(used =>
            new Sprite($"card-gear-{places - 1}/{used - 1}", Card, 7, canvas => Gear(canvas, places, used)) { Margin = 1 })),
        new("card-breakthrough", Card, Card, Breakthrough) { Margin = 4 },
        new("card-fit/0", Card, Card, canvas => Frame(canvas, Palette.Turf)) { Margin = 2 },
        new("card-fit/1", Card, Card, canvas => Frame(canvas, Palette.Fire)) { Margin = 2 },
        Sprite.Centred("card-unfit", 18, 2, canvas => canvas.At(0, 0, 1.5f, () => Symbols.Arrow(canvas, false))),
        new("card-blank", Card, Card, Blank),
        new("card-remove", Card, Card, Remove),
        .. Enumerable.Range(0, 8)
            .Select(frame => new Sprite($"card-gleam/{frame}", Card, Card, canvas => Gleam(canvas, frame)) { Detail = 2 }),
    ];

    private static void Number(SKCanvas canvas, int number)
    {
        Enamel.DrawPiped(canvas, Shapes.Circle(0, 0, 7.4f), Palette.Claret, 1.2f, 0.35f, 1);
        canvas.Fill(Lettering.Outline($"{number}", 0, 0, number < 10 ? 11.5f : 9), SKColors.White);
    }

    private static float TagWidth(string text) => MathF.Ceiling(Lettering.Width(text, TagLetters)) + 5;

    /// <summary>A word at the lower edge of a card, beside its rank. What is only missing is said quietly, on paper.</summary>
    private static void Tag(SKCanvas canvas, string text, Tone tone)
    {
        bool isPaper = tone == Palette.Cream;
        float width = TagWidth(text);
        SKPath tag = Shapes.Box(0, 0, width, 11, 4);
        Enamel.Draw(canvas, tag, tone, 0, 1, isPaper ? 0 : 0.9f);
        if (isPaper)
            canvas.Line(tag, 0.8f, Palette.Claret.Light);
        canvas.Fill(Lettering.Outline(text, width / 2, 5.5f, TagLetters), isPaper ? Palette.Claret.Middle : SKColors.White);
    }

    /// <summary>A word in the middle of the upper edge. It is no wider than it must be: crown, number and heart have the corners.</summary>
    private static void Label(SKCanvas canvas, string text, Tone tone)
    {
        float size = Math.Min(8.6f, 8.6f * (Card - 7) / Lettering.Width(text, 8.6f));
        float width = Lettering.Width(text, size) + 5, left = (Card - width) / 2;
        Enamel.Draw(canvas, Shapes.Box(left, 0, width, 12, 4), tone, 0, 1, 0.9f);
        canvas.Fill(Shapes.Box(left + 1.5f, 1.2f, width - 3, 4.4f, 2), SKColors.White.Fade(0.45f), SKColors.White.Fade(0.08f));
        bool bright = tone == Palette.Gold;
        SKPath letters = Lettering.Outline(text, Card / 2, 6, size);
        canvas.Line(letters, 1.9f, bright ? SKColors.White.Fade(0.6f) : Palette.Ink);
        canvas.Fill(letters, bright ? Palette.Ink : SKColors.White);
    }

    private static void New(SKCanvas canvas)
    {
        Enamel.DrawPiped(canvas, Shapes.Star(0, 0, 9.6f, 0.8f, 11, 1), Palette.Fire, 0.8f, 0.3f, 1);
        Lettering.Title(canvas, "NEW", 0, 0, 6.6f);
    }

    /// <summary>A nail for each place that the horse has for harness; those in use shine.</summary>
    private static void Gear(SKCanvas canvas, int places, int used)
    {
        for (int i = 0; i < places; i++)
        {
            SKPath nail = Shapes.Diamond(Card / 2 + (i - (places - 1) / 2f) * 5.8f, 3.5f, 2.6f, 3.2f);
            canvas.Line(nail, 1.7f, Palette.Ink);
            if (i < used)
                canvas.Fill(nail, Palette.Gold.Light, Palette.Gold.Deep);
            else
                canvas.Fill(nail, Palette.Night.Light);
        }
    }

    /// <summary>Lies on the edge of the card and leaves the letters of its rank whole.</summary>
    private static void Frame(SKCanvas canvas, Tone tone)
    {
        SKPath frame = Shapes.Box(0.5f, 0.5f, Card - 1, Card - 1, 7.2f);
        canvas.Line(frame, 3.8f, Palette.Ink.Fade(0.7f));
        canvas.Line(frame, 2.4f, tone.Light, tone.Middle);
    }

    private static void Breakthrough(SKCanvas canvas)
    {
        SKPath frame = Shapes.Box(-0.6f, -0.6f, Card + 1.2f, Card + 1.2f, 8);
        canvas.Line(frame, 5, Palette.Poison.Light.Fade(0.4f));
        canvas.Line(frame, 2.6f, Palette.Gold.Light, Palette.Life.Middle, Palette.Poison.Middle);
        foreach (var (x, y) in new[] { (0f, 0f), (Card, 0f), (0f, Card), (Card, Card) })
            Bursts.Star(canvas, x, y, 5);
    }

    private static void Blank(SKCanvas canvas)
    {
        SKPath hollow = Shapes.Box(1, 1, Card - 2, Card - 2, 7);
        canvas.Fill(hollow, Palette.Rgb(0xE9D2A4));
        canvas.Within(hollow, () => canvas.Haze(Shapes.Around(hollow.Moved(0, 1.4f)), 1.2f, Palette.Rgb(0xA87A4A).Fade(0.7f)));
        canvas.Line(hollow, 1, Palette.Rgb(0xC79B5E));
        canvas.Fill(Shapes.Emblem(Shapes.HorseHead, Card / 2, Card / 2, 26), Palette.Rgb(0xC79B5E).Fade(0.5f));
    }

    private static void Remove(SKCanvas canvas)
    {
        SKPath tile = Shapes.Box(1.2f, 1.2f, Card - 2.4f, Card - 2.4f, 7);
        canvas.Line(tile, 2.2f, Palette.Ink);
        canvas.Fill(tile, Palette.Night.Light, Palette.Night.Middle, Palette.Night.Deep);
        canvas.At(Card / 2, 20, 1.35f, () => Symbols.Cross(canvas));
        Lettering.Title(canvas, "REMOVE", Card / 2, 40, 8.6f);
    }

    /// <summary>A gleam that runs over the cards of the highest horses.</summary>
    private static void Gleam(SKCanvas canvas, int frame) => canvas.Within(Shapes.Box(1, 1, Card - 2, Card - 2, 7), () =>
    {
        float x = -26 + frame * 13;
        canvas.Fill(Shapes.Poly((x, 0), (x + 12, 0), (x - 8, Card), (x - 20, Card)), SKColors.White.Fade(0.55f));
        canvas.Fill(Shapes.Poly((x + 15, 0), (x + 18, 0), (x - 2, Card), (x - 5, Card)), SKColors.White.Fade(0.4f));
    });
}
