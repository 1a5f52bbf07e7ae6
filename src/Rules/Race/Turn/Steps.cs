namespace Rosette.Rules;

/// <summary>A race is a row of steps, each a battle against up to four rivals. After the last one comes the goal.</summary>
internal static class Steps
{
    /// <summary>The gate opens. Leader skills and harness may give the skills a head start.</summary>
    public static void StartGame(Race race)
    {
        int headStart = race.Team.Abilities.GetDecreaseSkillTurnOnStart() + race.Leaders.Sum(skill => skill.DecreaseSkillTurnOnStart);
        foreach (PuzzlePlayerHorse horse in race.Team.Horses)
            horse.AddSkillTurns(-headStart);

        race.Phase = GamePhase.EncountReady;
    }

    public static void StartBattle(Race race)
    {
        race.Enemies.SetParams();
        race.Tell(new EnemiesEntered());

        Turn.StartWaitingBonus(race);
        if (!race.Setup.IsTutorial)
            EnemyTurn.FastAttack(race);

        Turn.StartPlayerTurn(race, isRoundStart: true);
    }

    /// <summary>The player has beaten the last rival. That ends the turn for the running skills, as the rivals' turn would have.</summary>
    public static void CloseAfterPlayerAttack(Race race)
    {
        race.Leaders.ChangeBlockOnTurnEnd();
        race.Skills.CloseWonStep(byPlayer: true);
    }

    public static void StartNextStep(Race race)
    {
        var won = new StepWon(race.Step.Money, race.Enemies.LastFallen);
        race.Treasures = race.Treasures.AddMoney(won.Money);

        race.Skills.CloseWonStep(byPlayer: false);
        race.Skills.CloseSkillBeforeNextStep();
        race.Leaders.SetNextStep();
        race.Enemies.EndStep();

        race.Turns.ProgressStep();
        race.Phase = race.Turns.CurrentStep < race.Setup.Reply.Steps.Length ? GamePhase.EncountReady : GamePhase.Goal;
        race.Tell(won);
    }
}
