namespace Rosette.Client;

/// <summary>Gives a horse its breakthrough package for good, on the server and then in the account copy.</summary>
public sealed class NwCmdBreakthroughBonusExec()
    : NwCmd<NwDataBreakthroughBonusExec, NwCmdBreakthroughBonusExec.ErrorType>("breakthrough_bonus_exec")
{
    public enum ErrorType
    {
        None,
        InvalidRequest,
    }

    public Payment ExecCmd(int horseId, int breakthroughBonusId) => new(async Routine<NetworkError> () =>
    {
        NetworkError result = await Exec(new BreakthroughBonusRequest(horseId, breakthroughBonusId));
        if (result != NetworkError.NoError)
            return result;

        int taken = GetData().BreakthroughBonusId;
        UserDataManager.GetHorse(horseId)?.Breakthrough = MasterDataManager.Instance.GetBreakthroughBonusData(taken);
        return result;
    });
}

/// <summary>Asks for the player's breakthrough points and their rewards.</summary>
public sealed class NwCmdBreakthroughPointBonusList() : NwCmd<NwDataBreakthroughPointBonusList>("breakthrough_pointbonus_list")
{
    public Routine<NetworkError> ExecCmd() => Exec();

    public override void MakeData(NwDataBreakthroughPointBonusList reply)
    {
        base.MakeData(reply);
        UserDataManager.UpdateBreakthroughPoint(reply.BreakthroughPoint);
    }
}

/// <summary>Receives one reward for breakthrough points.</summary>
public sealed class NwCmdBreakthroughPointBonusReceive()
    : NwCmd<NwDataBreakthroughPointBonusReceive, OfferError>("breakthrough_pointbonus_receive")
{
    public Routine<NetworkError> ExecCmd(int breakthroughPointBonusId) => Exec(new BreakthroughPointBonusRequest(breakthroughPointBonusId));
}
