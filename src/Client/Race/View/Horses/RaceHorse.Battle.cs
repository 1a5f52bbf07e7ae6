namespace Rosette.Client.Racing;

/// <summary>How a horse attacks and takes a hit.</summary>
public sealed partial class RaceHorse
{
    /// <summary>Metres that an attack wins and a hit costs, for a while.</summary>
    private const float AttackLead = 0.25f, DamageLead = -0.75f;

    private static readonly SeType[] AttackSounds =
        [SeType.RaceAttackFire, SeType.RaceAttackWater, SeType.RaceAttackWind, SeType.RaceAttackSky, SeType.RaceAttackEarth];

    private Routine? attack;
    private Routine? damage;
    private Routine? jolting;

    /// <summary>Metres of a quick leap or stumble, on top of the lead.</summary>
    private float jolt;

    public bool IsAttack => attack is { IsCompleted: false };

    public bool IsDamage => damage is { IsCompleted: false };

    /// <summary>The jockey whips, and the horse leaps forward in flames. Ends when they break out.</summary>
    /// <param name="elements">One for each flame; the first is heard.</param>
    public Routine Attack(IReadOnlyList<HorseElement> elements, int comboCount) => attack = Run(Whip(elements, comboCount));

    public void AttackMove() => Begin(AwayAndHome(AttackLead));

    public void LowerWhip()
    {
        if (Figure.State == HorseState.Whip && !IsAttack)
            Figure.ChangeState(gait);
    }

    /// <summary>A horse that still reels feels no second hit.</summary>
    public void Damage(bool isNoMove)
    {
        if (IsDamage || IsLose)
            return;

        damage = Run(Reel());
        if (!isNoMove)
            Begin(AwayAndHome(DamageLead));
    }

    private async Routine Whip(IReadOnlyList<HorseElement> elements, int comboCount)
    {
        Figure.ChangeState(HorseState.Whip);
        await Seconds(RaceConfig.AttackDelay);
        SoundManager.PlaySe(SeType.RaceWhip);
        SoundManager.PlaySe(AttackSounds[RaceConfig.PictureOf(elements[0])]);
        Flames.StartAnim(elements, comboCount);
        Figure.ChangeState(gait);
        Jolt(0.5f, 1.4f);
    }

    private async Routine Reel()
    {
        Figure.ChangeState(HorseState.Rush);
        Jolt(-0.4f, 0.7f);
        await Seconds(0.5f);
        Figure.ChangeState(gait);
    }

    private async Routine AwayAndHome(float to)
    {
        await Glide(to, 2, Ease.QuartInOut);
        await Glide(0, 3, Ease.QuartInOut);
    }

    private void Jolt(float metres, float seconds)
    {
        const float Rise = 0.2f;
        float from = jolt;
        jolting?.Stop();
        jolting = Run(Over(seconds, share => jolt = share < Rise
            ? float.Lerp(from, metres, Ease.QuadOut.At(share / Rise))
            : float.Lerp(metres, 0, Ease.QuadInOut.At((share - Rise) / (1 - Rise)))));
    }
}
