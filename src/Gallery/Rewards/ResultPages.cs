using Rosette.Client.Multiplayer;
using Rosette.Client.Result;

namespace Rosette.Gallery;

/// <summary>Results as a server could send them. The pages tap by themselves until they have reached what they show.</summary>
public static class ResultPages
{
    [Gallery("Result/Win", Frames = [40, 130])]
    public static Node Win() => Showing(Drops);

    [Gallery("Result/Win at 4 by 3", Frames = [80, 130, 390], IsShort = true)]
    public static Node Short() => Showing(taps: 4, change: static result =>
    {
        Drops(result);
        RankUp(result);
    });

    [Gallery("Result/Rank up and gifts", Frames = [130, 235])]
    public static Node Gifts() => Showing(taps: 1, change: static result =>
    {
        RankUp(result);
        result.SentPresents = [new("First win: Sunrise Handicap", PresentItemType.Lei, Samples.Season.Tables.Leis.First().Id, "", 3)];
    });

    [Gallery("Result/Full box", Frames = [230, 480])]
    public static Node FullBox() => Showing(taps: 2, pause: 5, change: static result =>
    {
        result.AllLeis = [.. Samples.Season.Tables.Leis.Take(16).Select(static kind => new NwDataUserLei { Id = -1, Master = kind })];
        result.GetLeis = [];
    });

    [Gallery("Result/On a bonus day", Frames = [130])]
    public static Node BonusDay() => Showing(static result =>
    {
        Drops(result);
        RaceData.LoadGameStatus().PrizeBonuses = ["Payday: Prize money is doubled."];
    });

    [Gallery("Result/Defeat", Frames = [130])]
    public static Node Defeat() => Showing(static _ => RaceData.MyOrder = 1);

    [Gallery("Result/Ranking", Frames = [60, 260])]
    public static Node Ranking() => Showing(taps: 3, pause: 0.8f, change: static result =>
    {
        result.GetRaceTickets = [new(1, 3)];
        (NwCmdBasicInfo.Known!.RankingBannerId, NwCmdBasicInfo.Known.RankingBannerIversion) =
            (1, Samples.Season.Archives.Version("RankingEventBanner/ranking_banner_1"));
        result.RankingResult = new()
        {
            EventTypeId = 3, RankName = "Your place", Rank = 12, ResultPoint = 4990,
            TurnBonusName = "For turns left", TurnBonus = 2800, AveComboBonusName = "For combos each turn", AveComboBonus = 1140,
            MaxComboBonusName = "For your best turn", MaxComboBonus = 900, ActiveSkillBonusName = "For skills", ActiveSkillBonus = 150,
            AllClearBonusName = "For clean boards", ScoreName = "Score", Score = 4990, MaxScoreName = "Your record", MaxScore = 5210,
            NextPrize = "5,010 points to your next prize: Griffin Cavalier",
            Present = [new() { TargetPoint = 10_000, ItemType = PresentItemType.PlatinumHorseShoe, ItemValue = 2 }],
        };
    });

    [Gallery("Result/Legend", Frames = [100])]
    public static Node Legend() => Showing(static result =>
        result.IntroduceHorse = Samples.Season.Legends[0].Introduce(new Uri(NwConfig.Server)));

    [Gallery("Result/Race won", Frames = [160])]
    public static Node RaceWon() => Showing(static result => result.WonRace = new("Kite Hill Stakes", "Ironworks Mile"));

    [Gallery("Result/Helper", Frames = [200])]
    public static Node Helper() => Showing(taps: 1, change: static _ => RaceData.MyOrder = 1);

    [Gallery("Result/Fellow rider", Frames = [200])]
    public static Node FellowRider() => Thanks(points: 20);

    [Gallery("Result/Fellow rider of another race today", Frames = [200])]
    public static Node SameRider() => Thanks(points: 0);

    private static Node Thanks(int points) => Showing(taps: 1, change: result =>
    {
        NwDataUserHorse leader = Samples.Horse(HorseRank.L);
        var rider = new NwDataMultiUserData { Nickname = "Bramble", Rank = 84, GetFriendPoint = points, TeamList = [leader] };
        MultiPlayManager.Init([rider]);
        result.BecomeFriends = [rider.UserId];
        (RaceData.IsMultiplay, RaceData.MyOrder) = (true, 1);
    });

    private static void Drops(NwDataRaceResult result)
    {
        result.GetGoldHorseShoe = 1;
        result.GoldHorseShoe++;
        result.AllHorses = result.GetHorses = [Samples.Horse(HorseRank.C), Samples.Horse(HorseRank.A), Samples.Horse(HorseRank.UL)];
        UserDataManager.SetCollectionList([.. result.AllHorses.SkipLast(1).Select(static horse => horse.Master.HorseCardId)]);
        result.GetGachaTickets = [new(1, 4, 1)];
        result.GetRecoveryItems = [new(2000, 2)];
    }

    private static void RankUp(NwDataRaceResult result)
    {
        result.LevelUpParams = [new(2, 1, 1)];
        result.Exp = 1200;
    }

    private static Scene Showing(Action<NwDataRaceResult> change, int taps = 0, float pause = 1) => Samples.Veteran.Opens(() =>
    {
        var helper = new NwDataUserData { Nickname = "Bramble", Rank = 84, PlateNo = 5, LeaderHorse = Samples.Horse(HorseRank.L) };
        RaceData.Begin(RaceScenes.Record);
        (RaceData.MyOrder, RaceData.FriendData) = (0, helper);
        RaceData.WillGetFriendPoint = 10;
        var result = new NwDataRaceResult
        {
            Rank = UserDataManager.GetRank(), Exp = UserDataManager.GetExp() + 3250,
            NextExp = UserDataManager.GetNextExp() - 3250, GetExp = 3250,
            Money = UserDataManager.GetMoney() + 12_400, GetMoney = 12_400,
            GoldHorseShoe = UserDataManager.GetGoldHorseShoe(), FriendPoint = UserDataManager.GetFriendPoint(),
            EntryPoint = UserDataManager.GetEntryPoint(), MaxEntryPoint = UserDataManager.GetMaxEntryPoint(),
        };
        change(result);
        var menu = new ResultMenu(result);
        App.Current.Root.Run(Tap(taps, pause));
        return menu;
    });

    private static async Routine Tap(int times, float pause)
    {
        var sky = new Vector2(20, -130);
        await new Wait(2.3f);
        for (int i = 0; i < times; i++)
        {
            App.Current.Touches.Down(sky);
            App.Current.Touches.Up(sky);
            await new Wait(pause);
        }
    }
}
