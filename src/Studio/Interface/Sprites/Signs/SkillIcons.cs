using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What skills do, as icons of 22 units on a quiet tile. They are named after the game's own words for them.</summary>
public static class SkillIcons
{
    private delegate void Sign(SKCanvas canvas);

    private static readonly (string Name, Sign[] Signs)[] Running =
    [
        ("All", [c => Colors(c, 4)]),
        ("Attack", [Symbols.Attack]),
        ("Clock", [Symbols.Clock]),
        ("Light", [Symbols.Recovery]),
        ("Power", [Symbols.Power]),
        ("Shield", [Symbols.Shield]),
        ("ShieldBrake", [Symbols.BrokenShield]),
        ("Skill", [Symbols.Skill]),
        ("Angel", [Angel]),
        ("Bind", [Symbols.Chain]),
        ("Thunder", [Symbols.Chain, Corner(Symbols.Power)]),
        ("Question", [c => Symbols.Text(c, "?", 20)]),
        ("ElementReverse", [Symbols.Elements, Corner(Symbols.Turning)]),
        ("ElementInvalidate", [Symbols.Elements, Symbols.Cross]),
        ("Zombie", [Symbols.Heart, Corner(Symbols.Skull)]),
        ("Barrier", [Symbols.Barrier]),
        ("PowerRecoveryExchange", [Left(Symbols.Power), Right(Symbols.Recovery), Corner(Symbols.Turning)]),
        ("Skull", [Symbols.Skull]),
        ("FiveElements", [Symbols.Elements]),
        ("BlockInterference", [c => Colors(c, 4), Corner(Symbols.Cross)]),
        ("HeartAndUpOnDark", [Symbols.Skull, Corner(Symbols.Heart)]),
        ("DownAndPowerUpOnClock", [Symbols.Clock, Corner(Symbols.Power)]),
        ("HorseDown", [Symbols.Horse, Down]),
        ("PowerUpWithSpecialBlock", [Rosette, Up]),
        ("PuzzleNavi", [Route]),
    ];

