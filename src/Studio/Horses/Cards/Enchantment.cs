using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// The high ranks carry their element in mane, eyes and legs. The body keeps its colour, so that everyone knows the horse again.
/// </summary>
public static class Enchantment
{
    private static readonly HorseElement[] Elements =
        [HorseElement.Fire, HorseElement.Water, HorseElement.Wind, HorseElement.Light, HorseElement.Earth];

    /// <summary>
    /// Every coat as it runs on the course: as nature made it, then for each element at SS, then from L on; then all with patches.
    /// </summary>
    public static IEnumerable<Coat> AllCoats
    {
        get
        {
            List<Coat> plain =
            [
                .. Coat.All,
                .. new[] { HorseRank.SS, HorseRank.L }
                    .SelectMany(rank => Elements.SelectMany(element => Coat.All.Select(coat => Of(coat, element, rank))))
            ];
            return plain.Concat(plain.Select(coat => coat with { Patches = 1 }));
        }
    }

    /// <summary>The number of a horse's coat on the course. It counts from 1, in the order of <see cref="AllCoats"/>.</summary>
    public static int CoatNumber(SourceRow row)
    {
        var rank = row.Word<HorseRank>("rank");
        int element = Array.IndexOf(Elements, row.Word<HorseElement>("element"));
        int dress = rank < HorseRank.SS ? 0 : 1 + element + (rank == HorseRank.SS ? 0 : Elements.Length);
        if (Family.Of(row.Int("cardGroup")) is { Patched: true })
            dress += 1 + 2 * Elements.Length;
        return 1 + dress * Coat.All.Length + Array.FindIndex(Coat.All, coat => coat.Name == row.Text("coat"));
    }

    public static Coat Of(Coat coat, HorseElement element, HorseRank rank)
    {
        if (rank < HorseRank.SS)
            return coat;
        var (bright, middle, deep) = CardStyle.Colors(element);
        Vector3 light = Linear(bright), color = Linear(middle), shade = Linear(deep);
        float share = rank switch { HorseRank.SS => 0.45f, HorseRank.L => 0.8f, _ => 1 };
        coat = coat with
        {
            Mane = Vector3.Lerp(coat.Mane, color, share),
            ManeTips = Vector3.Lerp(coat.ManeTips, light, share),
            Iris = Vector3.Lerp(coat.Iris, color * 0.5f, share)
        };
        if (rank >= HorseRank.SL)
            coat = coat with { Points = Vector3.Lerp(coat.Points, shade, 0.6f) };
        return rank == HorseRank.UL ? coat with { Body = coat.Body * 1.08f, Belly = Vector3.Lerp(coat.Belly, light, 0.35f) } : coat;
    }

    public static Vector3 Linear(SKColor color) => Paint.Rgb((uint)color);
}
