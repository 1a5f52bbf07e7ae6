using System.Text.Json.Serialization;

namespace Rosette.Server;

/// <summary>The player's horses, teams, items and presents.</summary>
public sealed partial class Account
{
    /// <summary>Leis and presents are numbered within the account, above the ids of all master rows.</summary>
    private const long FirstItemId = 100_001;

    public const int MostTeams = 5;

    public int HorseBox { get; set; }
    public int LeiBox { get; set; }
    public int ExtraFriends { get; set; }

    public List<NwDataUserHorse> Horses { get; init; } = [];
    public List<NwDataUserLei> Leis { get; init; } = [];
    public Supplies Harnesses { get; init; } = [];
    public Supplies GachaTickets { get; init; } = [];
    public Supplies RaceTickets { get; init; } = [];
    public Supplies Carrots { get; init; } = [];
    public List<NwDataTeamDetail> Teams { get; init; } = [];
    public int UseTeamId { get; set; } = 1;

    /// <summary>The presents that wait, and those that have expired: when the clock was only ahead, they come back with it.</summary>
    public List<Present> Presents { get; init; } = [];

    /// <summary>Every card that the player has ever owned.</summary>
    public SortedSet<int> KnownHorses { get; init; } = [];

    public long LastItemId { get; set; } = FirstItemId;

    /// <summary>The horse that the player lends to others. If the active team has no leader, another team's steps in.</summary>
    [JsonIgnore]
    public NwDataUserHorse? Leader => Teams
        .OrderBy(team => team.Id != UseTeamId)
        .Select(team => TeamOf(team.Id).FirstOrDefault())
        .FirstOrDefault(leader => leader != null);

    /// <summary>The horses that the player brings into a lobby: the first three of the active team.</summary>
    [JsonIgnore]
    public NwDataUserHorse[] LobbyTeam => [.. TeamOf(UseTeamId).OfType<NwDataUserHorse>().Take(Deck.LobbyMemberMax)];

    /// <summary>The horses of a team in their places; null for an empty one.</summary>
    public NwDataUserHorse?[] TeamOf(int teamId) =>
        [.. Teams.Find(team => team.Id == teamId)?.Horses.Select(id => Horses.Find(horse => horse.HorseId == id)) ?? []];

    /// <summary>Puts a horse into the stable. Power-up horses of one card form a stack.</summary>
    public NwDataUserHorse Add(MasterHorseData card, World world)
    {
        KnownHorses.Add(card.HorseCardId);
        if (card.IsPowerupHorse && Horses.Find(horse => horse.Master == card) is { } stack)
        {
            stack.HorseCount++;
            return stack;
        }

        var horse = new NwDataUserHorse(card, 1) { HorseId = world.NewHorseId() };
        Horses.Add(horse);
        return horse;
    }

    /// <summary>
    /// The horses that a request wants to give away. Null unless each is named once, owned in that number, and neither a favourite
    /// nor in a team.
    /// </summary>
    public List<(NwDataUserHorse Horse, int Count)>? Spare(long[] ids, int[] counts)
    {
        if (ids.Length != counts.Length || ids.Distinct().Count() != ids.Length)
            return null;

        List<(NwDataUserHorse, int)> spare = [];
        foreach ((long id, int count) in ids.Zip(counts))
        {
            if (Horses.Find(one => one.HorseId == id) is not { IsFavorite: false } horse
                || count < 1 || count > horse.HorseCount || Teams.Exists(team => team.Horses.Contains(id)))
                return null;
            spare.Add((horse, count));
        }

        return spare;
    }

    /// <summary>Takes horses out of the stable. A stack goes with its last one.</summary>
    public void Remove(IEnumerable<(NwDataUserHorse Horse, int Count)> horses)
    {
        foreach ((NwDataUserHorse horse, int count) in horses)
            horse.HorseCount -= count;
        Horses.RemoveAll(static horse => horse.HorseCount < 1);
    }

    public NwDataUserLei Add(MasterLeiData master)
    {
        var lei = new NwDataUserLei { Id = ++LastItemId, Master = master };
        Leis.Add(lei);
        return lei;
    }
}

/// <summary>Something that waits in the present box until it expires.</summary>
public sealed record Present(long Id, string Title, Reward Gift, DateTimeOffset Since, DateTimeOffset Until)
{
    public static readonly TimeSpan Lifetime = TimeSpan.FromDays(60);

    /// <summary>How much longer it is kept, so that a clock which is a year ahead takes none away.</summary>
    public static readonly TimeSpan Grace = TimeSpan.FromDays(2 * 365);
}
