using Rosette.Client.Menus;
using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>Asks for suggested drags, by the button or by the automatic setting, and takes an outdated route away.</summary>
internal sealed class RouteNavi : Node
{
    private readonly Race race;
    private readonly RaceHud hud;
    private readonly PlayerInput input;
    private readonly Button button;
    private bool isDue;
    private bool isToBeTold = RouteView.ValidateNaviFunction && !SaveData.HasHeardOfRoutes;

    public RouteNavi(Race race, RaceHud hud, PlayerInput input)
    {
        this.race = race;
        this.hud = hud;
        this.input = input;
        float side = RaceLayout.Current.RouteSide;
        button = new Button { Look = "button-cream", Size = new(side + 2, side), Z = RaceDepths.Deck, Active = false };
        button.At = new(App.Width - side / 2 - 4, hud.LedgeY + side / 2);
        button.Add(new Sprite("skill-PuzzleNavi") { Y = 1.5f, Size = new(0.6f * side) });
        button.Tapped = () => input.Offer(PushShowBlockRouteNavi);
        button.Refused = () =>
        {
            if (input.IsFree && race.Board.ExistsDarkness)
                PopupWindow.Show(TextManager.GetText("ingame/naviSkill/dark"), button);
        };
        hud.Add(button);
    }

    /// <summary>A race that was resumed in the player's turn shows a route again that was paid for.</summary>
    public void Resume(RaceSnapshot now)
    {
        bool runs = race.Skills.Runs(SkillCategory.BlockRouteNavi);
        isDue = !runs;
        if (runs && !race.Board.ExistsDarkness && !now.IsMultipleDrag)
            _ = hud.Route.Suggest(now.MatchCount);
    }

    /// <summary>Whether the automatic setting wants a suggestion now. It says so only once.</summary>
    public bool TakeAuto()
    {
        bool wants = isDue && RouteView.EnabledAutoNaviFunction;
        isDue = false;
        return wants;
    }

    /// <summary>The rules have played a move. A new turn wants a suggestion, and so does a board that a skill has changed.</summary>
    public void Follow(Move move, IReadOnlyList<Beat> beats)
    {
        if (move is Move.ChangeTarget)
            return;

        hud.Route.Clear();
        isDue = beats.Any(beat => beat.Event is TurnStarted || (beat.Event is BlocksChanged && move is Move.UseSkill))
            && !beats.Any(beat => beat.Event is RouteShown or RaceLost);
    }

    // The pause menu may change the setting at any rest.
    protected override void Update()
    {
        bool isOffered = RouteView.ValidateNaviFunction && !race.Setup.IsTutorial;
        hud.TeamIcons.X = App.Width - PuzzleSkillBoard.Pitch / 2 - 3 - (isOffered ? button.Height + 5 : 0);
        button.Active = isOffered;

        // The rules are at the goal before the winning turn is shown, so the button comes and goes with the counters.
        button.Alpha = hud.CountersAlpha;
        button.Enabled = input.IsFree && input.TakesMenus && !race.Board.ExistsDarkness;
        bool isUndisturbed = !CommonWindow.IsActive && App.Current.Touches.Now == null;
        if (isToBeTold && isOffered && button.Enabled && !race.Setup.IsMultiplay && isUndisturbed)
        {
            isToBeTold = false;
            Run(Tell());
        }
    }

    // These are the first words in a race for who has skipped the lessons, so they begin with what to do at all.
    private async Routine Tell()
    {
        string words = TextManager.Format("ingame/naviSkill/introduction", race.GetPuzzleMatchCount());
        SaveData.HasHeardOfRoutes = await hud.Introduce(button, words, TutorialPointer.FromLeft);
    }

    private static async Routine<Move?> PushShowBlockRouteNavi()
    {
        await NextFrame;
        return new Move.ShowRoute(NaviActionType.FromFunction);
    }
}
