namespace Rosette.Rules;

/// <summary>
/// The rivals' side of a turn. Each rival counts down to its next action, and those that reach 0 attack or use a skill,
/// one after the other.
/// </summary>
internal static class EnemyTurn
{
    public static void Play(Race race)
    {
        foreach (RaceHorseParam enemy in race.Enemies.Standing)
            enemy.CountDown();
        race.Tell(new EnemiesCounted());

        race.Skills.ForEach(skill => skill.AtEnemyTurnStart());
        foreach (RaceHorseParam enemy in race.Enemies.All)
            enemy.CounterDamage = 0;

        race.Skills.CountDown(SkillMoment.AfterPlayer);
        race.Leaders.ChangeBlockOnTurnEnd();

        LetReadyRivalsAct(race);
        if (race.Enemies.AllDown)
            return;

        // By their categories, damage to the team comes before the rivals' healing.
        foreach (PuzzleSkillParam skill in race.Skills.Running.OrderBy(skill => skill.Category))
            skill.AtEnemyTurnEnd();
        race.Skills.CountDown(SkillMoment.AfterEnemies);
    }

    /// <summary>Some rivals strike before the player's first turn.</summary>
    public static void FastAttack(Race race)
    {
        foreach (RaceHorseParam enemy in race.Enemies.FirstStrikers.ToArray())
        {
            race.Tell(new FirstStrike(enemy.Index));
            if (enemy.Param.FastAtk == FirstStrikeKind.Skill && EnemySkillUse.IsUsable(race, enemy.Param.FastAtkSkillId))
                EnemySkillUse.Use(race, enemy, enemy.Param.FastAtkSkillId);
            else
                new EnemyAttack(enemy.GetAttackDamage()).Play(race, enemy);

            if (race.Team.IsDie)
                return;
        }
    }

    private static void LetReadyRivalsAct(Race race)
    {
        foreach (RaceHorseParam enemy in ReadyInOrder(race))
        {
            race.Skills.IsActiveAdditionalTurn = false;
            Act(race, enemy);
            if (race.Team.IsDie)
                break;
        }

        foreach (RaceHorseParam enemy in race.Enemies.Standing.Where(enemy => enemy.IsAttack))
            enemy.ResetAttackCount();
    }

    /// <summary>A skill can make further rivals ready. They follow in another pass, and nobody acts twice.</summary>
    private static IEnumerable<RaceHorseParam> ReadyInOrder(Race race)
    {
        List<RaceHorseParam> acted = [];
        while (race.Enemies.Standing.Where(enemy => enemy.IsAttack).Except(acted).ToArray() is { Length: > 0 } pass)
        {
            acted.AddRange(pass);
            foreach (RaceHorseParam enemy in pass)
                yield return enemy;
        }
    }

    /// <summary>A rival that can't use the skill it has chosen attacks instead.</summary>
    private static void Act(Race race, RaceHorseParam enemy)
    {
        int chosen = enemy.ChooseNextEnemySkill();
        if (!race.Skills.IsSkillInvokeInvalidate(SkillTargetType.Enemy) && EnemySkillUse.IsUsable(race, chosen))
        {
            EnemySkillUse.Use(race, enemy, chosen);
            return;
        }

        int damage = race.Skills.Running.Aggregate(enemy.GetAttackDamage(), (raised, skill) => skill.RaiseNormalAttack(raised));
        new EnemyAttack(damage) { IsNormal = true }.Play(race, enemy);
    }
}
