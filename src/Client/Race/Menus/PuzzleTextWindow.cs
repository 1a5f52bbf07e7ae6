namespace Rosette.Client.Racing;

/// <summary>A titled text at the bottom of the screen that leaves the course above it in full light.</summary>
public sealed class PuzzleTextWindow : CommonWindow
{
    private const float Margin = 14;

    private PuzzleTextWindow(string title, string detail) : base(new("RaceTip", detail, new(298, 150)))
    {
        Panel.Title.Text = title;
        Panel.Y = Margin + Panel.Height / 2 - App.Current.Height;
        Find<Curtain>()!.Color = Color.Clear;
    }

    /// <summary>Ends when the player has closed it.</summary>
    public static async Routine Show(string title, string detail) => await new PuzzleTextWindow(title, detail).Ask();
}
