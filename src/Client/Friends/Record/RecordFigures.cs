/*
 * Turns a player's record into named lines, grouped as the panels show them, without drawing
 * anything. Each factory method picks the figures of one group; RecordPanel then calls OnlyGiven
 * or Plain on the result and builds a row from each line. Both return a new group and leave the
 * first as it is. OnlyGiven compares values as text, because Value is an object and == would
 * compare references of boxed numbers.
 */
namespace Rosette.Client.Friends;

/// <summary>The lines of one panel of a record.</summary>
/// <param name="Group">Their texts stand under "userrank/" and this.</param>
internal sealed record RecordFigures(string Group, RecordFigures.Line[] Lines)
{
    /// <summary>
    /// A text under "userrank/" itself, not under the group. RecordPanel uses it for the use counts
    /// of horse cards too.
    /// </summary>
    public const string Times = "countFormat";

    /// <summary>
    /// Group and line names are parts of text paths, as in "userrank/genelalinfo/rank", so their
    /// spelling must match the texts exactly.
    /// </summary>
    public static RecordFigures General(NwDataUserRank record) => new("genelalinfo",
    [
        new("rank", record.Rank),
        new("totalLogin", record.TotalLoginNum, "dayFormat"),
        new("money", record.TotalGold, Icon: "coin"),
        new("exp", record.TotalExp),
        new("silverShoe", record.TotalSilverHorseShoe, Icon: "shoe-silver"),
    ]);

    /// <summary>
    /// The order here is the order on the panel, and RecordPanel shades rows by their position in
    /// what is left after filtering.
    /// </summary>
    public static RecordFigures Races(NwDataUserRank record) => new("raceinfo",
    [
        new("runCount", record.TotalRunCount, Times),
        new("clearCount", record.TotalClearCount, Times),
        new("noContinue", record.TotalNoContCount, Times),
        new("ultraRunCount", record.TotalUltraRunCount, Times),
        new("ultraClearCount", record.TotalUltraClearCount, Times),
        new("ultraNoContinue", record.TotalUltraNoContCount, Times),
        new("maxCombo", record.MaxCombo, "comboFormat"),
        new("helpCount", record.HelpCount, Times),
    ]);

    public static RecordFigures Multiplay(NwDataUserRank record) => new("multiinfo",
    [
        new("multiCount", record.MultiPlayCount, Times),
        new("hostCount", record.HostPlayCount, Times),
        new("guestCount", record.GuestPlayCount, Times),
    ]);

    public static RecordFigures Horses(NwDataUserRank record) => new("horseinfo",
    [
        new("horseType", record.OwnHorseTypes),
        new("horseNum", record.OwnHorseNum),
        new("evolutionCount", record.EvoCount, Times),
        new("ultimateEvolutionCount", record.UltimateEvoCount, Times),
        new("ReincarnationEvolutionCount", record.ReincEvoCount, Times),
    ]);

    /// <summary>Without the figures that the server hasn't given.</summary>
    public RecordFigures OnlyGiven() => new(Group, [.. Lines.Where(static line => $"{line.Value}" != $"{NwDataUserRank.NotGiven}")]);

    /// <summary>Without units and icons.</summary>
    public RecordFigures Plain() => new(Group, [.. Lines.Select(static line => new Line(line.Name, line.Value))]);

    /// <param name="Value">A number, or a text that is shown as it was sent.</param>
    public sealed record Line(string Name, object Value, string? Format = null, string? Icon = null);
}
