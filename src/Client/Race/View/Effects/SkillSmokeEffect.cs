namespace Rosette.Client.Racing;

/// <summary>A puff of smoke in the colour of an element, for a rival that changes its own.</summary>
public sealed class SkillSmokeEffect : Particles
{
    private const int Puffs = 22;

    /// <summary>In the pure colour it would look like paint.</summary>
    private const float Paleness = 0.35f;

    public SkillSmokeEffect() : base("smoke")
    {
        Life = new(0.5f, 0.9f);
        Speed = new(30, 90);
        Spread = new(24, 6);
        Gravity = new(0, 50);
        Drag = 3;
        StartSize = new(22, 36);
        Growth = new(0.6f, 1.6f);
        Spin = new(-60, 60);
    }

    public static Color GetElementColor(HorseElement element) => element switch
    {
        HorseElement.Fire => new(255, 0, 0),
        HorseElement.Water => new(0, 0, 255),
        HorseElement.Wind => new(0, 255, 0),
        HorseElement.Light => new(255, 235, 4),
        HorseElement.Earth => new(128, 0, 0),
        _ => Color.White,
    };

    public void Play(HorseElement element)
    {
        From = Color.Lerp(GetElementColor(element), Color.White, Paleness);
        To = From.WithAlpha(0);
        Emit(Puffs);
    }
}
