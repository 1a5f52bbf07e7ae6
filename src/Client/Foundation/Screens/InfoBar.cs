namespace Rosette.Client;

/// <summary>A one-line ticker. Text that doesn't fit scrolls through in a loop.</summary>
public sealed class InfoBar : Node
{
    private const float Pause = 1.5f;
    private const float UnitsPerSecond = 20;

    private readonly Label line;
    private Routine? running;

    public InfoBar(float width = 320)
    {
        Anchor = Anchor.Left;
        Size = new(width, 15);
        Add(line = new Label(Styles.Fine.In(Colors.GoldLight)) { Anchor = Anchor.Left });
    }

    public string Text
    {
        get => line.Text;
        set
        {
            line.Text = value;
            running?.Stop();
            running = Run(Pass());
        }
    }

    protected override bool Clips => true;

    private async Routine Pass()
    {
        float rest = 8;
        float hidden = line.TextExtent.X + 2 * rest - Width;
        do
        {
            line.At = new(rest, -9);
            await line.MoveTo(new(rest, 0), 0.3f).Done;
            await Seconds(Pause);
            if (hidden > 0)
            {
                await line.MoveTo(new(rest - hidden, 0), hidden / UnitsPerSecond, Ease.Linear).Done;
                await Seconds(Pause);
                await line.MoveTo(new(rest - hidden, 9), 0.2f, Ease.QuadIn).Done;
            }
        }
        while (hidden > 0);
    }
}
