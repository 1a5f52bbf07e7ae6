namespace Rosette.Rules;

/// <summary>
/// The heart of the game. The player drags a block, the combos give the horses points, the team strikes with them, and
/// the rivals who are still ahead strike back. When all rivals of a step have fallen behind, the race goes on to the next
/// step; when the team's stamina is gone, it is lost.
/// </summary>
internal static class Turn
{
    /// <param name="drag">Null plays a turn without looking at the board.</param>
    public static void Play(Race race, Move.Drag? drag)
    {
        race.Turns.Progress();
        race.MultipleDragSeconds = null;

        Combos combos = drag == null ? Combos.None : Cascade.Play(race, drag);
        race.Skills.CountDown(SkillMoment.AfterDrag);

        if (combos.Count > 0)
            PlayerAttack.WithPoints(race, combos);
        PlayerAttack.EndPlayerSide(race);

        if (!race.Enemies.AllDown)
            EnemyTurn.Play(race);
        race.Tell(new TurnEnded());

        if (race.Enemies.AllDown)
            Steps.StartNextStep(race);
        else
            StartPlayerTurn(race);
    }

    /// <summary>A horse's skill costs no turn. It may win the step, and a rival's counter to it may beat the team.</summary>
    public static void UseSkill(Race race, Move.UseSkill use)
    {
        race.Statistics.SumActiveSkillCount++;
        SkillUse.ByHorse(race, race.Team.GetHorse(use.Horse)!, use.Skill);

        if (race.Enemies.AllDown)
            Steps.StartNextStep(race);
        else if (!Survives(race))
            Lose(race, DefeatCause.Stamina);
    }

    public static void ChangeTarget(Race race, int enemy)
    {
        race.Enemies.Target = race.Enemies.All[enemy];
        race.Tell(new TargetChanged(enemy));
    }

    /// <param name="isRoundStart">It is the first turn against these rivals.</param>
    public static void StartPlayerTurn(Race race, bool isRoundStart = false)
    {
        if (!Survives(race))
        {
            Lose(race, DefeatCause.Stamina);
            return;
        }

        race.Phase = GamePhase.Puzzle;
        race.Skills.ForEach(skill => skill.AtTurnStart());
        if (isRoundStart)
            race.Leaders.ProcessAtRoundStart();
        race.Leaders.ProcessAtTurnStart();
        race.Tell(new TurnStarted());

        StartWaitingBonus(race);
        RouteSuggestion.ShowIfDue(race, isRoundStart);

        if (race.Setup.HasTurnLimit && race.Turns.RestTurns <= 0)
            Lose(race, DefeatCause.TurnLimit);
    }

    /// <summary>A board that was cleared completely makes the team faster in the next turn.</summary>
    public static void StartWaitingBonus(Race race)
    {
        if (!race.IsBonusWaiting)
            return;

        race.IsBonusWaiting = false;
        SkillUse.StartAllClearBonus(race);
    }

    public static void Lose(Race race, DefeatCause cause)
    {
        race.Phase = GamePhase.Lose;
        race.Tell(new RaceLost(cause));
    }

    /// <summary>The race goes on where it was lost, with a team that is fresh and free.</summary>
    public static void Retry(Race race)
    {
        race.Phase = GamePhase.Puzzle;
        race.Team.Retry();
        race.Tell(new Retried());
        StartWaitingBonus(race);
    }

    /// <summary>Whether the team has stamina left, or gets some back from a running skill.</summary>
    private static bool Survives(Race race)
    {
        if (race.Team.IsDie)
            race.Skills.ForEach(skill => skill.Revive());

        return !race.Team.IsDie;
    }
}
