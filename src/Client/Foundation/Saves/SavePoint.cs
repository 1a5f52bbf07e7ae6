namespace Rosette.Client;

/// <summary>The moments that store the race. Nothing reads them back: they tell us where a record came from.</summary>
public enum SavePoint
{
    /// <summary>The title has found a result that the server hasn't heard.</summary>
    ResultOwed = -999,

    ResultReceived = 7,
    ResultRefused = 8,
    Continued = 9,
    GivenUp = 10,

    /// <summary>The server has made a race of several players.</summary>
    EnteredTogether = 12,

    /// <summary>It couldn't be rebuilt.</summary>
    Dropped = 14,

    Entered = 16,
    GoalReached = 101,
    AtRest = 102,

    /// <summary>The turn has yet to be shown.</summary>
    DragMade = 105,
}
