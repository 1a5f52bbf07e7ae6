using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Players;
using Rosette.Client.RaceEntry;
using Rosette.Server;

namespace Rosette.Gallery;

public static class RaceEntryPages
{
    private static readonly SamplePlayer Tired = Samples.Veteran.With(static (player, world) =>
        player.SpendEntryPoints(player.EntryPointsNow(world) - 2, world));

    private static readonly SamplePlayer Junior = Samples.Veteran.With(static (player, _) =>
    {
        player.Rank = 30;
        player.TotalExp = PlayerRank.TotalExp(player.Rank - 1);
    });

    [Gallery("Race entry/Ways to ride")]
    public static Node Ways() => Samples.Veteran.Opens<RaceMenu>();

    [Gallery("Race entry/Ways to ride on the short screen", IsShort = true)]
    public static Node ShortWays() => Samples.Newcomer.Opens<RaceMenu>();

    [Gallery("Race entry/Ways to ride with an empty team")]
    public static Node WaysWithoutTeam() => Samples.Newcomer.With(static (player, _) => player.UseTeamId = 3).Opens<RaceMenu>();

    [Gallery("Race entry/Season", Frames = [120])]
    public static Node Season() => Walk(Samples.Veteran, "normal");

    [Gallery("Race entry/Season of a newcomer", Frames = [120])]
    public static Node FirstSeason() => Walk(Samples.Newcomer, "normal");

    [Gallery("Race entry/Special races", Frames = [120])]
    public static Node Special() => Walk(Samples.Veteran, "special");

    [Gallery("Race entry/Special races on the short screen", Frames = [120], IsShort = true)]
    public static Node ShortSpecial() => Special();

    [Gallery("Race entry/Events", Frames = [120])]
    public static Node Events() => Walk(Samples.Veteran, "event");

    [Gallery("Race entry/Events on the short screen", Frames = [120], IsShort = true)]
    public static Node ShortEvents() => Events();

    [Gallery("Race entry/Stages", Frames = [180])]
    public static Node Stages() => Walk(Samples.Veteran, "normal", TapRace);

    [Gallery("Race entry/Stages without entry points", Frames = [180])]
    public static Node StagesOfTheTired() => Walk(Tired, "event", TapEvent);

    [Gallery("Race entry/Stage for a higher rank", Frames = [180])]
    public static Node RankTooLow() => Walk(Junior, "normal", TapRace);

    [Gallery("Race entry/Stages on the short screen", Frames = [180], IsShort = true)]
    public static Node ShortStages() => Stages();

    [Gallery("Race entry/Refill for a horse shoe", Frames = [260])]
    public static Node HorseShoe() => Walk(Tired.With(static (player, _) => player.Carrots.Clear()), "event", TapEvent, TapStage);

    [Gallery("Race entry/Carrots", Frames = [260])]
    public static Node Carrots() => Walk(Tired, "event", TapEvent, TapStage);

    [Gallery("Race entry/Helpers", Frames = [260])]
    public static Node Helpers() => Walk(Samples.Veteran, "normal", TapRace, TapStage);

    [Gallery("Race entry/Helpers of a newcomer on the short screen", Frames = [260], IsShort = true)]
    public static Node HelpersShort() => Walk(Samples.Newcomer, "normal", TapRace, TapStage);

    [Gallery("Race entry/Confirm", Frames = [90])]
    public static Node Confirm() => Confirming(Samples.Veteran, static (race, _) => race.AsksAptitude);

    [Gallery("Race entry/Confirm with a broken rule", Frames = [90])]
    public static Node BrokenRule() =>
        Confirming(Samples.Veteran, static (_, stage) => stage is { Entry: NwDataStageData.Category.Cost });

    [Gallery("Race entry/Stages for a ticket", Frames = [180])]
    public static Node TicketStages() => Walk(Samples.Veteran, "special", static () => Visitor.Tap("Lost Milestone"));

    [Gallery("Race entry/Stages of a special race", Frames = [180])]
    public static Node SpecialStages() => Walk(Samples.Veteran, "special", static () => Visitor.Tap("Hill School"));

    [Gallery("Race entry/Confirm for a ticket", Frames = [90])]
    public static Node Ticket() => Confirming(Samples.Veteran, static (race, _) => race.TicketId > 0);

    [Gallery("Race entry/Confirm for a ticket on the short screen", Frames = [90], IsShort = true)]
    public static Node ShortTicket() => Ticket();

