namespace Rosette.Client.Horses;

/// <summary>The slow blinking of words that ask for attention: a missing sub-captain, a free seat, the dots of a cut text.</summary>
public static class AlphaAnimatorForSubCaptainNotFound
{
    private const double Period = 512 / 300.0;

    public static readonly Clip<Label> Pulse = new(Period, Wrap.Loop)
    {
        { (label, alpha) => label.Alpha = alpha, Ease.Linear, (0, 0.5), (Period / 2, 1), (Period, 0.5) },
    };
}
