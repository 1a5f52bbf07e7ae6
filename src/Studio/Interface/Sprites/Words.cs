using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Words too grand for plain letters: they have a rim of gold. Each is named after what it says.</summary>
public static class Words
{
    private static readonly SKColor[]
        plain = [],
        bright = [SKColors.White],
        gold = [SKColors.White, Palette.Gold.Light, Palette.Fire.Light],
        fire = [SKColors.White, Palette.Fire.Light, Palette.Fire.Middle],
        green = [SKColors.White, Palette.Turf.Light],
        blue = [SKColors.White, Palette.Sky.Light],
        pink = [SKColors.White, Palette.Life.Light],
        violet = [SKColors.White, Palette.Poison.Light],
        rainbow = [Palette.Rgb(0xFF8A94), Palette.Rgb(0xFFE36A), Palette.Rgb(0x8CF0A8), Palette.Rgb(0x7AD6FF)];

    private static readonly (string Text, float Size, SKColor[] Filling)[] words =
    [
        ("GO!", 64, plain), ("FINISH!", 50, plain), ("WINNER!", 46, plain), ("SO CLOSE", 42, blue),
        ("RACE WON!", 42, plain), ("RIVAL!", 50, fire), ("YOUR TURN", 40, green),
        ("LEVEL UP!", 38, plain), ("RANK UP!", 40, pink), ("SKILL UP!", 38, violet),
        ("SUCCESS", 38, plain), ("GREAT SUCCESS", 34, gold), ("SUPER SUCCESS", 34, rainbow),
        ("EVOLUTION", 38, pink), ("REBIRTH", 42, blue), ("BREAKTHROUGH", 33, rainbow),
    ];

    [Atlas("words")]
    public static IEnumerable<Sprite> All() =>
    [
        .. words.Select(word =>
            Word($"word-{word.Text.ToLowerInvariant().TrimEnd('!').Replace(' ', '-')}", word.Text, word.Size, word.Filling)),
        .. new[] { rainbow, fire, bright }.Select((filling, kind) => Word($"tap-prompt/{kind}", "TAP!", 60, filling)),
        .. new[] { Palette.Water, Palette.Fire, Palette.Gold }.Select((tone, kind) =>
            new Sprite($"cut-in/{kind}", 320, 130, canvas => CutIn(canvas, tone)) { Detail = 2 }),
    ];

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
            canvas.Fill(
                Shapes.Path($"M{x} {y} L{x + length} {y - thick} V{y + thick} Z"), SKColors.White.Fade(0.15f + 0.4f * random.NextSingle()));
        }

        foreach (float y in new[] { 2, 128 })
        {
            canvas.Line(Shapes.Line(-4, y, 324, y), 6, Palette.Ink);
            canvas.Line(Shapes.Line(-4, y, 324, y), 3, Palette.Gold.Light, Palette.Gold.Middle);
        }
    }
}
