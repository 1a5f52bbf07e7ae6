using Rosette.Client.Puzzle;
using Rosette.Client.Racing;

namespace Rosette.Client.Multiplayer;

/// <summary>
/// The seconds in which a player must begin to drag, while others wait. They run under an open menu, but not during a
/// skill's cut-in, and never for a player who is left alone.
/// </summary>
internal sealed class TurnTimer(PuzzleDrag hand, PlayerInput input)
{
    /// <summary>The lobby's line in the ticker names this number.</summary>
    public const float Limit = 12;

    /// <summary>From here on there is no time for a skill or a new target.</summary>
    private const float Late = 10.5f;

    private float idle;

    public void Restart() => idle = 0;

    /// <summary>Counts a frame of the own turn.</summary>
    public void Count()
    {
        if (MultiLobbyStatus.UserList == null || hand.IsTimed)
        {
            Hide();
            return;
        }

        if (!input.IsCommitted)
            idle += App.Current.Clock.Delta;
        MultiPlayManager.SecondsLeft = MathF.Max(0, Limit - idle);
        input.IsLate = idle > Late;
        if (idle > Limit)
            hand.EndTurn();
    }

    public void Hide()
    {
        MultiPlayManager.SecondsLeft = null;
        input.IsLate = false;
    }
}
