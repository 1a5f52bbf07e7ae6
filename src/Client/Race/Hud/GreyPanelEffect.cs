namespace Rosette.Client.Racing;

/// <summary>Dims the board while it is not the player's to drag: from the end of one battle to the start of the next.</summary>
public sealed class GreyPanelEffect : Sprite
{
    private const float FadeTime = 0.15f;

    public GreyPanelEffect() : base("white")
    {
        Color = Colors.Veil;
        Alpha = 0;
    }

    public void GreyPanelShow() => Fade(isShowing: true);

    public void GreyPanelHide() => Fade(isShowing: false);

    private void Fade(bool isShowing)
    {
        StopTweens();
        FadeTo(isShowing ? 1 : 0, FadeTime, Ease.Linear);
    }
}
