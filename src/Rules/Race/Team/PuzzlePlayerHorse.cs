namespace Rosette.Rules;

/// <summary>
/// A horse of the team during a race. It holds its points, countdowns and bind; its element, type and strength are
/// worked out from the running skills, its harness and the active leader skills whenever they are asked for.
/// </summary>
public sealed class PuzzlePlayerHorse
{
    public const int SkillCount = 2;

    /// <summary>The countdown of a skill that the horse lacks, or has used up for good.</summary>
    public const int NoSkill = -1;

    private readonly Race race;
    private readonly int[] skillTurns = new int[SkillCount];

    internal PuzzlePlayerHorse(Race race, NwDataUserHorse data, int slot)
    {
        this.race = race;
        Data = data;
        Index = Home = slot;
        for (int skill = 0; skill < SkillCount; skill++)
            skillTurns[skill] = HasSkill(skill) ? GetInitialSkillTurn(skill) : NoSkill;
    }

    public NwDataUserHorse Data { get; }

    /// <summary>The slot in which it stands now.</summary>
    public int Index { get; internal set; }

    /// <summary>The slot in which it started.</summary>
    public int Home { get; }

    public PlayerAttackPoint Attack { get; } = new();
    public PlayerAttackPoint SubAttack { get; } = new();

    /// <summary>Turns for which it gathers no points and lends neither leader skills nor harness.</summary>
    public int BindTurn { get; internal set; }
    public bool IsBind => BindTurn > 0;

    /// <summary>A skill has exchanged its speed and its recovery.</summary>
    public bool IsParameterExchanged { get; internal set; }

    /// <summary>What the team's harness adds to this horse.</summary>
    public AccumulatedAdditionalParameters Harness { get; internal set; } = AccumulatedAdditionalParameters.None;

    public HorseTraitsInRace Traits => new(Data, race.Team.Change);
    public HorseElement Element => Traits.Element;
    public HorseElement SubElement => Traits.SubElement;

    public bool HasElement(HorseElement element) => Traits.HasElement(element);

    public bool HasType(HorseType type) => Traits.HasType(type);

    /// <summary>Its speed on this course and with harness, before leader skills.</summary>
    public int GetRevisionSpeedForRace() => IsParameterExchanged ? OwnRecovery() : OwnSpeed();

    public int GetRevisionRecoveryForRace() => IsParameterExchanged ? OwnSpeed() : OwnRecovery();

    public int GetRevisionStaminaForRace() =>
        Harness.RaiseStamina(Data.GetRevisionStamina(race.Setup.RaceId, race.Setup.Ground));

    /// <param name="onlyActive">Leaves out the leader skills whose stamina threshold isn't met.</param>
    public float GetSpeedRateByLeaderSkill(bool onlyActive) => GetLeaderBonus(onlyActive).Speed;

    /// <summary>Its recovery with leader skills.</summary>
    public int GetRecovery() => (int)(GetLeaderBonus(onlyActive: true).Recovery * GetRevisionRecoveryForRace());

    /// <summary>Its share of the maximum stamina, rounded after each leader skill that holds at this level.</summary>
    public int GetStamina(StaminaLevel level)
    {
        int stamina = GetRevisionStaminaForRace();
        foreach (LeaderSkillParameter skill in race.Leaders.Lent)
        {
            if (skill.Holds(level) && skill.GetBonus(this, level).Stamina is > 0 and var factor)
                stamina = (int)MathF.Round(stamina * factor, MidpointRounding.AwayFromZero);
        }

        return stamina;
    }

    public bool HasSkill(int skill) =>
        skill is >= 0 and < SkillCount && Data.Master.Skills[skill] != null && Data.SkillLevelList[skill] != NoSkill;

    /// <summary>Where a countdown starts: each level of the skill takes a turn off.</summary>
    public int GetInitialSkillTurn(int skill) =>
        HasSkill(skill) ? Math.Max(0, Data.Master.Skills[skill]!.UseTurn - Data.SkillLevelList[skill]) : 0;

    /// <summary>Turns until the skill is ready, or <see cref="NoSkill"/>.</summary>
    public int GetSkillTurn(int skill) => skillTurns[skill];

    /// <summary>Sets a countdown, never below 0. One that doesn't run stays as it is.</summary>
    internal void SetSkillTurn(int skill, int turn)
    {
        if (skillTurns[skill] != NoSkill)
            skillTurns[skill] = Math.Max(0, turn);
    }

    /// <summary>Delays both skills or, below 0, brings them nearer.</summary>
    internal void AddSkillTurns(int turns)
    {
        for (int skill = 0; skill < SkillCount; skill++)
            SetSkillTurn(skill, skillTurns[skill] + turns);
    }

    internal void UseSkill(int skill) => SetSkillTurn(skill, GetInitialSkillTurn(skill));

    /// <summary>The skill never charges again in this race.</summary>
    internal void SetAlreadyUsedSkill(int skill) => skillTurns[skill] = NoSkill;

    private AdditionalParam GetLeaderBonus(bool onlyActive)
    {
        StaminaLevel level = race.Team.Stamina.Settled;
        AdditionalParam bonus = AdditionalParam.None;
        foreach (LeaderSkillParameter skill in race.Leaders.Active)
        {
            if (!onlyActive || skill.Holds(level))
                bonus *= skill.GetBonus(this, level);
        }

        return bonus;
    }

    private int OwnSpeed() => Harness.RaiseSpeed(
        Data.GetRevisionSpeed(race.Setup.RaceId, race.Setup.Ground, Harness.OffsetMinDistance, Harness.OffsetMaxDistance));

    private int OwnRecovery() => Harness.RaiseRecovery(Data.GetRevisionRecovery(race.Setup.RaceId));
}
