using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What a horse is good at: a cloth in the colour of its kind, with a sign.</summary>
public static class HorseTypeIcons
{
    public static IEnumerable<Sprite> All() => Enum.GetValues<HorseType>().Where(type => type != HorseType.None).Select(type =>
        Sprite.Centred($"type-{type}", 22, 1, canvas =>
        {
            var (tone, sign) = Look(type);
            Enamel.DrawPiped(canvas, Shapes.Box(-9, -9, 18, 18, 6), tone, 1.1f, 0.35f, 1.2f);
            canvas.At(0, 0, 0.74f, () => sign(canvas));
        }));

    private static (Tone, Action<SKCanvas>) Look(HorseType type) => type switch
    {
        HorseType.Balance => (Palette.Cream, Scales),
        HorseType.Stamina => (Palette.Night, Symbols.Heart),
        HorseType.Speed => (Palette.Claret, Symbols.Power),
        HorseType.Recovery => (Palette.Cream, Symbols.Recovery),
        HorseType.Enhance => (Palette.Sky, canvas => canvas.At(0, 0, 0.6f, () => Treasures.Carrot(canvas))),
        HorseType.Plus => (Palette.Claret, canvas => Symbols.Text(canvas, "+", 24)),
        HorseType.Turf => (Palette.Turf, Grass),
        HorseType.Dirt => (Palette.Earth, Hoofprint),
        HorseType.Sprinter => (Palette.Fire, canvas => Symbols.Text(canvas, "S", 17)),
        HorseType.Meyer => (Palette.Light, canvas => Symbols.Text(canvas, "M", 16)),
        HorseType.Stayer => (Palette.Water, canvas => Symbols.Text(canvas, "L", 17)),
        HorseType.Almighty => (Palette.Poison, Crown),
        _ => (Palette.Night, Symbols.Skill),
    };

    private static void Scales(SKCanvas canvas)
    {
        foreach (var (color, width) in new[] { (Palette.Ink, 3.6f), (Palette.Gold.Deep, 1.7f) })
            canvas.Line(Shapes.Path("M0 -8 V7 M-5 8 H5 M-8 -5.6 H8 M-8 -5 L-10.4 1 H-5.6 Z M8 -5 L5.6 1 H10.4 Z"), width, color);
    }

    private static void Grass(SKCanvas canvas)
    {
        foreach (var (x, lean) in new[] { (-5.6f, -3f), (-2f, -1f), (2f, 1f), (5.6f, 3f) })
            Enamel.Draw(canvas, Shapes.Path($"M{x - 2} 8 Q{x} 0 {x + lean} -8 Q{x + 2.6f} 0 {x + 2} 8 Z"), Palette.Wind, 0, 0.6f);
    }

    private static void Hoofprint(SKCanvas canvas)
    {
        SKPath shoe = Shapes.Emblem(Shapes.Horseshoe, 0, 0, 18);
        canvas.Fill(shoe.Moved(0, 1), Palette.Earth.Light);
        canvas.Fill(shoe, Palette.Earth.Deep);
    }

    private static void Crown(SKCanvas canvas) =>
        Enamel.Draw(
            canvas,
            Shapes.Soften(Shapes.Poly((-10, -5), (-5, 0), (0, -8), (5, 0), (10, -5), (8, 7), (-8, 7)), 1.2f),
            Palette.Gold, 0.4f, 1);
}
