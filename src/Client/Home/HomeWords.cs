using Rosette.Client.Growth;
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>
/// What the old mare has to say when the player comes home: which races have opened, who can evolve, and that somebody else might lead.
/// </summary>
public static class HomeWords
{
    private static News Current => App.Current.Service<News>();

    /// <summary>Looks whether a win has opened the special races or the events. Without an answer that is told later.</summary>
    public static async Routine NoteOpenRaces()
    {
        var races = NetworkManager.GetCmd<NwCmdRaceList>();
        if (SaveData.ClosedRaces is { Length: > 0 } closed
            && await Requests.TryOnce(() => races.ExecCmd(isMulti: false)) == NetworkError.NoError)
        {
            Current.OpenRaces = races.GetData().Coming.FirstOrDefault(now => now.Race == null && closed.Contains(now.List)).List;
        }
    }

    /// <summary>Says what there is to say, each thing once, and does it if the player wants to.</summary>
    /// <param name="teamChanged">Called when another horse leads.</param>
    public static async Routine Speak(Action teamChanged)
    {
        if (Current.OpenRaces is { } list)
        {
            Current.OpenRaces = null;
            SaveData.ClosedRaces = [.. SaveData.ClosedRaces.Except([list])];
            if (await TutorialWindow.Offer(TextManager.GetText($"mypage/openRaces/{list}"), "ShowMe") == 0)
                MainMenuLogic.JumpAppScene($"{MainMenuLogic.LinkScheme}race/{list}");
        }
        else if (ReadyToEvolve(BadgeManager.GetNewLeiIds().FindAll(IsUntold)) is { } horse)
        {
            // A Lei that no horse can use yet may bring word of one later.
            IEnumerable<long> leis = BadgeManager.GetNewLeiIds().Where(static id => !IsUntold(id) || ReadyToEvolve([id]) != null);
            SaveData.LeisToldOf = [.. leis.Select(static id => $"{id}")];
            SaveData.HorsesToldReady = [.. SaveData.HorsesToldReady, NameOf(horse)];
            if (await TutorialWindow.Offer(TextManager.Format("mypage/canEvolve", horse.Master.Name), "ShowMe") == 0)
                GrowthJump.To(FarmPhase.Evolution, horse);
        }
        else if (!SaveData.HasHeardOfLeaders && UserDataManager.GetUseLeaderHorse() is { } leader && BetterThan(leader) is { } better)
        {
            SaveData.HasHeardOfLeaders = true;
            if (await LeaderQuestion.Ask(better, leader, canWait: true) && await LetLead(better))
                teamChanged();
        }
    }

    private static bool IsUntold(long lei) => !SaveData.LeisToldOf.Contains($"{lei}");

    /// <summary>A horse that can evolve by one of these Leis, and of which the player hasn't heard.</summary>
    private static NwDataUserHorse? ReadyToEvolve(List<long> leis)
    {
        string[] told = SaveData.HorsesToldReady;
        HashSet<int> kinds = [.. leis.Select(static id => UserDataManager.GetLei(id)!.Master.Id)];
        return kinds.Count == 0 ? null : UserDataManager.GetHorseList().FirstOrDefault(horse =>
            horse.IsMaxLevel() && horse.CanEvolveWith(kinds) && horse.GetEvolutionCoin() <= UserDataManager.GetMoney()
            && !told.Contains(NameOf(horse)));
    }

    // With its next card a horse may be ready again.
    private static string NameOf(NwDataUserHorse horse) => $"{horse.HorseId}/{horse.Master.HorseCardId}";

    // A horse that the player has long known and left at home isn't missed.
    private static NwDataUserHorse? BetterThan(NwDataUserHorse leader) => HorseAutoEdit.GetBetterLeader(
        leader,
        UserDataManager.GetUseTeamHorses().OfType<NwDataUserHorse>().Union(BadgeManager.NewHorses)
            .Where(static horse => horse.Master.CanRace && horse.Master.Cost <= UserDataManager.GetMaxCost()));

    private static async Routine<bool> LetLead(NwDataUserHorse horse)
    {
        TeamSave.Begin();
        if (UserDataManager.CanTakePlace(0, horse))
            UserDataManager.TakePlace(0, horse.HorseId);
        else
            UserDataManager.SetUseTeam(HorseAutoEdit.GetAutoList(horse, UserDataManager.GetHorseList(), UserDataManager.GetMaxCost()));
        if (await TeamSave.Send())
            return true;

        TeamSave.Discard();
        return false;
    }

    private sealed class News
    {
        /// <summary>The list of races that has just opened, by its name in links.</summary>
        public string? OpenRaces { get; set; }
    }
}
