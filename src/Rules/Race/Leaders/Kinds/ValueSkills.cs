using static Rosette.Rules.AdditionalParam;

namespace Rosette.Rules;

/// <summary>Raises the values of some horses by fixed factors, always or while the stamina is right.</summary>
internal sealed class LeaderSkillParameterForParamUp(Func<PuzzlePlayerHorse, AdditionalParam> bonus, Predicate<StaminaLevel>? holds = null)
    : LeaderSkillParameter
{
    public override bool Holds(StaminaLevel stamina) => holds == null || holds(stamina);

    public override AdditionalParam GetBonus(PuzzlePlayerHorse horse, StaminaLevel stamina) => bonus(horse);
}

/// <summary>The percentages of speed and recovery that a horse gains on one side of a stamina threshold.</summary>
internal readonly record struct StaminaBand(int Threshold, int Speed, int Recovery)
{
    public AdditionalParam Bonus => new(Factor(Speed), 1, Factor(Recovery));
}

/// <summary>One bonus for high stamina, another for low stamina, and none in between.</summary>
internal sealed class LeaderSkillParameterForUpperLowerParamUp(Predicate<PuzzlePlayerHorse> selects, StaminaBand upper, StaminaBand lower)
    : LeaderSkillParameter
{
    public override AdditionalParam GetBonus(PuzzlePlayerHorse horse, StaminaLevel stamina) =>
        !selects(horse) ? None
        : stamina.IsAtLeast(upper.Threshold) ? upper.Bonus
        : stamina.IsBelow(lower.Threshold) ? lower.Bonus
        : None;
}

/// <summary>More speed for every so many percent of stamina that are missing now.</summary>
internal sealed class LeaderSkillParameterForSpeedUpByStaminaRate(int staminaUnit, int speedUnit) : LeaderSkillParameter
{
    public override AdditionalParam GetBonus(PuzzlePlayerHorse horse, StaminaLevel stamina)
    {
        float missing = 100 - (float)stamina.Current / stamina.Max * 100;
        return None with { Speed = 1 + Steps(missing, staminaUnit) * speedUnit / 100f };
    }
}

/// <summary>More speed for every so many percent of stamina that hits have taken. Healing keeps it; a bind of the owner ends it.</summary>
internal sealed class LeaderSkillParameterForSpeedUpOnReducedStamina(int staminaUnit, int speedUnit, int limit) : LeaderSkillParameter
{
    public override AdditionalParam GetBonus(PuzzlePlayerHorse horse, StaminaLevel stamina) =>
        None with { Speed = Factor(Math.Min(limit, (float)Steps(Count, staminaUnit) * speedUnit)) };

    public override void OnDamage(int damage) => Count += damage * 100f / Race.Team.Stamina.Max;

    public override void OnBind() => Count = 0;
}

/// <summary>Speed and recovery rise, or fall, every few turns. A new step or a bind of the owner starts the count again.</summary>
internal sealed class LeaderSkillParameterForTurnParam(
    Predicate<PuzzlePlayerHorse> selects, int startPercent, int perTurn, int step, int limit, bool rises) : LeaderSkillParameter
{
    public override AdditionalParam GetBonus(PuzzlePlayerHorse horse, StaminaLevel stamina)
    {
        int percent = Math.Min(Steps(Count, perTurn) * step, limit);
        float factor = Factor(startPercent) * Factor(rises ? percent : -percent);
        return selects(horse) ? new(factor, 1, factor) : None;
    }

    public override void OnTurnEnd() => Count++;

    public override void OnNextStep() => Count = 0;

    public override void OnBind() => Count = 0;
}
