namespace Rosette.Shared;

/// <summary>Names in a sentence, as in "Popcorn, Kindle, Squib and 3 more".</summary>
public static class NameList
{
    private const int MostNames = 3;

    public static string Write(IEnumerable<string> names)
    {
        List<string> all = [.. names.Distinct()];
        if (all.Count > MostNames + 1)
            all = [.. all.Take(MostNames), $"{all.Count - MostNames} more"];
        return all.Count < 2 ? string.Concat(all) : $"{string.Join(", ", all.SkipLast(1))} and {all[^1]}";
    }
}
