namespace Rosette.Rules;

/// <summary>
/// The team strikes. All hits of an attack are dealt first and committed together; a target that has taken enough passes
/// the remaining hits on to the next rival.
/// </summary>
internal static class PlayerAttack
{
    /// <summary>The elements that the course shows for an attack after the special block.</summary>
    private static readonly HorseElement[] SpecialElements =
        [HorseElement.Fire, HorseElement.Earth, HorseElement.Light, HorseElement.Fire, HorseElement.Water, HorseElement.Wind];

    /// <summary>The attack with the points of the turn's combos, and what leaders and skills add to it.</summary>
    public static void WithPoints(Race race, Combos combos)
    {
        PuzzleTeamManager team = race.Team;
        DamageData[] hits = team.GetDamageData(combos.Count);

        team.CommitRecovery();
        Launch(race, ChangedBySkills(race, hits), combos);
        race.Tell(new CombosRanked(combos.Count, combos.HadSpecialBlock));

        team.SkillRecovery(race.Leaders.Sum(skill => skill.RecoveryAfterMatch), HealCause.LeaderSkill);
        Commit(race);
        race.Skills.ForEach(skill => skill.AfterTeamAttack());
        if (race.Enemies.AllDown)
            Steps.CloseAfterPlayerAttack(race);

        team.EndTurn();
        StrikeAgain(race, hits);
    }

    /// <summary>What follows every drag, also one without a combo: the leaders' turn end, then a running attack skill.</summary>
    public static void EndPlayerSide(Race race)
    {
        float percent = race.Leaders.Sum(skill => skill.RegenerationPercent);
        race.Team.SkillRecovery((int)(race.Team.Stamina.Max * percent / 100), HealCause.LeaderSkill);

        if (race.Enemies.AllDown)
            return;

        race.Leaders.OnTurnEnd();
        race.Skills.ForEach(skill => skill.AtTurnEnd());
    }

    /// <summary>An attack of a single hit, by a skill or a leader skill. Nothing happens when no rival is left.</summary>
    public static void Strike(Race race, DamageData hit)
    {
        if (race.Enemies.AllDown)
            return;

        Launch(race, [hit], Combos.None);
        Commit(race);
        if (race.Enemies.AllDown)
            Steps.CloseAfterPlayerAttack(race);
    }

    /// <summary>A rival that has taken enough falls behind the player. It drops its treasures only the first time.</summary>
    public static void OnEnemyDie(Race race, RaceHorseParam enemy)
    {
        if (enemy.IsDie || !enemy.WillDie)
            return;

        int[] capsules = [];
        if (!enemy.IsRebirth)
        {
            capsules = [.. enemy.Param.Treasures.Select(treasure => RaceTreasures.GetCapsuleIndex(treasure, race.Setup.Tables))];
            race.Treasures = race.Treasures.AddDrops(enemy.Param.ExpValue, capsules);
        }

        race.Order.Beat(enemy.CourseIndex);
        race.Enemies.LastFallen = enemy.Index;
        race.Tell(new EnemyFell(enemy.Index, capsules));
    }

    /// <summary>Running skills may take the element from the team's attack, or repeat it.</summary>
    private static DamageData[] ChangedBySkills(Race race, DamageData[] hits)
    {
        bool ignoresElement = race.Skills.Any(skill => skill.IgnoresElement);
        int passes = race.Skills.First(skill => skill.DrawAttackCount()) ?? 1;
        return
        [
            .. from pass in Enumerable.Range(0, Math.Max(0, passes))
               from hit in hits
               select hit with { IsIgnoreElement = ignoresElement, AttackIndex = pass },
        ];
    }

    /// <summary>Leader and helper may strike once more, each if its element took part in the attack.</summary>
    private static void StrikeAgain(Race race, DamageData[] hits)
    {
        // Both are decided before either strikes.
        DamageData[] extras =
        [
            .. from horse in new[] { race.Team.Leader, race.Team.Helper }.Distinct()
               where horse != null && hits.Any(hit => hit.Element == horse.Element)
               let points = race.Leaders.Sum(skill => skill.Owner == horse ? skill.AdditionalAttackPoint : 0)
               where points > 0
               select new DamageData(horse.Index, horse.Element, points) { AttackType = AttackType.Skill },
        ];

        race.Team.ResetAttack();
        foreach (DamageData extra in extras)
            Strike(race, extra);
    }

    private static void Launch(Race race, DamageData[] records, Combos combos)
    {
        DamageData[] hits = Array.FindAll(records, hit => hit.Damage > 0 || hit.IsPercent);
        if (hits.Length > 0)
        {
            race.Tell(new TeamAttacked(combos.HadSpecialBlock ? SpecialElements : ElementsOf(hits), combos.Count));

            RaceHorseParam aim = race.Enemies.Target!;
            foreach (DamageData hit in hits)
                aim = Deal(race, hit, aim);

            foreach (RaceHorseParam enemy in race.Enemies.All)
                OnEnemyDie(race, enemy);
        }

        race.Enemies.NotifyFinishPlayerAttack();
        race.Tell(new AttackEnded());
    }

    /// <summary>Deals one hit and returns the rival to aim at next. When all are falling, that is the last target.</summary>
    private static RaceHorseParam Deal(Race race, DamageData hit, RaceHorseParam aim)
    {
        HorseParamManager enemies = race.Enemies;
        RaceHorseParam[] victims = hit.TargetType switch
        {
            AttackTargetType.Single when !race.Skills.Any(skill => skill.IsAllAttack) => [aim],
            AttackTargetType.WeakElement => [.. enemies.Standing.Where(enemy => enemy.IsWeak(hit.Element))],
            _ => [.. enemies.Standing],
        };

        foreach (RaceHorseParam enemy in victims)
        {
            (int amount, float rate) = enemies.AddDamage(enemy, hit);
            race.Tell(new EnemyHit(hit.HorseIndex, hit.Element, enemy.Index, aim.Index, amount, rate, enemy.WillDie, enemy == victims[^1]));

            if (enemy == aim && enemy.WillDie)
                aim = enemies.ChangeCurTarget() ?? aim;
        }

        return aim;
    }

    private static void Commit(Race race)
    {
        foreach (RaceHorseParam enemy in race.Enemies.All)
            enemy.CommitDamage();

        // A rival that seemed to fall may have absorbed the later hits.
        if (race.Enemies.Target is not { IsDie: false })
            race.Enemies.ChangeCurTarget();
    }

    /// <summary>The attacking elements, one for each horse, repeated until there are six.</summary>
    private static HorseElement[] ElementsOf(DamageData[] hits)
    {
        HorseElement[] elements = [.. hits.DistinctBy(hit => hit.HorseIndex).Select(hit => hit.Element).Distinct()];
        return [.. SpecialElements.Select((_, place) => elements[place % elements.Length])];
    }
}
