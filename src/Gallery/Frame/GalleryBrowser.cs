namespace Rosette.Gallery;

/// <summary>Shows the list of pages or one page alone, and opens it anew after each edit. Escape leads back to the list.</summary>
internal sealed class GalleryBrowser : Node
{
    private string? name;

    /// <param name="name">The page to begin with; none for the list.</param>
    public GalleryBrowser(string? name)
    {
        this.name = name;
        Stage.Current.Keyboard.Unused += key =>
        {
            if (key == Key.Escape)
                Show(null);
        };
        Show(name);
    }

    protected override void Update()
    {
        if (Edits.Take())
            Show(name);
    }

    private void Show(string? page)
    {
        name = page;
        Stage.Current.Load(() => Open(page));
    }

    private Scene Open(string? page)
    {
        if (page == null)
            return new PageList(Page.All, chosen => Show(chosen.Name));

        try
        {
            return Page.Find(page) is [Page found, ..] ? found.Open() : new PreviewScene(new Label($"There is no page \"{page}\"."));
        }
        catch (Exception error)
        {
            // The next edit may mend it.
            return new PreviewScene(new Label($"{error}") { WrapWidth = 300, TextSize = 8 });
        }
    }
}
