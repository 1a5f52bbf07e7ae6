using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// The one picture that covers a mesh. Of each view it holds only what triangles show, and fits these pieces together like a puzzle:
/// nobody has to find them a place, and no two can meet.
/// </summary>
public sealed class Skin
{
    /// <summary>Pixels belong to views in squares of so many, which a picture of half or quarter the size doesn't mix.</summary>
    private const int Cell = 4;

    /// <summary>So many pixels around its triangles belong to a view, too.</summary>
    private const int Margin = 4;

    private readonly Dictionary<(int X, int Y), SkinCell> cells = [];
    private readonly Dictionary<SkinCell, (int X, int Y)> places = [];

    /// <param name="width">It is wider only if a piece is. The height follows.</param>
    public Skin(RaceMesh mesh, int width = 0)
    {
        List<SkinCell[]> pieces = [.. mesh.Indices.Select(corner => mesh.Vertices[corner].Texture).Chunk(3)
            .GroupBy(triangle => triangle[0].View)
            .SelectMany(view => PiecesOf(view.Key, view))
            .OrderByDescending(piece => piece.Length)];
        int columns = Math.Max(width / Cell, pieces.Max(piece => piece.Max(cell => cell.X) - piece.Min(cell => cell.X) + 1));
        foreach (SkinCell[] piece in pieces)
        {
            (int left, int top) = FirstFree(piece, columns);
            foreach (SkinCell cell in piece)
            {
                places[cell] = (left + cell.X, top + cell.Y);
                cells.Add(places[cell], cell);
            }
        }

        (Width, Height) = (Cell * columns, Cell * (cells.Keys.Max(cell => cell.Y) + 1));
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Where a point of a view lies on the skin, from 0 to 1.</summary>
    public Vector2 Find(SkinPoint point)
    {
        SkinCell cell = new(point.View, (int)point.Pixel.X / Cell, (int)point.Pixel.Y / Cell);
        (int x, int y) = places[cell];
        return (point.Pixel + Cell * new Vector2(x - cell.X, y - cell.Y)) / new Vector2(Width, Height);
    }

    /// <summary>What a pixel shows, or null if it is free.</summary>
    public SkinPoint? At(int pixel)
    {
        (int y, int x) = Math.DivRem(pixel, Width);
        return cells.TryGetValue((x / Cell, y / Cell), out SkinCell cell)
            ? new(cell.View, new(Cell * cell.X + x % Cell, Cell * cell.Y + y % Cell))
            : null;
    }

    /// <summary>Lays the bare paint of some figures on the skin, in linear light.</summary>
    public Picture Paint(params (TextureSheet Sheet, Sculpture Figure)[] figures)
    {
        Dictionary<SkinView, Picture> views = figures.SelectMany(part => part.Sheet.Paint(part.Figure)).ToDictionary();
        Picture skin = new(Width, Height);
        for (int i = 0; i < skin.Pixels.Length; i++)
        {
            if (At(i) is var (view, pixel) && views.TryGetValue(view, out Picture? seen) && pixel.X < view.Width && pixel.Y < view.Height)
                skin.Pixels[i] = seen.Pixels[(int)pixel.Y * view.Width + (int)pixel.X];
        }

        return skin;
    }

    /// <summary>The squares of a view in which triangles lie, in pieces that hang together.</summary>
    private static IEnumerable<SkinCell[]> PiecesOf(SkinView view, IEnumerable<SkinPoint[]> triangles)
    {
        using SKBitmap small = new(view.Width / Cell + 1, view.Height / Cell + 1);
        using SKCanvas canvas = new(small);
        using SKPaint pen = new()
        {
            Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 2 * Margin, IsAntialias = true,
            StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
        };
        canvas.Scale(1f / Cell);
        foreach (SkinPoint[] triangle in triangles)
        {
            using SKPathBuilder outline = new();
            outline.AddPoly([.. triangle.Select(corner => new SKPoint(corner.Pixel.X, corner.Pixel.Y))]);
            using SKPath path = outline.Detach();
            canvas.DrawPath(path, pen);
        }

        for (int y = 0; y < small.Height; y++)
            for (int x = 0; x < small.Width; x++)
                if (small.GetPixel(x, y).Alpha > 0)
                    yield return [.. Cut(x, y)];

        IEnumerable<SkinCell> Cut(int x, int y)
        {
            Stack<(int X, int Y)> open = new([(x, y)]);
            while (open.TryPop(out var next))
            {
                (x, y) = next;
                if (x < 0 || y < 0 || x >= small.Width || y >= small.Height || small.GetPixel(x, y).Alpha == 0)
                    continue;
                small.SetPixel(x, y, SKColor.Empty);
                yield return new(view, x, y);
                open.Push((x - 1, y));
                open.Push((x + 1, y));
                open.Push((x, y - 1));
                open.Push((x, y + 1));
            }
        }
    }

    /// <summary>By how many squares a piece has to move.</summary>
    private (int X, int Y) FirstFree(SkinCell[] piece, int columns)
    {
        int left = piece.Min(cell => cell.X), right = piece.Max(cell => cell.X), top = piece.Min(cell => cell.Y);
        for (int y = -top; ; y++)
        {
            for (int x = -left; x + right < columns; x++)
            {
                if (!Array.Exists(piece, cell => cells.ContainsKey((cell.X + x, cell.Y + y))))
                    return (x, y);
            }
        }
    }

    private readonly record struct SkinCell(SkinView View, int X, int Y);
}