    private static readonly (LSkillIconType Name, Sign[] Signs)[] Leading =
    [
        (LSkillIconType.Horse, [Symbols.Horse]),
        (LSkillIconType.Heart100Percent, [Symbols.Heart, c => Symbols.Text(c, "100", 8.4f)]),
        (LSkillIconType.HeartDown, [Symbols.Heart, Down]),
        (LSkillIconType.FiveColorElements, [Symbols.Elements]),
        (LSkillIconType.Combo, [Symbols.Combo]),
        (LSkillIconType.PowerDouble, [Left(Symbols.Power), Right(Symbols.Power)]),
        (LSkillIconType.Heart, [Symbols.Heart]),
        (LSkillIconType.PowerUp, [Symbols.Power, Up]),
        (LSkillIconType.Barrier, [Symbols.Barrier]),
        (LSkillIconType.Coins, [Symbols.Coins]),
        (LSkillIconType.HeartUp, [Symbols.Heart, Up]),
        (LSkillIconType.HeartBreak, [Symbols.BrokenHeart]),
        (LSkillIconType.ThreeBlocks, [c => Colors(c, 3)]),
        (LSkillIconType.Gender, [Gender]),
        (LSkillIconType.FiveStars, [Stars]),
        (LSkillIconType.RareCapsules, [c => c.At(0, 0, 0.62f, () => Capsules.Ball(c, Palette.Gold, 16))]),
        (LSkillIconType.ClockUp, [Symbols.Clock, Up]),
        (LSkillIconType.Shield, [Symbols.Shield]),
        (LSkillIconType.ShieldBreak, [Symbols.BrokenShield]),
        (LSkillIconType.ElementUp, [Symbols.Elements, Up]),
        (LSkillIconType.ShieldWithCombo, [Symbols.Shield, Corner(Symbols.Combo)]),
        (LSkillIconType.ShieldWithElement, [Symbols.Shield, Corner(Symbols.Elements)]),
        (LSkillIconType.ClockWithSkill, [Symbols.Clock, Corner(Symbols.Skill)]),
        (LSkillIconType.PoisonBreak, [c => c.At(0, 0, 0.46f, () => BlockSpecials.Poison(c)), Symbols.Crack]),
        (LSkillIconType.PowerUpWithIgnoreL, [Symbols.Power, c => c.At(5, 5, 0.5f, () => Symbols.Text(c, "L", 18))]),
        (LSkillIconType.ManHorseUp, [Symbols.Horse, Up]),
        (LSkillIconType.FourBlocks, [c => Colors(c, 4)]),
        (LSkillIconType.HeartUpDown, [Symbols.Heart, Up, c => c.At(-6, 6, 0.8f, () => Symbols.Arrow(c, false))]),
        (LSkillIconType.Whip, [Symbols.Whip]),
        (LSkillIconType.StoneBlock, [c => c.At(0, 0, 0.46f, () => BlockSpecials.Clear(c))]),
        (LSkillIconType.ElementWithCircleArrow, [c => c.At(0, 0, 0.6f, () => Symbols.Elements(c)), Symbols.Turning]),
        (LSkillIconType.DistanceUp, [Symbols.Flag, Up]),
        (
            LSkillIconType.BestDistanceUp,
            [Symbols.Flag, c => c.At(5, 5, 0.62f, () => Enamel.Draw(c, Shapes.Star(0, 0, 8, 0.55f, 5, 1), Palette.Gold))]),
        (LSkillIconType.TurfDirtUp, [Ground, Up]),
        (LSkillIconType.ComboAddition, [Symbols.Combo, Up]),
        (LSkillIconType.Regeneration, [Symbols.Heart, Corner(Symbols.Turning)]),
        (LSkillIconType.TurnUp, [Symbols.Turning, Up]),
        (LSkillIconType.TurnDown, [Symbols.Turning, Down]),
        (LSkillIconType.ComboBarrier, [Symbols.Barrier, Corner(Symbols.Combo)]),
        (LSkillIconType.HeartAndUpOnDark, [Symbols.Skull, Corner(Symbols.Heart)]),
        (LSkillIconType.DownAndPowerUpOnClock, [Symbols.Clock, Corner(Symbols.Power)]),
        (LSkillIconType.SpecialBlockWithCombo, [Rosette, Corner(Symbols.Combo)]),
        (LSkillIconType.PowerUpWithSpecialBlock, [Rosette, Up]),
    ];

    public static IEnumerable<Sprite> All() =>
    [
        .. Running.Select(icon => Tile($"skill-{icon.Name}", Palette.Night, icon.Signs)),
        .. Leading.Select(icon => Tile($"leader-{icon.Name}", Palette.Claret, icon.Signs)),
        Sprite.Centred("skill-up", 13, 1, canvas => Symbols.Arrow(canvas, true)),
        Sprite.Centred("skill-down", 13, 1, canvas => Symbols.Arrow(canvas, false)),
        Sprite.Centred("skill-cross", 20, 1, Symbols.Cross),
    ];

