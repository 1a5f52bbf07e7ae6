namespace Rosette.Client;

/// <summary>A tutorial's dialog. It stands low and dims nothing, so that what it talks about stays in view.</summary>
public sealed class TutorialWindow : CommonWindow
{
    public const float UsualHeight = 140;

    private TutorialWindow(string format, string words) : base(new(format, words, WindowPanel.DefaultSize with { Y = UsualHeight }))
    {
        Panel.Y = MenuFrame.FooterHeight + Panel.Height / 2 - App.Current.Height;
        Find<Curtain>()!.Color = Color.Clear;
    }

    /// <summary>Returns the index of the button that was tapped.</summary>
    /// <param name="format">The key of the buttons' texts.</param>
    public static Routine<int> Say(string words, string format = "Confirm") => new TutorialWindow(format, words).Ask();
}
