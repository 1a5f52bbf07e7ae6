namespace Rosette.Client.RaceEntry;

/// <summary>The player's entry for one stage: it fills the race record step by step, and has the server make the race.</summary>
public sealed class StageEntry
{
    // A race with a lent team has neither, but the request names both.
    private const int NoTeam = -1;
    private const int AnyHelper = 1;

    private StageEntry(NwDataRaceData race, NwDataStageData stage, RaceType type)
    {
        Race = race;
        Stage = stage;
        Type = type;
    }

    public NwDataRaceData Race { get; }

    public NwDataStageData Stage { get; }

    public RaceType Type { get; }

    /// <summary>The six horses that would run: the lent team, or the active one and the helper's leader.</summary>
    public NwDataUserHorse?[] Horses => HorsesOf(UserDataManager.GetUseTeamId());

    /// <summary>Why the server has last refused to make the race.</summary>
    public NwCmdRaceAction.ErrorType Refusal => Command.GetError();

    /// <summary>
    /// The ticker's line about what is special here: breaks that cost the ranking, a team that turns the elements round, or the
    /// rivals' element.
    /// </summary>
    public string? InfoText =>
        Stage.SpecialTermsId >= SpecialTermsIdType.NoReloadGame ? "NoBreaks"
        : Deck.GetLeaderSkills(Horses).Any(static skill => skill.EffectType == LSkillEffectType.ElementDamageReverse) ? "ElementsTurned"
        : Stage.StageElement > 0 ? $"Rivals{(HorseElement)Stage.StageElement}"
        : null;

    /// <summary>What the race that was made costs, if its list has shown another price, as it may after midnight.</summary>
    public int? NewPrice => Command.GetData().EntryPrice is { } price && price != Stage.UseEntryPoint ? price : null;

    private bool IsCoop => Type is RaceType.MyCoop or RaceType.RequestCoop;

    private NwCmd<NwDataRaceAction, NwCmdRaceAction.ErrorType> Command =>
        IsCoop ? NetworkManager.GetCmd<NwCmdCoopRaceAction>() : NetworkManager.GetCmd<NwCmdRaceAction>();

    /// <summary>Begins a new race record with what the stage says.</summary>
    public static StageEntry Choose(NwDataRaceData race, NwDataStageData stage, RaceType type)
    {
        RaceData.Begin(new()
        {
            RaceType = type,
            RaceName = race.Name,
            SubTitle = type is RaceType.Normal or RaceType.Special ? race.SubTitle : stage.SubTitle,
            EnableAptitude = race.IsAptRace,
            StageName = GameContent.StageWords.NameOf(stage),
            EntryPoint = stage.UseEntryPoint,
            RoundNum = stage.MaxBattleNum,
            Difficulty = stage.Difficulty,
            UnuseBlock = stage.UnuseBlock,
            ConditionCategory = (int)stage.ConditionCategory,
            ConditionType = stage.ConditionType,
            ConditionValue = stage.ConditionValue,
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
            MultiBgm = stage.MultiplaySoundId,
        });
        RaceData.IsSetRaceData = true;
        return new(race, stage, type);
    }

    public static void TakeHelper(NwDataUserData helper)
    {
        RaceData.FriendData = helper;
        RaceData.FriendUserId = helper.UserId;
        RaceData.IsFriend = helper.IsFriend;
        RaceData.WillGetFriendPoint = helper.GetFriendPoint;
        RaceData.HelperHorse = helper.LeaderHorse;
    }

    /// <summary>The six horses that would run with this team.</summary>
    public NwDataUserHorse?[] HorsesOf(int teamId) => Stage.IsFixedRace
        ? Deck.ForFix(Stage.FixedHorseCardIds, MasterDataManager.Instance)
        : Deck.ForUser(UserDataManager.GetSelectTeamHorses(teamId), RaceData.HelperHorse);

    /// <summary>
    /// Has the server make the race, and stores it: from then on it can be resumed. A failure has been explained. At a
    /// <see cref="NewPrice"/> nothing is stored, and nothing paid.
    /// </summary>
    public async Routine<NetworkError> Enter()
    {
        NetworkError error = await Requests.Try(Send);
        if (error != NetworkError.NoError || NewPrice != null)
            return error;

        RaceData.RaceExecId = IsCoop ? Stage.RaceExecId : Command.GetData().RaceExecId;
        RaceData.RaceId = Race.Id;
        RaceData.StageId = Stage.Id;
        RaceData.IsInit = true;
        RaceData.LoadGameStatus().CurStep = 0;

        // A guided race is never resumed, and one that is replayed from the help has no result either.
        if (TutorialManager.IsInTutorial)
            (RaceData.RaceId, RaceData.IsInit) = (-1, false);
        if (TutorialManager.InTutorialFromHelp())
            RaceData.RaceExecId = -1;

        using (App.Current.InputLock.Hold("race entry"))
            await RaceData.SaveAsync(SavePoint.Entered);
        return error;
    }

    private Routine<NetworkError> Send()
    {
        NwDataUserData? helper = RaceData.FriendData;
        int helperId = helper?.UserId ?? AnyHelper;
        int team = Stage.IsFixedRace ? NoTeam : UserDataManager.GetUseTeamId();
        if (IsCoop)
            return NetworkManager.GetCmd<NwCmdCoopRaceAction>().ExecCmd(Race.Id, Stage.RaceExecId, Stage.Id, helperId, team);

        int helperTeam = helper?.TeamId ?? NoTeam;
        return NetworkManager.GetCmd<NwCmdRaceAction>().ExecCmd(Race.Id, Stage.Id, helperId, team, helperTeam, Stage.IsFixedRace);
    }
}
