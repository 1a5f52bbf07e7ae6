namespace Rosette.Rules;

public sealed partial class PuzzleTeamManager
{
    /// <summary>
    /// Sums the maximum stamina anew after a bind or a change of leader, element or type. Leader skills with a stamina
    /// threshold count as if the pool were full.
    /// </summary>
    internal void UpdateMaxStamina() => UpdateMaxStamina(StaminaLevel.Full);

    /// <summary>Sums it anew because a skill that changes it has started or ended. Leader skills count as they are.</summary>
    internal void UpdateMaxStaminaBySkill() => UpdateMaxStamina(Stamina.Settled);

    /// <summary>What hearts and poison have gathered in this turn now counts for the leader skills too.</summary>
    internal void CommitRecovery()
    {
        var committed = new RecoveryCommitted(Stamina.Recovery, Stamina.Poison);
        Stamina.CommitGathered();
        race.Tell(committed);
    }

    /// <summary>Heals the team. Less than a point is no heal at all.</summary>
    internal void SkillRecovery(int points, HealCause cause = HealCause.Skill)
    {
        if (points < 1)
            return;

        Stamina.Change(points);
        race.Tell(new TeamHealed(points, cause));
    }

    /// <summary>A leader skill may dodge a rival's normal attack, which leaves 0 of it.</summary>
    internal int ReduceDamageOfNormalIfNeeds(int damage) => race.Leaders.Any(skill => skill.DrawAvoidAttack()) ? 0 : damage;

    /// <summary>A rival's hit on the team, through all that makes it harder or softer.</summary>
    /// <param name="ignoreGround">Horses that the ground doesn't suit don't make it harder.</param>
    /// <param name="ignoreElementReduction">Leader skills against its element don't soften it.</param>
    /// <param name="absorb">It heals instead.</param>
    /// <param name="validBarrier">A barrier may take it.</param>
    internal void CommitDamage(
        int damage, HorseElement element, bool ignoreGround = false, bool ignoreElementReduction = false, bool absorb = false,
        bool validBarrier = true)
    {
        int unsuited = horses.Count(horse => !horse.Data.IsGoodAptitudeForGroundID(race.Setup.GroundID));
        if (!ignoreGround)
            damage = race.Setup.Ground.AdjustDamage(damage, unsuited);

        if (element != HorseElement.None && !ignoreElementReduction)
            damage = (int)(damage * race.Leaders.GetElementDamageRate(element));

        damage = Abilities.ReduceElementDamage(damage, element);

        if (absorb && damage > 0)
            damage = -damage;

        foreach (LeaderSkillParameter skill in race.Leaders.Active)
            damage = skill.Soften(damage);

        if (validBarrier && damage > 0)
            race.Skills.ForEach(skill => damage -= skill.TakeOnBarrier(damage));

        foreach (LeaderSkillParameter skill in race.Leaders.Active)
            skill.OnDamage(damage);

        TakeDamage(damage);
    }

    /// <summary>Takes all stamina, whatever would soften a hit.</summary>
    internal void ForceDead() => TakeDamage(Stamina.Current);

    private void TakeDamage(int damage)
    {
        Stamina.Change(-damage);
        race.Tell(new TeamHit(damage));
    }

    private void UpdateMaxStamina(StaminaLevel level)
    {
        int sum = horses.Sum(horse => horse.GetStamina(level));
        int max = Math.Max(1, (int)MathF.Floor(sum * race.Skills.Product(skill => skill.MaxStaminaRate)));
        Stamina.SetMax(race.Skills.Running.Aggregate(max, (raised, skill) => skill.RaiseMaxStamina(raised)));
    }
}
