namespace Rosette.Server;

/// <summary>
/// The public side of an account, stored beside it in a small row so that lists of other players load no accounts. It is
/// derived with every save; after a change of its members, an upgrade step (even an empty one) derives all rows anew.
/// </summary>
/// <param name="Leader">The horse that the player lends; null while the team has none.</param>
/// <param name="Total">The deeds by which players are ranked, for ever.</param>
/// <param name="Week">The same for the last week with a deed, which may be over: ask <see cref="ThisWeek"/>.</param>
public sealed record Profile(
    int Id,
    string AliasCd,
    string Nickname,
    int Rank,
    int PlateNo,
    int TeamId,
    NwDataUserHorse? Leader,
    NwDataUserHorse[] LobbyTeam,
    DateTimeOffset LastLogin,
    bool IsPlayDataPublic,
    int HorseCount,
    Tally Total,
    Tally Week)
{
    private static readonly Deed[] Ranked = [Deed.Win, Deed.UltraWin, Deed.UltraWinWithoutContinue, Deed.BestCombo, Deed.Exp];

    public GrandPrixStatus Crown { get; init; }

    public static Profile Of(Account account) => new(
        account.Id,
        account.AliasCd,
        account.Nickname,
        account.Rank,
        account.Plates.Max,
        account.UseTeamId,
        account.Leader,
        account.LobbyTeam,
        account.Calendar.LastLogin,
        account.IsPlayDataPublic,
        account.Horses.Count,
        OnlyRanked(account.Deeds.Total),
        OnlyRanked(account.Deeds.Week))
    {
        Crown = account.Crown(),
    };

    public Tally ThisWeek(DateTimeOffset now) => Week.OrWeekOf(now);

    private static Tally OnlyRanked(Tally tally) =>
        new() { Start = tally.Start, Counts = new(Ranked.ToDictionary(deed => deed, deed => tally[deed])) };
}