    private static Sprite Tile(string name, Tone tone, Sign[] signs) => Sprite.Centred(name, 24, 1, canvas =>
    {
        SKPath tile = Shapes.Box(-11, -11, 22, 22, 5.5f);
        canvas.Line(tile, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(tile, tone.Light, tone.Middle, tone.Deep);
        canvas.Line(Shapes.Box(-10.2f, -10.2f, 20.4f, 20.4f, 4.8f), 0.9f, Palette.Gold.Light.Fade(0.9f), Palette.Gold.Deep.Fade(0.5f));
        foreach (Sign sign in signs)
            canvas.At(0, 0, 0.86f, () => sign(canvas));
    });

    private static Sign Corner(Sign sign) => canvas => canvas.At(5.4f, 5.2f, 0.58f, () => sign(canvas));
    private static Sign Left(Sign sign) => canvas => canvas.At(-4.6f, -1, 0.72f, () => sign(canvas));
    private static Sign Right(Sign sign) => canvas => canvas.At(4.6f, 1, 0.72f, () => sign(canvas));
    private static void Up(SKCanvas canvas) => canvas.At(6, 5, 1, () => Symbols.Arrow(canvas, true));
    private static void Down(SKCanvas canvas) => canvas.At(6, 5, 1, () => Symbols.Arrow(canvas, false));
    private static void Rosette(SKCanvas canvas) => canvas.At(0, 0, 0.47f, () => BlockSpecials.Special(canvas));

    private static void Colors(SKCanvas canvas, int count)
    {
        (float X, float Y)[] places = count == 3
            ? [(-6.6f, 0), (0, 0), (6.6f, 0)]
            : [(-4.6f, -4.6f), (4.6f, -4.6f), (-4.6f, 4.6f), (4.6f, 4.6f)];
        Tone[] tones = count == 3 ? [Palette.Sky, Palette.Sky, Palette.Sky] : [Palette.Fire, Palette.Water, Palette.Wind, Palette.Light];
        float size = count == 3 ? 6 : 8;
        for (int i = 0; i < count; i++)
            Enamel.Draw(canvas, Shapes.Box(places[i].X - size / 2, places[i].Y - size / 2, size, size, 2), tones[i], 0.4f, 0.8f);
    }

    private static void Angel(SKCanvas canvas)
    {
        foreach (int side in new[] { -1, 1 })
        {
            Enamel.Draw(
                canvas,
                Shapes.Path($"M{side * 2} 4 C{side * 4} -8 {side * 10} -8 {side * 10} -3 C{side * 10} 2 {side * 6} 6 {side * 2} 4 Z"),
                Palette.Cream, 0, 0.8f);
        }

        canvas.At(0, 2, 0.62f, () => Symbols.Heart(canvas));
        canvas.Line(Shapes.Oval(0, -8, 4.4f, 1.6f), 2.6f, Palette.Ink);
        canvas.Line(Shapes.Oval(0, -8, 4.4f, 1.6f), 1.2f, Palette.Gold.Middle);
    }

    private static void Gender(SKCanvas canvas)
    {
        foreach (var (color, width) in new[] { (Palette.Ink, 4.6f), (SKColors.Transparent, 2.2f) })
        {
            canvas.Line(
                Shapes.Path("M-4 -1 m-3.6 0 a3.6 3.6 0 1 0 7.2 0 a3.6 3.6 0 1 0 -7.2 0 M-4 2.8 V8.4 M-6.6 6 H-1.4"), width,
                width > 4 ? color : Palette.Life.Light);
            canvas.Line(
                Shapes.Path("M4 1.6 m-3.6 0 a3.6 3.6 0 1 0 7.2 0 a3.6 3.6 0 1 0 -7.2 0 M6.4 -1 L9 -5.4 M5.4 -5.6 L9.2 -5.8 L9.4 -2"), width,
                width > 4 ? color : Palette.Sky.Light);
        }
    }

    private static void Stars(SKCanvas canvas)
    {
        for (int i = 0; i < 5; i++)
            Enamel.Draw(canvas, Shapes.Star(-6 + i % 3 * 6 + i / 3 * 3, -3.4f + i / 3 * 7, 4, 0.55f, 5, 0.6f), Palette.Gold, 0.5f, 0.6f);
    }

    private static void Ground(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Path("M-9 -6 H0 V8 H-9 Z"), Palette.Turf, 0.3f, 0.8f);
        Enamel.Draw(canvas, Shapes.Path("M0 -6 H9 V8 H0 Z"), Palette.Earth, 0.3f, 0.8f);
    }

    private static void Route(SKCanvas canvas)
    {
        SKPath way = Shapes.Path("M-7 7 V0 H5 V-6 M1.4 -3.4 L5 -7.4 L8.6 -3.4");
        canvas.Line(way, 5, Palette.Ink);
        canvas.Line(way, 2.8f, Palette.Gold.Light, Palette.Gold.Middle);
        canvas.Fill(Shapes.Circle(-7, 7, 2.4f), SKColors.White);
    }
}
