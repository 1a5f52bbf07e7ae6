namespace Rosette.Client.Racing;

/// <summary>A lost race: the rivals run away, the blocks drop off the board, and the player decides what follows.</summary>
internal sealed class RaceDefeat(RaceHud hud, IRaceCourse course) : Node
{
    private const float Middle = LayoutAdjuster.Screen_Width / 2;

    /// <summary>Shows the defeat and returns the move that goes on from it. Who gives up never comes back from here.</summary>
    public async Routine<Move> Choose(Race race)
    {
        DefeatCause limit = race.Setup.HasTurnLimit ? DefeatCause.TurnLimit : DefeatCause.TimeLimit;
        await GameOverLogic(race.Team.IsDie ? DefeatCause.Stamina : limit);
        await RaceExit.GiveUp(course, isLost: true);
        return new Move.Retry();
    }

    private async Routine GameOverLogic(DefeatCause cause)
    {
        var label = new Node { At = new(3 * Middle, hud.CourseBottom / 2), Z = RaceDepths.Bands };
        label.Add(
            new FestiveWord(TextManager.GetText("race/gameOver"), 38) { Y = 6 },
            new Label(TextManager.GetText($"race/lost/{cause}"), Styles.Name.OnCloth()) { Y = -26 });
        Add(label);
        label.MoveTo(label.At with { X = Middle }, 1);

        course.GameOver();
        hud.Enemies.Suspended = true;
        SoundManager.PlaySe(SeType.RaceLose);
        SoundManager.StopBgm(0.2f);
        await Seconds(2);

        course.StartGameOverCamera();
        _ = hud.Board.GameOverFall();
        await Seconds(3);
    }
}
