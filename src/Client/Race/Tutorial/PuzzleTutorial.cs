using Rosette.Client.Menus;

namespace Rosette.Client.Racing;

/// <summary>Leads a new player through a race by its script: messages where the race rests, and drags that are shown first.</summary>
internal sealed class PuzzleTutorial : Node
{
    private readonly Queue<PuzzleTutorialStep> steps;
    private readonly RaceHud hud;
    private readonly TutorialPointer pointer = new();
    private DragGuide? guide;

    public PuzzleTutorial(PuzzleTutorialData script, RaceHud hud)
    {
        steps = new(script.Steps);
        this.hud = hud;
        Add(pointer);
    }

    private PuzzleTutorialStep? Step => steps.TryPeek(out PuzzleTutorialStep? step) ? step : null;

    /// <summary>Tells a beaten player that the race goes on for nothing.</summary>
    public static Routine ShowContinue() => Notify("continue");

    /// <summary>Shows the messages that are due where the race rests. Returns the script's own move, if it has one.</summary>
    public async Routine<Move?> Explain(Race race)
    {
        PuzzleTutorialTrigger? trigger = race.Phase switch
        {
            GamePhase.Start => PuzzleTutorialTrigger.Start,
            GamePhase.Puzzle => PuzzleTutorialTrigger.Round,
            GamePhase.EncountReady when race.Turns.CurrentStep > 0 => PuzzleTutorialTrigger.NextStep,
            GamePhase.Goal => PuzzleTutorialTrigger.Goal,
            _ => null,
        };
        while (Step is PuzzleTutorialStep.Window window && window.Trigger == trigger)
        {
            steps.Dequeue();
            await ShowWindow(window);
        }

        if (Step is not PuzzleTutorialStep.Skill)
            return null;

        steps.Dequeue();
        return new Move.ReadySkills();
    }

    /// <summary>Waits for the player's move. A guided drag that ends on another cell is taken back and shown again.</summary>
    public async Routine<Move> Watch(Func<Routine<Move>> choose, PieceField blocks)
    {
        while (Step is PuzzleTutorialStep.Puzzle puzzle)
        {
            ShowGuide(puzzle);
            Move move = await choose();
            if (move is not Move.Drag drag)
                return move;

            guide!.Destroy();
            hud.Board.Hand.Piece.Guide = [];
            if (hud.Board.Hand.Piece.Cell == puzzle.Way[^1])
            {
                steps.Dequeue();
                return drag with { Falls = [.. puzzle.Falls.Select(Board.ColorOf)] };
            }

            await Notify("warning");
            hud.Board.Init(blocks);
        }

        return await choose();
    }

    private static Routine Notify(string key) =>
        PuzzleCommonPanel.Show("", TextManager.GetText(key, TextType.TutorialGame), PuzzleCommonPanelAnchor.Middle, isBlackPanel: true);

    private void ShowGuide(PuzzleTutorialStep.Puzzle puzzle)
    {
        if (!guide.Exists())
            hud.Board.Add(guide = new DragGuide(hud.Board, puzzle.Way));
    }

    private async Routine ShowWindow(PuzzleTutorialStep.Window window)
    {
        switch (window.Arrow)
        {
            case PuzzleTutorialArrow.EnemyCount:
                pointer.ShowArrow(hud.Enemies[0].Find<AttackCountEffect>()!, TutorialPointer.FromBelow);
                break;
            case PuzzleTutorialArrow.StaminaGauge:
                pointer.ShowArrow(hud.Stamina.Find<GaugeBar>()!);
                break;
            case PuzzleTutorialArrow.Enemy:
                pointer.ShowArrowBeside(hud.Enemies[0]);
                break;
            case PuzzleTutorialArrow.Leader:
                pointer.ShowArrow(hud.Team[Deck.LeaderSlot]);
                break;
        }

        // Words about the board leave the board in sight, all others the course and the team.
        bool isAboutBoard = window is { Trigger: PuzzleTutorialTrigger.Round, Arrow: PuzzleTutorialArrow.None };
        PuzzleCommonPanelAnchor anchor = isAboutBoard ? PuzzleCommonPanelAnchor.Top : PuzzleCommonPanelAnchor.Bottom;
        if (isAboutBoard && Step is PuzzleTutorialStep.Puzzle next)
            ShowGuide(next);
        foreach (string message in TextManager.GetTexts(window.Messages, TextType.TutorialGame))
            await PuzzleCommonPanel.Show("", message, anchor, isBlackPanel: false);
        pointer.HideArrow();
    }
}
