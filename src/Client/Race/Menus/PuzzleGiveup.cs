namespace Rosette.Client.Racing;

/// <summary>Asks whether the player really wants to leave the race.</summary>
public sealed class PuzzleGiveup : PuzzleMenuBase
{
    /// <param name="isRetry">The race is lost, and the player comes from the offer to continue.</param>
    public PuzzleGiveup(bool isRetry) : base(isRetry ? "PuzzleGiveupLost" : "PuzzleGiveup", height: 176)
    {
        Panel.Buttons[0].Look = "button-claret";
        if (isRetry)
            AddBanner();
    }
}
