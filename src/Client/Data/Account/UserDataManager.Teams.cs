namespace Rosette.Client;

/// <summary>The player's teams.</summary>
public static partial class UserDataManager
{
    /// <summary>Slots in a team.</summary>
    public const int TeamMemberMax = NwDataTeamDetail.Places;

    /// <summary>The team that the tutorial lends. Its ids are card ids.</summary>
    private static readonly NwDataTeamDetail TutorialTeam = new() { Id = -1, Horses = [1840, 131, 126, 104, 120] };

    public static IReadOnlyList<NwDataTeamDetail> GetTeamDatas() => Data.TeamList;

    public static int GetUseTeamId() => Data.UseTeamId;

    public static void ChangeUseTeam(int teamId) => Data.UseTeamId = teamId;

    /// <summary>Whether the server may have other teams than the player has chosen.</summary>
    public static bool HasUnsavedTeams { get => Current.HasUnsavedTeams; set => Current.HasUnsavedTeams = value; }

    /// <summary>For a login, perhaps of another player: the account brings the teams as the server has them.</summary>
    public static void ForgetTeams() => Current.KeepsTeams = Current.HasUnsavedTeams = false;

    /// <summary>The active team.</summary>
    public static NwDataTeamDetail GetUseTeam() =>
        TutorialManager.IsUseTutorialTeam() ? TutorialTeam : Data.TeamList.First(team => team.Id == Data.UseTeamId);

    /// <summary>The horses of the active team by slot; null for an empty slot.</summary>
    public static NwDataUserHorse?[] GetUseTeamHorses(int count = TeamMemberMax) => HorsesOf(GetUseTeam(), count);

    /// <inheritdoc cref="GetUseTeamHorses"/>
    public static NwDataUserHorse?[] GetSelectTeamHorses(int teamId, int count = TeamMemberMax) =>
        HorsesOf(Data.TeamList.First(team => team.Id == teamId), count);

    public static NwDataUserHorse? GetUseLeaderHorse() => GetUseTeamHorses(1)[0];

    public static bool IsUsedTeam(long horseId) => GetUseTeam().Horses.Contains(horseId);

    /// <summary>Puts a horse into a slot of a team, or empties the slot.</summary>
    public static void SetTeamMember(int teamId, int place, long horseId)
    {
        if (Data.TeamList.Find(team => team.Id == teamId) is not { } team)
            return;

        Horses.Find(team.Horses[place])?.MemberCount -= 1;
        Horses.Find(horseId)?.MemberCount += 1;
        team.Horses[place] = horseId;
    }

    /// <summary>
    /// Whether a horse may take a place of the active team: within the cost, or by changing places with the horse that stands there.
    /// </summary>
    public static bool CanTakePlace(int place, NwDataUserHorse horse)
    {
        long[] team = GetUseTeam().Horses;
        int now = Array.IndexOf(team, horse.HorseId);
        return now < 0
            ? horse.Master.CanRace && horse.Master.Cost <= GetRestCost(place)
            : now != place && (now > 0 || team[place] != NwDataTeamDetail.EmptyPlace);
    }

    /// <summary>Puts a horse into a place of the active team. If it stands in another one, the two horses change places.</summary>
    public static void TakePlace(int place, long horseId)
    {
        NwDataTeamDetail team = GetUseTeam();
        int now = horseId == NwDataTeamDetail.EmptyPlace ? -1 : Array.IndexOf(team.Horses, horseId);
        if (now >= 0)
            SetTeamMember(team.Id, now, team.Horses[place]);
        SetTeamMember(team.Id, place, horseId);
        HasUnsavedTeams = true;
    }

    public static void SetTeamMember(int teamId, long[] horseIds)
    {
        for (int place = 0; place < TeamMemberMax; place++)
            SetTeamMember(teamId, place, horseIds[place]);
    }

    /// <summary>Puts these horses into the active team, the leader first, and empties the other places.</summary>
    public static void SetUseTeam(IReadOnlyList<NwDataUserHorse?> horses)
    {
        long[] places = [.. Enumerable.Range(0, TeamMemberMax).Select(horses.ElementAtOrDefault).Select(IdOf)];
        SetTeamMember(GetUseTeamId(), places);
        HasUnsavedTeams = true;

        static long IdOf(NwDataUserHorse? horse) => horse?.HorseId ?? NwDataTeamDetail.EmptyPlace;
    }

    public static int GetTeamCost(int teamId) => GetSelectTeamHorses(teamId).Sum(static horse => horse?.Master.Cost ?? 0);

    /// <summary>The total cost of the active team, optionally without the slot that is being replaced.</summary>
    public static int GetUseTeamCost(int ignoredPlace = -1) =>
        GetUseTeamHorses().Where((_, place) => place != ignoredPlace).Sum(horse => horse?.Master.Cost ?? 0);

    public static int GetRestCost(int ignoredPlace = -1) => GetMaxCost() - GetUseTeamCost(ignoredPlace);

    /// <summary>Moves the horses of a team to the front and the empty slots to the end.</summary>
    public static NwDataUserHorse?[] CollectFrontSortTeam(IEnumerable<NwDataUserHorse?> team, int count = TeamMemberMax)
    {
        NwDataUserHorse?[] places = new NwDataUserHorse?[count];
        foreach ((int place, NwDataUserHorse horse) in team.Take(TeamMemberMax).OfType<NwDataUserHorse>().Take(count).Index())
            places[place] = horse;
        return places;
    }

    /// <summary>
    /// The active team and unsaved changes are the player's wish, whatever the server says. A horse that has left takes the changes
    /// with it.
    /// </summary>
    private static void KeepTeams(NwDataMyData loaded)
    {
        loaded.UseTeamId = Data.UseTeamId;
        HashSet<long> horses = [NwDataTeamDetail.EmptyPlace, .. loaded.HorseList.Select(static horse => horse.HorseId)];
        HasUnsavedTeams &= Data.TeamList.TrueForAll(team => team.Horses.All(horses.Contains));
        if (HasUnsavedTeams)
            loaded.TeamList = Data.TeamList;
    }

    private static NwDataUserHorse?[] HorsesOf(NwDataTeamDetail team, int count) => [.. team.Horses.Take(count).Select(GetHorse)];
}
