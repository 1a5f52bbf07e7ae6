/*
 * Tests the ways by which one horse card turns into another. Check first compares the source rows,
 * for families and branches used twice, then the routes of each finished card, then looks for
 * circles over evolutions and reincarnations together. Last come the cards whose routes the
 * tutorials rely on, with fixed ids. Unused route slots stay in the arrays, so most checks filter
 * by Exists first.
 */
namespace Rosette.Studio;

/// <summary>Ways from one card to another: evolutions with Leis, reincarnations with friends.</summary>
internal static class RouteRules
{
    /// <summary>
    /// The same six ids close the list of KnownCards in HorseRules, which makes sure that the cards
    /// exist.
    /// </summary>
    private static readonly HashSet<int> TutorialHorses = [1847, 1238, 1848, 1851, 1949, 1557];

    public static void Check(Season season, Findings findings)
    {
        // Needs unique horse names, since a name that occurs twice throws here.
        Dictionary<string, int> families =
            season.Sources.Horses.Rows.ToDictionary(horse => horse.Text("name"), horse => horse.Int("cardGroup"));
        foreach (SourceRow row in season.Sources.Routes.Rows)
        {
            // An unknown name counts as family 0, so an evolution from a grouped horse to a
            // missing target is reported as leaving the family.
            bool staysInFamily = families.GetValueOrDefault(row.Text("horse")) == families.GetValueOrDefault(row.Text("target"));
            bool isTaken = season.Sources.Routes.Rows.Any(other => other != row && Key(other) == Key(row));
            findings.Rule(season.Sources.Horses.FindId(row.Text("horse")) != null, row, "starts from a horse that doesn't exist");
            findings.Rule(!isTaken, row, "another way has the same branch");
            findings.Rule(staysInFamily || row.Text("kind") != "Evolution", row, "an evolution leads into another family");
        }

        foreach (MasterHorseData horse in season.Tables.Horses)
            Check(horse, season.Tables, findings);

        findings.Ends("horse", season.Tables.Horses.Select(horse => horse.Name), name =>
        {
            MasterHorseData horse = season.Tables.Horses.First(horse => horse.Name == name);
            return horse.Evolutions
                .Concat(horse.Reincarnations)
                .Where(way => way.Exists)
                .Select(way => season.Tables.GetHorseData(way.TargetId).Name);
        });

        CheckTutorials(season.Tables, findings);
    }

    /// <summary>
    /// The kind is part of the key, so an evolution and a reincarnation of one horse may both use
    /// the same branch.
    /// </summary>
    private static string Key(SourceRow row) => $"{row.Text("horse")}/{row.Text("kind")}/{row.Text("branch")}";

    private static void Check(MasterHorseData horse, MasterTables tables, Findings findings)
    {
        string at = $"horse {horse.HorseCardId} {horse.Name}";
        HorseRoute[] evolutions = [.. horse.Evolutions.Where(way => way.Exists)];
        HorseRoute[] reincarnations = [.. horse.Reincarnations.Where(way => way.Exists)];

        // The first slot must be filled if any is: a single evolution in the second slot breaks
        // the rule.
        findings.Rule(
            evolutions.Length is 0 or 1 or 3 && (evolutions.Length == 0 || horse.Evolutions[0].Exists),
            at,
            "evolves in one way or in three");
        findings.Rule(evolutions.Select(way => way.Money).Distinct().Count() <= 1, at, "all branches must cost the same");
        foreach (HorseRoute way in evolutions)
        {
            MasterHorseData target = tables.GetHorseData(way.TargetId);
            findings.Rule(way.MaterialIds.Length > 0, at, $"needs no Lei to become {target.Name}");
            findings.Rule(target.Rarity > horse.Rarity, at, $"gains no star as {target.Name}, so no list shows the way");
            findings.Rule(target.Sex == horse.Sex, at, $"changes its sex as {target.Name}");
        }

        // Friends are sorted before comparing, so 7 and 5 for 100 money equals 5 and 7 for 100.
        // The same friends at another price count as a different way.
        int different = reincarnations.DistinctBy(way => $"{string.Join(' ', way.MaterialIds.Order())}/{way.Money}").Count();
        findings.Rule(different == reincarnations.Length, at, "two reincarnations take the same friends and money");
        findings.Rule(
            !reincarnations.Any(way => way.MaterialIds.Any(id => tables.GetHorseData(id).IsPowerupHorse)),
            at,
            "a power-up can't be a friend");
    }

    private static void CheckTutorials(MasterTables tables, Findings findings)
    {
        // Exactly one evolution may exist, and Lei 40 must be its only material; a second branch
        // or Lei breaks the pattern.
        HorseRoute[] first = [.. tables.GetHorseData(126).Evolutions.Where(way => way.Exists)];
        findings.Rule(first is [{ TargetId: 255, MaterialIds: [40] }], "horse 126", "must become 255 with Lei 40 alone");
        findings.Rule(tables.GetHorseData(131).Evolutions[0].Exists, "horse 131", "must evolve");

        // Slots are not filtered here, so number and order of the branches matter too.
        int[] ultimate = [.. tables.GetHorseData(413).Evolutions.Select(way => way.TargetId)];
        findings.Rule(ultimate is [1090, 1991, 1992], "horse 413", "must have the branches 1090, 1991 and 1992");

        // Looks only at the first reincarnation slot; one horse whose friends all belong to the
        // set is enough.
        bool isShown = TutorialHorses.Any(id =>
            tables.GetHorseData(id).Reincarnations[0] is { Exists: true } way && TutorialHorses.IsSupersetOf(way.MaterialIds));
        findings.Rule(isShown, "the lesson about reincarnation", "none of its horses takes the others as friends");
    }
}
