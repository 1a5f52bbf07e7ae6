namespace Rosette.Client.Menus;

/// <summary>A bar of the header with its figures on it. What exceeds a full bar lies over it in gold.</summary>
internal sealed class HeaderGauge : Sprite
{
    private readonly Sprite bar;
    private readonly Sprite overBar;
    private readonly Label figures;

    public HeaderGauge(float width, string look) : base("gauge")
    {
        Size = new(width, 12);
        Add(
            bar = new Sprite(look) { Size = new(width - 3, 9) },
            overBar = new Sprite("gauge-speed") { Size = bar.Size },
            figures = new Label(Styles.FineValue.OnCloth()) { MaxWidth = width - 10 });
    }

    /// <param name="share">1 is a full bar.</param>
    public void Show(string text, float share)
    {
        figures.Text = text;
        bar.Fill = Math.Clamp(share, 0, 1);
        overBar.Fill = Math.Clamp(share - 1, 0, 1);
    }
}
