namespace Rosette.Rules;

/// <summary>The rivals' side of a turn.</summary>
internal static class EnemyTurn
{
    public static void Play(Race race)
    {
        foreach (RaceHorseParam enemy in race.Enemies.Standing)
            enemy.AttackCount--;
        race.Tell(new EnemiesCounted());

        race.Skills.CountDown(SkillMoment.AfterPlayer);
        race.Leaders.ChangeBlockOnTurnEnd();

        foreach (RaceHorseParam enemy in race.Enemies.Standing.Where(enemy => enemy.AttackCount < 1))
        {
            if (!race.Team.IsDie)
                Attack(race, enemy);
            enemy.AttackCount = enemy.Param.AttackCount;
        }

        race.Skills.ForEach(skill => skill.AtEnemyTurnEnd());
        race.Skills.CountDown(SkillMoment.AfterEnemies);
    }

    /// <summary>Some rivals strike before the player's first turn.</summary>
    public static void FastAttack(Race race)
    {
        foreach (RaceHorseParam enemy in race.Enemies.Standing.Where(enemy => enemy.Param.FastAtk != 0 && !race.Team.IsDie))
        {
            race.Tell(new FirstStrike(enemy.Index));
            Attack(race, enemy);
        }
    }

    private static void Attack(Race race, RaceHorseParam enemy)
    {
        race.Tell(new EnemyAttacked(enemy.Index));
        race.Team.CommitDamage(enemy.Param.Speed, enemy.Element);
    }
}
