namespace Rosette.Client.RaceEntry;

/// <summary>Enters the player's team for a stage: the server makes the race, and the race record is ready for the gate.</summary>
public static class StageEntry
{
    private const int Entered = 16;

    /// <summary>Enters the first stage of the season that is not won yet, or else the last. False if that has failed.</summary>
    public static async Routine<bool> EnterNext()
    {
        var races = NetworkManager.GetCmd<NwCmdRaceList>();
        if (await Requests.Try(() => races.ExecCmd(isMulti: false)) != NetworkError.NoError)
            return false;

        (NwDataRaceData Race, NwDataStageData Stage)[] open =
        [
            .. from race in races.GetData().NormalRaceList.OrderBy(race => race.Id)
               from stage in race.StageList.OrderBy(stage => stage.Id)
               where stage.ConditionCategory == NwDataStageData.Category.None
               select (race, stage),
        ];
        var next = open.FirstOrDefault(entry => entry.Stage.Status != StageClearStatus.Clear, open[^1]);
        return await EnterWithFirstHelper(next.Race, next.Stage);
    }

    /// <inheritdoc cref="Enter"/>
    public static async Routine<bool> EnterWithFirstHelper(NwDataRaceData race, NwDataStageData stage)
    {
        var helpers = NetworkManager.GetCmd<NwCmdHelperList>();
        return await Requests.Try(() => helpers.ExecCmd(race.Id)) == NetworkError.NoError
            && await Enter(race, stage, helpers.GetData().HelperList[0]);
    }

    /// <summary>False if the server has refused or could not be reached; the player has been told.</summary>
    public static async Routine<bool> Enter(NwDataRaceData race, NwDataStageData stage, NwDataUserData helper)
    {
        var action = NetworkManager.GetCmd<NwCmdRaceAction>();
        int team = UserDataManager.GetUseTeamId();
        NetworkError error = await Requests.Try(() =>
            action.ExecCmd(race.Id, stage.Id, helper.UserId, team, helper.TeamId, stage.IsFixedRace));
        if (error != NetworkError.NoError)
            return false;

        RaceData.Begin(Record(race, stage, helper, action.GetData()));
        await RaceData.SaveAsync(Entered);
        return true;
    }

    private static RaceSaveData Record(NwDataRaceData race, NwDataStageData stage, NwDataUserData helper, NwDataRaceAction made) => new()
    {
        RaceExecId = made.RaceExecId,
        RaceId = race.Id,
        RaceName = race.Name,
        EnableAptitude = race.IsAptRace,
        StageId = stage.Id,
        StageName = stage.Name,
        SubTitle = stage.SubTitle,
        EntryPoint = stage.UseEntryPoint,
        RoundNum = stage.MaxBattleNum,
        Difficulty = stage.Difficulty,
        UnuseBlock = stage.UnuseBlock,
        SpecialTermsId = stage.SpecialTermsId,
        SpecialTermsValue = stage.SpecialTermsValue,
        IsNaviRace = stage.IsNaviRace,
        IsFixedRace = stage.IsFixedRace,
        FixedHorseCardIds = stage.FixedHorseCardIds,
        CourseName = stage.CourseName,
        GroundDistance = stage.Distance,
        GroundID = stage.GroundId,
        GroundConditionID = stage.GroundConditionId,
        SingleBgm = stage.SingleplaySoundId,
        IsFriend = helper.IsFriend,
        FriendUserId = helper.UserId,
        GetFriendPoint = helper.GetFriendPoint,
        HelperData = helper,
        HelperHorse = helper.LeaderHorse,
        CurStep = 0,
        IsInit = true,
    };
}
