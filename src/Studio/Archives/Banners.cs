using System.Text.Json.Nodes;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Pictures that invite: to draw horses, to race, to look at the news.</summary>
internal static class Banners
{
    private const float Width = 302;

    private static readonly Tone Gala = new(Palette.Rgb(0xFF7AA8), Palette.Rgb(0xC8257E), Palette.Rgb(0x4A127C));
    private static readonly Tone Night = new(Palette.Rgb(0x6A8CF0), Palette.Rgb(0x3C3EA8), Palette.Rgb(0x1A1450));
    private static readonly Tone Meadow = new(Palette.Rgb(0xC8F07A), Palette.Rgb(0x3DA858), Palette.Rgb(0x0B5A5A));
    private static readonly Tone Sunset = new(Palette.Rgb(0xFFD870), Palette.Rgb(0xF0703A), Palette.Rgb(0x8A1440));

    /// <summary>Each draw and the horse that advertises it.</summary>
    private static readonly (int Draw, string Horse, Tone Tone)[] Draws =
    [
        (1, "Comet Cavalier", Gala), (2, "Chandelier", Sunset), (3, "Popcorn", Meadow), (4, "Constellation", Night),
        (5, "Silver Tide", Night), (6, "Kindle", Meadow), (7, "Weathercock", Sunset),
    ];

    /// <summary>The strip on the home screen.</summary>
    private static readonly (string Title, string Text, string Horse, Tone Tone)[] News =
    [
        ("THE SEASON", "Sixteen races to the capital!", "Phoenix Crown", Sunset),
        ("LUCKY DRAW", "Who waits in your capsule?", "Comet Cavalier", Gala),
        ("SATURDAY FAIR", "Silly rules and good prizes.", "Popcorn", Meadow),
        ("EVENTS", "Win points, and points win prizes!", "Silver Tide", Night),
        ("SPECIAL RACES", "A different one every day!", "Weathercock", Meadow),
    ];

    private static readonly string[] RankingHorses = ["Griffin Cavalier", "Constellation", "Leviathan Oath"];

    public static IEnumerable<string> Horses =>
        Draws.Select(draw => draw.Horse).Concat(News.Select(banner => banner.Horse)).Concat(RankingHorses).Distinct();

    public static void Write(Results results)
    {
        JsonNode titles = JsonNode.Parse(SeasonSources.Open().Text("draws.json"))!["draws"]!;
        foreach (var (id, horse, tone) in Draws)
        {
            JsonNode draw = titles.AsArray().Single(draw => (int)draw!["id"]! == id)!;
            Poster.Write(
                results, $"archives/Gacha/gacha_{id}.jpg", Width, 200, canvas =>
                    Draw(canvas, (string)draw["title"]!, (string)draw["detail"]!, horse, tone));
        }

        for (int i = 0; i < News.Length; i++)
        {
            var (title, text, horse, tone) = News[i];
            Poster.Write(
                results,
                $"archives/HomeBanner/webview_{i + 1:D3}_banner_asb.jpg",
                Width, 56,
                canvas => Strip(canvas, title, text, horse, tone),
                detail: 4);
        }

        SourceRow[] rankings = [.. SeasonSources.Open().Races.Rows.Where(race => race.Text("list") == "Ranking")];
        for (int i = 0; i < rankings.Length; i++)
        {
            string title = rankings[i].Text("name").ToUpperInvariant(), text = rankings[i].Text("subtitle"), horse = RankingHorses[i];
            Poster.Write(results, $"archives/RankingEventBanner/ranking_banner_{i + 1}.jpg", Width, 84, canvas =>
                Strip(canvas, title, text, horse, Sunset, 84));
        }
    }

    private static void Draw(SKCanvas canvas, string title, string text, string horse, Tone tone)
    {
        Poster.Ground(canvas, Width, 200, tone, new(208, 96));
        HorseFigures.Stand(canvas, horse, new(134, 10, 296, 190));
        float y = Poster.Title(canvas, title, 14, 32, 33, 180);
        foreach (string line in Poster.Wrap(text, 11, 110))
        {
            Lettering.Title(canvas, line, 15, y, 11, SKTextAlign.Left);
            y += 15;
        }
    }

    private static void Strip(SKCanvas canvas, string title, string text, string horse, Tone tone, float height = 56)
    {
        Poster.Ground(canvas, Width, height, tone, new(234, height / 2));
        Poster.Headline(canvas, title, text, height, HorseFigures.Look(canvas, horse, 222, 3, height * 2.1f));
    }
}
