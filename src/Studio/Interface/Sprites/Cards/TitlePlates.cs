using System.Text.Json.Nodes;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The player's title on a sash. The words come from the season; the cloth grows richer with each title.</summary>
public static class TitlePlates
{
    private const float Width = 112, Height = 20;

    private static readonly Tone[] cloths =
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
            new Sprite($"title-plate/{i}", Width, Height, canvas => Plate(canvas, (string)title!["title"]!, i)) { Margin = 3 });
    }

    private static void Plate(SKCanvas canvas, string title, int grade)
    {
        Tone cloth = cloths[grade];
        SKPath plate = grade < 5 ? Shapes.Box(0, 0, Width, Height, 7) : Shapes.Soften(
            Shapes.Poly((9, 0), (Width - 9, 0), (Width, 10), (Width - 9, 20), (9, 20), (0, 10)), 2);
        if (grade < 3)
            Enamel.Draw(canvas, plate, cloth, 0, 1.4f);
        else
            Enamel.DrawPiped(canvas, plate, cloth, grade < 9 ? 0.9f : 1.5f, 0, 1.4f);
        canvas.Within(plate, () => Silk.Draw(canvas, plate, cloth, 9, 0.16f));
        canvas.Fill(Shapes.Box(8, 1.6f, Width - 16, 6, 3), SKColors.White.Fade(0.35f), SKColors.White.Fade(0.04f));
        float room = Width - 22;
        if (grade > 8)
        {
            room -= 14;
            foreach (float x in new[] { 12, Width - 12 })
                Enamel.Draw(
                    canvas, Shapes.Star(x, 10.4f, 5, 0.55f, 5, 0.8f), grade is 12 or 13 ? Palette.Claret : Palette.Gold, 0.5f, 0.6f, 0.8f);
        }

        Lettering.Title(canvas, title, Width / 2, 10, Math.Min(11, 11 * room / Lettering.Width(title, 11)));
    }
}
