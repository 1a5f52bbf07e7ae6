/*
 * Draws one bitmap with two charts side by side, both of speed against experience. Draw lays out
 * the left chart and passes the horses that are not teachers to Curve one by one, then moves the
 * canvas one chart to the right and follows a single hero through its first evolutions. Grid lines
 * and curves both get their positions from Place, so they stay aligned when a margin or a limit
 * changes.
 */
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Shows how horses grow: every horse of the season from its first level to its last, and the road of one hero from
/// foal to legend. Both scales are logarithmic, so equal steps are equally many times more.
/// </summary>
public static class GrowthSheet
{
    /// <summary>
    /// Width and Height measure one chart before the zoom, so the bitmap is 2 * 760 * 1.5 = 2280 by
    /// 620 * 1.5 = 930 pixels.
    /// </summary>
    private const float Width = 760, Height = 620, Margin = 70, Zoom = 1.5f;
    private const double LeastExp = 10, MostExp = 100_000_000, LeastSpeed = 20, MostSpeed = 10_000;
    private const int Hero = 126;

    /// <summary>
    /// Curve looks its colour up here and throws for a rank without an entry, so a new rank needs
    /// one before its horses can be drawn.
    /// </summary>
    private static readonly Dictionary<HorseRank, SKColor> Colors = new()
    {
        [HorseRank.C] = new(0xFF8A8F98), [HorseRank.B] = new(0xFF3F8F5B), [HorseRank.A] = new(0xFF2F7FC8), [HorseRank.S] = new(0xFF7A4FC0),
        [HorseRank.SS] = new(0xFFB8409A), [HorseRank.L] = new(0xFFD0463C),
        [HorseRank.SL] = new(0xFFD98A1E), [HorseRank.UL] = new(0xFF2A2430),
    };

    public static SKBitmap Draw()
    {
        MasterTables tables = Season.Make(SeasonSources.Open()).Season!.Tables;
        SKBitmap sheet = new((int)(2 * Width * Zoom), (int)(Height * Zoom));
        using SKCanvas canvas = new(sheet);
        canvas.Clear(SKColors.White);
        canvas.Scale(Zoom);

        Axes(canvas, "Speed of every horse by the experience it has");
        // Later curves cover earlier ones, so sorting by rank leaves the highest numbered ranks on
        // top.
        foreach (MasterHorseData horse in tables.Horses.Where(horse => !horse.IsTeacher).OrderBy(horse => horse.Rank))
            Curve(canvas, horse, gathered: 0, width: 1);

        // The canvas is already scaled, so this moves by 760 units, which are 1140 pixels.
        canvas.Translate(Width, 0);
        Axes(canvas, "One hero's road, with all experience since the first day");
        int sum = 0;
        // Follows only the first evolution of each card. The road has to end at a card without
        // one, as nothing else leaves the loop.
        for (MasterHorseData hero = tables.GetHorseData(Hero); ; hero = tables.GetHorseData(hero.Evolutions[0].TargetId))
        {
            // Drawn before the sum grows, so a card's curve starts after the experience of the
            // cards before it and not after its own.
            Curve(canvas, hero, sum, width: 3);
            sum += new NwDataUserHorse(hero, 1).GetLevelExp(hero.MaxLevel);
            if (!hero.Evolutions[0].Exists)
                return sheet;
        }
    }

    private static void Curve(SKCanvas canvas, MasterHorseData card, int gathered, float width)
    {
        using SKPathBuilder path = new();
        for (int level = 1; level <= card.MaxLevel; level++)
        {
            var horse = new NwDataUserHorse(card, level);
            SKPoint point = Place(gathered + horse.GetLevelExp(level), horse.Speed);
            if (level == 1)
                path.MoveTo(point);
            else
                path.LineTo(point);
        }

        using SKPath line = path.Detach();
        using SKPaint ink = new() { IsAntialias = true, IsStroke = true, StrokeWidth = width, Color = Colors[card.Rank] };
        canvas.DrawPath(line, ink);
        if (width > 1)
            Write(canvas, $"{card.Rank} {card.Name}", line.LastPoint, SKTextAlign.Right, ink.Color);
    }

    private static void Axes(SKCanvas canvas, string title)
    {
        using SKPaint faint = new() { Color = new(0xFFE2E2E6) };
        // Ten times more at each step gives eight lines, from 10 to 100,000,000, evenly spaced on
        // the logarithmic scale.
        for (double exp = LeastExp; exp <= MostExp; exp *= 10)
        {
            canvas.DrawLine(Place(exp, LeastSpeed), Place(exp, MostSpeed), faint);
            Write(canvas, $"{exp:N0}", Place(exp, LeastSpeed) + new SKPoint(0, 18), SKTextAlign.Center, SKColors.Gray);
        }

        foreach (int speed in new[] { 20, 50, 100, 200, 500, 1000, 2000, 5000, 10000 })
        {
            canvas.DrawLine(Place(LeastExp, speed), Place(MostExp, speed), faint);
            Write(canvas, $"{speed:N0}", Place(LeastExp, speed) + new SKPoint(-6, 4), SKTextAlign.Right, SKColors.Gray);
        }

        Write(canvas, title, new(Width / 2, 30), SKTextAlign.Center, SKColors.Black);
        // The place in the legend comes from the rank's number and not from the order of the
        // dictionary.
        foreach ((HorseRank rank, SKColor color) in Colors)
            Write(canvas, rank.ToString(), new(Margin + 20 + 34 * (int)rank, 56), SKTextAlign.Center, color);
    }

    private static void Write(SKCanvas canvas, string text, SKPoint at, SKTextAlign align, SKColor color)
    {
        using SKFont font = new(Fonts.ExtraBold, 12);
        using SKPaint ink = new() { IsAntialias = true, Color = color };
        canvas.DrawText(text, at, align, font, ink);
    }

    private static SKPoint Place(double exp, double speed) => new(
        Margin + (Width - 2 * Margin) * Share(exp, LeastExp, MostExp),
        Height - Margin - (Height - 2 * Margin) * Share(speed, LeastSpeed, MostSpeed));

    /// <summary>
    /// Gives the part of the way from least to most, counted in logarithms: an experience of 1,000
    /// is log(100) / log(10,000,000) = 2/7, which Place puts at 70 + 620 * 2/7, about 247. The
    /// clamp holds outliers on the edge, and an experience of 0, whose logarithm is minus infinity,
    /// lands on the left one.
    /// </summary>
    private static float Share(double value, double least, double most) =>
        (float)Math.Clamp(Math.Log(value / least) / Math.Log(most / least), 0, 1);
}
