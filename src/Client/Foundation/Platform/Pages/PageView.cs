namespace Rosette.Client;

/// <summary>Lays out the blocks of a page in a scrolling column.</summary>
public sealed class PageView : ScrollArea
{
    private const float Margin = 12, Gap = 9, ButtonHeight = 36;

    private readonly Node content = new();
    private readonly Action<string> follow;
    private float length = Margin;

    /// <param name="pictures">The images that have loaded, by their addresses.</param>
    /// <param name="follow">Gets the address of each link that is tapped, as the page names it.</param>
    public PageView(Vector2 size, IEnumerable<PagePart> parts, IReadOnlyDictionary<string, Picture> pictures, Action<string> follow)
    {
        this.follow = follow;
        Size = size;
        Add(content);
        foreach (PagePart part in parts)
            Place(part, pictures);
        Moved();
    }

    public override float ContentLength => length;

    private float TextWidth => Width - 2 * Margin;

    protected override void Moved() => content.At = new(Extent.Left + Margin, Extent.Top + Offset);

    private void Place(PagePart part, IReadOnlyDictionary<string, Picture> pictures)
    {
        switch (part)
        {
            case PageText text:
                Place(text);
                break;
            case PageButton button:
                Place(button.Text, () => follow(button.Address));
                break;
            case PagePicture { Address: string address } when pictures.TryGetValue(address, out Picture? picture):
                Vector2 size = picture.Size * Math.Min(1, TextWidth / picture.Size.X);
                Place(new Sprite(picture) { Size = size }, size.Y);
                break;
            case PageForm form:
                Place(form);
                break;
        }
    }

    private void Place(PageText text)
    {
        var label = new Label(text.Text)
        {
            Anchor = Anchor.TopLeft,
            Style = text.Level switch { 0 => Styles.Text, 1 => Styles.Title, 2 => Styles.Name, _ => Styles.Value },
            WrapWidth = TextWidth,
            LineHeight = 1.1f,
            Y = -length,
        };
        content.Add(label);
        foreach (PageLink link in text.Links)
            new JumpLinkButton().SetData(label, link.First, link.Length, () => follow(link.Address));
        length += label.TextExtent.Y + Gap;
    }

    private void Place(PageForm form)
    {
        var field = new TextField(form.Hint)
        {
            Size = new(TextWidth, 32),
            Validate = text => text.Length > form.MaxLength ? text[..form.MaxLength] : text,
        };
        Place(field, field.Height);
        Place(form.Button, () =>
            follow($"{form.Address}?{WireForm.Join(form.HiddenFields.Append(new(form.Field, field.Text)))}"));
    }

    private void Place(string caption, Action tapped)
    {
        var button = new Button(caption, "button-gold") { Size = new(Math.Min(TextWidth, 230), ButtonHeight), Tapped = tapped };
        button.Caption!.MaxWidth = button.Width - 20;
        Place(button, ButtonHeight);
    }

    private void Place(Node node, float height)
    {
        node.At = new(TextWidth / 2, -length - height / 2);
        content.Add(node);
        length += height + Gap;
    }
}
