namespace Rosette.Rules;

/// <summary>Heals after a turn with a combo: a share of the owner's recovery, or fixed points.</summary>
internal sealed class LeaderSkillParameterForRecovery(int percent, int points) : LeaderSkillParameter
{
    public override int RecoveryAfterMatch => (int)(Owner.GetRevisionRecoveryForRace() * (percent / 100f)) + points;
}

/// <summary>A hit that would beat the team leaves one point, if the team had enough stamina before it.</summary>
internal sealed class LeaderSkillParameterForGuts(int leastStaminaPercent) : LeaderSkillParameter
{
    public override int Soften(int damage)
    {
        StaminaLevel stamina = Race.Team.Stamina.Now;
        return damage >= stamina.Current && stamina.IsAtLeast(leastStaminaPercent) ? stamina.Current - 1 : damage;
    }
}

/// <summary>Softens a hit that meets a full pool.</summary>
internal sealed class LeaderSkillParameterForReduceDamageWhileFull(int percent) : LeaderSkillParameter
{
    public override int Soften(int damage) => Race.Team.Stamina.Now.IsFull() ? damage - (int)(damage * (percent / 100f)) : damage;
}

/// <summary>Softens the hits of some elements, as often as it names the element.</summary>
internal sealed class LeaderSkillParameterForElementDamageDown(HorseElement[] elements, int percent) : LeaderSkillParameter
{
    public override float GetElementDamageRate(HorseElement attack) =>
        elements.Aggregate(1f, (rate, element) => element == attack ? rate * (1 - percent / 100f) : rate);
}

/// <summary>The team dodges a normal attack now and then.</summary>
internal sealed class LeaderSkillParameterForAvoidAttack(int chance) : LeaderSkillParameter
{
    public override bool DrawAvoidAttack() => Race.Random.Leaders.Range(0f, 100f) < chance;
}
