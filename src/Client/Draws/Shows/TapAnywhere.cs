namespace Rosette.Client.Draws;

/// <summary>The whole screen as a control, for as long as a draw waits for the player.</summary>
internal sealed class TapAnywhere : Node
{
    private bool isTapped;

    private TapAnywhere()
    {
        Anchor = Anchor.TopLeft;
        Size = new(App.Width, App.Current.Height);
        Z = -2;
        Touchable = true;
    }

    /// <summary>Ends when a touch that has begun since is lifted.</summary>
    public static async Routine Over(Node screen)
    {
        var area = new TapAnywhere();
        screen.Add(area);
        await Until(() => area.isTapped);
        area.Destroy();
    }

    protected override void TouchUp(Touch touch) => isTapped = true;
}
