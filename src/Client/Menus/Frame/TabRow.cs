namespace Rosette.Client.Menus;

/// <summary>Tabs side by side, standing on a golden line as wide as the screen. The chosen one is golden and takes no tap.</summary>
public sealed class TabRow : Node
{
    /// <summary>The height that it takes, with a gap above it.</summary>
    public const float Room = 33;

    private const float TabHeight = 27;
    private const float FullWidth = 308;
    private const float Gap = 2;

    private readonly Button[] tabs;
    private readonly Badge[] badges;

    /// <summary>Stands right under the title bar.</summary>
    /// <param name="choose">Called with the index of a tab that the player wants.</param>
    /// <param name="width">The width of all tabs together. They begin at the left edge of a list.</param>
    public TabRow(IReadOnlyList<string> captions, Action<int> choose, float width = FullWidth)
    {
        float pitch = width / captions.Count;
        At = new(App.Width / 2, MenuFrame.Top - Room);
        tabs = [.. captions.Select(Tab)];
        badges = [.. tabs.Select(static tab => new Badge { At = tab.At + new Vector2(tab.Width / 2 - 16, 1) })];
        Add([.. tabs, .. badges]);
        Add(new Sprite("white") { Size = new(App.Width, 2), Color = Colors.GoldDeep, Y = 1 });

        Button Tab(string caption, int index) => new(caption, "tab")
        {
            At = new((index + 0.5f) * pitch - FullWidth / 2, TabHeight / 2 + 1),
            Size = new(pitch - Gap, TabHeight),
            Tapped = () => choose(index),
        };
    }

    public int Chosen
    {
        set
        {
            foreach ((int index, Button tab) in tabs.Index())
            {
                tab.Look = index == value ? "tab-chosen" : "tab";
                tab.Touchable = index != value;
            }
        }
    }

    /// <summary>Shows on a tab how many things wait behind it.</summary>
    public void SetBadge(int index, int count) => badges[index].Count = count;
}
