using Rosette.Studio;

namespace Rosette.Tests;

public class SeasonTests
{
    [Fact]
    public void The_season_keeps_its_rules()
    {
        var season = SeasonSources.Open();
        var tables = new MasterTables();
        foreach (AssetMasterType type in Enum.GetValues<AssetMasterType>())
            tables.Load(type, TableWriter.Write(type, season));

        Assert.Empty(season.Problems);
        Assert.Equal(196, tables.Horses.Count);
        Assert.Equal("Phoenix Titan", tables.GetHorseData(tables.GetHorseData(413).Evolutions[0].TargetId).Name);
    }
}
