namespace Rosette.Client.Racing;

/// <summary>Where a message stands on the race screen.</summary>
public enum PuzzleCommonPanelAnchor { Top, Middle, Bottom }

/// <summary>A message during a race, with one button. A long text scrolls.</summary>
public sealed class PuzzleCommonPanel : CommonWindow
{
    private const float Margin = 14;

    private PuzzleCommonPanel(string title, string detail, PuzzleCommonPanelAnchor anchor, bool isBlackPanel)
        : base(new(title.Length > 0 ? "RaceTip" : "RaceMessage", detail, new(298, 0)))
    {
        float toEdge = (App.Current.Height - Panel.Height) / 2 - Margin;
        Panel.Title.Text = title;
        Panel.Y += anchor switch
        {
            PuzzleCommonPanelAnchor.Top => toEdge,
            PuzzleCommonPanelAnchor.Bottom => -toEdge,
            _ => 0,
        };
        if (title.Length == 0 && TutorialManager.CurPhase != TutorialPhase.End)
            TutorialSpeaker.Sign(Panel, Colors.Claret);
        if (!isBlackPanel)
            Curtain.Color = Color.Clear;
    }

    /// <summary>Ends when the player has closed it.</summary>
    /// <param name="isBlackPanel">Darkens the race behind it.</param>
    /// <param name="until">What the words ask for. The player can do it at once, and the message ends with it.</param>
    public static async Routine Show(
        string title, string detail, PuzzleCommonPanelAnchor anchor, bool isBlackPanel, Func<bool>? until = null) =>
        await new PuzzleCommonPanel(title, detail, anchor, isBlackPanel) { EndsWhen = until }.Ask();
}
