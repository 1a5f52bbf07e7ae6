/*
 * Decides what the race tab loads and which page it shows first. Fetch loads the race lists if the
 * destination needs them at once, and In then reads the same destination to choose a page. Without
 * a link the player first chooses to ride alone or together, and only that choice loads the lists.
 * InList opens one of three lists, whose chosen race goes to TouchRace and on to the stages. The
 * flag isMulti, set with each load, later decides whether a stage leads to the host's confirmation
 * or to the helpers.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Result;

namespace Rosette.Client.RaceEntry;

/// <summary>
/// The race tab, a hub: the way to ride, a list of races, the stages of one, a helper, the team. This part leads as far as the
/// lists.
/// </summary>
[TopMenu(MenuType.RaceList)]
public sealed partial class RaceMenu : TopMenu<RaceDestination>
{
    // Whether the lists that were loaded last are those for riding together.
    private bool isMulti;

    /// <summary>The page that is shown.</summary>
    public RaceMenuPhase CurPhase => Shown switch
    {
        RaceMultiSelect => RaceMenuPhase.MultiSelect,
        RaceHostSelect => RaceMenuPhase.HostSelect,
        RaceList => RaceMenuPhase.NormalTop,
        RaceEventList => RaceMenuPhase.SpecialTop,
        RaceRankingEventList => RaceMenuPhase.RankingEventTop,
        RaceSubList { Type: RaceType.Normal } => RaceMenuPhase.NormalRace,
        RaceSubList { Type: RaceType.Special } => RaceMenuPhase.SpecialRace,
        RaceSubList => RaceMenuPhase.RankingEventRace,
        HelperReselectList => RaceMenuPhase.HelperReselect,
        HelperList => RaceMenuPhase.Helper,
        RaceConfirm => RaceMenuPhase.Confirm,
        TeamSelectInConfirm => RaceMenuPhase.TeamSelectInConfirm,
        MultiConfirm => RaceMenuPhase.MultiConfirm,
        MultiLobbySelect => RaceMenuPhase.MultiLobbySelect,
        MultiComment => RaceMenuPhase.MultiComment,
        MultiLobby => RaceMenuPhase.MultiLobby,
        _ => RaceMenuPhase.Top,
    };

    private static NwDataRaceList Lists => NetworkManager.GetCmd<NwCmdRaceList>().GetData();

    /// <summary>The list that a link has asked for.</summary>
    private RaceType? LinkedPage => Destination?.Page?.Category switch
    {
        "normal" => RaceType.Normal,
        "special" => RaceType.Special,
        "event" => RaceType.Ranking,
        _ => null,
    };

    public override void In()
    {
        // Clears what an earlier race or lobby has left behind, before a page is chosen.
        RaceData.IsSetRaceData = RaceData.EnableAptitude = false;
        MultiLobbyStatus.Finish();
        MultiLobbyStatus.MultiType = MultiType.Single;
        base.In();
        TitleBoardManager.Instance.SetRaceCallback(
            () => InList(RaceType.Normal), () => InList(RaceType.Special), () => InList(RaceType.Ranking));
        // The order matters where several conditions hold: the guided race comes before links, an
        // invitation before a link to the lists, and a stage before its page.
        if (IsGuided)
            Run(Guide());
        else if (Destination is { IsInvited: true })
            Run(FollowInvitation(asHost: Destination.Phase == RaceMenuPhase.MultiLobby));
        else if (Destination?.Page is { IsMulti: true } link)
            Run(FollowHostLink(link.RaceId));
        else if (Destination?.StageId is { } stage)
            Run(RideOn(stage));
        else if (LinkedPage is { } page)
            EnterLists(page, Destination!.Page!.RaceId);
        else
            InMultiSelect();
    }

    public override void Out()
    {
        RaceData.IsSetRaceData = false;
        MultiLobbyStatus.LatlonStop();
        base.Out();
    }

    protected internal override async Routine<bool> Fetch()
    {
        // The guided race needs only the lists for riding alone, whatever the destination says,
        // and comes before the question of an owed result.
        if (IsGuided)
            return await LoadRaceList(isMulti: false);

        // A new race would take the place of one whose result has not got through.
        if (RaceReport.IsOwed)
        {
            MainMenuLogic.TouchResult();
            return false;
        }

        // False without loading when the host is already in the lobby of the link: LoadRaceList
        // would replace the lists and the mode for nothing.
        if (Destination is { IsInvited: true } or { Page.IsMulti: true })
            return !IsInInvitedLobby && await LoadRaceList(isMulti: true);

        // Without a linked page or stage nothing is loaded yet, and the answer is true. RideAlone
        // or RideTogether loads the right kind later.
        return (LinkedPage == null && Destination?.StageId == null) || await LoadRaceList(isMulti: false);
    }

    private async Routine<bool> LoadRaceList(bool isMulti)
    {
        this.isMulti = isMulti;
        TitleBoardManager.Instance.SetMultiMode(isMulti);
        var races = NetworkManager.GetCmd<NwCmdRaceList>();
        // The friends come first, and the races are requested only if that succeeded. True means
        // that both lists are there for the same mode.
        return await Request(() => NetworkManager.GetCmd<NwCmdRaceFriendList>().ExecCmd(isMulti))
            && await Request(async Routine<NetworkError> () =>
            {
                NetworkError error = await races.ExecCmd(isMulti);
                // The version comes with the race list, so it can be loaded only after it. The
                // result of the request stays that of the list.
                if (error == NetworkError.NoError)
                    await JockeyEventVersionLoader.Load(races.GetData().JockeyEventVersion);
                return error;
            });
    }

    private void InMultiSelect()
    {
        // The way back from riding together ends here, where the position is no longer needed.
        // RideTogether starts it again.
        MultiLobbyStatus.LatlonStop();
        Run(Switch<RaceMultiSelect>(choice =>
        {
            choice.Alone = () => Run(RideAlone());
            choice.Together = () => Run(RideTogether());
        }));
    }

    private async Routine RideAlone()
    {
        if (await LoadRaceList(isMulti: false))
            EnterLastList();
    }

    /// <summary>
    /// The saved page may have run out of races since: if it is the special one and the event list
    /// is now empty, the season opens instead.
    /// </summary>
    private void EnterLastList() => EnterLists(HasRaces(SaveData.RacePage) ? SaveData.RacePage : RaceType.Normal);

    private void EnterLists(RaceType page, int? raceId = null)
    {
        TitleBoardManager.Instance.SetCallback(InMultiSelect);
        InList(page, raceId);
    }

    /// <summary>
    /// The last case covers the ranking events and the co-op races, which share a list.
    /// </summary>
    private static bool HasRaces(RaceType page) => page switch
    {
        RaceType.Normal => true,
        RaceType.Special => Lists.EventRaceList.Length > 0,
        _ => Lists.HasRankingEvent,
    };

    /// <param name="page">Co-op races stand with the ranking events. On days without either, the season takes their place.</param>
    /// <param name="raceId">The race to scroll to.</param>
    private void InList(RaceType page, int? raceId = null)
    {
        // Special races aren't counted here. EnterLastList and EnterHostLists do that before they
        // ask for this page. A co-op page without a ranking event falls through to the season.
        if (page == RaceType.Special)
            Open<RaceEventList>();
        else if (page != RaceType.Normal && Lists.HasRankingEvent)
            Open<RaceRankingEventList>();
        else
            Open<RaceList>();

        // The three lists differ only in their type, so they share this opening: a chosen race
        // leads to its stages, and a null raceId names no race to scroll to.
        void Open<T>() where T : RaceListBase, new() => Run(Switch<T>(list =>
        {
            list.Chosen = TouchRace;
            list.Open(raceId);
        }));
    }
}
