namespace Rosette.Studio;

/// <summary>Galloping horses with their jockeys, for the title and the loading sign.</summary>
public static class RunnerWork
{
    private static readonly string[] Sources =
    [
        "src/Studio/Runners", "src/Studio/Horses/Anatomy", "src/Studio/Horses/Jockey", "src/Studio/Horses/Cards",
        "src/Studio/Horses/Charms", "src/Studio/Horses/Motions",
        "src/Studio/Horses/Rendering", "src/Studio/Horses/Shapes", "src/Studio/Pictures",
    ];

    public static IEnumerable<Job> Jobs =>
    [
        new("runners/title", Sources, results => Atlas.Write(results, "title-horses", RunnerPictures.Title, fewColors: true))
        {
            Data = RunnerPictures.Rows,
        },
        new("runners/loading", Sources, results => Atlas.Write(results, "loading", RunnerPictures.Loading, fewColors: true))
        {
            Data = RunnerPictures.Rows,
        },
    ];

    public static IEnumerable<Sheet> Sheets =>
        [new("title-horses", () => ContactSheet.Draw([.. RunnerPictures.Title, .. RunnerPictures.Loading]))];
}
