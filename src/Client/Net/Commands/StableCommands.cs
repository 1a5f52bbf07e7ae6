namespace Rosette.Client;

/// <summary>Asks for the player's whole account, which becomes the game's copy of it.</summary>
public sealed class NwCmdMyData() : NwCmd<NwDataMyData>("user_data")
{
    public Routine<NetworkError> ExecCmd() => Exec();

    public override void MakeData(NwDataMyData reply)
    {
        SetTutorial(reply);
        UserDataManager.LoadData(reply);
        base.MakeData(reply);
    }

    /// <summary>The server hears of the first races only when all of them are over. Until then the game itself knows what they have brought.</summary>
    private static void SetTutorial(NwDataMyData data)
    {
        if (TutorialManager.CurPhase == TutorialPhase.End)
            return;

        (data.Rank, data.MaxEntryPoint, data.MaxCost, data.MaxFriendNum, data.Money, data.FriendPoint, data.GoldHorseShoe) = TutorialManager.CurPhase switch
        {
            TutorialPhase.Phase2 => (2, 22, 22, 16, 3000, 0, 0),
            TutorialPhase.Phase3 => (3, 24, 23, 18, 10_000, 1, 5),
            _ => (1, 20, 20, 15, 0, 0, 0),
        };
        (data.Exp, data.NextExp) = (0, PlayerRank.NeedExp(data.Rank));
        (data.EntryPoint, data.RecoveryTime) = (data.MaxEntryPoint, 0);
    }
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

    public Routine<NetworkError> ExecCmd(int useTeamId, IEnumerable<NwDataTeamDetail> teamList) =>
        Exec(new TeamEditRequest(useTeamId, teamList.ToDictionary(team => team.Id, team => team.Horses)));
}
