using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The heroes who gallop over the title, and the little one who runs while the game loads.</summary>
internal static class RunnerPictures
{
    private const int Strides = 10;
    private const float Detail = 3;
    private const string Little = "Kindle";

    private static readonly (string Horse, uint Silk, float Width, float Detail)[] Heroes =
        [("Phoenix Oath", 0xD6243C, 330, 2.04f), ("Leviathan Oath", 0x2455B8, 190, 2), ("Tempest Oath", 0xF2C21B, 170, 2)];

    /// <summary>What the season's list says about their looks.</summary>
    public static string Rows => string.Join('\n', Heroes.Select(hero => hero.Horse).Append(Little).Select(name => Find(name).Row));

    public static IEnumerable<Sprite> Title => Heroes.SelectMany((hero, number) => Enumerable.Range(0, Strides).Select(i =>
    {
        SKSize size = new(hero.Width, hero.Width * 0.76f);
        Camera camera = new(new Vector3(0.08f, 1.08f, 0), 40, 6, 2.55f);
        return new Sprite($"title-horse-{number}/{i}", size.Width, size.Height, canvas =>
            Draw(canvas, hero.Horse, hero.Silk, i / (float)Strides, camera, size, hero.Detail))
        { Detail = hero.Detail };
    }));

    public static IEnumerable<Sprite> Loading => Enumerable.Range(0, Strides).Select(i => new Sprite($"loading/{i}", 88, 63, canvas =>
        Draw(canvas, Little, 0xD6243C, i / (float)Strides, new Camera(new Vector3(0.1f, 1.1f, 0), 16, 4, 2.6f), new(88, 63), Detail))
    { Detail = Detail });

    /// <param name="time">The moment of the gallop, from 0 to 1.</param>
    private static void Draw(SKCanvas canvas, string name, uint silk, float time, Camera camera, SKSize size, float detail)
    {
        HorseLook horse = Find(name).Look;
        PlainPaint leather = new(Paint.Rgb(0x3A2018), 0.35f, 0.6f);
        Vector3 cloth = Paint.Rgb(silk);
        HorseLook look = horse with
        {
            Tack = horse.Tack with { Rug = null, Bridle = horse.Tack.Bridle ?? leather, Saddle = leather, SaddleCloth = cloth },
        };
        Rig rig = new(Gallop.At(time), look.Build);
        JockeyLook jockey = new() { BodyMain = cloth, SleeveSecond = cloth, Cap = cloth };
        Sculpture pair = new(
            [.. HorseBuilder.Build(look, rig), .. JockeyBuilder.Build(jockey, rig), .. JockeyBuilder.Straps(rig, leather)]);
        using SKBitmap picture = new RayMarcher(pair, new StudioLight())
            .Render(camera, (int)(size.Width * detail), (int)(size.Height * detail))
            .ToBitmap();
        using SKBitmap outlined = CardPainter.Outlined(picture);
        canvas.DrawBitmap(outlined, SKRect.Create(size), new SKSamplingOptions(SKFilterMode.Linear));
    }

    private static CardHorse Find(string name) => HorseCatalog.All.Single(horse => horse.Name == name);
}
