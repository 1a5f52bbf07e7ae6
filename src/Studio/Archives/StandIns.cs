using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Number 0 of every kind of picture comes with the game. It is shown when an archive can't be had, so it promises nothing: a
/// silhouette, cloth, a horseshoe.
/// </summary>
internal static class StandIns
{
    private static readonly Lei PaperGarland = new("", new(Petal.Round, 5, 0xD9D0C8, 0xA89C94), Lei.Filler(0xEFEAE4));

    public static void Write(Results results)
    {
        Cut("HorseIcon/icon0000", 50, canvas => Tile(canvas, 50, Horse));
        Cut("HorseDetail/ucar0000", 200, canvas => canvas.At(100, 104, 1, () => Shadow(canvas, 190)));
        Cut("Harness/harness_00000", 50, canvas => Tile(canvas, 50, Treasures.GoldShoe));
        Cloth("Gacha/gacha_0", 302, 200, "LUCKY DRAW");
        Cloth("Legend/lege0000", 302, 302, "A LEGEND");
        Cloth("HomeBanner/webview_000_banner_asb", 302, 56, "ROSETTE RACING");
        Cloth("RankingEventBanner/ranking_banner_0", 302, 84, "RANKING RACE");
        Cloth("ItemBanner/newpack0_2", 302, 84, "NEW IN THE SHOP");
        Cloth("Race/Goal/goal_000", 213, 56, "GOAL");
        Cloth("Tutorial/enhance0", 280, 170, "TRAINING");

        foreach (var (name, size) in new[] { ("LeiIcon/lei_0", 200), ("LeiDetail/leidetail_0", 400) })
        {
            using SKBitmap picture = LeiPainter.Draw(PaperGarland, size);
            results.Write($"packaged/{name}.png", picture);
        }

        void Cut(string name, float size, Action<SKCanvas> paint) => Poster.Write(results, $"packaged/{name}.png", size, size, paint);

        void Cloth(string name, float width, float height, string title) =>
            Poster.Write(results, $"packaged/{name}.jpg", width, height, canvas =>
            {
                float size = Math.Min(height * 0.42f, 30 * width * 0.8f / Lettering.Width(title, 30));
                Silk.Draw(canvas, Shapes.Box(0, 0, width, height, 0), Palette.Claret, 24, 0.12f);
                Lettering.Word(canvas, title, width / 2, height / 2, size);
            }, detail: 2);
    }

    private static void Tile(SKCanvas canvas, float size, Action<SKCanvas> sign)
    {
        SKPath tile = Shapes.Box(1.2f, 1.2f, size - 2.4f, size - 2.4f, 7);
        canvas.Line(tile, 2.2f, Palette.Ink);
        canvas.Fill(tile, Palette.Ash.Light, Palette.Ash.Middle, Palette.Ash.Deep);
        canvas.At(size / 2, size / 2, 1.1f, () => sign(canvas));
    }

    private static void Horse(SKCanvas canvas) => Shadow(canvas, 34);

    private static void Shadow(SKCanvas canvas, float size)
    {
        SKPath horse = Shapes.Emblem(Shapes.HorseHead, 0, 0, size);
        canvas.Line(horse, size * 0.03f, Palette.Ink);
        canvas.Fill(horse, Palette.Night.Light, Palette.Night.Middle, Palette.Night.Deep);
    }
}
