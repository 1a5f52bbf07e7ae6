/*
 * Runs the puzzle board without a race and shows the combos of the last turn beside the best. The
 * constructor builds the scene, and Start fades it in and launches Play. Play lets the blocks fall
 * and then loops: it waits for a drag, plays it out and updates the score.
 */
using Rosette.Client.Puzzle;
using Rosette.Client.Startup;

namespace Rosette.Client.Home;

/// <summary>The board alone, to get the feeling of it. Good combos let the horses run faster.</summary>
public sealed class PracticeBoard : Scene
{
    private readonly PuzzleLogic board;
    private readonly PuzzleTurn turn;
    private readonly Label score;
    /// <summary>
    /// Kept in this scene object only, so a new scene starts from 0.
    /// </summary>
    private int best;

    public PracticeBoard()
    {
        float bottom = -GlobalConfig.DefaultWindowHeight;
        // Arguments are evaluated in order, so board must stand before turn, which takes it.
        Add(
            new Sprite("ground-course") { Anchor = Anchor.BottomLeft, Y = bottom },
            new TitleHorse(2, 0.95f) { At = new(236, bottom + 332), Zoom = 0.9f },
            new TitleHorse(1) { At = new(98, bottom + 330) },
            score = new Label(TextManager.GetText("door/practice")) { At = new(160, -74), Font = Font.Black, TextSize = 14, Color = Color.White, Edge = 2.4f },
            new Button { At = new(24, -26), Look = "button-back", Tapped = static () => _ = App.Current.FadeTo(static () => new StableDoor(), 0.3f) },
            board = new PuzzleLogic { At = new(6, bottom + 264), Chance = new(App.Current.Random.Next()) },
            turn = new PuzzleTurn(board) { Z = -20 });
        board.Init();
    }

    protected override void Start()
    {
        FadeControl.FadeStart(FadeType.In, Color.Black, 0.3f);
        SoundManager.PlayBgm(BgmType.Battle);
        Run(Play());
    }

    private async Routine Play()
    {
        await board.StartFall();

        // A race that was broken off goes on with its own blocks.
        if (RaceData.IsReloadRace && board.Board.SetColors(RaceData.LoadGameStatus().Pieces))
            board.ResetPositions();
        // Cleared whether or not the blocks could be set, so that a later practice does not load
        // them again.
        RaceData.IsReloadRace = false;

        while (true)
        {
            await board.Hand.Drag();
            int combos = await turn.PlayOut();
            // After turns of 3 and then 2 combos, the text gets 2 and 3.
            best = Math.Max(best, combos);
            score.Text = TextManager.Format("door/best", combos, best);
        }
    }
}
