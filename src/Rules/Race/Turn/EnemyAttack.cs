namespace Rosette.Rules;

/// <summary>One attack of a rival on the team: a normal one, a first strike, a skill or a counter.</summary>
/// <param name="Damage">What each of its hits does before anything softens it.</param>
internal sealed record EnemyAttack(int Damage)
{
    public int Hits { get; init; } = 1;

    /// <summary>Only a normal attack can be dodged, or go astray in confusion.</summary>
    public bool IsNormal { get; init; }

    public bool IgnoresSpeedDown { get; init; }
    public bool IgnoresGround { get; init; }
    public bool IgnoresElementReduction { get; init; }

    public void Play(Race race, RaceHorseParam enemy)
    {
        PuzzleSkillManager skills = race.Skills;
        int damage = ReduceDamage(race, enemy);
        bool meetsShield = skills.Runs(SkillCategory.ShieldUp) || skills.Runs(SkillCategory.SpeedDown);
        race.Tell(new EnemyAttacked(enemy.Index) { Hits = damage < 1 ? 0 : Hits, MeetsShield = meetsShield });
        if (damage < 1)
            return;

        if (IsNormal)
            damage = race.Team.ReduceDamageOfNormalIfNeeds(damage);

        if (IsNormal && skills.Any(skill => skill.IsConfuseEnemy(enemy)))
        {
            HitItself(race, enemy, damage);
            return;
        }

        bool absorb = skills.Any(skill => skill.IsEnemyAttackAbsorb(enemy.Element));
        for (int hit = 0; hit < Hits; hit++)
            race.Team.CommitDamage(damage, enemy.Element, IgnoresGround, IgnoresElementReduction, absorb);
    }

    /// <summary>The player's shield first, then what leader skills and skills say about the rival's element.</summary>
    private int ReduceDamage(Race race, RaceHorseParam enemy)
    {
        int damage = race.Skills.Running.Aggregate(Damage, (left, skill) => skill.ReduceDamage(enemy, left, IgnoresSpeedDown));
        float percent = race.Leaders.Sum(skill => skill.GetTakeDamagePercent(enemy.Element))
            + race.Skills.Sum(skill => skill.GetTakeDamagePercent(enemy.Element));
        return (int)(damage * (Math.Max(-100, percent) + 100) / 100);
    }

    private static void HitItself(Race race, RaceHorseParam enemy, int damage)
    {
        race.Tell(new EnemyConfused(enemy.Index));
        race.Enemies.AddDamage(enemy, new(Deck.LeaderSlot, HorseElement.None, damage) { IsIgnoreElement = true });
        if (enemy.WillDie && enemy == race.Enemies.Target)
            race.Enemies.ChangeCurTarget();

        PlayerAttack.OnEnemyDie(race, enemy);
        enemy.CommitDamage();
    }
}
