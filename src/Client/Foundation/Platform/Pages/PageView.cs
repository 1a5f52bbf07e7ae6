namespace Rosette.Client;

/// <summary>Lays out the blocks of a page in a scrolling column.</summary>
public sealed class PageView : ScrollArea
{
    private const float Margin = 12, Gap = 9, HeadingGap = 3, RuleHeight = 2, ButtonHeight = 36;
    private const float SmallestEmblem = 60, LargestEmblem = 120;

    private readonly Node content = new();
    private readonly Action<string> follow;
    private float length = Margin;
    private TextField? firstField;

    /// <param name="pictures">The images that have loaded, by their addresses.</param>
    /// <param name="follow">Gets the address of each link that is tapped, as the page names it.</param>
    public PageView(Vector2 size, IEnumerable<PagePart> parts, IReadOnlyDictionary<string, Picture> pictures, Action<string> follow)
    {
        this.follow = follow;
        Size = size;
        Add(content);
        foreach (PagePart part in parts)
            Place(part, pictures);
        FillWithEmblem();
        Moved();
    }

    // The gap below the last line alone is no reason to scroll.
    public override float ContentLength => length - Gap > Height ? length : length - Gap;

    private float TextWidth => Width - 2 * Margin;

    protected override void Start() => firstField?.TakeFocus();

    protected override void Moved() => content.At = new(Extent.Left + Margin, Extent.Top + Offset);

    // A short page leaves no bare paper.
    private void FillWithEmblem()
    {
        float room = Height - length - Margin;
        if (room < SmallestEmblem)
            return;

        Vector2 size = new(Math.Min(room, LargestEmblem));
        content.Add(new Sprite("shoe-gold") { At = new(TextWidth / 2, -length - room / 2), Size = size, Alpha = 0.15f });
    }

    private void Place(PagePart part, IReadOnlyDictionary<string, Picture> pictures)
    {
        switch (part)
        {
            case PageText text:
                Place(text);
                break;
            case PageButton button:
                Place(button.Text, "button-claret", () => follow(button.Address));
                break;
            case PagePicture image when pictures.TryGetValue(image.Address, out Picture? picture):
                Place(image, picture);
                break;
            case PageForm form:
                Place(form);
                break;
        }
    }

    private void Place(PagePicture image, Picture picture)
    {
        float room = image.Stands ? TextWidth : TextWidth - 2 * PictureFrame.Rim;
        var sprite = new Sprite(picture) { Size = picture.Size * Math.Min(1, room / picture.Size.X) };
        if (!image.Stands)
        {
            var frame = new PictureFrame(sprite.Size);
            sprite.Add(frame);
            Place(sprite, frame.Height);
            return;
        }

        Vector2 ground = new(TextWidth / 2, -length - 0.93f * sprite.Height);
        content.Add(new Sprite("shadow") { At = ground, Size = sprite.Size * new Vector2(1.1f, 0.18f), Alpha = 0.6f });
        Place(sprite, sprite.Height);
    }

    private void Place(PageText text)
    {
        var label = new Label(text.Text)
        {
            Anchor = Anchor.TopLeft,
            Style = text.Level switch { 0 => Styles.Text, 1 => Styles.Title, 2 => Styles.Name.In(Colors.Claret), _ => Styles.Value },
            WrapWidth = TextWidth,
            LineHeight = 1.1f,
            Y = -length,
        };
        content.Add(label);
        foreach (PageLink link in text.Links)
            new JumpLinkButton().SetData(label, link.First, link.Length, () => follow(link.Address));
        length += label.TextExtent.Y + (text.Level == 0 ? Gap : HeadingGap);
        if (text.Level == 1)
            Place(new Sprite("white") { Size = new(TextWidth, RuleHeight), Color = Colors.Gold }, RuleHeight);
    }

    private void Place(PageForm form)
    {
        var field = new TextField(form.Hint)
        {
            Size = new(TextWidth, 32),
            Validate = text => text.Length > form.MaxLength ? text[..form.MaxLength] : text,
        };
        field.Confirmed = Send;
        firstField ??= field;
        Place(field, field.Height);
        Place(form.Button, "button-gold", Send);

        void Send() => follow($"{form.Address}?{WireForm.Join(form.HiddenFields.Append(new(form.Field, field.Text)))}");
    }

    private void Place(string caption, string look, Action tapped)
    {
        var button = new Button(caption, look) { Size = new(Math.Min(TextWidth, 230), ButtonHeight), Tapped = tapped };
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
