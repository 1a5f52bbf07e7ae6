namespace Rosette.Client;

/// <summary>One row of a menu: icon, caption and badge.</summary>
public sealed class MenuManager : Button
{
    private readonly Label text;
    private readonly Sprite arrow;
    private readonly Badge badge;
    private Label? note;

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
            arrow = new Sprite("button-arrow") { At = new(130, 1), Size = new(13, 17) },
            badge = new Badge());
        if (icon != null)
            Add(new Sprite(icon) { At = new(-120, 0), Size = new(38, 38) });
    }

    /// <summary>The number on the row's badge.</summary>
    public int Waiting
    {
        set
        {
            badge.Count = value;
            badge.At = new((Width - badge.Width) / 2, Height / 2 - 5);
        }
    }

    /// <summary>Adds a small line under the caption.</summary>
    public void AddNote(string words)
    {
        text.Y = 8;
        Add(note = new(words, Styles.Small.In(Colors.Quiet)) { At = new(text.X, -9), Anchor = Anchor.Left, MaxWidth = text.MaxWidth });
    }

    /// <summary>Puts something before the arrow at the right end. The caption makes room.</summary>
    public void AddExtra(Node extra)
    {
        extra.X = arrow.X - 12 - extra.Width / 2;
        text.MaxWidth -= extra.Width + 4;
        note?.MaxWidth = text.MaxWidth;
        Add(extra);
    }

    /// <summary>Closes the row: all but its note pales, and a lock takes the place of its arrow.</summary>
    public void Lock(string why)
    {
        this.Close(why);
        Color = Colors.CreamDeep;
        arrow.Show("lock");
        arrow.Size = new(15, 17);
        note?.Color = Colors.Claret;
        foreach (Node part in Children.Where(part => part != arrow && part != note))
            part.Alpha = 0.6f;
    }
}
