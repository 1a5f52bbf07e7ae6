namespace Rosette.Client;

/// <summary>A panel that stands on the footer. It belongs to a screen, and slides in and out sideways with it.</summary>
public abstract class FooterPanel : Node
{
    protected const float BodyWidth = 312;

    private const float Gap = 3;

    protected FooterPanel(float height)
    {
        Z = Depths.FooterPanel;
        Room = height + 2 * Gap;
        Add(
            Body = new Node { X = App.Width / 2, Size = new(BodyWidth, height) },
            new LayoutAdjuster(() => Body.Y = MenuFrame.FooterHeight + Room / 2 - App.Current.Height));
    }

    /// <summary>The height that it takes from the screen's area.</summary>
    public float Room { get; }

    /// <summary>Holds the content, around its own centre.</summary>
    protected Node Body { get; }
}
