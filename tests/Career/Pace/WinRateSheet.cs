using System.Xml.Linq;

namespace Rosette.Tests;

/// <summary>A picture of the road: for each kind of player and each stage, how the starts ended until it was won.</summary>
public static class WinRateSheet
{
    private const int Margin = 50;
    private const int Bar = 20;
    private const int ChartHeight = 150;
    private const int RowHeight = 230;

    private static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    public static void Save(ILookup<PlayerKind, Career> careers, string file)
    {
        int width = 2 * Margin + Career.Road.Length * Bar, height = careers.Count * RowHeight;
        new XElement(
            Svg + "svg",
            new XAttribute("viewBox", $"0 0 {width} {height}"),
            new XAttribute("font-family", "sans-serif"),
            Rectangle(0, 0, width, height, "white"),
            careers.Select(static (kind, row) => new XElement(
                Svg + "g",
                new XAttribute("transform", $"translate(0 {row * RowHeight})"),
                Words($"{kind.Key.Name}: new starts won (green), won with a continue (yellow), lost (grey)", Margin, 30, size: 15),
                Chart(kind.SelectMany(career => career.Rides).Where(ride => ride.IsNew).ToLookup(ride => ride.Stage)))))
            .Save(file);
    }

    private static IEnumerable<XElement> Chart(ILookup<SeasonStage, Ride> starts)
    {
        const int Bottom = 40 + ChartHeight;
        foreach (int percent in (int[])[0, 50, 100])
            yield return Words($"{percent} %", 10, Bottom + 4 - ChartHeight * percent / 100, size: 11);

        foreach ((int index, (SeasonRace race, SeasonStage stage)) in Career.Road.Index())
        {
            int x = Margin + index * Bar;
            yield return Share(_ => true, "gainsboro");
            yield return Share(ride => ride.IsWon, "gold");
            yield return Share(ride => ride.IsCleanWin, "seagreen");
            if (stage == race.Stages[0])
                yield return Words(race.Stages.Length > 4 ? race.Name : race.Name.Split(' ')[0], x, Bottom + 16, size: 10);

            XElement Share(Func<Ride, bool> counts, string color)
            {
                float height = ChartHeight * starts[stage].Count(counts) / Math.Max(1f, starts[stage].Count());
                return Rectangle(x, Bottom - height, stage == race.Stages[^1] ? Bar - 6 : Bar - 1, height, color);
            }
        }
    }

    private static XElement Rectangle(float x, float y, float width, float height, string color) => new(
        Svg + "rect",
        new XAttribute("x", x), new XAttribute("y", y), new XAttribute("width", width), new XAttribute("height", height),
        new XAttribute("fill", color));

    private static XElement Words(string words, float x, float y, float size) =>
        new(Svg + "text", new XAttribute("x", x), new XAttribute("y", y), new XAttribute("font-size", size), words);
}
