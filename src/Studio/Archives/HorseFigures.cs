using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The finished pictures of the season's horses, for use in larger ones.</summary>
internal static class HorseFigures
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>The file of a horse's figure, which is a source of whatever shows it.</summary>
    public static string FigureOf(string horse) => $"content/archives/HorseDetail/ucar{IdOf(horse):D4}.png";

    public static string CardOf(string horse) => $"content/archives/HorseIcon/icon{IdOf(horse):D4}.png";

    /// <summary>The whole horse, as large as the frame allows, on the frame's lower edge.</summary>
    public static void Stand(SKCanvas canvas, string horse, SKRect frame)
    {
        using SKBitmap picture = SKBitmap.Decode(Path.Combine(Project.Root, FigureOf(horse)));
        SKRectI body = Body(picture);
        float scale = Math.Min(frame.Width / body.Width, frame.Height / body.Height);
        float width = body.Width * scale;
        float height = body.Height * scale;
        SKRect place = SKRect.Create(frame.MidX - width / 2, frame.Bottom - height, width, height);
        canvas.Haze(Shapes.Oval(place.MidX, place.Bottom - 2, width * 0.42f, 5), 3, Palette.Ink.Fade(0.55f));
        canvas.DrawImage(SKImage.FromBitmap(picture), body, place, Smooth);
    }

    /// <summary>Head and shoulders, looking left. The rest lies beyond the corner: cut off only below, the horse would swim.</summary>
    /// <param name="left">Where the muzzle or the chest begins.</param>
    /// <returns>Tells where the horse begins between an upper and a lower edge, such as those of words beside it.</returns>
    public static Func<float, float, float> Look(SKCanvas canvas, string horse, float left, float top, float height)
    {
        using SKBitmap picture = SKBitmap.Decode(Path.Combine(Project.Root, FigureOf(horse)));
        SKRectI body = Body(picture);
        float scale = height / body.Height;
        canvas.Save();
        canvas.Scale(-1, 1, left, 0);
        canvas.DrawImage(
            SKImage.FromBitmap(picture), body, SKRect.Create(left - body.Width * scale, top, body.Width * scale, height), Smooth);
        canvas.Restore();
        float[] begins =
        [
            .. from y in Enumerable.Range(body.Top, body.Height)
               let empty = Enumerable.Range(1, body.Width).TakeWhile(x => picture.GetPixel(body.Right - x, y).Alpha <= 40).Count()
               select left + empty * scale,
        ];
        return (from, to) => begins[Math.Max(0, (int)((from - top) / scale))..(int)((to - top) / scale)].Min();
    }

    public static void Card(SKCanvas canvas, string horse, float x, float y, float size)
    {
        using SKImage picture = SKImage.FromEncodedData(Path.Combine(Project.Root, CardOf(horse)));
        canvas.DrawImage(picture, SKRect.Create(x, y, size, size), Smooth);
    }

    /// <summary>The picture without the empty space around the horse.</summary>
    private static SKRectI Body(SKBitmap picture)
    {
        SKRectI body = new(picture.Width, picture.Height, 0, 0);
        for (int y = 0; y < picture.Height; y++)
        {
            for (int x = 0; x < picture.Width; x++)
            {
                if (picture.GetPixel(x, y).Alpha > 40)
                    body = new(Math.Min(body.Left, x), Math.Min(body.Top, y), Math.Max(body.Right, x + 1), Math.Max(body.Bottom, y + 1));
            }
        }

        return body;
    }

    private static int IdOf(string horse) => SeasonSources.Open().Horses.Rows.Single(row => row.Text("name") == horse).Int("id");
}
