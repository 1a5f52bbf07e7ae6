namespace Rosette.Client;

/// <summary>
/// Has the server make a race. Its answer is kept as it came, so that the race can be rebuilt after the game was closed.
/// </summary>
public sealed class NwCmdRaceAction() : NwCmd<NwDataRaceAction, NwCmdRaceAction.ErrorType>("race_exec")
{
    /// <summary>Why a race can't be made, nor a lobby opened for it.</summary>
    public enum ErrorType
    {
        [ErrorName("notFound"), ErrorName("match_id parameter error")]
        [ErrorName("race_id parameter error"), ErrorName("stage_id parameter error")]
        NotFound,
        NotOpend,
        InvalidUser,

        [ErrorName("invalidLeader"), ErrorName("invalidLeaderFemale")]
        InvalidLeader,
        ShortEntryPoint,
        CostOver,
        MaxLeiNumOver,
        [ErrorName("maxHorseNumOver"), ErrorName("maxPlayerNumOver")]
        MaxHorseNumOver,
        InvalidLeaderFemale,
        InvalidLeaderCost,
        InvalidLeaderElement,
        InvalidLeaderType,
        InvalidLeaderRare,
        InvalidLeaderHorse,
        InvalidLeaderCard,
        InvalidHorsesFemale,
        InvalidHorsesCost,
        InvalidHorsesElement,
        InvalidHorsesType,
        InvalidHorsesRare,
        InvalidHorsesSame,
        InvalidHorsesHorse,
        InvalidHorsesCard,

        // What only a lobby sends along.
        [ErrorName("user_id parameter error")]
        ParamError_UserId,
        [ErrorName("latlon parameter error")]
        ParamError_Latlon,
        [ErrorName("lobby_key parameter error")]
        ParamError_LobbyKey,
        [ErrorName("natinfo parameter error")]
        ParamError_Natinfo,
    }

    public Routine<NetworkError> ExecCmd(int raceId, int stageId, int helperId, int useTeamId, int helperTeamId, bool isFixedRace)
    {
        NwDataBasicInfo? info = NwCmdBasicInfo.OfTables;
        return ExecOrReplayCanned(new RaceActionRequest(
            raceId,
            stageId,
            helperId,
            useTeamId,
            helperTeamId,
            isFixedRace,
            info?.HorseMasterVersion,
            info?.LeiMasterVersion,
            info?.SkillMasterVersion,
            info?.LskillMasterVersion));
    }

    /// <summary>Rebuilds the race from the answer that was kept.</summary>
    /// <exception cref="InvalidDataException">None was kept.</exception>
    public void RemakeData() => MakeData(RaceData.LoadRaceCmd() ?? throw new InvalidDataException("No start of a race is stored."));

    /// <summary>Reads a race. In each step those who come from behind are listed first.</summary>
    public static NwDataRaceAction MakeNwDataRaceAction(string text)
    {
        var race = Wire.Read<NwDataRaceAction>(text, MasterDataManager.Instance);
        foreach (NwDataRaceStep step in race.Steps)
        {
            step.Parameters =
            [
                .. step.Parameters
                    .OrderByDescending(rival => race.GetHorseData(rival.HorseId)?.FootType ?? HorseFootType.Oikomi)
                    .ThenByDescending(rival => rival.HorseId),
            ];
        }

        return race;
    }

    protected override void ReadReply(string body)
    {
        MakeData(MakeNwDataRaceAction(body));
        SaveData.RaceActionCmd = body;
        SaveData.BanOnRanking = false;
    }
}

/// <summary>Tells the server that the horses are off, which is when the entry is paid.</summary>
public sealed class NwCmdRaceRun() : NwCmd<NwDataRaceRun, NwCmdRaceRun.ErrorType>("race_run")
{
    public enum ErrorType
    {
        ShortEntryPoint,

        [ErrorName("notFound"), ErrorName("race_exec_id parameter error")]
        NotFound,
    }

    /// <summary>Starts or resumes the race that <see cref="RaceData"/> remembers.</summary>
    public Payment ExecCmd(bool isResume) =>
        ExecCmd(RaceData.RaceExecId, RaceData.IsFixedRace ? -1 : RaceData.FriendData?.TeamId ?? -1, isResume, RaceData.IsFixedRace);

    public Payment ExecCmd(int raceExecId, int helperTeamId, bool isResume, bool isFixedRace)
    {
        // An invitation that has come since a resumed race began waits for its end.
        if (!isResume && TutorialManager.CurPhase == TutorialPhase.End)
            SaveData.ResetJustBeforeMultiRaceData();
        return new(() => ExecOrReplayCanned(new RaceRunRequest(raceExecId, helperTeamId, isResume, isFixedRace)));
    }
}

