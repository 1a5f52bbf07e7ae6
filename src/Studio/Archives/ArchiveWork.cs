namespace Rosette.Studio;

/// <summary>Pictures that players download, and those that stand in for them.</summary>
public static class ArchiveWork
{
    private static readonly string[] Painting = [.. InterfaceWork.UsedBy("src/Studio/Archives"), PictureFile.Source];

    public static IEnumerable<Job> Jobs =>
    [
        new("archives/backgrounds", Painting, Backgrounds.Write),
        new("archives/boards", Painting, Boards.Write),
        new("archives/packs", Painting, ShopPacks.Write),
        new("archives/stand-ins", [.. Painting, "src/Studio/Horses/Leis"], StandIns.Write),
        Late(
            "archives/banners",
            Banners.Write,
            ["src/Studio/Season/draws.json", "src/Studio/Season/races.csv", .. Banners.Horses.Select(HorseFigures.FigureOf)]),
        Late("archives/lessons", Lessons.Write, Lessons.Horses.Select(HorseFigures.CardOf)),
    ];

    /// <summary>Uses finished pictures of horses.</summary>
    private static Job Late(string name, Action<Results> make, IEnumerable<string> pictures) =>
        new(name, [.. Painting, .. pictures], make) { Late = true };

    public static IEnumerable<Sheet> Sheets =>
    [
        new("archives", () => ArchiveSheet.Draw("archives")),
        new("course", () => ArchiveSheet.Draw("course")),
    ];
}
