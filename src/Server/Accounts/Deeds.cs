using System.Text.Json.Serialization;

namespace Rosette.Server;

/// <summary>What missions, records and rankings count. The names are stored.</summary>
public enum Deed
{
    /// <summary>A day with a login.</summary>
    Login,

    // Races that were started and won. "Ultra" counts those in stages of class IV once more.
    Race,
    Win,
    WinWithoutContinue,
    UltraRace,
    UltraWin,
    UltraWinWithoutContinue,
    RaceAsHost,
    RaceAsGuest,

    Combo,

    /// <summary>The most combos in one turn: a maximum, not a sum.</summary>
    BestCombo,
    SkillUsed,
    AllClear,

    /// <summary>The player has taken a helper along.</summary>
    HelperUsed,

    /// <summary>Somebody has taken the player's leader along.</summary>
    Helped,

    // The farm.
    Enhance,
    Exceed,
    Evolution,
    UltimateEvolution,
    Reincarnation,
    HarnessWorn,

    // Income, however much of it was spent later.
    Exp,
    Money,
    GoldHorseShoes,
    PlatinumHorseShoes,
    FriendPoints,
}

/// <summary>The counters of a player's deeds and income: for the day, for the week from Monday on, and for ever.</summary>
public sealed class Deeds
{
    private const int UltraClass = 4;

    public Tally Total { get; init; } = new();

    /// <summary>In how many races the player has run each card.</summary>
    public SortedDictionary<int, int> CardUses { get; init; } = [];

    /// <summary>The last day on which something was counted.</summary>
    [JsonInclude]
    internal Tally Day { get; set; } = new();

    /// <summary>The last week in which something was counted.</summary>
    [JsonInclude]
    internal Tally Week { get; set; } = new();

    public Tally Today(DateTimeOffset now) => Day.Or(DateOnly.FromDateTime(now.Date), days: 1);

    public Tally ThisWeek(DateTimeOffset now) => Week.OrWeekOf(now);

    public void Count(Deed deed, DateTimeOffset now, long amount = 1)
    {
        if (amount <= 0)
            return;

        foreach (Tally tally in Running(now))
            tally.Counts[deed] = deed == Deed.BestCombo ? Math.Max(tally[deed], amount) : tally[deed] + amount;
    }

    /// <summary>Counts the start of a race.</summary>
    /// <param name="cards">The cards of the player's own horses in it.</param>
    public void CountRace(SeasonStage stage, IEnumerable<int> cards, DateTimeOffset now)
    {
        Count(Deed.Race, now);
        if (stage.ClassId == UltraClass)
            Count(Deed.UltraRace, now);
        foreach (int card in cards.Distinct())
            CardUses[card] = CardUses.GetValueOrDefault(card) + 1;
    }

    public void CountWin(SeasonRace race, SeasonStage stage, bool hasContinued, DateTimeOffset now)
    {
        foreach (Tally tally in Running(now))
            tally.WinsByRace[race.Id] = tally.WinsByRace.GetValueOrDefault(race.Id) + 1;

        Count(Deed.Win, now);
        if (!hasContinued)
            Count(Deed.WinWithoutContinue, now);
        if (stage.ClassId == UltraClass)
            Count(Deed.UltraWin, now);
        if (stage.ClassId == UltraClass && !hasContinued)
            Count(Deed.UltraWinWithoutContinue, now);
    }

    private Tally[] Running(DateTimeOffset now)
    {
        Day = Today(now);
        Week = ThisWeek(now);
        return [Day, Week, Total];
    }
}

/// <summary>What a player has done in one period.</summary>
public sealed class Tally
{
    private const int DaysInWeek = 7;

    public DateOnly Start { get; init; }

    public SortedDictionary<Deed, long> Counts { get; init; } = [];

    public SortedDictionary<int, int> WinsByRace { get; init; } = [];

    public long this[Deed deed] => Counts.GetValueOrDefault(deed);

    /// <summary>This tally if it is that of the week, or else an empty one.</summary>
    internal Tally OrWeekOf(DateTimeOffset now)
    {
        int sinceMonday = (now.DayOfWeek - DayOfWeek.Monday + DaysInWeek) % DaysInWeek;
        return Or(DateOnly.FromDateTime(now.Date).AddDays(-sinceMonday), DaysInWeek);
    }

    /// <summary>This tally if it is that of the period, or else an empty one. A clock put back over midnight repeats no period.</summary>
    internal Tally Or(DateOnly start, int days) => Start == start || Start == start.AddDays(days) ? this : new() { Start = start };
}
