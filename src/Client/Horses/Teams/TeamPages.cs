using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>
/// The player's teams, a page for each. The team that is turned to becomes the active one.
/// <code>new TeamPages(new(320, 200), teamId => new RaceConfirmItem(teamId))</code>
/// </summary>
public sealed class TeamPages : Carousel
{
    private readonly Func<int, Node> page;

    /// <param name="page">Makes the page of a team from its id, whenever it comes into sight.</param>
    public TeamPages(Vector2 size, Func<int, Node> page) : base(size)
    {
        this.page = page;
        Wraps = false;
        Changed = index =>
        {
            UserDataManager.ChangeUseTeam(IdAt(index));
            Turned?.Invoke();
        };
    }

    /// <summary>Called when the player has made another team the active one.</summary>
    public Action? Turned { get; set; }

    /// <summary>The heading of a page, such as "Team 2 / 5".</summary>
    public static string NameOf(int teamId) =>
        TextManager.Format("common/horse/teamNumFormat", teamId, UserDataManager.GetTeamDatas().Count);

    /// <summary>Makes the pages anew and stands at the active team.</summary>
    public void ShowTeams() =>
        Show(UserDataManager.GetTeamDatas().Count, index => page(IdAt(index)), first: UserDataManager.GetUseTeamId() - 1);

    private static int IdAt(int index) => index + 1;
}
