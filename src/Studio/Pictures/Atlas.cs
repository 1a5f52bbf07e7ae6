using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Packs pictures on a few large pages, because a frame costs by the number of textures it uses.</summary>
public static class Atlas
{
    private const int LargestPage = 2048;

    /// <summary>The game creates a page's texture within one frame. Only a picture that is higher than this makes its page so.</summary>
    private const int UsualHeight = 1024;

    /// <summary>The outermost pixels are repeated around each picture, so that a neighbour never shines in when it is scaled.</summary>
    private const int Edge = 2, Gap = 2 * Edge + 2;

    private static readonly JsonSerializerOptions Format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// <summary>A picture on its page. Sprites that look the same share it.</summary>
    private sealed record Place(SKBitmap Picture, List<Sprite> Sprites)
    {
        public int Page { get; set; }
        public int X { get; set; }
        public int Y { get; set; }
    }

    /// <summary>A line of the list.</summary>
    public sealed record Entry(int Page, int[] At, float[] Size, float[]? Margin, float[]? Borders);

    /// <summary>Writes pictures/NAME.json and its pages.</summary>
    /// <param name="fewColors">For pages with little but a horse or two, which then take a third of the room.</param>
    public static void Write(Results results, string name, IEnumerable<Sprite> sprites, bool fewColors = false)
    {
        List<Place> places = Render(sprites);
        int pages = Arrange(places);
        for (int page = 0; page < pages; page++)
        {
            using SKBitmap picture = Paint([.. places.Where(place => place.Page == page)]);
            if (fewColors)
                results.Write($"pictures/{name}-{page}.png", IndexedPng.Encode(picture.Copy(SKColorType.Rgba8888)));
            else
                results.Write($"pictures/{name}-{page}.png", picture);
        }

        WriteList(
            results, name, pages, places.SelectMany(place => place.Sprites, (place, sprite) => (sprite.Name, Describe(place, sprite))));
    }

    /// <summary>One picture a line: changes can be read, and the file stays small.</summary>
    public static void WriteList(Results results, string name, int pages, IEnumerable<(string Name, Entry Entry)> pictures)
    {
        string files = string.Join(", ", Enumerable.Range(0, pages).Select(page => $"\"{name}-{page}.png\""));
        IEnumerable<string> lines = pictures
            .OrderBy(picture => picture.Name, StringComparer.Ordinal)
            .Select(picture => $"{JsonSerializer.Serialize(picture.Name)}: {JsonSerializer.Serialize(picture.Entry, Format)}");
        results.Write($"pictures/{name}.json", $"{{ \"pages\": [{files}], \"pictures\": {{\n{string.Join(",\n", lines)}\n}} }}\n");
    }

    private static List<Place> Render(IEnumerable<Sprite> sprites) =>
    [
        .. sprites
            .AsParallel().AsOrdered()
            .Select(sprite => (Sprite: sprite, Picture: sprite.Render()))
            .AsSequential()
            .GroupBy(one => (one.Sprite.Pixels, Fingerprint.Of(one.Picture.Bytes)))
            .Select(same => new Place(same.First().Picture, [.. same.Select(one => one.Sprite)])),
    ];

    private static Entry Describe(Place place, Sprite sprite)
    {
        // Whole pixels may reach a little further than the picture; that belongs to the margin.
        float right = place.Picture.Width / sprite.Detail - sprite.Margin - sprite.Width;
        float bottom = place.Picture.Height / sprite.Detail - sprite.Margin - sprite.Height;
        return new(
            place.Page,
            [place.X, place.Y, place.Picture.Width, place.Picture.Height],
            [sprite.Width, sprite.Height],
            [sprite.Margin, sprite.Margin, MathF.Round(right, 3), MathF.Round(bottom, 3)],
            sprite.Stretch?.ToArray());
    }

    /// <summary>
    /// In rows, the highest pictures first. A picture higher than usual has a page to itself, so that it is loaded only when it is
    /// needed. Returns the number of pages.
    /// </summary>
    private static int Arrange(List<Place> places)
    {
        int page = 0, x = Edge, y = Edge, row = 0;
        bool isPageFull = false;
        foreach (Place place in places.OrderByDescending(place => place.Picture.Height).ThenBy(
            place => place.Sprites[0].Name, StringComparer.Ordinal))
        {
            SKBitmap picture = place.Picture;
            if (picture.Width + 2 * Edge > LargestPage || picture.Height + 2 * Edge > LargestPage)
                throw new InvalidOperationException($"{place.Sprites[0].Name} is larger than a page: give it less detail.");

            if (x + picture.Width + Edge > LargestPage)
                (x, y, row) = (Edge, y + row + Gap, 0);
            if (isPageFull || (y > Edge && y + picture.Height + Edge > UsualHeight))
                (page, x, y, row) = (page + 1, Edge, Edge, 0);

            (place.Page, place.X, place.Y) = (page, x, y);
            x += picture.Width + Gap;
            row = Math.Max(row, picture.Height);
            isPageFull = picture.Height > UsualHeight;
        }

        return page + 1;
    }

    private static SKBitmap Paint(List<Place> page)
    {
        // Textures of a multiple of four pixels suit every graphics card.
        int width = page.Max(place => place.X + place.Picture.Width) + Edge;
        int height = page.Max(place => place.Y + place.Picture.Height) + Edge;
        SKBitmap whole = new(new SKImageInfo((width + 3) / 4 * 4, (height + 3) / 4 * 4, SKColorType.RgbaF16, SKAlphaType.Premul));
        whole.Erase(SKColors.Transparent);
        using SKCanvas canvas = new(whole);
        foreach (Place place in page)
        {
            using SKPaint repeated = new()
            {
                Shader = place.Picture.ToShader(
                    SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKMatrix.CreateTranslation(place.X, place.Y)),
            };
            canvas.DrawRect(
                SKRect.Create(place.X - Edge, place.Y - Edge, place.Picture.Width + 2 * Edge, place.Picture.Height + 2 * Edge), repeated);
        }

        return whole;
    }
}
