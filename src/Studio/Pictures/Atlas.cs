using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Packs pictures on a few large pages, because a frame costs by the number of textures it uses.</summary>
public static class Atlas
{
    private const int LargestPage = 2048;

    /// <summary>The outermost pixels are repeated around each picture, so that a neighbour never shines in when it is scaled.</summary>
    private const int Edge = 2, Gap = 2 * Edge + 2;

    private static readonly JsonSerializerOptions format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    private sealed record Place(int Page, int[] At, float[] Size, float[] Margin, float[]? Borders);

    /// <summary>Writes pictures/NAME.json and its pages.</summary>
    public static void Write(Results results, string name, IEnumerable<Sprite> sprites)
    {
        List<List<(Sprite Sprite, SKPointI At)>> pages = Arrange(sprites);
        var places = new SortedDictionary<string, Place>(StringComparer.Ordinal);
        for (int page = 0; page < pages.Count; page++)
        {
            using SKBitmap picture = Paint(pages[page]);
            results.Write($"pictures/{name}-{page}.png", picture);
            foreach (var (sprite, at) in pages[page])
                places.Add(sprite.Name, Describe(sprite, page, at));
        }

        // One picture a line: changes can be read, and the file stays small.
        IEnumerable<string> lines = places.Select(place => $"{JsonSerializer.Serialize(place.Key)}: {JsonSerializer.Serialize(place.Value, format)}");
        string files = string.Join(", ", pages.Select((_, page) => $"\"{name}-{page}.png\""));
        results.Write($"pictures/{name}.json", $"{{ \"pages\": [{files}], \"pictures\": {{\n{string.Join(",\n", lines)}\n}} }}\n");
    }

    private static Place Describe(Sprite sprite, int page, SKPointI at)
    {
        SKSizeI pixels = sprite.Pixels;
        // Whole pixels may reach a little further than the picture; that belongs to the margin.
        float right = pixels.Width / sprite.Detail - sprite.Margin - sprite.Width, bottom = pixels.Height / sprite.Detail - sprite.Margin - sprite.Height;
        return new(page, [at.X, at.Y, pixels.Width, pixels.Height], [sprite.Width, sprite.Height],
            [sprite.Margin, sprite.Margin, Rounded(right), Rounded(bottom)], sprite.Stretch?.ToArray());
    }

    private static float Rounded(float units) => MathF.Round(units, 3);

    /// <summary>In rows, the highest pictures first.</summary>
    private static List<List<(Sprite Sprite, SKPointI At)>> Arrange(IEnumerable<Sprite> sprites)
    {
        List<List<(Sprite, SKPointI)>> pages = [[]];
        int x = Edge, y = Edge, row = 0;
        foreach (Sprite sprite in sprites.OrderByDescending(sprite => sprite.Pixels.Height).ThenBy(sprite => sprite.Name, StringComparer.Ordinal))
        {
            SKSizeI size = sprite.Pixels;
            if (size.Width + 2 * Edge > LargestPage || size.Height + 2 * Edge > LargestPage)
                throw new InvalidOperationException($"{sprite.Name} is larger than a page: give it less detail.");

            if (x + size.Width + Edge > LargestPage)
                (x, y, row) = (Edge, y + row + Gap, 0);
            if (y + size.Height + Edge > LargestPage)
            {
                pages.Add([]);
                (x, y, row) = (Edge, Edge, 0);
            }

            pages[^1].Add((sprite, new(x, y)));
            x += size.Width + Gap;
            row = Math.Max(row, size.Height);
        }

        return pages;
    }

    private static SKBitmap Paint(List<(Sprite Sprite, SKPointI At)> page)
    {
        // Textures of a multiple of four pixels suit every graphics card.
        int width = page.Max(one => one.At.X + one.Sprite.Pixels.Width) + Edge, height = page.Max(one => one.At.Y + one.Sprite.Pixels.Height) + Edge;
        SKBitmap picture = new(new SKImageInfo((width + 3) / 4 * 4, (height + 3) / 4 * 4, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using SKCanvas canvas = new(picture);
        foreach (var (sprite, at) in page)
        {
            using SKBitmap single = new(new SKImageInfo(sprite.Pixels.Width, sprite.Pixels.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            single.Erase(SKColors.Transparent);
            using (SKCanvas own = new(single))
                sprite.Draw(own);

            using SKPaint repeated = new() { Shader = single.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKMatrix.CreateTranslation(at.X, at.Y)) };
            canvas.DrawRect(SKRect.Create(at.X - Edge, at.Y - Edge, single.Width + 2 * Edge, single.Height + 2 * Edge), repeated);
        }

        return picture;
    }
}
