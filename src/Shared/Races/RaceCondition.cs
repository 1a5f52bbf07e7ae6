using static Rosette.Shared.NwDataStageData;

namespace Rosette.Shared;

/// <summary>
/// What a stage asks of those who enter: of the player's rank, of the leader, or of the whole team. The category says
/// how the values are meant.
/// </summary>
public sealed record RaceCondition(Category Category, int Type, int[] Values)
{
    public const int ForLeader = 1;
    public const int ForTeam = 2;

    private const int Unstated = -1;

    /// <summary>The names of the horses that may run, if the stage invites them one by one.</summary>
    public string[] Invited { get; init; } = [];

    /// <summary>Whether texts and dialogs speak of the leader, and not of the team.</summary>
    public bool IsWordedForLeader => Type == ForLeader || (Type == Unstated && Category == Category.Sex);

    private bool TestsEachHorse =>
        Category is >= Category.Sex and <= Category.HorseRankEquals and not (Category.Cost or Category.Same);

    private IEnumerable<int> Bounds => Values.Where(static value => value >= 1);

    /// <summary>What is asked of each rider in a lobby. Cost and doubles are matters of a whole team, which none of them brings.</summary>
    public RaceCondition InLobby() => Category is Category.Cost or Category.Same ? this with { Category = Category.None } : this;

    public bool IsRunnableByUserRank(int userRank) => Category switch
    {
        Category.UserRankMoreEquals => Values is [int least, ..] && userRank >= least,
        Category.UserRankLessEquals => Values is [int most, ..] && userRank <= most,
        _ => true,
    };

    /// <summary>Races for beginners disappear; races for later can already be seen.</summary>
    public bool IsShowableByUserRank(int userRank) =>
        Category != Category.UserRankLessEquals || IsRunnableByUserRank(userRank);

    /// <summary>Whether the team may run. No team can meet a demand that doesn't say whom it is for.</summary>
    public bool Admits(IReadOnlyList<NwDataUserHorse?> team) =>
        (!TestsEachHorse || Type is ForLeader or ForTeam or Unstated) && !FindRunnable(team).Contains(false);

    /// <summary>Says for each place of a team whether its horse may run. Nobody stands in the way of an empty place.</summary>
    public bool[] FindRunnable(IReadOnlyList<NwDataUserHorse?> team)
    {
        int cost = 0;
        HashSet<int> groups = [];
        return [.. team.Select((horse, place) => horse == null || Category switch
        {
            Category.Cost => (cost += horse.Master.Cost) <= Values.FirstOrDefault(int.MaxValue),
            Category.Same => groups.Add(horse.HorseCardGroupId),
            _ => !Binds(place) || Suits(horse),
        })];
    }

    /// <summary>Whether a horse may run at this place beside the others of its team, as far as the rule is not about their cost.</summary>
    public bool Admits(NwDataUserHorse horse, int place, IEnumerable<NwDataUserHorse?> others) =>
        Category == Category.Same ? FindRunnable([.. others, horse])[^1] : !Binds(place) || Suits(horse);

    private bool Binds(int place) => Type == ForTeam || (place == 0 && Type is ForLeader or Unstated);

    private bool Suits(NwDataUserHorse horse)
    {
        MasterHorseData card = horse.Master;
        return Category switch
        {
            Category.Sex => card.Sex == HorseSex.Female,
            Category.Element => IsAmong((int)card.Element, (int)card.SubElement),
            Category.Type => IsAmong((int)card.MainType, (int)card.SubType),
            Category.Horse => IsAmong(horse.HorseCardGroupId),
            Category.Card => IsAmong(card.HorseCardId),
            Category.Rare => Bounds.Any(most => card.Rarity <= most),
            Category.HorseRankMoreEquals => Bounds.Any(least => (int)card.Rank >= least),
            Category.HorseRankLessEquals => Bounds.Any(most => (int)card.Rank <= most),
            Category.HorseRankEquals => IsAmong((int)card.Rank),
            _ => true,
        };
    }

    private bool IsAmong(params ReadOnlySpan<int> own)
    {
        foreach (int value in own)
        {
            if (value >= 1 && Values.Contains(value))
                return true;
        }

        return false;
    }
}
