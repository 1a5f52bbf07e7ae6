using System.Numerics;

namespace Rosette.Engine;

/// <summary>The side from which a gauge fills.</summary>
public enum Side { Left, Top, Right, Bottom }

/// <summary>
/// Draws a picture, as nine slices if it has borders. It can be tinted, blended additively, filled in part, scrolled and tiled, and play
/// the numbered frames of an animation.
/// </summary>
public class Sprite : Node
{
    private Picture? picture;
    private Picture[] frames = [];
    private float framesShown;
    private float rate;
    private bool loops;

    public Sprite()
    {
    }

    public Sprite(string name) => Show(name);

    public Sprite(Picture picture) => Picture = picture;

    /// <summary>The picture. A node that has no size yet takes the picture's.</summary>
    public Picture? Picture
    {
        get => picture;
        set
        {
            picture = value;
            if (Size == default && value != null)
                Size = value.Size;
        }
    }

    /// <summary>Multiplies the picture's colours.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Added to the picture's colours, for flashes.</summary>
    public Color Tint { get; set; } = Color.Clear;

    /// <summary>Blends additively.</summary>
    public bool Glows { get; set; }

    /// <summary>How much of it is seen, from 0 to 1, beginning at <see cref="FillFrom"/>.</summary>
    public float Fill { get; set; } = 1;

    public Side FillFrom { get; set; }

    /// <summary>Scrolls the picture within the sprite, in multiples of its size; it wraps around.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>How many times the picture is tiled.</summary>
    public Vector2 Repeat { get; set; } = Vector2.One;

    /// <summary>Called when an animation has shown its last frame, each time round.</summary>
    public Action? CycleEnded { get; set; }

    /// <summary>Shows a picture, or one frame of an animation, and stays there.</summary>
    public void Show(string name, int frame = 0)
    {
        frames = Stage.Current.Pictures.Frames(name);
        framesShown = Math.Clamp(frame, 0, frames.Length - 1);
        rate = 0;
        Picture = frames[(int)framesShown];
    }

    /// <summary>Plays the frames of an animation.</summary>
    public void Animate(string name, float framesPerSecond, bool loop = true)
    {
        Show(name);
        rate = framesPerSecond;
        loops = loop;

        // A frame on an atlas page that has not arrived yet would be a gap in the animation.
        Preload(frames.Select(static frame => frame.Texture).Distinct());
    }

    public Tween ColorTo(Color color, float seconds, Ease ease = Ease.ExpoOut, float delay = 0)
    {
        Color? from = null;
        return Tween(seconds, t => Color = Color.Lerp(from ??= Color, color, t), ease, delay);
    }

    protected override void Update()
    {
        if (rate <= 0)
            return;

        framesShown += rate * Stage.Current.Clock.Delta;
        if (framesShown >= frames.Length)
        {
            framesShown = loops ? framesShown % frames.Length : frames.Length - 1;
            if (!loops)
                rate = 0;
            Picture = frames[(int)framesShown];
            CycleEnded?.Invoke();
            return;
        }

        Picture = frames[(int)framesShown];
    }

    protected override void Draw(Canvas canvas)
    {
        if (picture == null || Fill <= 0)
            return;

        Box visible = VisibleBox();
        if (picture.Stretches)
            DrawStretched(canvas, picture, visible);
        else if (Shift != default || Repeat != Vector2.One)
            DrawRepeated(canvas, picture, visible);
        else
            DrawWhole(canvas, picture, visible);
    }

    private void DrawWhole(Canvas canvas, Picture whole, in Box visible)
    {
        Vector2 scale = Size / whole.Size;
        Edges margin = whole.Margin;
        Box box = Extent;
        var outer = new Box(
            box.Left - margin.Left * scale.X,
            box.Top + margin.Top * scale.Y,
            box.Right + margin.Right * scale.X,
            box.Bottom - margin.Bottom * scale.Y);
        DrawSlice(canvas, whole, outer, whole.Part, visible.And(outer));
    }

