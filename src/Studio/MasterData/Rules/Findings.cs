using System.Globalization;
using System.Text.RegularExpressions;

namespace Rosette.Studio;

/// <summary>Collects what breaks the rules of a season, each once and with the row it stands in.</summary>
internal sealed partial class Findings
{
    private readonly HashSet<string> problems = [];

    public IReadOnlyList<string> Problems => [.. problems];

    public void Rule(bool holds, object where, string broken)
    {
        if (!holds)
            problems.Add($"{where}: {broken}");
    }

    /// <summary>What stands on a card or a board must have room there.</summary>
    public void Fits(object where, string text, int most) =>
        Rule(text.Length > 0 && text.Length <= most, where, $"'{text}' has {text.Length} letters, there is room for {most}");

    /// <summary>A description may name only numbers that the row really has.</summary>
    public void Explains(object where, string text, IEnumerable<float> values)
    {
        // A factor of 1.5 reads as 50 % more, a rest of 80 % as 20 % less; "twice" needs no value.
        HashSet<double> allowed = [2];
        foreach (double value in values.Select(value => Math.Round((double)value, 4)))
            allowed.UnionWith([value, value - 1, 100 - value, Math.Round((value - 1) * 100)]);

        foreach (Match number in Number().Matches(text))
            Rule(
                allowed.Contains(double.Parse(number.Value, CultureInfo.InvariantCulture)),
                where,
                $"the text says {number.Value}, the values don't");
    }

    /// <summary>Names what leads back to itself.</summary>
    public void Ends<T>(string what, IEnumerable<T> starts, Func<T, IEnumerable<T>> next)
        where T : notnull
    {
        HashSet<T> done = [];
        List<T> path = [];
        foreach (T start in starts)
            Visit(start);

        void Visit(T node)
        {
            Rule(!path.Contains(node), $"{what} {node}", "leads back to itself");
            if (path.Contains(node) || !done.Add(node))
                return;

            path.Add(node);
            foreach (T follower in next(node))
                Visit(follower);
            path.Remove(node);
        }
    }

    [GeneratedRegex(@"\d+(,\d{3})*(\.\d+)?")]
    private static partial Regex Number();
}
