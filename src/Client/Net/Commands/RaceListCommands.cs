namespace Rosette.Client;

/// <summary>Asks which races are open today.</summary>
public sealed class NwCmdRaceList() : NwCmd<NwDataRaceList>("race_list")
{
    public Routine<NetworkError> ExecCmd(bool isMulti) =>
        TutorialManager.CurPhase == TutorialPhase.Phase2 ? ReplayCanned() : Exec(new RaceListRequest(isMulti));

    public override void MakeData(NwDataRaceList reply)
    {
        reply.Init(UserDataManager.GetRank());
        base.MakeData(reply);
        IEnumerable<string> closed = from coming in reply.Coming where coming.Race is { Day: "" } select coming.List;
        SaveData.ClosedRaces = [.. SaveData.ClosedRaces.Union(closed)];
    }
}

/// <summary>Asks how far friends have come on the road of the season.</summary>
public sealed class NwCmdRaceFriendList() : NwCmd<NwDataRaceFriendList>("friend_race_progress")
{
    public Routine<NetworkError> ExecCmd(bool isMulti) =>
        TutorialManager.CurPhase == TutorialPhase.End ? Exec(new RaceListRequest(isMulti)) : ReplayCanned();

    public override void MakeData(NwDataRaceFriendList reply)
    {
        reply.Init();
        base.MakeData(reply);
    }
}

/// <summary>Asks who would lend a horse for a race.</summary>
public sealed class NwCmdHelperList() : NwCmd<NwDataHelperList>("race_helper_list")
{
    private const int TutorialRace = 2;

    public Routine<NetworkError> ExecCmd(int raceId) =>
        TutorialManager.CurPhase == TutorialPhase.Phase2 ? ReplayCanned() : Exec(new HelperListRequest(raceId));

    /// <summary>In the tutorial the server says who comes, so that the faces fit the season.</summary>
    public override void MakeData(NwDataHelperList reply)
    {
        base.MakeData(reply);
        if (TutorialManager.CurPhase != TutorialPhase.Phase2)
            return;

        foreach (NwDataTutorialInfo info in NwCmdBasicInfo.TutorialInfo(TutorialRace))
        {
            foreach ((NwDataUserData helper, (string name, int card)) in reply.HelperList.Zip(info.Helpers))
            {
                helper.Nickname = name;
                helper.LeaderHorse.Master = MasterDataManager.Instance.GetHorseData(card);
            }
        }
    }
}
