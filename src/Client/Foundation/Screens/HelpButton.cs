namespace Rosette.Client;

/// <summary>A help button at the left edge of the screen, over which it can slide out of the way.</summary>
internal sealed class HelpButton : Node
{
    private const float AsideX = -40;
    private const float SlideTime = 0.2f;

    private readonly Button button;

    public HelpButton(Action tapped) => Add(button = new Button { Size = new(28, 30), Look = "button-help", Tapped = tapped });

    public void Slide(bool isShown)
    {
        button.StopTweens();
        button.MoveTo(new(isShown ? 0 : AsideX, 0), SlideTime, Ease.Linear);
    }
}
