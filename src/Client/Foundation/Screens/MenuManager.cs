namespace Rosette.Client;

/// <summary>One row of a menu: icon, caption and badge.</summary>
public sealed class MenuManager : Button
{
    private readonly Label text;
    private readonly Badge badge;

    /// <param name="icon">The name of a picture; null for a row without an icon.</param>
    public MenuManager(string caption, Action tapped, string? icon = null)
    {
        Size = new(296, 50);
        Look = "row";
        Tapped = tapped;
        Add(
            text = new Label(App.Current.Word(caption), Styles.Name)
            {
                At = new(icon == null ? -130 : -92, 0),
                Anchor = Anchor.Left,
                MaxWidth = 200,
            },
            new Sprite("button-arrow") { At = new(130, 1), Size = new(13, 17) },
            badge = new Badge { At = new(140, 20) });
        if (icon != null)
            Add(new Sprite(icon) { At = new(-120, 0), Size = new(38, 38) });
    }

    public string Text { get => text.Text; set => text.Text = value; }

    /// <summary>The number on the row's badge.</summary>
    public int Waiting { set => badge.Count = value; }
}
