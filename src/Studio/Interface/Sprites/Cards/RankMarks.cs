using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The letters of the ranks, from C to UL, in the metals of the card frames, and the light behind great horses.</summary>
public static class RankMarks
{
    private static readonly SKColor[] Rainbow = [
        Palette.Rgb(0xFF6A78), Palette.Rgb(0xFFD84A), Palette.Rgb(0x66E690), Palette.Rgb(0x4CC4FF), Palette.Rgb(0xB07BFF)];

    public static IEnumerable<Sprite> All()
    {
        foreach (HorseRank rank in Enum.GetValues<HorseRank>())
        {
            // The deep tone would drown in the outline.
            Tone tone = Capsules.ToneOf(rank);
            SKColor[] filling = rank == HorseRank.UL ? Rainbow : [SKColors.White, tone.Light, tone.Middle];
            yield return new Sprite($"rank-{rank}", 52, 32, canvas =>
                Lettering.Title(canvas, $"{rank}", 26, 15.4f, 32, SKTextAlign.Center, filling))
            { Margin = 3 };
            yield return Sprite.Centred($"rank-plus-{rank}", 14, 2, canvas => Plus(canvas, filling));
        }

        (HorseRank, uint)[] lights = [(HorseRank.S, 0xFFE9A0), (HorseRank.SS, 0xFFB46A), (HorseRank.L, 0xD9A0FF), (HorseRank.SL, 0xFF8AA8)];
        foreach (var (name, color) in lights)
            yield return Sprite.Centred($"rank-light-{name}", 320, 0, canvas => Light(canvas, Palette.Rgb(color))) with { Detail = 1.5f };
    }

    private static void Plus(SKCanvas canvas, SKColor[] filling)
    {
        SKPath plus = Shapes.Soften(Shapes.Path("M-2 -6 H2 V-2 H6 V2 H2 V6 H-2 V2 H-6 V-2 H-2 Z"), 1);
        canvas.Line(plus, 3.4f, Palette.Ink);
        canvas.Line(plus, 1.2f, SKColors.White);
        canvas.Fill(plus, filling);
    }

    private static void Light(SKCanvas canvas, SKColor color)
    {
        Festival.Rays(canvas, 0, 0, 160, color.Fade(0.75f), 16);
        canvas.Glow(0, 0, 110, color.Fade(0.9f));
        Random random = new(6);
        for (int i = 0; i < 18; i++)
            Bursts.Star(canvas, random.Next(-130, 130), random.Next(-130, 130), 2 + 5 * random.NextSingle());
    }
}
