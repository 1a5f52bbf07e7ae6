using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Every picture with a horse, a garland or harness on it, and the model of the race course.</summary>
public static class HorseWork
{
    private const int IconSize = 200, ThingSize = 400, FigureSize = 800;

    private static readonly string[] Encoding = ["src/Studio/Pictures/ColorChoice.cs", "src/Studio/Pictures/IndexedPng.cs"];

    private static readonly string[] Sculpting =
    [
        "src/Studio/Horses/Anatomy", "src/Studio/Horses/Cards", "src/Studio/Horses/Charms", "src/Studio/Horses/Motions",
        "src/Studio/Horses/Rendering", "src/Studio/Horses/Shapes", .. Encoding,
    ];

    private static readonly string[] SculptingWithJockey = [.. Sculpting, "src/Studio/Horses/Jockey"];

    private static readonly SeasonSources Sources = SeasonSources.Open();

    public static IEnumerable<Job> Jobs =>
    [
        .. HorseCatalog.All.Select(horse =>
            new Job($"horses/{horse.Id}", Sculpting, results => WriteCard(results, horse)) { Data = horse.Row }),
        .. Champions.Select(horse => new Job($"legends/{horse.Id}", [.. SculptingWithJockey, "src/Studio/Season/silks.csv"], results =>
            WriteLegend(results, horse)) { Data = horse.Row }),
        .. Harness.Select(row => new Job(
            $"harness/{row.Int("id")}",
            [.. Sculpting, "src/Studio/Horses/Harness", "src/Studio/Horses/Leis/Blossom.cs", "src/Studio/Interface/Painting"],
            results => WritePiece(results, row))
        { Data = $"{row} {row.Text("kind")}" }),
        new("leis", ["src/Studio/Horses/Leis", "src/Studio/Interface/Painting", .. Encoding], WriteLeis)
        {
            Data = string.Join(',', Sources.Leis.Rows),
        },
        new("runner", [.. SculptingWithJockey, "src/Studio/Horses/Course"], results =>
            results.Write("course/runner.bin", RunnerFile.Write(new RaceModel())))
        {
            Data = string.Join('\n', HorseCatalog.All.Select(horse => horse.Row)),
        },
    ];

    public static IReadOnlyList<SourceRow> Harness => Sources.Harness.Rows;

    /// <summary>Who waits at the end of a race and is a match for the best.</summary>
    public static IEnumerable<CardHorse> Champions
    {
        get
        {
            var bosses = Sources.Stages.Rows
                .GroupBy(stage => stage.Text("race"), stage => stage.Text("boss"))
                .Select(race => race.Last())
                .ToHashSet();
            return HorseCatalog.All.Where(horse => horse is { Rank: >= HorseRank.SS, IsTeacher: false } && bosses.Contains(horse.Name));
        }
    }

    /// <summary>A champion under a jockey in the colours of its element.</summary>
    public static SKBitmap Legend(CardHorse horse, int size)
    {
        SourceRow silks = Sources.Silks.Rows.Single(row => row.Text("element") == horse.Element.ToString());
        Vector3 Color(string column) => GearColors.Of(silks.Text(column));
        return HorsePictures.Legend(horse, new JockeyLook
        {
            Body = Math.Max(0, silks.Int("body") - 1),
            BodyMain = Color("bodyMain"),
            BodySecond = Color("bodySub"),
            Sleeve = Math.Max(0, silks.Int("sleeve") - 1),
            SleeveMain = Color("sleeveMain"),
            SleeveSecond = Color("sleeveSub"),
            Cap = Color("bodyMain"),
        }, size);
    }

    public static SKBitmap Piece(SourceRow row, int size) =>
        HarnessPainter.Draw(HarnessPiece.All.Single(piece => piece.Name == row.Text("name")), row.Word<HarnessType>("kind"), size);

    private static void WriteCard(Results results, CardHorse horse)
    {
        using SKBitmap card = HorsePictures.Card(horse, IconSize), figure = HorsePictures.Figure(horse, FigureSize);
        results.Write($"archives/HorseIcon/icon{horse.Id:D4}.png", IndexedPng.Encode(card));
        results.Write($"archives/HorseDetail/ucar{horse.Id:D4}.png", IndexedPng.Encode(figure));
    }

    private static void WriteLegend(Results results, CardHorse horse)
    {
        using SKBitmap picture = Legend(horse, FigureSize);
        results.Write($"archives/Legend/lege{horse.Id:D4}.png", IndexedPng.Encode(picture));
    }

    private static void WritePiece(Results results, SourceRow row)
    {
        using SKBitmap picture = Piece(row, ThingSize);
        results.Write($"archives/Harness/harness_{row.Int("id"):D5}.png", IndexedPng.Encode(picture));
    }

    private static void WriteLeis(Results results)
    {
        foreach (SourceRow row in Sources.Leis.Rows)
        {
            Lei lei = Lei.All.Single(lei => lei.Name == row.Text("name"));
            using SKBitmap icon = LeiPainter.Draw(lei, IconSize), large = LeiPainter.Draw(lei, ThingSize);
            results.Write($"archives/LeiIcon/lei_{row.Int("id")}.png", IndexedPng.Encode(icon));
            results.Write($"archives/LeiDetail/leidetail_{row.Int("id")}.png", IndexedPng.Encode(large));
        }
    }
}
