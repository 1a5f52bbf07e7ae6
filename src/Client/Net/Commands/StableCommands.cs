/*
 * Keeps the account copy in step with the server. The whole account and the card history are
 * fetched, and MakeData loads them into UserDataManager. Teams go the other way: they are sent
 * first and written to the copy once the server has accepted them.
 */
namespace Rosette.Client;

/// <summary>Asks for the player's whole account, which becomes the game's copy of it.</summary>
public sealed class NwCmdMyData() : NwCmd<NwDataMyData>("user_data")
{
    public Routine<NetworkError> ExecCmd(CallKind kind = CallKind.Usual) => Exec(NetworkManager.Queue.Reload(), kind);

    public override void MakeData(NwDataMyData reply)
    {
        // Must come before LoadData, which would otherwise load the values that the tutorial
        // replaces.
        SetTutorial(reply);
        UserDataManager.LoadData(reply);
        base.MakeData(reply);
    }

    /// <summary>The server learns of the tutorial races only when all are over. Until then the client fills in their rewards.</summary>
    private static void SetTutorial(NwDataMyData data)
    {
        if (TutorialManager.CurPhase == TutorialPhase.End)
            return;

        // Arguments left out stay 0: Phase2 gives 3000 money but no friend points or shoes. Every
        // phase other than Phase2, Phase3 and End gets rank 1.
        Progress progress = TutorialManager.CurPhase switch
        {
            TutorialPhase.Phase2 => new(Rank: 2, EntryPoints: 22, Cost: 22, Friends: 16, Money: 3000),
            TutorialPhase.Phase3 => new(Rank: 3, EntryPoints: 24, Cost: 23, Friends: 18, Money: 10_000, FriendPoints: 1, Shoes: 5),
            _ => new(Rank: 1, EntryPoints: 20, Cost: 20, Friends: 15),
        };
        data.Rank = progress.Rank;
        // Current and maximum points are set alike, so in Phase3 the player has 24 of 24.
        data.EntryPoint = data.MaxEntryPoint = progress.EntryPoints;
        data.MaxCost = progress.Cost;
        data.MaxFriendNum = progress.Friends;
        data.Money = progress.Money;
        data.FriendPoint = progress.FriendPoints;
        data.GoldHorseShoe = progress.Shoes;
        data.Exp = 0;
        // Needs the rank assigned above; in Phase3 it asks for NeedExp(3).
        data.NextExp = PlayerRank.NeedExp(data.Rank);
        data.RecoveryTime = 0;
    }

    private sealed record Progress(int Rank, int EntryPoints, int Cost, int Friends, int Money = 0, int FriendPoints = 0, int Shoes = 0);
}

/// <summary>Asks which cards the player has ever owned.</summary>
public sealed class NwCmdHorseHistory() : NwCmd<NwDataHorseHistory>("horse_card_history")
{
    public Routine<NetworkError> ExecCmd() => Exec();

    public override void MakeData(NwDataHorseHistory reply)
    {
        base.MakeData(reply);
        UserDataManager.SetCollectionList(reply.HorseCardIds);
    }
}

/// <summary>Stores the player's teams.</summary>
public sealed class NwCmdTeamEdit() : NwCmd<NoReply, NwCmdTeamEdit.ErrorType>("farm_team_change")
{
    public enum ErrorType
    {
        None,
        InvalidRequest,
    }

    public async Routine<NetworkError> ExecCmd(int useTeamId, IEnumerable<NwDataTeamDetail> teamList)
    {
        // Copies the members before the await, so edits made meanwhile don't reach the account
        // copy. Two teams with the same id make ToDictionary throw before anything is sent.
        Dictionary<int, long[]> teams = teamList.ToDictionary(team => team.Id, team => team.Horses.ToArray());
        NetworkError result = await Exec(new TeamEditRequest(useTeamId, teams));
        if (result != NetworkError.NoError)
            return result;

        // Writes back exactly what was sent, as no data is read from the reply.
        foreach ((int id, long[] horses) in teams)
            UserDataManager.SetTeamMember(id, horses);
        UserDataManager.ChangeUseTeam(useTeamId);
        return result;
    }
}
