namespace Rosette.Client.Racing;

/// <summary>The title bar of the pause menu, with the back button. It slides in from above the screen.</summary>
public sealed class PuzzleMenuTitle : Node
{
    private const float Middle = -26;
    private const float OutY = 50;

    private readonly Label title;

    public PuzzleMenuTitle(Action touchBack)
    {
        Y = OutY;
        Add(
            new Sprite("title-bar") { Anchor = Anchor.TopLeft },
            title = new Label(Styles.Title) { At = new(App.Width / 2, Middle) },
            new Button { At = new(21, Middle), Size = new(28, 30), Look = "button-back" }
                .SetCallbackWithSound(touchBack, SeType.ButtonReturn));
    }

    public void SetText(string text) => title.Text = text;

    public void Show() => MoveTo(default, GlobalConfig.MenuInTime);

    public void Hide() => MoveTo(new(0, OutY), GlobalConfig.MenuOutTime, Ease.QuadIn);
}
