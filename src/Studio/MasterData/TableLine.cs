using System.Globalization;

namespace Rosette.Studio;

/// <summary>A line of a table that the game loads, filled column by column. Columns that nobody fills hold 0.</summary>
public sealed class TableLine(int columns)
{
    private readonly string[] cells = [.. Enumerable.Repeat("0", columns)];

    public object this[int column]
    {
        set => cells[column] = Text(value);
    }

    /// <summary>Fills as many columns as there are values.</summary>
    public TableLine With<T>(int column, IEnumerable<T> values)
    {
        foreach (T value in values)
            this[column++] = value!;
        return this;
    }

    public override string ToString() => string.Join(',', cells);

    private static string Text(object value) => value switch
    {
        Enum word => word.ToString("D"),
        bool flag => flag ? "1" : "0",
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString()!.Replace(',', MasterTables.Comma),
    };
}
