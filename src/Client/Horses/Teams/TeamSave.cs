namespace Rosette.Client.Horses;

/// <summary>Sends the changes that a screen has made to the teams of the account copy, or takes them back.</summary>
public sealed class TeamSave
{
    private (int ActiveId, NwDataTeamDetail[] Teams) saved;

    /// <summary>Call it whenever the screen comes in: unless changes are waiting, the teams of now are those to go back to.</summary>
    public void Begin()
    {
        if (!UserDataManager.HasUnsavedTeams)
            saved = (UserDataManager.GetUseTeamId(), [.. UserDataManager.GetTeamDatas().Select(Copy)]);
    }

    /// <summary>Sends all teams and the active one's id. False if changes have not got through; they stay in the account copy.</summary>
    public async Routine<bool> Send()
    {
        NwCmdTeamEdit save = NetworkManager.GetCmd<NwCmdTeamEdit>();
        int active = UserDataManager.GetUseTeamId();
        NwDataTeamDetail[] teams = [.. UserDataManager.GetTeamDatas().Select(Copy)];
        NetworkError error = await Requests.Try(() => save.ExecCmd(active, teams));

        // The editor offers nothing that the server refuses, unless the account copy is out of date.
        if (error == NetworkError.Inconsistent)
            await App.Current.ReturnTitle();

        UserDataManager.HasUnsavedTeams &= error != NetworkError.NoError;
        return !UserDataManager.HasUnsavedTeams;
    }

    /// <summary>Puts the teams back as they were before the changes.</summary>
    public void Discard()
    {
        foreach (NwDataTeamDetail team in saved.Teams)
            UserDataManager.SetTeamMember(team.Id, team.Horses);
        UserDataManager.ChangeUseTeam(saved.ActiveId);
        UserDataManager.HasUnsavedTeams = false;
    }

    private static NwDataTeamDetail Copy(NwDataTeamDetail team) => new() { Id = team.Id, Horses = [.. team.Horses] };
}
