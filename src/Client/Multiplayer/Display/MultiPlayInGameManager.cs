/*
 * Connects one race's turn display and chat to the static state of the match and the relay. Turn
 * starts, defeats and stamps come as events, taken up in the constructor and given back in
 * Destroyed. Another player's change from thinking to dragging and the state of the connection are
 * polled in LateUpdate instead. Both polls compare with what is already in place, so they act only
 * on a change.
 */
using Rosette.Client.Racing;

namespace Rosette.Client.Multiplayer;

/// <summary>Marks the horses by their owners, and keeps turn display and chat of a race in step with the turns and the relay.</summary>
public sealed class MultiPlayInGameManager : Node
{
    private readonly TurnDisplay display;
    private readonly MultiChat chat;
    private readonly RaceHud hud;
    private ThinkingState shown = ThinkingState.None;
    private bool isDefeated;

    public MultiPlayInGameManager(RaceHud hud)
    {
        this.hud = hud;
        string[] names = [.. MultiPlayManager.PlayerData.Select(static player => player.Nickname)];
        Add(display = new(hud), chat = new(hud, names, MultiPlayManager.TruePlayerNumber, RelayManager.SendChatData));
        foreach (HorsePanel panel in hud.Team.Panels)
            panel.Pin(new PlayerBadge(MultiPlayManager.SeatOf(panel.Horse.Home)));
        MultiPlayManager.TurnStarted += UpdateUI;
        MultiPlayManager.DefeatChanged += OnDefeatChanged;
        RelayManager.ChatReceived += OnChat;
    }

    protected override void LateUpdate()
    {
        // Away with all counters and buttons while the boss makes its entry.
        chat.Suspended = hud.Suspended;
        // ShowOthersTurn stores the state it draws in shown; without that the strip would be built
        // anew in each frame.
        if (MultiPlayManager.IsMultiOtherTurn && MultiPlayManager.InputState != shown)
            ShowOthersTurn();

        // A player who races on alone has nobody to talk to.
        bool isSilent = isDefeated || !RelayManager.IsConnected;
        // Lock and Unlock restart the button's tween, so they may run only when the wanted state
        // differs from the present one.
        if (isSilent == chat.IsLock)
            return;

        if (isSilent)
            chat.Lock();
        else
            chat.Unlock();
    }

    protected override void Destroyed()
    {
        // Static events outlive the race: a handler left on them would keep this node in memory
        // and still be called.
        MultiPlayManager.TurnStarted -= UpdateUI;
        MultiPlayManager.DefeatChanged -= OnDefeatChanged;
        RelayManager.ChatReceived -= OnChat;
    }

    /// <summary>
    /// Rounds up, so 2.1 seconds read as 3, and 0 appears only when nothing is left. Null means
    /// that no time runs.
    /// </summary>
    private static int? WholeSecondsLeft() => MultiPlayManager.SecondsLeft is { } seconds ? (int)MathF.Ceiling(seconds) : null;

    private static TurnPlayer PlayerAt(int seat) =>
        new(seat, MultiPlayManager.PlayerData[seat].Nickname, IsLost: !MultiPlayManager.IsExist(seat));

    private void UpdateUI()
    {
        chat.RenewSendLimit();
        if (MultiPlayManager.IsMultiSelfTurn)
        {
            // An open panel has a cover on the board that takes the touches, so it must go before
            // the player can drag.
            chat.Close();
            display.ShowOwnTurn(WholeSecondsLeft);
        }
        else
        {
            ShowOthersTurn();
        }
    }

    /// <summary>After a skill the same player thinks again.</summary>
    private void ShowOthersTurn()
    {
        shown = MultiPlayManager.InputState;
        if (shown == ThinkingState.Thinking)
            display.ShowOthersTurn([.. MultiPlayManager.SeatsSortRestTurn().Select(PlayerAt)], MultiPlayManager.RestTurn);
        else if (shown == ThinkingState.Inputting)
            display.ShowInput();
        else
            display.EndTurn();
    }

    private void OnDefeatChanged(bool isLost)
    {
        // The next LateUpdate reads this and locks or unlocks the chat.
        isDefeated = isLost;
        if (isLost)
            display.EndTurn();
    }

    /// <summary>
    /// The sender goes unused, as the bubble finds its badge by the colour.
    /// </summary>
    private void OnChat(int sender, int index, uint color) => chat.Receiver.ReceiveChat(index, color);
}