    [Gallery("Race entry/Confirm for invited horses", Frames = [90])]
    public static Node Invited() => Confirming(Samples.Veteran, static (_, stage) => stage is { Entry: NwDataStageData.Category.Card });

    [Gallery("Race entry/Horses for a rule", Frames = [90])]
    public static Node ByRule() => Picking(static stage => stage is { Entry: NwDataStageData.Category.Horse });

    [Gallery("Race entry/Horses for a limit on the cost", Frames = [90])]
    public static Node ByCost() => Picking(static stage => stage is { Entry: NwDataStageData.Category.Cost });

    [Gallery("Race entry/Confirm on the short screen", Frames = [90], IsShort = true)]
    public static Node Short() => Confirming(Samples.Crowded, static (race, _) => race.Ranking != RankingKind.None);

    [Gallery("Race entry/Confirm a borrowed team", Frames = [90])]
    public static Node Borrowed() => Confirming(Samples.Newcomer, static (_, stage) => stage.LentTeam.Length > 0);

    [Gallery("Race entry/Players")]
    public static Node Players() => Samples.Veteran.Opens(static () => new Column(
        Board(new() { Nickname = "Bramble", Rank = 12, LastPlayTime = 7200 }),
        Board(new() { Nickname = "WWWWWWWWWW", Rank = 999, PlateNo = 15, IsFriend = true, IsFavorite = true, LastPlayTime = 9_000_000 }),
        Board(new() { Nickname = "Clover", Rank = 210, PlateNo = 7, GrandPrixStatus = GrandPrixStatus.TotalNumber1 }),
        Board(new() { Nickname = "Lady Amber", PlateNo = 2, IsEventUser = true, IsFirstTimeEventUser = true })));

    [Gallery("Race entry/Heading with tabs")]
    public static Node Heading()
    {
        RaceMenuTitle heading = null!;
        heading = new(ShowSeason, () => Show("Special races", RaceMenuTitle.RaceListType.Special));
        ShowSeason();
        return heading;

        void ShowSeason() => Show("The season", RaceMenuTitle.RaceListType.Normal);

        void Show(string title, RaceMenuTitle.RaceListType list)
        {
            heading.DispTitle(title, withTabs: true);
            heading.ButtonActivate(list);
        }
    }

    private static FriendBoard Board(NwDataUserData player)
    {
        player.LeaderHorse = Samples.Horse(HorseRank.SS);
        return new(player, Client.Horses.ParamType.Speed);
    }

    private static Routine TapRace() => Visitor.Tap<RaceListItem>();

    private static Routine TapEvent() => Visitor.Tap<RacePoster>();

    private static Routine TapStage() => Visitor.Tap<RaceSubListItem>();

    /// <summary>Follows a link to a list, and takes steps from there.</summary>
    private static Scene Walk(SamplePlayer player, string list, params Func<Routine>[] steps) => player.Opens(() => new Guide(list, steps));

    private static Scene Confirming(SamplePlayer player, Func<SeasonRace, SeasonStage, bool> wanted)
    {
        (SeasonRace race, int stage) = Samples.Season.Races.Races
            .SelectMany(race => race.Stages.Index().Where(stage => wanted(race, stage.Item)), (race, stage) => (race, stage.Index))
            .Last();
        return player.Opens(Create, before: static async () => await NetworkManager.GetCmd<NwCmdHelperList>().ExecCmd(raceId: 1));

        Node Create()
        {
            NwDataRaceData shown = Samples.Season.Show(race);
            StageEntry entry = StageEntry.Choose(shown, shown.StageList[stage], RaceType.Normal);
            StageEntry.TakeHelper(NetworkManager.GetCmd<NwCmdHelperList>().GetData().HelperList[0]);
            var confirm = new RaceConfirm();
            confirm.Open(entry, static _ => { }, static () => { });
            return confirm;
        }
    }

    private static Scene Picking(Func<SeasonStage, bool> wanted) => Samples.Veteran.Opens(() =>
    {
        SeasonStage stage = Samples.Season.Races.Races.SelectMany(static race => race.Stages).First(wanted);
        var list = new TeamSelectInConfirm();
        list.ShowList(place: 0, RaceStart.ConditionOf(stage), UserDataManager.GetUseTeamHorses());
        return list;
    });

    private sealed class Guide(string list, Func<Routine>[] steps) : MenuBase
    {
        protected override void EndInAnim() => MainMenuLogic.Instance!.Run(Lead());

        private async Routine Lead()
        {
            MainMenuLogic.JumpAppScene($"appnav://race/{list}");
            foreach (Func<Routine> step in steps)
                await step();
        }
    }
}
