using Rosette.Client.Menus;
using Rosette.Client.Players;
using Rosette.Client.Puzzle;
using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Client.Result;
using static Rosette.Gallery.Visitor;

namespace Rosette.Gallery;

/// <summary>The races of the <see cref="Evening"/>: from the race tab to the gate, round by round, and home with the prizes.</summary>
public static class Riding
{
    private static GameLogic? Screen => App.Current.Scenes.OfType<GameLogic>().FirstOrDefault();

    /// <summary>Starts the next stage, and waits for the first turn.</summary>
    public static async Routine EnterNext()
    {
        await StartNext();
        await GoOnUntil(static () => Screen?.IsWaitingForPlayer == true);
    }

    /// <summary>Chooses the next stage of the season and the first helper, and taps the button that starts the race.</summary>
    public static async Routine StartNext()
    {
        await GoTo(MenuType.RaceList);
        await Tap("Ride alone");
        await Tap<RaceListItem>(static row => row.Data.StageList.Any(IsNew));
        await Tap<RaceSubListItem>(static row => IsNew(row.Data));
        await TakeHelperToGate();

        static bool IsNew(NwDataStageData stage) => stage.Status != StageClearStatus.Clear;
    }

    public static async Routine WinNext(int races)
    {
        for (int race = 0; race < races; race++)
        {
            await EnterNext();
            await Win();
        }
    }

    /// <summary>Makes the best drags to the goal, and goes through the result.</summary>
    public static async Routine Win()
    {
        await WaitFor(static () => Screen != null);
        await Ride(Screen!.Ridden(), GamePhase.Goal);
        await ReadResult();
    }

    /// <summary>Pushes one block to and fro until the team is spent, and gives up.</summary>
    public static async Routine LoseNext()
    {
        await EnterNext();
        await Ride(Screen!.Ridden(way: [new(0, 0), new(1, 0)]), GamePhase.Lose);
        await Tap("Give up", "Leave");
        await ReadResult();
    }

    /// <summary>The two guided races, with the drags that they show.</summary>
    public static async Routine FollowTutorial()
    {
        await FollowGuide();
        await GoOnUntil(Sees<RaceSubListItem>);
        await Tap<RaceSubListItem>();
        await TakeHelperToGate();
        await FollowGuide();
    }

    /// <summary>Lets a <see cref="SampleRider"/> make the drags that the race shows.</summary>
    public static GameLogic Guided(this GameLogic race, int turns = int.MaxValue)
    {
        race.Add(new SampleRider(race) { Turns = turns, Route = _ => race.Find<DragPiece>()?.Guide is { Count: > 0 } way ? way : null });
        return race;
    }

    private static async Routine TakeHelperToGate()
    {
        await Tap<FriendBoard>();
        await Tap("Choose", "To the gate!");
    }

    private static async Routine FollowGuide()
    {
        await GoOnUntil(static () => Screen != null);
        GameLogic screen = Screen!.Guided();
        while (screen.Alive)
        {
            await WaitFor(() => !screen.Alive || IsInTheWay());
            await GoOnUntil(() => !IsInTheWay());
        }

        // Words that ask for a drag end with it.
        bool IsInTheWay() => CommonWindow.IsActive && !screen.IsWaitingForPlayer;
    }

    private static async Routine ReadResult()
    {
        await GoOnUntil(Sees<ResultMain>);
        await GoOnUntil(static () => MainMenuLogic.Instance!.CurMenuType != MenuType.Result);
    }

    // Each turn has the visitor's whole patience.
    private static async Routine Ride(GameLogic screen, GamePhase end)
    {
        Race race = screen.Race;
        while (race.Phase != end)
        {
            int turn = race.Turns.TurnInRace;
            await WaitFor(() => race.Phase == end || race.Turns.TurnInRace > turn, $"the next turn on the way to {end}");
        }
    }
}
