/*
 * Supplies the parts from which a debug window is put together: labels, buttons, toggles, text
 * fields, spaces and groups of these. Every item reports its size, and a group adds up the sizes
 * of its items and lays them out again at each update. Items can therefore change their size, and
 * groups can be nested, without anyone being told.
 */
namespace Rosette.Client;

/// <summary>An item of a <see cref="DebugWindow"/>, positioned by its top left corner.</summary>
public abstract class DebugItem : Node
{
    /// <summary>
    /// The room that the item takes up in its group, including any gap to the next one.
    /// </summary>
    public abstract Vector2 GetSize();
}

public sealed class DebugItemGroup(bool vertical) : DebugItem
{
    private readonly List<DebugItem> items = [];

    public DebugItemGroup AddItem(DebugItem item)
    {
        items.Add(item);
        Add(item);
        return this;
    }

    /// <summary>
    /// Sums along the direction of the group and takes the largest across it. Items of 40 x 12 and
    /// 60 x 20 give 60 x 32 in a column and 100 x 20 in a row; an empty group has size zero.
    /// </summary>
    public override Vector2 GetSize()
    {
        Vector2 size = default;
        foreach (DebugItem item in items)
        {
            Vector2 own = item.GetSize();
            size = vertical ? new(MathF.Max(size.X, own.X), size.Y + own.Y) : new(size.X + own.X, MathF.Max(size.Y, own.Y));
        }

        return size;
    }

    protected override void Update()
    {
        Vector2 at = default;
        foreach (DebugItem item in items)
        {
            item.At = at;
            // Y points upwards, so a column grows by subtracting heights.
            at += vertical ? new(0, -item.GetSize().Y) : new(item.GetSize().X, 0);
        }
    }
}

/// <summary>
/// Draws nothing and only pushes the following items away.
/// </summary>
public sealed class DebugItemSpace(float width, float height) : DebugItem
{
    public override Vector2 GetSize() => new(width, height);
}

/// <summary>A label with a fixed text, or one that is evaluated each frame.</summary>
public sealed class DebugLabel : DebugItem
{
    private readonly Func<string> title;
    private readonly Label label = new() { Anchor = Anchor.TopLeft, Color = Color.White, TextSize = 9 };

    public DebugLabel(string title) : this(() => title)
    {
    }

    public DebugLabel(Func<string> title)
    {
        this.title = title;
        label.Text = title();
        Add(label);
    }

    public override Vector2 GetSize() => label.TextExtent + new Vector2(0, 2);

    protected override void Update() => label.Text = title();
}

public sealed class DebugButton : DebugItem
{
    private readonly Button button;

    public DebugButton(string title, Action action)
    {
        Add(button = new Button(title, "button-cream") { Anchor = Anchor.TopLeft, Tapped = action });
        button.Caption!.TextSize = 9;
        // Measured once, from the first caption, with at least 28 for the width.
        button.Size = new(MathF.Max(28, button.Caption.TextExtent.X + 14), button.Caption.TextExtent.Y + 8);
    }

    /// <summary>
    /// Leaves the size as it is, so a longer text than the first one has no room made for it.
    /// </summary>
    public string Title { set => button.Caption!.Text = value; }

    public override Vector2 GetSize() => button.Size + new Vector2(2, 4);
}

/// <summary>A toggle button whose caption shows its state.</summary>
public sealed class DebugToggle : DebugItem
{
    private readonly DebugButton button;
    private readonly Func<bool, string> title;
    private bool condition;

    public DebugToggle(Func<bool, string> title, Action<bool> action, bool condition = false)
    {
        this.title = title;
        this.condition = condition;

        // Wide enough for both titles.
        string longer = title(true).Length > title(false).Length ? title(true) : title(false);
        // The longer title comes first only to fix the button's size; SetCondition below puts in
        // the right one. A tap changes state and caption before the action gets the new value.
        Add(button = new DebugButton(longer, () =>
        {
            SetCondition(!this.condition);
            action(this.condition);
        }));
        SetCondition(condition);
    }

    /// <summary>
    /// Does not call the action, so code can use it to show a state that was changed elsewhere.
    /// </summary>
    public void SetCondition(bool on)
    {
        condition = on;
        button.Title = title(on);
    }

    public override Vector2 GetSize() => button.GetSize();
}

public sealed class DebugTextField : DebugItem
{
    private readonly TextField input;

    public DebugTextField(string text, Action<string> changed, float width = 100)
    {
        Add(input = new TextField { Anchor = Anchor.TopLeft, Size = new(width, 20), TextSize = 9, Text = text, Changed = changed });
    }

    public string Value { get => input.Text; set => input.Text = value; }

    public override Vector2 GetSize() => input.Size + new Vector2(2, 4);
}
