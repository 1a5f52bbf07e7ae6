using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Result;

namespace Rosette.Client.RaceEntry;

/// <summary>
/// The race tab, a hub: the way to ride, a list of races, the stages of one, a helper, the team. This part leads as far as the
/// lists.
/// </summary>
[TopMenu(MenuType.RaceList)]
public sealed partial class RaceMenu : TopMenu<RaceDestination>
{
    /// <summary>The page that is shown.</summary>
    public RaceMenuPhase CurPhase => Shown switch
    {
        RaceMultiSelect => RaceMenuPhase.MultiSelect,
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
        _ => RaceMenuPhase.Top,
    };

    private static bool ExistRankingEvent => NetworkManager.GetCmd<NwCmdRaceList>().GetData().HasRankingEvent;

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
        RaceData.IsSetRaceData = RaceData.EnableAptitude = false;
        OpenLobby.Disconnect();
        base.In();
        TitleBoardManager.Instance.SetRaceCallback(
            () => InList(RaceType.Normal), () => InList(RaceType.Special), () => InList(RaceType.Ranking));
        if (IsGuided)
            Run(Guide());
        else if (LinkedPage is { } page)
            EnterLists(page, Destination!.Page!.RaceId);
        else
            InMultiSelect();
    }

    public override void Out()
    {
        RaceData.IsSetRaceData = false;
        base.Out();
    }

    protected internal override async Routine<bool> Fetch()
    {
        if (IsGuided)
            return await LoadRaceList(isMulti: false);

        // A new race would take the place of one whose result has not got through.
        if (RaceReport.IsOwed)
        {
            MainMenuLogic.TouchResult();
            return false;
        }

        return LinkedPage == null || await LoadRaceList(isMulti: false);
    }

    private static async Routine<bool> LoadRaceList(bool isMulti)
    {
        TitleBoardManager.Instance.SetMultiMode(isMulti);
        var races = NetworkManager.GetCmd<NwCmdRaceList>();
        return await Request(() => NetworkManager.GetCmd<NwCmdRaceFriendList>().ExecCmd(isMulti))
            && await Request(async Routine<NetworkError> () =>
            {
                NetworkError error = await races.ExecCmd(isMulti);
                if (error == NetworkError.NoError)
                    await JockeyEventVersionLoader.Load(races.GetData().JockeyEventVersion);
                return error;
            });
    }

    private void InMultiSelect() => Run(Switch<RaceMultiSelect>(choice => choice.Chosen = () => Run(RideAlone())));

    private async Routine RideAlone()
    {
        if (await LoadRaceList(isMulti: false))
            EnterLists(SaveData.RacePage);
    }

    private void EnterLists(RaceType page, int? raceId = null)
    {
        TitleBoardManager.Instance.SetCallback(InMultiSelect);
        InList(page, raceId);
    }

    /// <param name="page">Co-op races stand with the ranking events. On days without either, the season takes their place.</param>
    /// <param name="raceId">The race to scroll to.</param>
    private void InList(RaceType page, int? raceId = null)
    {
        if (page == RaceType.Special)
            Open<RaceEventList>(next: RaceType.Ranking);
        else if (page != RaceType.Normal && ExistRankingEvent)
            Open<RaceRankingEventList>(next: RaceType.Normal);
        else
            Open<RaceList>(next: RaceType.Special);

        void Open<T>(RaceType next) where T : RaceListBase, new() => Run(Switch<T>(list =>
        {
            list.Chosen = TouchRace;
            list.TouchChangeBtn = () => InList(next);
            list.Open(raceId);
        }));
    }
}
