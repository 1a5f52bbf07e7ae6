namespace Rosette.Client;

/// <summary>A one-line ticker. A line rises into it, and one that doesn't fit scrolls through in a loop.</summary>
public sealed class InfoBar : Node
{
    private const float Margin = 8;
    private const float RiseTime = 0.3f;
    private const float RiseHeight = 11;
    private const float Pause = 1.5f;
    private const float UnitsPerSecond = 20;

    private readonly Label line;
    private float time;

    public InfoBar()
    {
        Anchor = Anchor.Left;
        Size = new(App.Width, 15);
        Add(line = new Label(Styles.Fine.In(Colors.GoldLight)) { Anchor = Anchor.Left });
    }

    public string Text
    {
        get => line.Text;
        set
        {
            line.Text = value;
            time = 0;
            Place();
        }
    }

    protected override bool Clips => true;

    protected override void Update()
    {
        time += App.Current.Clock.Delta;
        Place();
    }

    private void Place()
    {
        float length = line.TextExtent.X + Margin;
        float scrolled = length + Margin <= Width ? 0 : Math.Max(0, time - RiseTime - Pause) * UnitsPerSecond;
        if (scrolled > length)
            time = scrolled = 0;
        line.At = new(Margin - scrolled, RiseHeight * (Ease.ExpoOut.At(Math.Min(1, time / RiseTime)) - 1));
    }
}
