namespace Rosette.Client;

/// <summary>Sends the changes that the player has made to the teams of the account copy, or takes them back.</summary>
public static class TeamSave
{
    private static Lineup Saved => App.Current.Service<Lineup>();

    /// <summary>Call it whenever an editor comes in: unless changes are waiting, the teams of now are those to go back to.</summary>
    public static void Begin()
    {
        if (!UserDataManager.HasUnsavedTeams)
            (Saved.ActiveId, Saved.Teams) = (UserDataManager.GetUseTeamId(), CopyTeams());
    }

    /// <summary>Sends all teams and the active one's id. False if changes have not got through; they stay in the account copy.</summary>
    public static async Routine<bool> Send()
    {
        NwCmdTeamEdit save = NetworkManager.GetCmd<NwCmdTeamEdit>();
        int active = UserDataManager.GetUseTeamId();
        NwDataTeamDetail[] teams = CopyTeams();
        NetworkError error = await Requests.Try(() => save.ExecCmd(active, teams));

        // The editor offers nothing that the server refuses, unless the account copy is out of date.
        if (error == NetworkError.Inconsistent)
            await App.Current.ReturnTitle();

        UserDataManager.HasUnsavedTeams &= error != NetworkError.NoError;
        return !UserDataManager.HasUnsavedTeams;
    }

    /// <summary>
    /// False if the server may have other teams. Asked before a race or a lobby, which only names the team, and before a payment: no horse
    /// of a team can be given away.
    /// </summary>
    public static async Routine<bool> IsSettled() => !UserDataManager.HasUnsavedTeams || await Send();

    /// <summary>Puts the teams back as they were before the changes. They stay unsaved, for perhaps only a reply was lost.</summary>
    public static void Discard()
    {
        foreach (NwDataTeamDetail team in Saved.Teams)
            UserDataManager.SetTeamMember(team.Id, team.Horses);
        UserDataManager.ChangeUseTeam(Saved.ActiveId);
    }

    private static NwDataTeamDetail[] CopyTeams() =>
        [.. UserDataManager.GetTeamDatas().Select(static team => new NwDataTeamDetail { Id = team.Id, Horses = [.. team.Horses] })];

    private sealed class Lineup
    {
        public int ActiveId { get; set; }
        public NwDataTeamDetail[] Teams { get; set; } = [];
    }
}
