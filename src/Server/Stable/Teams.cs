namespace Rosette.Server;

/// <summary>The player's teams.</summary>
public static class Teams
{
    /// <summary>
    /// Stores all teams at once. Each horse stands in a team only once, is the player's own and no mere material. The cost is not
    /// checked: an evolution can lift a saved team over the limit.
    /// </summary>
    [Api("farm_team_change")]
    public static Answer Change(TeamEditRequest request, Account player)
    {
        HashSet<long> owned = [.. player.Horses.Where(horse => horse.Master.CanRace).Select(horse => horse.HorseId)];
        bool isValid = request.TeamList.Count > 0
            && request.TeamList.All(team => player.Teams.Exists(known => known.Id == team.Key) && IsValid(team.Value, owned));
        if (!isValid || !player.Teams.Exists(team => team.Id == request.UseTeamId))
            return Refusal.InvalidRequest;

        foreach (NwDataTeamDetail team in player.Teams)
            team.Horses = request.TeamList.GetValueOrDefault(team.Id, team.Horses);
        player.UseTeamId = request.UseTeamId;
        return Answer.Done;
    }

    private static bool IsValid(long[] places, HashSet<long> owned)
    {
        long[] horses = [.. places.Where(horse => horse != NwDataTeamDetail.EmptyPlace)];
        return places.Length == NwDataTeamDetail.Places && horses.All(owned.Contains) && horses.Distinct().Count() == horses.Length;
    }
}