/// <summary>
/// Tells the server how the race has ended, and hears what it has brought. A game that was closed before it heard the
/// answer is told once more; then the account that it has loaded meanwhile holds the prizes already.
/// </summary>
public sealed class NwCmdRaceResult() : NwCmd<NwDataRaceResult, NwCmdRaceResult.ErrorType>("race_result")
{
    public enum ErrorType
    {
        None,
        NotFound,
    }

    /// <summary>The combos of the best turn. The record counts them from 0.</summary>
    public static int BestCombo(RaceSaveData race) => race.ComboNum > 0 ? race.ComboNum + 1 : 0;

    /// <summary>The combos of a turn, with two decimals.</summary>
    public static double AverageCombo(RaceSaveData race) =>
        race.TurnCount == 0 ? 0 : Math.Round((double)race.SumCombo / race.TurnCount, 2, MidpointRounding.AwayFromZero);

    /// <summary>Tells of the race that <see cref="RaceData"/> remembers.</summary>
    public Routine<NetworkError> ExecCmd()
    {
        RaceSaveData race = RaceData.LoadGameStatus();
        return ExecCmd(
            race.MyOrder + 1,
            race.GetExp,
            race.RaceExecId,
            BestCombo(race),
            race.TurnCount,
            AverageCombo(race),
            SaveData.BanOnRanking,
            race.IsFixedRace,
            race.SumActiveSkillCount,
            race.SumAllClearCount);
    }

    public Routine<NetworkError> ExecCmd(
        int order,
        int getExp,
        int raceExecId,
        int comboNum,
        int turnCount,
        double roundAverageCombo,
        bool isInterrupted,
        bool isFixedRace,
        int activeSkillCount,
        int allClearCount)
    {
        string average = roundAverageCombo.ToString("G15");
        return ExecOrReplayCanned(new RaceResultRequest(
            order,
            getExp,
            raceExecId,
            comboNum,
            turnCount,
            average,
            activeSkillCount,
            allClearCount,
            RaceData.LastLeaderHorseID,
            Checks.RaceResult(SaveData.UserId, comboNum, average, turnCount),
            isInterrupted,
            isFixedRace,
            RaceData.GetTitleNo == 0 ? null : RaceData.GetTitleNo));
    }

    /// <summary>Also takes the results of races that were run together.</summary>
    public override void MakeData(NwDataRaceResult reply)
    {
        base.MakeData(reply);
        if (TutorialManager.CurPhase is TutorialPhase.Phase1 or TutorialPhase.Phase2)
            SetTutorialDrops(reply, (int)TutorialManager.CurPhase - 1);
    }

    private static void SetTutorialDrops(NwDataRaceResult reply, int race)
    {
        foreach (NwDataTutorialInfo info in NwCmdBasicInfo.TutorialInfo(race))
        {
            foreach (NwDataUserHorse[] horses in new[] { reply.GetHorses, reply.AllHorses })
            {
                foreach ((NwDataUserHorse horse, int card) in horses.Zip(info.Drops))
                    horse.Master = MasterDataManager.Instance.GetHorseData(card);
            }
        }
    }
}

/// <summary>Buys a beaten team another try.</summary>
public sealed class NwCmdRaceRetry() : NwCmd<NwDataRaceRetry, NwCmdRaceRetry.ErrorType>("race_retry")
{
    public enum ErrorType
    {
        None,
        NotFound,

        [ErrorName("ShortHorseShoe")]
        ShortHorseShoe,
    }

    /// <summary>
    /// The code of the stored race names the call. So a game that dies before the team stands up again finds the same
    /// defeat, and the player doesn't pay for it twice.
    /// </summary>
    public Payment ExecCmd(int raceExecId) => new(
        NwCmdBasicInfo.Known!.GoldPrices.Continue,
        price => Exec(new RaceRetryRequest(raceExecId), id: SaveData.RaceCode, price: price));
}

/// <summary>Leaves a race. The server must hear of it, so the player tries until it has.</summary>
public sealed class NwCmdRaceRetire() : NwCmd<NwDataRaceRetire>("race_retire")
{
    public async Routine ExecCmdWithAutoRetry()
    {
        while (await Exec() != NetworkError.NoError)
            await CommonWindow.Ask("RaceRetire", AssertManager.FullDisk);
    }
}
