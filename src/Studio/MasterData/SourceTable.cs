/*
 * Splits the text of a source into a header and rows, and looks up ids by name for tables that
 * have both columns. Problems go to the list shared by all tables of the season, and reading
 * continues.
 */
using System.Text.RegularExpressions;

namespace Rosette.Studio;

/// <summary>One of the season's tables as people write it. Its rows are called by their names.</summary>
public sealed partial class SourceTable
{
    private readonly Dictionary<string, int> ids = [];

    public SourceTable(string name, string text, List<string> problems)
    {
        Name = name;
        string[] lines = text.TrimEnd().Split('\n');
        Columns = lines[0].Split(',');

        foreach (string line in lines.Skip(1))
        {
            string[] cells = [.. Cell().Matches(line).Select(cell => cell.Value.Trim('"'))];
            // Only rows with a cell for each column are kept, since SourceRow.Text finds a cell by
            // the position of its column.
            if (cells.Length != Columns.Length)
            {
                string count = $"{cells.Length} cells for {Columns.Length} columns";
                problems.Add($"{name} '{line}': {count}; perhaps a text with a comma stands without quotes");
                continue;
            }

            var row = new SourceRow(this, cells, problems);
            Rows.Add(row);
            if (!HasNames)
                continue;

            if (Rows.Any(other => other != row && other.Text("id") == row.Text("id")))
                problems.Add($"{row}: the id {row.Text("id")} is taken");
            // With a repeated name the first row keeps it; the later one still stays in Rows.
            if (!ids.TryAdd(row.Text("name"), row.Int("id")))
                problems.Add($"{row}: the name is taken");
        }
    }

    public string Name { get; }
    public string[] Columns { get; }
    public List<SourceRow> Rows { get; } = [];

    private bool HasNames => Columns.Contains("id") && Columns.Contains("name");

    public int? FindId(string name) => ids.TryGetValue(name, out int id) ? id : null;

    /// <summary>
    /// A cell is either quoted, and may then hold commas, or has neither quotes nor commas: 7,"a,
    /// b", gives three cells, the last one empty.
    /// </summary>
    [GeneratedRegex("""(?<=^|,)("[^"]*"|[^",]*)(?=,|$)""")]
    private static partial Regex Cell();
}
