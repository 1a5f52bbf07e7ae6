using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Puts a rendered horse on its element's background and into its rank's frame.</summary>
public static class CardPainter
{
    private static readonly SKColor Line = new(38, 18, 22);
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static SKBitmap Portrait(SKBitmap horse, CardHorse card, int size)
    {
        var (element, rank) = (card.Element, card.Rank);
        SKBitmap picture = new(size, size);
        using SKCanvas canvas = new(picture);
        SKRect area = new(size * 0.02f, size * 0.02f, size * 0.98f, size * 0.98f);
        using SKRoundRect outline = new(area, size * 0.13f);
        canvas.Save();
        canvas.ClipRoundRect(outline, antialias: true);
        Background(canvas, size, element, rank);
        Figure(canvas, horse, size, CardStyle.Colors(element).Bright, rank);
        Shade(canvas, size, element);
        canvas.Restore();
        Frame(canvas, outline, size, rank);
        Badge(canvas, size, rank, card.Plus);
        return picture;
    }

    private static void Background(SKCanvas canvas, float size, HorseElement element, HorseRank rank)
    {
        var (bright, middle, deep) = CardStyle.Colors(element);
        SKPoint center = new(size * 0.52f, size * 0.42f);
        using SKPaint fill = new() { IsAntialias = true };
        fill.Shader = SKShader.CreateRadialGradient(center, size * 0.78f, [bright, middle, deep], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, size, size, fill);
        if (rank >= HorseRank.A)
            Rays(canvas, center, size, bright.WithAlpha((byte)(50 + 8 * (int)rank)));
        using SKPaint motif = new() { IsAntialias = true, Color = bright.WithAlpha(110) };
        Random random = new(7 * (int)element);
        for (int i = 0; i < 9; i++)
        {
            float angle = i * 0.698f + 0.3f;
            float reach = size * (0.33f + 0.14f * random.NextSingle());
            float scale = size * (0.06f + 0.06f * random.NextSingle());
            SKMatrix turn = SKMatrix.CreateRotation(element is HorseElement.Wind or HorseElement.Earth ? angle * 2 : 0);
            SKMatrix place = SKMatrix.CreateScaleTranslation(
                scale, scale, center.X + MathF.Cos(angle) * reach * 1.15f, center.Y + MathF.Sin(angle) * reach);
            using SKPath shape = Motif(element);
            shape.Transform(turn.PostConcat(place));
            canvas.DrawPath(shape, motif);
        }

        if (rank >= HorseRank.S)
            Sparks(canvas, size, rank);
    }

    /// <summary>Flame, drop, leaf, star and crystal in a unit circle.</summary>
    private static SKPath Motif(HorseElement element) => SKPath.ParseSvgPathData(element switch
    {
        HorseElement.Fire => "M0 -1.2 C0.2 -0.5 0.8 -0.3 0.7 0.3 C0.65 0.8 0.3 1 0 1 C-0.4 1 -0.7 0.7 -0.7 0.3"
            + " C-0.7 0 -0.5 -0.1 -0.4 -0.4 C-0.2 -0.2 -0.1 -0.7 0 -1.2 Z",
        HorseElement.Water =>
            "M0 -1.1 C0.2 -0.6 0.7 -0.1 0.7 0.35 C0.7 0.8 0.35 1 0 1 C-0.35 1 -0.7 0.8 -0.7 0.35 C-0.7 -0.1 -0.2 -0.6 0 -1.1 Z",
        HorseElement.Wind => "M-1 0.5 C-0.8 -0.6 0.2 -0.9 1 -0.6 C0.9 0.3 0 0.9 -0.7 0.5 L-1 0.8 Z",
        HorseElement.Light => "M0 -1.2 L0.2 -0.2 L1.2 0 L0.2 0.2 L0 1.2 L-0.2 0.2 L-1.2 0 L-0.2 -0.2 Z",
        _ => "M-0.3 -1 L0.5 -0.8 L0.8 0.2 L0.2 1 L-0.7 0.6 L-0.8 -0.3 Z",
    });

    private static void Rays(SKCanvas canvas, SKPoint center, float size, SKColor color)
    {
        using SKPathBuilder builder = new();
        for (int i = 0; i < 14; i++)
        {
            SKPoint Far(float a) => new(center.X + MathF.Cos(a) * size * 1.2f, center.Y + MathF.Sin(a) * size * 1.2f);
            float angle = i * MathF.Tau / 14 + 0.1f;
            builder.AddPoly([center, Far(angle), Far(angle + 0.2f)], true);
        }
        using SKPath rays = builder.Detach();
        using SKPaint paint = new() { IsAntialias = true };
        paint.Shader = SKShader.CreateRadialGradient(center, size * 0.75f, [color, color.WithAlpha(0)], SKShaderTileMode.Clamp);
        canvas.DrawPath(rays, paint);
    }

    /// <summary>A figure alone, with a thin dark line around it that keeps it apart from any background.</summary>
    public static SKBitmap Outlined(SKBitmap figure)
    {
        SKBitmap picture = new(figure.Width, figure.Height);
        using SKCanvas canvas = new(picture);
        using SKImage image = SKImage.FromBitmap(figure);
        SKRect box = new(0, 0, figure.Width, figure.Height);
        Silhouette(canvas, image, box, Line, figure.Width * 0.0028f, figure.Width * 0.0009f);
        canvas.DrawImage(image, box, Smooth);
        return picture;
    }

