namespace Rosette.Client.Horses;

/// <summary>
/// The changes that a screen has made to the teams of the account copy, until the server has them. They are kept here too, because
/// after a lost call any request reloads the account copy, with the teams as the server has them.
/// </summary>
public sealed class TeamSave
{
    private Lineup? saved;
    private Lineup? changed;

    public bool IsChanged => changed != null;

    /// <summary>Call it whenever the screen comes in: unless changes are waiting, the teams of now are those to go back to.</summary>
    public void Begin()
    {
        if (!IsChanged)
            saved = Lineup.Now();
    }

    /// <summary>Call it after each change of a team, or of the active one.</summary>
    public void NoteChange() => changed = Lineup.Now();

    /// <summary>Call it once the account copy has been loaded anew: the changes go into that one, too.</summary>
    public void Keep() => changed?.Restore();

    /// <summary>Sends all teams and the active one's id. False if changes have not got through; they stay in the account copy.</summary>
    public async Routine<bool> Send()
    {
        Lineup lineup = changed ?? Lineup.Now();
        NwCmdTeamEdit save = NetworkManager.GetCmd<NwCmdTeamEdit>();
        NetworkError error = await Requests.Try(() => save.ExecCmd(lineup.ActiveId, lineup.Teams));

        // The editor offers nothing that the server refuses, unless the account copy is out of date.
        if (error == NetworkError.Inconsistent)
            await App.Current.ReturnTitle();

        if (error == NetworkError.NoError)
            changed = null;
        Keep();
        return !IsChanged;
    }

    /// <summary>Puts the teams back as they were before the changes.</summary>
    public void Discard()
    {
        saved?.Restore();
        changed = null;
    }

    private sealed record Lineup(int ActiveId, NwDataTeamDetail[] Teams)
    {
        public static Lineup Now() => new(
            UserDataManager.GetUseTeamId(),
            [.. UserDataManager.GetTeamDatas().Select(static team => new NwDataTeamDetail { Id = team.Id, Horses = [.. team.Horses] })]);

        public void Restore()
        {
            foreach (NwDataTeamDetail team in Teams)
                UserDataManager.SetTeamMember(team.Id, team.Horses);
            UserDataManager.ChangeUseTeam(ActiveId);
        }
    }
}
