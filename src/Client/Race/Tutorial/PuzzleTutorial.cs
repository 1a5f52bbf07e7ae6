using Rosette.Client.Menus;
using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>Leads a new player through a race by its script: messages where the race rests, and drags that are shown first.</summary>
internal sealed class PuzzleTutorial : Node
{
    private readonly Queue<PuzzleTutorialStep> steps;
    private readonly RaceHud hud;
    private readonly Func<bool> isFree;
    private readonly TutorialPointer pointer = new();
    private DragGuide? guide;

    /// <param name="isFree">Whether the player may drag or tap a horse, and has done neither yet.</param>
    public PuzzleTutorial(PuzzleTutorialData script, RaceHud hud, Func<bool> isFree)
    {
        steps = new(script.Steps);
        this.hud = hud;
        this.isFree = isFree;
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
            await Show(window.Message, window.Arrow, PuzzleCommonPanelAnchor.Bottom);
        }

        if (Step is not PuzzleTutorialStep.Skill || trigger != PuzzleTutorialTrigger.Round)
            return null;

        steps.Dequeue();
        return new Move.ReadySkills();
    }

    /// <summary>Waits for the player's move. A guided drag that ends on another cell is taken back and shown again.</summary>
    public async Routine<Move> Watch(Func<Routine<Move>> choose, PieceField blocks)
    {
        if (Step is PuzzleTutorialStep.Invitation words)
        {
            steps.Dequeue();
            _ = Run(Invite(words));
        }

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

    // Words about a rival leave the course in sight, all others the whole board. On the short screen those would cover the team.
    private async Routine Invite(PuzzleTutorialStep.Invitation words)
    {
        bool isLow = words.Arrow == PuzzleTutorialArrow.Enemy
            || (words.Arrow == PuzzleTutorialArrow.Leader && !RaceLayout.Current.HasRoomForWords);
        PuzzleCommonPanelAnchor anchor = isLow ? PuzzleCommonPanelAnchor.Bottom : PuzzleCommonPanelAnchor.Top;
        await Until(isFree);
        await Show(words.Message, words.Arrow, anchor, until: () => !isFree() && !IsOnlyTouched(hud.Board.Hand));
    }

    // Who taps a block before dragging it still needs the words.
    private static bool IsOnlyTouched(PuzzleDrag hand) => hand.IsDragging && !hand.IsTimed;

    private async Routine Show(string message, PuzzleTutorialArrow arrow, PuzzleCommonPanelAnchor anchor, Func<bool>? until = null)
    {
        switch (arrow)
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

        await PuzzleCommonPanel.Show("", TextManager.GetText(message, TextType.TutorialGame), anchor, isBlackPanel: false, until);
        pointer.HideArrow();
    }
}
