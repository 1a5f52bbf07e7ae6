namespace Rosette.Client.Menus;

/// <summary>A framed view of the racecourse: what lies around the horizon of a ground.</summary>
public sealed class FramedView : Node
{
    // Measured from the top of a ground. A high view begins above the flags, and a low one below the roofs. What is still higher shows more
    // of the sky, where there is room for words; what is still lower shows less of the stands, so that horses have grass under them.
    private const float Flags = 162, Eaves = 210, Track = 313, Grass = 375;
    private const float High = 150;

    private readonly Sprite view;
    private readonly Node window;

    /// <param name="ground">A picture as large as the screen.</param>
    public FramedView(string ground, Vector2 size)
    {
        Size = size;
        Vector2 inside = size - new Vector2(2 * PictureFrame.Rim);
        float top = inside.Y < High ? MathF.Max(Eaves, Track - inside.Y) : MathF.Min(Flags, Grass - inside.Y);
        view = new Sprite(ground) { Anchor = Anchor.Top, Y = top + inside.Y / 2 };
        Preload(view.Picture!.Texture);

        // The night stands in for a view that is still loading.
        Add(
            new Sprite("white") { Size = inside, Color = Colors.Night },
            window = new Window { Size = inside, Nodes = [view] },
            new PictureFrame(inside));
    }

    /// <summary>Multiplied into the view.</summary>
    public Color Light { set => view.Color = value; }

    /// <summary>Darkens the view softly, so that words stand out from it.</summary>
    public void Shade(Box words) =>
        window.Add(new Sprite("glow") { At = words.Middle, Size = 1.8f * words.Size, Color = Colors.Night.WithAlpha(0.25f) });

    private sealed class Window : Node
    {
        protected override bool Clips => true;
    }
}
