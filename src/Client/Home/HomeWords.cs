using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>What the old mare has to say when the player comes home: which races have opened, and that somebody else might lead.</summary>
public static class HomeWords
{
    /// <summary>How much stronger than the leader a new horse has to be.</summary>
    private const float ClearlyBetter = 1.5f;

    private static News Current => App.Current.Service<News>();

    /// <summary>Looks whether the win has opened the special races or the events. Without an answer nothing is said.</summary>
    public static async Routine NoteOpenRaces()
    {
        var races = NetworkManager.GetCmd<NwCmdRaceList>();
        if (!races.HasData || races.GetData() is { EventRaceList.Length: > 0, HasRankingEvent: true })
            return;

        NwDataRaceList before = races.GetData();
        if (await Requests.Try(() => races.ExecCmd(isMulti: false)) != NetworkError.NoError)
            return;

        if (before.EventRaceList.Length == 0 && races.GetData().EventRaceList.Length > 0)
            Current.OpenRaces = "special";
        else if (!before.HasRankingEvent && races.GetData().HasRankingEvent)
            Current.OpenRaces = "event";
    }

    /// <summary>Says what there is to say, each thing once, and leads there if the player wants to.</summary>
    public static async Routine Speak()
    {
        if (Current.OpenRaces is { } list)
        {
            Current.OpenRaces = null;
            if (await TutorialWindow.Say(TextManager.GetText($"mypage/openRaces/{list}"), "OpenRaces") == 0)
                MainMenuLogic.JumpAppScene($"{MainMenuLogic.LinkScheme}race/{list}");
        }
        else if (!SaveData.HasHeardOfLeaders && UserDataManager.GetUseLeaderHorse() is { } leader && BetterThan(leader) is { } better)
        {
            SaveData.HasHeardOfLeaders = true;
            string words = TextManager.Format("mypage/betterLeader", better.Master.Name, leader.Master.Name);
            if (await TutorialWindow.Say(words, "BetterLeader") == 0)
                MainMenuLogic.TouchFarm(FarmPhase.Team);
        }
    }

    private static NwDataUserHorse? BetterThan(NwDataUserHorse leader) => BadgeManager.NewHorses
        .Where(static horse => horse.Master.CanRace && horse.Master.Cost <= UserDataManager.GetMaxCost())
        .Where(horse => horse.GetEstimationPoint() > ClearlyBetter * leader.GetEstimationPoint())
        .MaxBy(static horse => horse.GetEstimationPoint());

    private sealed class News
    {
        /// <summary>The list of races that has just opened, by its name in links.</summary>
        public string? OpenRaces { get; set; }
    }
}
