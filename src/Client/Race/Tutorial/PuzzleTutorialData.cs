namespace Rosette.Client.Racing;

/// <summary>When a message of a guided race is shown.</summary>
public enum PuzzleTutorialTrigger { Start, Round, NextStep, Goal }

/// <summary>What the arrow points at while a message is shown.</summary>
public enum PuzzleTutorialArrow { None, EnemyCount, StaminaGauge, Enemy, Leader }

/// <summary>One step in the script of a guided race.</summary>
public abstract record PuzzleTutorialStep
{
    /// <summary>Words that the race waits for.</summary>
    /// <param name="Message">The key of a text.</param>
    public sealed record Window(PuzzleTutorialTrigger Trigger, string Message, PuzzleTutorialArrow Arrow = PuzzleTutorialArrow.None)
        : PuzzleTutorialStep;

    /// <summary>Words that ask for the player's next move. It is taken at once, and ends them.</summary>
    /// <param name="Message">The key of a text.</param>
    public sealed record Invitation(string Message, PuzzleTutorialArrow Arrow = PuzzleTutorialArrow.None) : PuzzleTutorialStep;

    /// <summary>The only drag that the player may make.</summary>
    /// <param name="Falls">The colours that fall afterwards, in the letters of <see cref="Board.Parse"/>.</param>
    public sealed record Puzzle(Cell[] Way, string Falls) : PuzzleTutorialStep;

    /// <summary>All skills of the team become ready.</summary>
    public sealed record Skill : PuzzleTutorialStep;
}

/// <summary>
/// The script of a guided race. Its drags are red and green, because every starting team has horses of both; the rivals of the
/// canned replies are made to match.
/// </summary>
/// <param name="InitColors">The first board, as <see cref="Board.Parse"/> reads it.</param>
public sealed record PuzzleTutorialData(string InitColors, PuzzleTutorialStep[] Steps)
{
    /// <summary>Dragging, combos, the rival's countdown and the team's stamina.</summary>
    public static PuzzleTutorialData First { get; } = new(
        """
        N B G G B G N
        R R B R N Y N
        Y G B R R P B
        G R P B R G G
        N N G G Y P R
        P P G R B R R
        """,
        [
            new PuzzleTutorialStep.Window(PuzzleTutorialTrigger.Start, "first/start"),
            new PuzzleTutorialStep.Invitation("first/combo"),
            new PuzzleTutorialStep.Puzzle([new(3, 4), new(2, 4)], "NYR"),
            new PuzzleTutorialStep.Window(PuzzleTutorialTrigger.Round, "first/countdown", PuzzleTutorialArrow.EnemyCount),
            new PuzzleTutorialStep.Invitation("first/longDrag"),
            new PuzzleTutorialStep.Puzzle([new(1, 3), new(2, 3), new(3, 3), new(4, 3), new(4, 2)], "YBRGYR"),
            new PuzzleTutorialStep.Invitation("first/stamina", PuzzleTutorialArrow.StaminaGauge),
            new PuzzleTutorialStep.Puzzle([new(5, 1), new(4, 1), new(3, 1), new(2, 1), new(2, 0)], "RRBRBBRBNYRY"),
            new PuzzleTutorialStep.Invitation("first/alone"),
        ]);

    /// <summary>The helper, elements, hitting all rivals, and skills.</summary>
    public static PuzzleTutorialData Second { get; } = new(
        """
        P B R R P Y P
        Y R B R B R R
        R N P Y Y G P
        P G N P R Y B
        P G G R G G P
        R P Y B P R G
        """,
        [
            new PuzzleTutorialStep.Invitation("second/elements", PuzzleTutorialArrow.Enemy),
            new PuzzleTutorialStep.Puzzle([new(1, 4), new(2, 4), new(3, 4), new(4, 4)], "NYG"),
            new PuzzleTutorialStep.Invitation("second/all"),
            new PuzzleTutorialStep.Puzzle([new(6, 0), new(5, 0), new(4, 0), new(3, 0), new(3, 1)], "YGPGBP"),
            new PuzzleTutorialStep.Skill(),
            new PuzzleTutorialStep.Invitation("second/skills", PuzzleTutorialArrow.Leader),
        ]);

    /// <summary>The script of the player's phase; null outside the guided races.</summary>
    public static PuzzleTutorialData? Current => TutorialManager.CurPhase switch
    {
        TutorialPhase.Phase1 => First,
        TutorialPhase.Phase2 => Second,
        _ => null,
    };

    /// <summary>The same race as a guided one, on this script's board.</summary>
    public RaceSetup Guide(RaceSetup setup) =>
        setup with { IsTutorial = true, Blocks = Board.Parse(InitColors).GetColors(addDarkInformation: false) };
}
