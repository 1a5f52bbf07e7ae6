using SkiaSharp;
using static Rosette.Studio.Brush;

namespace Rosette.Studio;

/// <summary>
/// All pictures of the scenery on one page, pictures/course. Strips are as wide as the page, so that they can repeat along the
/// track; single things stand below them.
/// </summary>
internal sealed class CourseSheet
{
    public const int Width = 1024;

    /// <summary>Room around each picture, so that its small copies for the distance do not mix with the neighbours.</summary>
    private const int Margin = 8;

    private readonly SKBitmap page = new(new SKImageInfo(Width, Width, SKColorType.Rgba8888, SKAlphaType.Premul));
    private readonly Dictionary<string, SKRectI> places = [];
    private readonly SKCanvas canvas;
    private int x = Margin, y = Margin, row;

    private CourseSheet()
    {
        canvas = new(page);
        canvas.Clear(SKColors.Transparent);

        for (int seats = 0; seats < 6; seats++)
            Strip($"crowd/{seats}", 32, canvas => CourseStrips.Crowd(canvas, seats));
        Strip("forest", 110, CourseStrips.Forest);
        Strip("rail", 64, CourseStrips.Rail);
        Strip("hedge", 56, CourseStrips.Hedge);
        Strip("windows", 56, CourseStrips.Windows);
        Strip("boards", 40, CourseStrips.Boards);
        Strip("bunting", 36, CourseStrips.Bunting);

        Many(
            "tree", 150, 176, [(0x3F8F3Au, 0x9BD65Bu), (0x2F7D4Au, 0x7CCB74u), (0xD9648Eu, 0xFFC9DCu), (0x5B9A32u, 0xC4E26Au)],
            (tree, i) => CourseThings.Tree(canvas, tree.Item1, tree.Item2, i));
        Single("disc", 84, 84, () => CourseThings.Disc(canvas));
        Single("lamps", 96, 64, () => CourseThings.Lamps(canvas));
        Single("glow", 96, 96, () => CourseThings.Soft(canvas, 96, Rgb(0xFFFFFF), Rgb(0xFFFFFF, 90), Rgb(0xFFFFFF, 20), Rgb(0xFFFFFF, 0)));
        Single("screen", 128, 76, () => CourseThings.Screen(canvas));

        // By ground: turf, dirt.
        Many("puff", 64, 64, [0xEFF6E4u, 0xE9C79Cu], (color, _) =>
            CourseThings.Soft(canvas, 64, Rgb(color, 230), Rgb(color, 170), Rgb(color, 0)));
        Many("clod", 24, 24, [0x4E8F2Fu, 0x9A683Cu], (color, _) => CourseThings.Clod(canvas, color));

        Many("number", 44, 44, Enumerable.Range(1, 8), (number, _) => CourseThings.Number(canvas, number));
        Many("flag", 80, 32, [0xFF5A4Fu, 0xFFC532u, 0x38A8F0u], (color, _) => CourseThings.Flag(canvas, color));

        // By element: fire, water, wind, light, earth.
        Many(
            "ember", 32, 32, [0xFF6A2Au, 0x3FA9FFu, 0x58D06Au, 0xFFD83Fu, 0xC98A4Au],
            (color, _) => CourseThings.Soft(canvas, 32, Rgb(0xFFFFFF), Rgb(color, 220), Rgb(color, 0)));

        Plain("white", 0xFBFBF6);
    }

    public static void Write(Results results)
    {
        CourseSheet sheet = new();
        results.Write("pictures/course-0.png", sheet.page);
        Atlas.WriteList(results, "course", 1, sheet.places.Select(place => ($"course-{place.Key}", Entry(place.Value))));
    }

    private static Atlas.Entry Entry(SKRectI place) =>
        new(0, [place.Left, place.Top, place.Width, place.Height], [place.Width, place.Height], null, null);

    private void Strip(string name, int height, Action<SKCanvas> paint)
    {
        NextRow();
        for (int copy = -1; copy <= 0; copy++)
            Paint(copy * Width, y, new SKRect(0, y - Margin / 2, Width, y + height + Margin / 2), () => paint(canvas));
        places[name] = SKRectI.Create(0, y, Width, height);
        row = height;
        NextRow();
    }

    private void Many<T>(string name, int width, int height, IEnumerable<T> kinds, Action<T, int> paint)
    {
        int i = 0;
        foreach (T kind in kinds)
        {
            int number = i++;
            Single($"{name}/{number}", width, height, () => paint(kind, number));
        }
    }

    private void Single(string name, int width, int height, Action paint)
    {
        if (x + width + Margin > Width)
            NextRow();
        if (y + height > Width)
            throw new InvalidOperationException("The sheet of the course is full.");

        Paint(x, y, new SKRect(x - Margin / 2, y - Margin / 2, x + width + Margin / 2, y + height + Margin / 2), paint);
        places[name] = SKRectI.Create(x, y, width, height);
        x += width + Margin;
        row = Math.Max(row, height);
    }

    /// <summary>A plain colour.</summary>
    private void Plain(string name, uint color) => Single(name, 8, 8, () => canvas.DrawRect(-4, -4, 16, 16, Fill(color)));

    private void Paint(float left, float top, SKRect area, Action paint)
    {
        canvas.Save();
        canvas.ClipRect(area);
        canvas.Translate(left, top);
        paint();
        canvas.Restore();
    }

    private void NextRow()
    {
        if (row > 0)
            y += row + Margin;
        (x, row) = (Margin, 0);
    }
}
