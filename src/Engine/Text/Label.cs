using System.Numerics;

namespace Rosette.Engine;

public enum Align { Left, Center, Right }

/// <summary>
/// Text from distance-field glyphs, sharp at any size. "[#RRGGBB]" colours what follows, "[-]" ends the colour, "\n" breaks the line.
/// </summary>
public class Label : Node
{
    private readonly TextLayout layout = new();
    private bool laidOut;

    public Label(string text = "") : this(text, Stage.Current.Theme.Text)
    {
    }

    public Label(TextStyle style) : this("", style)
    {
    }

    public Label(string text, TextStyle style)
    {
        Text = text;
        Style = style;
    }

    /// <summary>Sets font, size, colour and outline at once.</summary>
    public TextStyle Style
    {
        set
        {
            Font = value.Font;
            TextSize = value.Size;
            Color = value.Color;
            Edge = value.Outline * value.Size;
            EdgeColor = value.OutlineColor;
        }
    }

    public string Text { get; set => Set(ref field, value); } = "";

    /// <summary>Shows colour tags literally, for text that players have typed.</summary>
    public bool IsPlain { get; set => Set(ref field, value); }

    public Font Font { get; set => Set(ref field, value); }

    /// <summary>The font size, in units an em.</summary>
    public float TextSize { get; set => Set(ref field, value); }

    public Color Color { get; set; }

    /// <summary>The outline's width in units; 0 for none.</summary>
    public float Edge { get; set; }

    public Color EdgeColor { get; set; }

    /// <summary>The offset of the shadow, which has the outline's colour; zero for none.</summary>
    public Vector2 Shadow { get; set; }

    /// <summary>The alignment of the lines. Follows the anchor unless it is set.</summary>
    public Align? Align { get; set => Set(ref field, value); }

    /// <summary>Lines break at this width; 0 for never. A longer word is cut, unless <see cref="MaxWidth"/> squeezes it.</summary>
    public float WrapWidth { get; set => Set(ref field, value); }

    /// <summary>Lines break sooner where that makes them equally long. Centred lines always do.</summary>
    public bool IsBalanced { get; set => Set(ref field, value); }

    /// <summary>Lines that are wider are squeezed to this width; 0 for never.</summary>
    public float MaxWidth { get; set => Set(ref field, value); }

    /// <summary>Further lines are cut off and replaced by <see cref="Suffix"/>; 0 for no limit.</summary>
    public int MaxLines { get; set => Set(ref field, value); }

    public string Suffix { get; set => Set(ref field, value); } = "...";

    /// <summary>Extra spacing between glyphs, in units.</summary>
    public float Spacing { get; set => Set(ref field, value); }

    /// <summary>The line spacing, as a multiple of the font's own.</summary>
    public float LineHeight { get; set => Set(ref field, value); } = 1;

    /// <summary>The size that the text takes, after wrapping, squeezing and cutting.</summary>
    public Vector2 TextExtent => Layout().Size;

    public int Lines => Layout().Lines;

    /// <summary>The bounds of the last character that is shown.</summary>
    public Box PlaceOfLast => PlaceOf(Math.Max(0, Layout().Characters - 1), 1);

    /// <summary>Colours that share each glyph from top to bottom, in place of <see cref="Color"/>.</summary>
    private protected virtual ReadOnlySpan<Color> Stripes => [];

    /// <summary>The bounds of a range of characters, up to the end of its line. Colour tags don't count.</summary>
    public Box PlaceOf(int first, int count)
    {
        TextLayout ready = Layout();
        Box box = Anchor.Place(ready.Size);
        Box part = ready.PlaceOf(first, count);
        return new(box.Left + part.Left, box.Top + part.Top, box.Left + part.Right, box.Top + part.Bottom);
    }

    public override bool Covers(Vector2 point) => Anchor.Place(Size == default ? TextExtent : Size).Contains(FromStage(point));

    protected override void Draw(Canvas canvas)
    {
        if (Text.Length == 0)
            return;

        TextLayout ready = Layout();
        Box box = Anchor.Place(ready.Size);
        Color shadow = EdgeColor.WithAlpha(0.5f);
        if (Shadow != default)
            ready.Draw(canvas, new Vector2(box.Left, box.Top) + Shadow, shadow, Edge, shadow, plain: true, stripes: []);

        // The outlines lie under all glyphs, or each would cut into the glyph before it. Text that is see-through would show them.
        bool isSolid = Color.A == 255 && canvas.Alpha >= 1;
        if (Edge > 0 && isSolid)
            ready.Draw(canvas, new(box.Left, box.Top), EdgeColor, Edge, EdgeColor, plain: true, stripes: []);
        ready.Draw(canvas, new(box.Left, box.Top), Color, isSolid ? 0 : Edge, EdgeColor, plain: false, Stripes);
    }

    private TextLayout Layout()
    {
        if (!laidOut)
            layout.Lay(this, Stage.Current.Glyphs);
        laidOut = true;
        return layout;
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        laidOut = false;
    }
}
