namespace Rosette.Rules;

/// <summary>What one hit does to a rival: through elements and defence first, then through the skills that protect it.</summary>
internal static class EnemyDamage
{
    /// <summary>Books the hit as pending. Returns what it does, below 0 when it is absorbed, and what its element was worth.</summary>
    public static (int Amount, float Rate) Add(Race race, RaceHorseParam enemy, DamageData hit)
    {
        PuzzleSkillManager skills = race.Skills;
        bool isProtected = !enemy.IsBind;
        bool misses = isProtected && Misses(skills, enemy, hit);

        float leaders = Math.Max(-100, race.Leaders.Sum(skill => skill.GetGiveDamagePercent(enemy.Element)));
        int damage = (int)((leaders + 100) / 100 * hit.GetDamage(enemy));

        float rate = GetElementRate(race, enemy, hit);
        if (!hit.IsPercent)
            damage = Math.Max(1, ((int)(damage * rate)).AddClampMax(-GetDefense(race, enemy, hit)));

        float share = isProtected ? skills.Product(skill => skill.GetDamageReduceRate(enemy, hit)) : 1;
        damage = misses || damage < 1 ? 0 : Math.Max(1, (int)(damage * share));

        // A percent hit takes its share even from a rival who absorbs.
        if (isProtected && !misses && !hit.IsPercent && skills.Any(skill => skill.IsPlayerAttackAbsorb(enemy, hit)))
        {
            enemy.Pending.AddAbsorb(damage);
            enemy.Accumulated.ReceiveDamage(damage, hit.Element);
            return (-damage, rate);
        }

        damage = enemy.Pending.CalculateReceivableDamage(damage, skills.First(skill => skill.GetCutOverDamage(enemy)) ?? int.MaxValue);
        enemy.Pending.AddDamage(hit.AttackIndex, damage, isZombie: isProtected && skills.Any(skill => skill.IsZombie(enemy)));
        enemy.Accumulated.ReceiveDamage(damage, hit.Element);

        if (isProtected && skills.Any(skill => skill.IsEnemyCounterByAttack(enemy)))
            enemy.CounterDamage = enemy.CounterDamage.AddClampMax(damage);

        return (damage, rate);
    }

    private static bool Misses(PuzzleSkillManager skills, RaceHorseParam enemy, DamageData hit) =>
        skills.Any(skill => skill.IsInvincible(enemy))
        || (hit.AttackType == AttackType.Normal && skills.Any(skill => skill.IsAvoidAttack(enemy)))
        || skills.Any(skill => skill.IsPlayerAttackInvalidate(enemy, hit));

    private static float GetElementRate(Race race, RaceHorseParam enemy, DamageData hit)
    {
        if (hit.IsPercent || hit.IsIgnoreElement || race.Skills.Any(skill => skill.IsElementDamageRateIgnore(enemy)))
            return 1;

        return ElementAdaptationRule.GetDamageRate(hit.Element, enemy.Element, race.Enemies.IsElementReverse(enemy));
    }

    /// <summary>The defence that is left after harness, the player's skill and leader skills. Harness can push it below 0.</summary>
    private static int GetDefense(Race race, RaceHorseParam enemy, DamageData hit)
    {
        if (hit.IsIgnoreDefense || race.Leaders.Any(skill => skill.IgnoresDefense))
            return 0;

        AbilityManager harness = race.Team.Abilities;
        int defence = enemy.GetDefense() - harness.GetDefenseReduceFixed();
        defence = (int)(defence * (1 - race.Skills.Sum(skill => skill.DefenceDown)));
        return (int)(defence * harness.GetDefenseReduceRate());
    }
}
