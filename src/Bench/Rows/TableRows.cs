namespace Rosette.Bench;

/// <summary>What a start spends on what it has downloaded.</summary>
public static class TableRows
{
    /// <summary>All seven master tables, beside the longest that players may wait for them.</summary>
    [Bench("tables", "ms")]
    public static Pair Tables()
    {
        Dictionary<AssetMasterType, string> texts = Enum.GetValues<AssetMasterType>()
            .ToDictionary(type => type, type => File.ReadAllText(GameContent.Path($"archives/{type.GetFileName()}.csv")));
        return new(() => Timing.Milliseconds(Load), static () => 50);

        void Load()
        {
            var tables = new MasterTables();
            foreach ((AssetMasterType type, string text) in texts)
                tables.Load(type, text);
        }
    }
}
