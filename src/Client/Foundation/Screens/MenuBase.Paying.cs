namespace Rosette.Client;

/// <summary>
/// A request whose reply was lost may be paid already. As long as the player stays, the screen's button asks for that one again,
/// so it is paid once and its show is not missed.
/// </summary>
public abstract partial class MenuBase
{
    private bool isUnanswered;

    /// <summary>What the paying button does: it repeats the request that waits for it, or else starts anew.</summary>
    protected void PayOrRepeat(Func<Routine> pay)
    {
        if (isUnanswered)
            isUnanswered = false;
        else
            Run(pay());
    }

    /// <summary>Sends the payment of that button. One that the player has put off waits for the next tap.</summary>
    /// <param name="sayReplyIsLost">Tells the player what the next tap will do.</param>
    protected async Routine<NetworkError> Pay(Payment payment, Action sayReplyIsLost)
    {
        // The account has been loaded under the player's finger: the screen still shows the old figures.
        if (IsOutdated)
        {
            await AssertManager.Tell("LookAgain");
            return NetworkError.Outdated;
        }

        return await payment.Make(async Routine<bool> (failed) =>
            await AssertManager.AskToTryAgain(failed) || await IsTappedAgain(sayReplyIsLost));
    }

    private async Routine<bool> IsTappedAgain(Action sayReplyIsLost)
    {
        int leftBefore = timesLeft;
        isUnanswered = true;
        sayReplyIsLost();
        await Until(() => !isUnanswered || IsAway());
        isUnanswered = false;
        return !IsAway();

        bool IsAway() => HasLeft || timesLeft != leftBefore || Shown != null;
    }
}
