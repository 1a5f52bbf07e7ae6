using System.Globalization;
using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// A row of a source. A cell that can't be read is noted as a problem and counts as "not set", so that one run names
/// everything that is wrong.
/// </summary>
public sealed class SourceRow(SourceTable table, string[] cells, List<string> problems)
{
    /// <summary>What empty cells stand for in the tables of the game.</summary>
    public const int NotSet = -1;

    /// <summary>The row as a person would point at it.</summary>
    public override string ToString() => $"{table.Name} {string.Join(' ', cells.Take(2))}";

    public void Blame(string problem) => problems.Add($"{this}: {problem}");

    public string Text(string column) => cells[Array.IndexOf(table.Columns, column)];

    public string[] List(string column) => Text(column).Split("; ", StringSplitOptions.RemoveEmptyEntries);

    public int Int(string column) => Number<int>(Text(column), column);

    public float Float(string column) => Number<float>(Text(column), column);

    /// <summary>The numbers of a cell that holds several, parted by spaces.</summary>
    public int[] Ints(string column) =>
        [.. Text(column).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => Number<int>(part, column))];

    /// <summary>A digit for each leg.</summary>
    public int[] Digits(string column) => [.. Text(column).Select(digit => Number<int>(digit.ToString(), column))];

    public float[] Values(string prefix, int count) => [.. Enumerable.Range(1, count).Select(i => Float(prefix + i))];

    public T Word<T>(string column)
        where T : struct, Enum
    {
        if (Enum.TryParse(Text(column), out T word) && Enum.IsDefined(word))
            return word;

        Blame($"there is no {column} '{Text(column)}'");
        return default;
    }

    public T? WordOrNone<T>(string column)
        where T : struct, Enum =>
        Text(column) == "" ? null : Word<T>(column);

    /// <summary>The id of a row that the cell names.</summary>
    public int Id(string column, SourceTable among) => Text(column) == "" ? NotSet : IdOf(Text(column), column, among);

    public int[] Ids(string column, SourceTable among) => [.. List(column).Select(name => IdOf(name, column, among))];

    private int IdOf(string name, string column, SourceTable among)
    {
        if (among.FindId(name) is { } id)
            return id;

        Blame($"{column} names '{name}', which is not in {among.Name}");
        return NotSet;
    }

    private T Number<T>(string text, string column)
        where T : INumber<T>
    {
        if (text == "")
            return T.CreateChecked(NotSet);
        if (T.TryParse(text, CultureInfo.InvariantCulture, out T? number))
            return number;

        Blame($"{column} '{text}' is not a number");
        return T.CreateChecked(NotSet);
    }
}
