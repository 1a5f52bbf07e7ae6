using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Words too grand for plain letters: they have a rim of gold. Each is named after what it says.</summary>
public static class Words
{
    private static readonly SKColor[]
        Plain = [],
        Bright = [SKColors.White],
        Gold = [SKColors.White, Palette.Gold.Light, Palette.Fire.Light],
        Fire = [SKColors.White, Palette.Fire.Light, Palette.Fire.Middle],
        Green = [SKColors.White, Palette.Turf.Light],
        Blue = [SKColors.White, Palette.Sky.Light],
        Pink = [SKColors.White, Palette.Life.Light],
        Violet = [SKColors.White, Palette.Poison.Light],
        Rainbow = [Palette.Rgb(0xFF8A94), Palette.Rgb(0xFFE36A), Palette.Rgb(0x8CF0A8), Palette.Rgb(0x7AD6FF)];

    /// <summary>What the menus say.</summary>
    [Atlas("words")]
    public static IEnumerable<Sprite> All() =>
    [
        Word("WINNER!", 46, Plain), Word("SO CLOSE", 42, Blue),
        Word("LEVEL UP!", 38, Plain), Word("RANK UP!", 40, Pink), Word("SKILL UP!", 38, Violet),
        Word("SUCCESS", 38, Plain), Word("GREAT SUCCESS", 34, Gold), Word("SUPER SUCCESS", 34, Rainbow),
        Word("EVOLUTION", 38, Pink), Word("REBIRTH", 42, Blue), Word("BREAKTHROUGH", 33, Rainbow),
    ];

    /// <summary>What is shouted in races, also in those of draws.</summary>
    [Atlas("shouts")]
    public static IEnumerable<Sprite> Shouts() =>
    [
        Word("GO!", 64, Plain), Word("FINISH!", 50, Plain), Word("RACE WON!", 42, Plain), Word("RIVAL!", 50, Fire),
        Word("YOUR TURN", 40, Green),
        .. new[] { Rainbow, Fire, Bright }.Select((filling, kind) => Word($"tap-prompt/{kind}", "TAP!", 60, filling)),
        .. new[] { Palette.Water, Palette.Fire, Palette.Gold }.Select((tone, kind) =>
            new Sprite($"cut-in/{kind}", 320, 130, canvas => CutIn(canvas, tone)) { Detail = 2 }),
    ];

    private static Sprite Word(string text, float size, SKColor[] filling) =>
        Word($"word-{text.ToLowerInvariant().TrimEnd('!').Replace(' ', '-')}", text, size, filling);

    private static Sprite Word(string name, string text, float size, SKColor[] filling)
    {
        float width = MathF.Ceiling(Lettering.Width(text, size) + size * 0.4f), height = MathF.Ceiling(size * 1.3f);
        return new(name, width, height, canvas =>
            Lettering.Word(canvas, text, width / 2, height * 0.48f, size, SKTextAlign.Center, filling))
        {
            Detail = size > 30 ? 3 : 4,
        };
    }

    /// <summary>Speed behind a horse that shows itself.</summary>
    private static void CutIn(SKCanvas canvas, Tone tone)
    {
        canvas.Fill(Shapes.Box(0, 0, 320, 130, 0), tone.Deep, tone.Middle, tone.Light, tone.Middle, tone.Deep);
        Random random = new(7);
        for (int i = 0; i < 46; i++)
        {
            float y = random.Next(4, 126);
            float x = random.Next(-60, 300);
            float length = random.Next(60, 220);
            float thick = 0.6f + 2.6f * random.NextSingle();
            float thickest = x + 0.8f * length;
            canvas.Fill(
                Shapes.Path($"M{x} {y} Q{thickest} {y - 2 * thick} {x + length} {y} Q{thickest} {y + 2 * thick} {x} {y} Z"),
                SKColors.White.Fade(0.15f + 0.4f * random.NextSingle()));
        }

        foreach (float y in new[] { 2, 128 })
        {
            canvas.Line(Shapes.Line(-4, y, 324, y), 6, Palette.Ink);
            canvas.Line(Shapes.Line(-4, y, 324, y), 3, Palette.Gold.Light, Palette.Gold.Middle);
        }
    }
}
