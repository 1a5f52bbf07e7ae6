namespace Rosette.Shared;

/// <summary>How well an enhancement has gone. The better grades multiply its experience.</summary>
public enum EnhanceGrade { Success, GreatSuccess, UltraSuccess }

/// <summary>What some materials cost and bring when they are fed to a horse. The preview shows it, and the server applies it.</summary>
public sealed class Enhancement
{
    /// <summary>What putting on a piece of harness costs.</summary>
    public const int CostPerHarness = 100_000;

    private const int CostPerLevel = 100;

    private readonly NwDataUserHorse horse;
    private readonly IReadOnlyList<(NwDataUserHorse Horse, int Count)> fed;
    private readonly int harnesses;
    private readonly NwDataLimitedEvent[] events;

    /// <param name="events">The limited events that are running.</param>
    public Enhancement(NwDataUserHorse horse, SelectedMaterialItems materials, IEnumerable<NwDataLimitedEvent> events)
    {
        this.horse = horse.Clone();
        this.events = [.. events];
        fed = materials.Horses;
        harnesses = materials.Harnesses.Count;
    }

    public int Cost => horse.Level * Sum(static _ => 1) * CostPerLevel + harnesses * CostPerHarness;

    /// <summary>How many copies lift the horse's limit: one a slot, and no more than it can still take.</summary>
    public int Exceeds => Math.Min(
        fed.Count(slot => horse.IsExceedMaterialHorse(slot.Horse) && !slot.Horse.Master.IsTeacher),
        Math.Max(0, NwDataUserHorse.MaxExceedCount - horse.ExceedCount));

    /// <summary>The experience at the normal grade, as far as the horse can use it.</summary>
    public int Exp => horse.GetLimitSettingExp(Taught, Exceeds);

    /// <summary>The materials teach more than the horse can learn up to its highest level.</summary>
    public bool IsMoreThanEnough => Taught > Exp;

    /// <summary>The plus values that the materials bring, also those that the horse has no room for.</summary>
    public (int Speed, int Stamina, int Recovery) Plus =>
        (Sum(static one => one.SpeedPlus), Sum(static one => one.StaminaPlus), Sum(static one => one.RecoveryPlus));

    /// <summary>Whether there is harness to put on, or horses for one that still has something to gain.</summary>
    public bool IsWorthwhile => harnesses > 0 || (fed.Count > 0 && (!horse.IsFullyTrained() || IsExceedLevelup));

    private int Taught => int.CreateSaturating(
        (long)Sum(material => material.GetEnhanceExp(horse.Master.Element)) * Boost(LimitedEventType.EnhanceExpBonus, 1));

    private bool IsExceedLevelup => !horse.IsMaxExceedCount() && fed.Any(slot =>
        horse.IsExceedMaterialHorse(slot.Horse) && slot.Horse.Master is { IsPowerupHorse: false, IsSkillUpHorse: false });

    public int ExpAt(EnhanceGrade grade) => grade switch
    {
        EnhanceGrade.GreatSuccess => (int)(Exp * 1.5f),
        EnhanceGrade.UltraSuccess => Exp * 2,
        _ => Exp,
    };

    /// <summary>The chance in percent that a skill rises by a level. Each slot adds to it once, whatever its count.</summary>
    /// <param name="percentByStars">What a horse with the same skill adds.</param>
    public int SkillUpPercent(int index, IReadOnlyList<int> percentByStars)
    {
        if (horse.IsMaxSkillLevel(index))
            return 0;

        int sum = 0;
        foreach (MasterHorseData card in fed.Select(static slot => slot.Horse.Master))
        {
            if (card.Skills.Contains(horse.Master.Skills[index]))
                sum += Boost(LimitedEventType.EnhanceSkillBonus, percentByStars[card.Rarity - 1]);
            if (card is { IsSkillUpHorse: true, TypeParameter: > 0 })
                sum += Boost(LimitedEventType.EnhanceSkillBonus, card.TypeParameter);
        }

        return Math.Clamp(sum, 0, 100);
    }

    /// <summary>A copy of the horse as it is afterwards, but for its skills and its harness.</summary>
    public NwDataUserHorse Result(EnhanceGrade grade = EnhanceGrade.Success)
    {
        NwDataUserHorse grown = horse.Clone();
        grown.ExceedCount += Exceeds;
        grown.Learn(ExpAt(grade));
        grown.SpeedPlus = Math.Min(horse.SpeedPlus + Plus.Speed, horse.Master.SpeedPlusMax);
        grown.StaminaPlus = Math.Min(horse.StaminaPlus + Plus.Stamina, horse.Master.StaminaPlusMax);
        grown.RecoveryPlus = Math.Min(horse.RecoveryPlus + Plus.Recovery, horse.Master.RecoveryPlusMax);
        return grown;
    }

    private int Sum(Func<NwDataUserHorse, int> each) => int.CreateSaturating(fed.Sum(slot => (long)each(slot.Horse) * slot.Count));

    private int Boost(LimitedEventType type, int usual) => Array.Find(events, one => one.EventType == type)?.GetCalcValue(usual) ?? usual;
}
