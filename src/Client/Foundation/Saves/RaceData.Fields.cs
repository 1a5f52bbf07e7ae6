namespace Rosette.Client;

/// <summary>Shortcuts to the fields of the race record; <see cref="RaceSaveData"/> documents each.</summary>
public static partial class RaceData
{
    public static int RaceExecId { get => Race.RaceExecId; set => Race.RaceExecId = value; }
    public static int MyOrder { get => Race.MyOrder; set => Race.MyOrder = value; }
    public static int RaceId { get => Race.RaceId; set => Race.RaceId = value; }
    public static int StageId { get => Race.StageId; set => Race.StageId = value; }
    public static string ChapterName { get => Race.RaceName; set => Race.RaceName = value; }
    public static string StageName { get => Race.StageName; set => Race.StageName = value; }
    public static string? SubTitle { get => Race.SubTitle; set => Race.SubTitle = value; }
    public static string[] PrizeBonuses => Race.PrizeBonuses;
    public static bool IsFriend { get => Race.IsFriend; set => Race.IsFriend = value; }
    public static int FriendUserId { get => Race.FriendUserId; set => Race.FriendUserId = value; }
    public static int WillGetFriendPoint { get => Race.GetFriendPoint; set => Race.GetFriendPoint = value; }
    public static NwDataUserData? FriendData { get => Race.HelperData; set => Race.HelperData = value; }
    public static NwDataUserHorse? HelperHorse { get => Race.HelperHorse; set => Race.HelperHorse = value; }
    public static bool IsInit { get => Race.IsInit; set => Race.IsInit = value; }
    public static RaceType RaceType { get => Race.RaceType; set => Race.RaceType = value; }
    public static int ComboNum { get => Race.ComboNum; set => Race.ComboNum = value; }
    public static int TurnCount { get => Race.TurnCount; set => Race.TurnCount = value; }
    public static int SumCombo { get => Race.SumCombo; set => Race.SumCombo = value; }
    public static int SumActiveSkillCount { get => Race.SumActiveSkillCount; set => Race.SumActiveSkillCount = value; }
    public static int SumAllClearCount { get => Race.SumAllClearCount; set => Race.SumAllClearCount = value; }
    public static bool IsMultiBgm { get => Race.IsMultiBgm; set => Race.IsMultiBgm = value; }
    public static int SingleBgm { get => Race.SingleBgm; set => Race.SingleBgm = value; }
    public static int MultiBgm { get => Race.MultiBgm; set => Race.MultiBgm = value; }
    public static bool IsMultiplay { get => Race.IsMultiplay; set => Race.IsMultiplay = value; }
    public static int LobbyId { get => Race.LobbyId; set => Race.LobbyId = value; }
    public static bool IsHost { get => Race.IsHost; set => Race.IsHost = value; }
    public static int[] Finishers { get => Race.Finishers; set => Race.Finishers = value; }
    public static int EntryPoint { get => Race.EntryPoint; set => Race.EntryPoint = value; }
    public static int RoundNum { get => Race.RoundNum; set => Race.RoundNum = value; }
    public static int Difficulty { get => Race.Difficulty; set => Race.Difficulty = value; }
    public static int UnuseBlock { get => Race.UnuseBlock; set => Race.UnuseBlock = value; }
    public static int ConditionCategory { get => Race.ConditionCategory; set => Race.ConditionCategory = value; }
    public static int ConditionType { get => Race.ConditionType; set => Race.ConditionType = value; }
    public static int[] ConditionValue { get => Race.ConditionValue; set => Race.ConditionValue = value; }
    public static SpecialTermsIdType SpecialTermsId { get => Race.SpecialTermsId; set => Race.SpecialTermsId = value; }
    public static int SpecialTermsValue { get => Race.SpecialTermsValue; set => Race.SpecialTermsValue = value; }
    public static int TurnLimit { get => Race.TurnLimit; set => Race.TurnLimit = value; }
    public static int GetTitleNo { get => Race.GetTitleNo; set => Race.GetTitleNo = value; }
    public static long LastLeaderHorseID { get => Race.LastLeaderHorseID; set => Race.LastLeaderHorseID = value; }
    public static string? CourseName { get => Race.CourseName; set => Race.CourseName = value; }
    public static int GroundDistance { get => Race.GroundDistance; set => Race.GroundDistance = value; }
    public static RaceGroundID GroundID { get => Race.GroundID; set => Race.GroundID = value; }
    public static RaceGroundConditionID GroundConditionID { get => Race.GroundConditionID; set => Race.GroundConditionID = value; }
    public static bool EnableAptitude { get => Race.EnableAptitude; set => Race.EnableAptitude = value; }
    public static bool IsNaviRace { get => Race.IsNaviRace; set => Race.IsNaviRace = value; }
    public static bool IsFixedRace { get => Race.IsFixedRace; set => Race.IsFixedRace = value; }
    public static int[] FixedHorseCardIds { get => Race.FixedHorseCardIds; set => Race.FixedHorseCardIds = value; }
}