    private static void Figure(SKCanvas canvas, SKBitmap horse, float size, SKColor glow, HorseRank rank)
    {
        SKRect box = new(0, 0, size, size);
        using SKImage image = SKImage.FromBitmap(horse);
        Silhouette(canvas, image, box, glow, size * (0.010f + 0.003f * (int)rank), size * (0.016f + 0.003f * (int)rank));
        Silhouette(canvas, image, box, Line, size * 0.008f, size * 0.003f);
        canvas.DrawImage(image, box, Smooth);
    }

    private static void Silhouette(SKCanvas canvas, SKImage image, SKRect box, SKColor color, float grow, float blur)
    {
        using SKColorFilter tint = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        using SKImageFilter wide = SKImageFilter.CreateDilate(grow, grow);
        using SKImageFilter soft = SKImageFilter.CreateBlur(blur, blur, wide);
        using SKPaint paint = new() { ColorFilter = tint, ImageFilter = soft };
        canvas.DrawImage(image, box, Smooth, paint);
    }

    /// <summary>Glitter along the upper edge, behind the ears.</summary>
    private static void Sparks(SKCanvas canvas, float size, HorseRank rank)
    {
        using SKPaint spark = new() { IsAntialias = true, Color = SKColors.White.WithAlpha(235) };
        Random random = new((int)rank);
        for (int i = 0; i < 2 * ((int)rank - 2); i++)
        {
            using SKPath star = Motif(HorseElement.Light);
            float s = size * (0.012f + 0.026f * random.NextSingle());
            float angle = -MathF.PI * random.NextSingle(), reach = 0.36f + 0.06f * random.NextSingle();
            star.Transform(SKMatrix.CreateScaleTranslation(s, s, size * (0.5f + reach * MathF.Cos(angle)),
                size * (0.48f + reach * MathF.Sin(angle))));
            canvas.DrawPath(star, spark);
        }
    }

    private static void Shade(SKCanvas canvas, float size, HorseElement element)
    {
        SKColor deep = CardStyle.Colors(element).Deep;
        using SKPaint shade = new();
        shade.Shader = SKShader.CreateLinearGradient(new(0, size * 0.68f), new(0, size), [deep.WithAlpha(0), deep.WithAlpha(200)],
            SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, size, size, shade);
    }

    private static void Frame(SKCanvas canvas, SKRoundRect outline, float size, HorseRank rank)
    {
        float width = size * (0.040f + 0.0035f * (int)rank);
        SKColor[] metal = CardStyle.Metal(rank);
        SKColor[] ring = [.. metal, .. metal, metal[0]];
        using SKRoundRect inner = new(outline);
        inner.Deflate(width / 2, width / 2);
        using SKPaint line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
        (line.Color, line.StrokeWidth) = (new SKColor(40, 20, 20), width + size * 0.022f);
        canvas.DrawRoundRect(inner, line);
        line.StrokeWidth = width;
        line.Shader = SKShader.CreateSweepGradient(new(size / 2, size / 2), ring);
        canvas.DrawRoundRect(inner, line);
        // A light upper and a dark lower edge turn the flat ring into a rounded bar.
        line.StrokeWidth = width * 0.28f;
        line.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, size), [SKColors.White.WithAlpha(190), SKColors.White.WithAlpha(30)],
            SKShaderTileMode.Clamp);
        using SKRoundRect shine = new(outline);
        shine.Deflate(width * 0.32f, width * 0.32f);
        canvas.DrawRoundRect(shine, line);
        if (rank >= HorseRank.SS)
            Gems(canvas, size, width, rank);
    }

    private static void Gems(SKCanvas canvas, float size, float width, HorseRank rank)
    {
        SKColor[] metal = CardStyle.Metal(rank);
        SKPoint[] places = [new(0.5f, 0.066f), new(0.066f, 0.5f), new(0.934f, 0.5f)];
        foreach (SKPoint place in places)
        {
            SKPoint p = new(place.X * size, place.Y * size);
            float r = width * 0.80f;
            using SKPathBuilder builder = new();
            builder.AddPoly([new(p.X, p.Y - r), new(p.X + r, p.Y), new(p.X, p.Y + r), new(p.X - r, p.Y)], true);
            using SKPath gem = builder.Detach();
            using SKPaint paint = new()
            {
                IsAntialias = true, Color = new SKColor(40, 20, 20), Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = size * 0.016f, StrokeJoin = SKStrokeJoin.Round
            };
            canvas.DrawPath(gem, paint);
            paint.Style = SKPaintStyle.Fill;
            paint.Shader = SKShader.CreateLinearGradient(
                new(p.X - r, p.Y - r), new(p.X + r, p.Y + r), [SKColors.White, metal[^2], metal[0]], SKShaderTileMode.Clamp);
            canvas.DrawPath(gem, paint);
        }
    }

    private static void Badge(SKCanvas canvas, float size, HorseRank rank, bool plus)
    {
        string text = rank + (plus ? "+" : "");
        float letter = size * 0.17f;
        using SKPath path = RankLetters.Path(text, size * 0.10f, size * 0.745f, letter);
        using SKPaint line = new()
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round
        };
        (line.Color, line.StrokeWidth) = (new SKColor(40, 16, 20), letter * 0.52f);
        canvas.DrawPath(path, line);
        (line.Color, line.StrokeWidth) = (SKColors.White, letter * 0.33f);
        canvas.DrawPath(path, line);
        SKColor[] metal = CardStyle.Metal(rank);
        line.StrokeWidth = letter * 0.22f;
        line.Shader = SKShader.CreateLinearGradient(
            new(0, size * 0.74f), new(0, size * 0.92f), [metal[1], metal[0]], SKShaderTileMode.Clamp);
        canvas.DrawPath(path, line);
    }
}
