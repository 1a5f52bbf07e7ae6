namespace Rosette.Client.Horses;

/// <summary>Stores the teams of the account copy on the server.</summary>
public static class TeamSave
{
    /// <summary>Sends all teams and the active one's id, and tells whether the server has them. A failure undoes nothing.</summary>
    public static async Routine<bool> Send()
    {
        int active = UserDataManager.GetUseTeamId();
        NwDataTeamDetail[] teams =
            [.. UserDataManager.GetTeamDatas().Select(static team => new NwDataTeamDetail { Id = team.Id, Horses = [.. team.Horses] })];

        NwCmdTeamEdit save = NetworkManager.GetCmd<NwCmdTeamEdit>();
        NetworkError error = await Requests.Try(() => save.ExecCmd(active, teams));

        // After a lost call the account copy is reloaded on the way, with the teams as the server has them.
        foreach (NwDataTeamDetail team in teams)
            UserDataManager.SetTeamMember(team.Id, team.Horses);
        UserDataManager.ChangeUseTeam(active);
        return error == NetworkError.NoError;
    }
}
