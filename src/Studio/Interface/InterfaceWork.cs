namespace Rosette.Studio;

/// <summary>The pictures that every screen is built of.</summary>
public static class InterfaceWork
{
    private static readonly string[] sources = ["src/Studio/Interface", "src/Studio/Pictures", PictureFile.Source];

    public static IEnumerable<Job> Jobs =>
    [
        .. Kit.Atlases.Select(atlas => new Job($"interface/{atlas.Key}", sources, results => Atlas.Write(results, atlas.Key, atlas.Value()))),
        new("interface/titles", [.. sources, "src/Studio/Season/economy.json"], results => Atlas.Write(results, "titles", TitlePlates.All())),
    ];

    public static IEnumerable<Sheet> Sheets =>
    [
        .. Kit.Atlases.Select(atlas => new Sheet(atlas.Key, () => ContactSheet.Draw([.. atlas.Value()]))),
        new("titles", () => ContactSheet.Draw(TitlePlates.All())),
    ];
}
