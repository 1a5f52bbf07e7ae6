using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Every picture with a horse on it.</summary>
public static class HorseWork
{
    private const int IconSize = 200, FigureSize = 800, LeiSize = 440;

    private static readonly SeasonSources season = SeasonSources.Open();
    private static readonly string[] encoding = ["src/Studio/Pictures/ColorChoice.cs", "src/Studio/Pictures/IndexedPng.cs"];
    private static readonly string[] sources =
        ["src/Studio/Horses/Anatomy", "src/Studio/Horses/Cards", "src/Studio/Horses/Charms", "src/Studio/Horses/Rendering", "src/Studio/Horses/Shapes", .. encoding];

    public static IEnumerable<Job> Jobs => [Garlands];

    private static Job Runners => new("horses/runners", [.. sources, "src/Studio/Horses/Course", "src/Studio/Horses/Motions"], results => results.Write("course/runner.bin", RunnerFile.Write(new RaceModel())));

    /// <summary>Who waits at the end of a race and is a match for the best gets a picture in full gear.</summary>
    private static IEnumerable<Job> Legends => season.Stages.Rows.GroupBy(stage => stage.Text("race"), stage => stage.Text("boss")).Select(stages => stages.Last()).Distinct()
        .Select(name => HorseCatalog.All.Single(horse => horse.Name == name)).Where(horse => horse is { Rank: >= HorseRank.SS, IsTeacher: false })
        .Select(horse => new Job($"legends/{horse.Id}", sources, results =>
        {
            using SKBitmap picture = Legend(horse, FigureSize);
            results.Write($"archives/Legend/lege{horse.Id:D4}.png", IndexedPng.Encode(picture));
        }) { Data = horse.Row });

    private static SKBitmap Legend(CardHorse horse, int size)
    {
        SourceRow silks = season.Silks.Rows.Single(row => row.Text("element") == horse.Element.ToString());
        Vector3 Color(string column) => GearColors.Of(silks.Text(column));
        return HorsePictures.Legend(horse, new JockeyLook
        {
            Body = Math.Max(0, silks.Int("body") - 1), BodyMain = Color("bodyMain"), BodySecond = Color("bodySub"),
            Sleeve = Math.Max(0, silks.Int("sleeve") - 1), SleeveMain = Color("sleeveMain"), SleeveSecond = Color("sleeveSub"), Cap = Color("bodyMain"),
        }, size);
    }

    private static Job Garlands => new("leis", ["src/Studio/Horses/Leis", "src/Studio/Interface/Painting", .. encoding], results =>
    {
        foreach (SourceRow row in season.Leis.Rows)
        {
            Lei lei = Lei.All.Single(lei => lei.Name == row.Text("name"));
            using SKBitmap icon = LeiPainter.Draw(lei, IconSize), large = LeiPainter.Draw(lei, LeiSize);
            results.Write($"archives/LeiIcon/lei_{row.Int("id")}.png", IndexedPng.Encode(icon));
            results.Write($"archives/LeiDetail/leidetail_{row.Int("id")}.png", IndexedPng.Encode(large));
        }
    })
    { Data = string.Join(',', season.Leis.Rows) };

    private static IEnumerable<Job> HarnessPieces => season.Harness.Rows.Select(row => new Job($"harness/{row.Int("id")}", [.. sources, "src/Studio/Horses/Harness"], results =>
    {
        using SKBitmap icon = Harness(row, IconSize);
        results.Write($"archives/Harness/harness_{row.Int("id"):D5}.png", IndexedPng.Encode(icon));
    }) { Data = $"{row} {row.Text("kind")}" });

    private static IEnumerable<Job> Cards => HorseCatalog.All.Select(horse => new Job($"horses/{horse.Id}", sources, results =>
    {
        using SKBitmap card = HorsePictures.Card(horse, IconSize), figure = HorsePictures.Figure(horse, FigureSize);
        results.Write($"archives/HorseIcon/icon{horse.Id:D4}.png", IndexedPng.Encode(card));
        results.Write($"archives/HorseDetail/ucar{horse.Id:D4}.png", IndexedPng.Encode(figure));
    }) { Data = horse.Row });

    public static IEnumerable<Sheet> Sheets =>
    [
        new("harness", () => Rows(season.Harness.Rows, 10, 190, (row, size) => Harness(row, size))),
        new("runners", RunnerSheets.Draw),
        new("leis", () => Rows(Lei.All, 10, 190, LeiPainter.Draw)),
        new("horse-cards", () => Grid(HorseCatalog.All, 14, 140, "HorseIcon/icon")),
        new("horse-figures", () => Grid(HorseCatalog.All, 14, 200, "HorseDetail/ucar")),
        new("horse-some", () => Rows([.. HorseCatalog.All.DistinctBy(horse => horse.Look.Charm.Kind).Concat(HorseCatalog.All.Take(10))], 9, 200, HorsePictures.Card)),
        new("legends", () => Rows([.. HorseCatalog.All.Where(horse => horse.Id is 106 or 28 or 116)], 3, 400, Legend)),
        new("horse-try", () => Rows([.. HorseCatalog.All.Where(horse => horse.Name is "Leviathan Sage" or "Kindle" or "Leviathan Crown" or "Phoenix Sage" or "Tempest Titan")], 5, 330, (horse, size) => horse.Id % 2 == 1 ? HorsePictures.Card(horse, size) : HorsePictures.Figure(horse, size))),
        new("horse-poses", () => Rows([.. HorseCatalog.All.DistinctBy(horse => (horse.Bearing.Stance, horse.Look.Build.Height))], 6, 300, HorsePictures.Figure)),
    ];

    private static SKBitmap Harness(SourceRow row, int size) => HarnessPainter.Draw(HarnessPiece.All[row.Int("id") - 1], row.Word<HarnessType>("kind"), size);

    /// <summary>Pictures as they are in content/, in rows.</summary>
    private static SKBitmap Grid(IReadOnlyList<CardHorse> horses, int columns, int size, string name) =>
        Rows(horses, columns, size, (horse, _) => SKBitmap.Decode(Path.Combine(Project.Content, "archives", $"{name}{horse.Id:D4}.png")));

    private static SKBitmap Rows<T>(IReadOnlyList<T> things, int columns, int size, Func<T, int, SKBitmap> draw)
    {
        SKBitmap sheet = new(columns * size, (things.Count + columns - 1) / columns * size);
        using SKCanvas canvas = new(sheet);
        canvas.Clear(new SKColor(116, 140, 168));
        for (int i = 0; i < things.Count; i++)
        {
            using SKBitmap picture = draw(things[i], size);
            canvas.DrawBitmap(picture, SKRect.Create(i % columns * size + 2, i / columns * size + 2, size - 4, size - 4), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        return sheet;
    }
}