    // Nine slices: the corners keep their size, the sides stretch one way, the middle both ways.
    private void DrawStretched(Canvas canvas, Picture whole, in Box visible)
    {
        Box box = Extent;
        (Edges margin, Edges border) = (whole.Margin, whole.Borders);
        Vector4 part = whole.Part;
        float pixels = (part.Z - part.X) / (whole.Size.X + margin.Left + margin.Right);

        // A sprite that is smaller than its borders shrinks them.
        Vector2 room = Size / Vector2.Max(new(1e-3f), new(border.Left + border.Right, border.Top + border.Bottom));
        float shrink = MathF.Min(1, MathF.Min(room.X, room.Y));
        ReadOnlySpan<float> xs =
            [box.Left - margin.Left, box.Left + border.Left * shrink, box.Right - border.Right * shrink, box.Right + margin.Right];
        ReadOnlySpan<float> ys =
            [box.Top + margin.Top, box.Top - border.Top * shrink, box.Bottom + border.Bottom * shrink, box.Bottom - margin.Bottom];
        ReadOnlySpan<float> us =
            [part.X, part.X + (margin.Left + border.Left) * pixels, part.Z - (margin.Right + border.Right) * pixels, part.Z];
        ReadOnlySpan<float> vs =
            [part.Y, part.Y + (margin.Top + border.Top) * pixels, part.W - (margin.Bottom + border.Bottom) * pixels, part.W];
        Box seen = visible.And(new(xs[0], ys[0], xs[3], ys[3]));
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var slice = new Box(xs[column], ys[row], xs[column + 1], ys[row + 1]);
                if (slice.Width <= 0 || slice.Height <= 0)
                    continue;

                // A slice that is smaller than its source is cropped to the middle, because scaling it down would blur it.
                float spareX = column == 1 ? MathF.Max(0, us[2] - us[1] - slice.Width * pixels) / 2 : 0;
                float spareY = row == 1 ? MathF.Max(0, vs[2] - vs[1] - slice.Height * pixels) / 2 : 0;
                Vector4 source = new(us[column] + spareX, vs[row] + spareY, us[column + 1] - spareX, vs[row + 1] - spareY);
                DrawSlice(canvas, whole, slice, source, seen);
            }
        }
    }

    private void DrawRepeated(Canvas canvas, Picture whole, in Box visible)
    {
        Box box = Extent;
        Vector2 tile = Size / Repeat;
        float left = (Shift.X - MathF.Floor(Shift.X) - 1) * tile.X;
        float top = (Shift.Y - MathF.Floor(Shift.Y) - 1) * tile.Y;
        for (float y = top; y < Height; y += tile.Y)
        {
            for (float x = left; x < Width; x += tile.X)
            {
                Box slice = new(box.Left + x, box.Top - y, box.Left + x + tile.X, box.Top - y - tile.Y);
                DrawSlice(canvas, whole, slice, whole.Part, visible.And(box));
            }
        }
    }

    // Draws the visible part of a slice, cropping its texture region to match.
    private void DrawSlice(Canvas canvas, Picture whole, in Box slice, Vector4 part, in Box visible)
    {
        Box rest = slice.And(visible);
        if (rest.Width <= 0 || rest.Height <= 0)
            return;

        var scale = new Vector2((part.Z - part.X) / slice.Width, (part.W - part.Y) / slice.Height);
        var cut = new Vector4(
            part.X + (rest.Left - slice.Left) * scale.X,
            part.Y + (slice.Top - rest.Top) * scale.Y,
            part.Z - (slice.Right - rest.Right) * scale.X,
            part.W - (rest.Bottom - slice.Bottom) * scale.Y);
        canvas.Quad(whole.Texture, rest, cut, Color.Pack(canvas.Alpha, Glows), Tint.Pack());

        // A picture with a margin has soft edges of its own.
        if (canvas.IsSlanted && whole.Margin == default)
        {
            canvas.Soften(
                rest.Left == visible.Left, rest.Top == visible.Top, rest.Right == visible.Right, rest.Bottom == visible.Bottom);
        }
    }

    private Box VisibleBox()
    {
        // The margin belongs to the whole picture only.
        if (Fill >= 1)
            return new(float.NegativeInfinity, float.PositiveInfinity, float.PositiveInfinity, float.NegativeInfinity);

        Box box = Extent;
        return FillFrom switch
        {
            Side.Left => box with { Right = box.Left + Width * Fill },
            Side.Right => box with { Left = box.Right - Width * Fill },
            Side.Top => box with { Bottom = box.Top - Height * Fill },
            _ => box with { Top = box.Bottom + Height * Fill },
        };
    }
}
