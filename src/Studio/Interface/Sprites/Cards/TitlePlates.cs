using System.Text.Json.Nodes;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The player's title on a sash. The words come from the season; the cloth grows richer with each title.</summary>
public static class TitlePlates
{
    private const float Width = 112, Height = 17;

    /// <summary>Beside the words, which are as large as the sash allows: most plates are seen small.</summary>
    private const float Edge = 8;

    private static readonly Tone[] Cloths =
    [
        Palette.Earth, Palette.Turf, Palette.Wind, Palette.Sky, Palette.Water,
        Palette.Life, Palette.Claret, Palette.Fire, Palette.Night, Palette.Silver,
        Palette.Platinum, Palette.Poison, Palette.Gold, Palette.Gold, Palette.Night,
    ];

    [Atlas("titles", "src/Studio/Season/economy.json")]
    public static IEnumerable<Sprite> All()
    {
        JsonArray titles = JsonNode.Parse(SeasonSources.Open().Text("economy.json"))!["titles"]!.AsArray();
        return titles.Select((title, i) =>
            new Sprite($"title-plate/{i}", Width, Height, canvas => Plate(canvas, (string)title!["title"]!, i)) { Margin = 5 });
    }

    private static void Plate(SKCanvas canvas, string title, int grade)
    {
        const float Middle = Height / 2;
        Tone cloth = Cloths[grade];
        SKPath plate = grade < 5 ? Shapes.Box(0, 0, Width, Height, 6) : Shapes.Soften(
            Shapes.Poly((Edge, 0), (Width - Edge, 0), (Width, Middle), (Width - Edge, Height), (Edge, Height), (0, Middle)), 2);
        if (grade < 3)
            Enamel.Draw(canvas, plate, cloth, 0, 1.4f);
        else
            Enamel.DrawPiped(canvas, plate, cloth, grade < 9 ? 0.9f : 1.5f, 0, 1.4f);
        canvas.Within(plate, () => Silk.Draw(canvas, plate, cloth, 9, 0.16f));
        canvas.Fill(Shapes.Box(Edge, 1.6f, Width - 2 * Edge, 5, 2.5f), SKColors.White.Fade(0.35f), SKColors.White.Fade(0.04f));
        if (grade > 8)
        {
            // The highest titles have a star on each tip.
            Tone tone = grade is 12 or 13 ? Palette.Claret : Palette.Gold;
            foreach (float x in new[] { 1.5f, Width - 1.5f })
                Enamel.Draw(canvas, Shapes.Star(x, Middle + 0.3f, 5, 0.55f, 5, 0.8f), tone, 0.5f, 0.6f, 0.8f);
        }

        float room = Width - 2 * Edge;
        Lettering.Title(canvas, title, Width / 2, Middle, Math.Min(10.8f, 10.8f * room / Lettering.Width(title, 10.8f)));
    }
}
