namespace Rosette.Client.Growth;

/// <summary>The show of an enhancement. Its finale tells the grade: blue sparks, the winners' ground, or fireworks in a rainbow.</summary>
public sealed class EnhanceEffect(MasterHorseData horse, IEnumerable<Node> materials, EnhanceGrade grade) : GrowthEffect(horse, materials)
{
    private static readonly Color[] Rainbow =
        [Colors.ClaretLight, Colors.Plus, Colors.Gold, Colors.Turf, Colors.Breakthrough, Colors.Link];

    /// <summary>The picture that names a grade.</summary>
    public static string WordOf(EnhanceGrade grade) => grade switch
    {
        EnhanceGrade.GreatSuccess => "word-great-success",
        EnhanceGrade.UltraSuccess => "word-super-success",
        _ => "word-success",
    };

    protected override async Routine Acts()
    {
        // Its picture loads while the materials stream in. The result is shown on such a ground too.
        var ground = new GalaGround { Focus = Backdrop.At, Active = false };
        Backdrop.Add(ground);
        await Absorb(Colors.GoldLight);

        // Each better grade holds the breath once more.
        for (int beat = 0; beat < (int)grade; beat++)
        {
            SoundManager.PlaySe(SeType.GachaCapsule);
            Ripple(beat == 0 ? Colors.Gold : Colors.Breakthrough, diameter: 700);
            await Seconds(0.45f);
        }

        SoundManager.PlaySe(SeType.EnhanceAfter);
        Reveal();
        Announce(WordOf(grade));
        await (grade switch
        {
            EnhanceGrade.GreatSuccess => Gala(ground),
            EnhanceGrade.UltraSuccess => Fireworks(),
            _ => Sparkle(),
        });
    }

    private async Routine Sparkle()
    {
        Backdrop.Add(new Sprite("glow") { Size = new(620), Color = Colors.Link, Glows = true, Alpha = 0.8f });
        Shine(Colors.Breakthrough, alpha: 0.7f);
        Ripple(Colors.Breakthrough, diameter: 460);
        Burst(Vector2.Zero, Colors.Breakthrough, count: 40);
        await Seconds(1.3f);
    }

    private async Routine Gala(GalaGround ground)
    {
        SoundManager.PlayJingle(SeType.JingleGetItemSRare);
        ground.Active = true;
        Ripple(Colors.GoldLight, diameter: 620);
        Burst(Vector2.Zero, Colors.Gold, count: 70);
        Shoot(confetti: 60);
        await Seconds(1.9f);
    }

    private async Routine Fireworks()
    {
        SoundManager.PlayJingle(SeType.JingleGetItemURare);
        foreach ((int index, Color color) in Rainbow.Index())
        {
            (float sin, float cos) = MathF.SinCos(index * MathF.Tau / Rainbow.Length);
            Backdrop.Add(new Sprite("glow") { At = new(sin * 150, cos * 230), Size = new(520), Color = color });
            Ripple(color, diameter: 720, delay: index * 0.08f);
        }

        Shine(Color.White, alpha: 0.7f);
        Confetti rain = Confetti.Rain(rate: 40);
        rain.At -= Middle.At;
        Middle.Add(rain);
        Shoot(confetti: 110);
        foreach ((int index, Color color) in Rainbow.Index())
        {
            Burst(new(index % 2 == 0 ? -100 : 100, 110 - index * 45), color, count: 36);
            await Seconds(0.28f);
        }

        await Seconds(0.9f);
    }

    private void Burst(Vector2 at, Color color, int count)
    {
        var sparks = new Particles("spark")
        {
            At = at, Speed = new(120, 420), Drag = 3, Life = new(0.7f, 1.3f), StartSize = new(12, 28), To = color, Glows = true,
        };
        Middle.Add(sparks);
        sparks.Emit(count);
    }

    private void Shoot(int confetti)
    {
        Confetti cannon = Confetti.Cannon(reach: 150);
        Middle.Add(cannon);
        cannon.Burst(confetti);
    }
}
