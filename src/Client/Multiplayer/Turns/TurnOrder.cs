namespace Rosette.Client.Multiplayer;

/// <summary>
/// Whose turn it is: the next player who is still there after the one who dragged last. Everybody keeps the seat of the
/// start, so all agree on the turn, however late they hear of a loss.
/// </summary>
/// <param name="players">The user ids by their seats, the host first.</param>
public sealed class TurnOrder(int[] players)
{
    private readonly bool[] isGone = new bool[players.Length];
    private int turnSeat;
    private int nextSeat;

    public int[] Players => players;

    /// <summary>The first turn has started.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>The seat that has the turn, or had it while a turn is shown.</summary>
    public int Seat
    {
        get
        {
            for (int passes = 0; passes < players.Length; passes++)
            {
                if (!isGone[SeatAfter(passes)])
                    return SeatAfter(passes);
            }

            return -1;
        }
    }

    /// <summary>The seats from the one that has the turn on, and then those of lost players.</summary>
    public IEnumerable<int> Seats => Enumerable.Range(0, players.Length).Select(SeatAfter).OrderBy(seat => isGone[seat]);

    public bool Has(int player) => Array.IndexOf(players, player) is >= 0 and var seat && !isGone[seat];

    /// <summary>How often the turn must pass until it is this player's.</summary>
    public int TurnsUntil(int player)
    {
        int turns = 0;
        for (int passes = 0; passes < players.Length && players[SeatAfter(passes)] != player; passes++)
            turns += isGone[SeatAfter(passes)] ? 0 : 1;
        return turns;
    }

    /// <summary>Starts a turn. It stays with the same player unless he has dragged.</summary>
    public void StartTurn()
    {
        turnSeat = nextSeat;
        HasBegun = true;
    }

    /// <summary>The player who has the turn has dragged, or let the time pass.</summary>
    public void NoteDrag() => nextSeat = (Seat + 1) % players.Length;

    public void Remove(int player)
    {
        if (Has(player))
            isGone[Array.IndexOf(players, player)] = true;
    }

    private int SeatAfter(int passes) => (turnSeat + passes) % players.Length;
}
