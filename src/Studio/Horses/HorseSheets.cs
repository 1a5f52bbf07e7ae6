using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Overviews for judging the horses at a glance.</summary>
public static class HorseSheets
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static IEnumerable<Sheet> All =>
    [
        new("horse-cards", () => Made("HorseIcon/icon", 140)),
        new("horse-figures", () => Made("HorseDetail/ucar", 200)),
        new("horse-charms", () => Rows([.. HorseCatalog.All.DistinctBy(horse => horse.Look.Charms[0].Kind)], 9, 200, HorsePictures.Card)),
        new("horse-poses", () =>
            Rows([.. HorseCatalog.All.DistinctBy(horse => (horse.Bearing.Stance, horse.Look.Build))], 8, 300, HorsePictures.Figure)),
        new("legends", () => Rows([.. HorseWork.Champions], 4, 400, HorseWork.Legend)),
        new("harness", () => Rows(HorseWork.Harness, 10, 190, HorseWork.Piece)),
        new("leis", () => Rows(Lei.All, 10, 190, LeiPainter.Draw)),
    ];

    /// <summary>Every card as it is in content/.</summary>
    private static SKBitmap Made(string name, int size) =>
        Rows(HorseCatalog.All, 14, size, (horse, _) =>
            SKBitmap.Decode(Path.Combine(Project.Content, "archives", $"{name}{horse.Id:D4}.png")));

    private static SKBitmap Rows<T>(IReadOnlyList<T> things, int columns, int size, Func<T, int, SKBitmap> draw)
    {
        SKBitmap sheet = new(columns * size, (things.Count + columns - 1) / columns * size);
        using SKCanvas canvas = new(sheet);
        canvas.Clear(new SKColor(116, 140, 168));
        for (int i = 0; i < things.Count; i++)
        {
            using SKBitmap picture = draw(things[i], size);
            canvas.DrawBitmap(picture, SKRect.Create(i % columns * size + 2, i / columns * size + 2, size - 4, size - 4), Smooth);
        }

        return sheet;
    }
}
