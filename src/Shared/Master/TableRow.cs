namespace Rosette.Shared;

/// <summary>A line of a master table. Fields are separated by commas, without quoting.</summary>
internal readonly struct TableRow(string line)
{
    private readonly string[] fields = line.Split(',');

    public int Count => fields.Length;

    public string Text(int column) => fields[column].Replace(MasterTables.Comma, ',');

    /// <summary>A text in which "@" stands for a line break.</summary>
    public string Lines(int column) => Text(column).Replace('@', '\n');

    public int Int(int column) => int.Parse(fields[column]);

    public float Float(int column) => float.Parse(fields[column]);

    public int[] Ints(int column, int count) => [.. Enumerable.Range(column, count).Select(Int)];

    public float[] Floats(int column, int count) => [.. Enumerable.Range(column, count).Select(Float)];

    /// <summary>A column that only rows with <paramref name="since"/> fields or more have.</summary>
    public int Int(int column, int since, int otherwise) => Count >= since ? Int(column) : otherwise;
}
