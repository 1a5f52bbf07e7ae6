using Rosette.Studio;
using SkiaSharp;

namespace Rosette.Tests;

/// <summary>A picture of the road: for each kind of player and each stage, how the starts ended until it was won.</summary>
public static class WinRateSheet
{
    private const int Margin = 50;
    private const int Bar = 20;
    private const int ChartHeight = 150;
    private const int RowHeight = 230;

    public static void Save(ILookup<PlayerKind, Career> careers, string file)
    {
        using SKBitmap sheet = new(2 * Margin + Career.Road.Length * Bar, careers.Count * RowHeight);
        using SKCanvas canvas = new(sheet);
        canvas.Clear(SKColors.White);
        foreach (IGrouping<PlayerKind, Career> kind in careers)
        {
            Write(canvas, $"{kind.Key.Name}: new starts won (green), won with a continue (yellow), lost (grey)", Margin, 30, size: 15);
            Chart(canvas, kind.SelectMany(career => career.Rides).Where(ride => ride.IsNew).ToLookup(ride => ride.Stage));
            canvas.Translate(0, RowHeight);
        }

        using FileStream stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, quality: 100);
    }

    private static void Chart(SKCanvas canvas, ILookup<SeasonStage, Ride> starts)
    {
        const int Bottom = 40 + ChartHeight;
        foreach (int percent in (int[])[0, 50, 100])
            Write(canvas, $"{percent} %", 10, Bottom + 4 - ChartHeight * percent / 100, size: 11);

        foreach ((int index, (SeasonRace race, SeasonStage stage)) in Career.Road.Index())
        {
            int x = Margin + index * Bar;
            Fill(_ => true, SKColors.Gainsboro);
            Fill(ride => ride.IsWon, SKColors.Gold);
            Fill(ride => ride.IsCleanWin, SKColors.SeaGreen);
            if (stage == race.Stages[0])
                Write(canvas, race.Stages.Length > 4 ? race.Name : race.Name.Split(' ')[0], x, Bottom + 16, size: 10);

            void Fill(Func<Ride, bool> counts, SKColor color)
            {
                float height = ChartHeight * starts[stage].Count(counts) / Math.Max(1f, starts[stage].Count());
                using SKPaint ink = new() { Color = color };
                canvas.DrawRect(x, Bottom - height, stage == race.Stages[^1] ? Bar - 6 : Bar - 1, height, ink);
            }
        }
    }

    private static void Write(SKCanvas canvas, string text, float x, float y, float size)
    {
        using SKFont font = new(Fonts.ExtraBold, size);
        using SKPaint ink = new() { IsAntialias = true, Color = SKColors.Black };
        canvas.DrawText(text, x, y, SKTextAlign.Left, font, ink);
    }
}
