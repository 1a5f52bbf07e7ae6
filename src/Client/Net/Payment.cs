namespace Rosette.Client;

/// <summary>
/// A request with which the player gives something away: gold, points, horses. When its reply is lost, nobody knows whether it is
/// paid. So the player is asked again, and the same request goes out, which the server applies once. There is no other way to send it.
/// </summary>
public sealed class Payment(Func<Routine<NetworkError>> send)
{
    /// <param name="asksAgain">
    /// Tells the player that the reply is lost and nothing is paid twice. False if he leaves it: the account is then loaded anew.
    /// </param>
    public Routine<NetworkError> Make(Func<NwCmdBase, Routine<bool>> asksAgain) => Requests.Try(send, asksAgain);
}
