using Rosette.Client.Multiplayer;

namespace Rosette.Client.Racing;

/// <summary>Asks whether the player really wants to leave the race.</summary>
public sealed class PuzzleGiveup : PuzzleMenuBase
{
    /// <param name="isRetry">The race is lost, and the player comes from the offer to continue.</param>
    /// <param name="isOrdered">A continue was ordered and may be paid already, so leaving could waste the horse shoe.</param>
    /// <param name="isInGate">The horses aren't off yet, and whether the entry is paid got lost with the reply.</param>
    public PuzzleGiveup(bool isRetry, bool isOrdered = false, bool isInGate = false)
        : base(isRetry ? "PuzzleGiveupLost" : "PuzzleGiveup", height: 176)
    {
        Panel.Buttons[0].Look = "button-claret";
        if (MultiPlayManager.MultiPlayFlag && MultiLobbyStatus.UserList != null)
            Panel.Detail.Text = TextManager.GetText($"puzzlemenu/giveup{(isRetry ? "Lost" : "")}As{MultiLobbyStatus.MultiType}");
        if (isOrdered)
            Panel.Detail.Text = TextManager.GetText("puzzlemenu/giveupOrdered");
        if (isInGate)
            Panel.Detail.Text = TextManager.GetText("puzzlemenu/giveupInGate");
        if (isRetry)
            AddBanner();
    }
}
