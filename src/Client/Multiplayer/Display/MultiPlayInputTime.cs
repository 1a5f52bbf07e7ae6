/*
 * Asks a function for the whole seconds left in each frame, shows them, and fades out once it
 * returns null. Count can run again on the same node, for it stops a fade that is still under way.
 */
namespace Rosette.Client.Multiplayer;

/// <summary>Counts down the seconds in which the player has to begin a drag.</summary>
internal sealed class MultiPlayInputTime : Sprite
{
    private const float FadeTime = 0.5f;
    private const int FewSeconds = 3;

    private readonly Label digits = new(Styles.Large.OnCloth()) { X = 12 };
    private int shown = -1;

    public MultiPlayInputTime() : base("panel-night")
    {
        Size = new(66, 28);
        Alpha = 0;
        Add(new Sprite("drag-clock") { X = -18 }, digits);
    }

    /// <param name="secondsLeft">Null as soon as the time no longer runs.</param>
    public async Routine Count(Func<int?> secondsLeft)
    {
        StopTweens();
        FadeTo(1, FadeTime, Ease.Linear);
        while (secondsLeft() is { } seconds)
        {
            Show(seconds);
            await NextFrame;
        }

        // Seconds that are rounded up can go from 1 straight to null, so the 00 is shown here. A
        // count that stops at 5 fades out as 05.
        if (shown == 1)
            Show(0);
        Hide();
    }

    public void Hide()
    {
        StopTweens();
        FadeTo(0, FadeTime, Ease.Linear);
    }

    private void Show(int seconds)
    {
        // Count calls this in each frame; without the check the digits' bounce would start over
        // each time.
        if (seconds == shown)
            return;

        shown = seconds;
        digits.Text = $"{seconds:00}";
        digits.Color = seconds > FewSeconds ? Color.White : Colors.ClaretLight;
        if (seconds > FewSeconds)
            return;

        digits.Zoom = 1.5f;
        digits.ScaleTo(1, 0.35f, Ease.BackOut);
    }
}
