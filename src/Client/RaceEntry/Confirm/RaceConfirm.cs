using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.RaceEntry;

/// <summary>The last look before the start: the teams with the helper, or the team that the stage lends, and the stage's rules.</summary>
public sealed class RaceConfirm : MenuBase
{
    private readonly RaceNameView names = new();
    private readonly TeamPages teams;
    private readonly Node lentTeam = new();
    private readonly Node conditions = new();
    private readonly Button start = new("race/start") { Size = new(190, 40) };
    private StageEntry? entry;
    private Action<int>? changeMember;

    public RaceConfirm()
    {
        teams = new(RaceConfirmItem.PageSize, PageOf)
        {
            ArrowsY = RaceConfirmItem.HeadingY,
            LampsY = RaceConfirmItem.HeadingY,
            Turned = ShowTeam,
        };
        start.Caption!.TextSize = Styles.Title.Size;
        Add(names, teams, lentTeam, conditions, start, new LayoutAdjuster(Place));
    }

    public Button StartButton => start;

    protected override bool IsNamedInTutorial => true;

    protected override string InfoText => entry?.InfoText ?? base.InfoText;

    /// <param name="changeMember">Gets the place for which the player wants another horse.</param>
    /// <param name="decided">What the start button does.</param>
    public void Open(StageEntry entry, Action<int> changeMember, Action decided)
    {
        this.entry = entry;
        this.changeMember = changeMember;
        start.Tapped = decided;
        names.SetRaceNames(entry.Race.Name, GameContent.StageWords.NameOf(entry.Stage));
    }

    public override void In()
    {
        MainMenuLogic.Instance?.LockBackGround();
        lentTeam.Clear();

        // A guided race is made for the starting team, and the server knows none of the horses won since.
        bool isGuided = TutorialManager.IsInTutorial;
        teams.Active = !entry!.Stage.IsFixedRace && !isGuided;
        if (teams.Active)
            teams.ShowTeams();
        else if (isGuided)
            lentTeam.Add(new RaceConfirmItem(entry, entry.Horses, TeamPages.NameOf(UserDataManager.GetUseTeamId()), changeMember: null));
        else
            lentTeam.Add(new RaceConfirmItem(entry, entry.Horses, TextManager.GetText("race/deckLimitFixedTeam"), changeMember: null));
        ShowConditions();
        base.In();
        if (!names.Active)
            TitleBoardManager.Instance.SetTitleText(GameContent.StageWords.NameOf(entry.Stage), isTextManager: false);
    }

    protected override void Redraw()
    {
        teams.Redraw();
        ShowTeam();
    }

    private void ShowTeam()
    {
        ShowConditions();
        MenuFrame.Current?.SetInfoText(InfoText);
    }

    // The cost of the team stands beside a limit on it.
    private void ShowConditions()
    {
        conditions.Clear();
        conditions.Add(new RaceConditionsView(entry!, entry!.Horses, entry.Stage.IsFixedRace ? null : TeamCost.Excess));
    }

    private RaceConfirmItem PageOf(int teamId) => new(entry!, entry!.HorsesOf(teamId), TeamPages.NameOf(teamId), changeMember);

    // The short screen has no room for the names: there the title bar names the stage.
    private void Place()
    {
        names.Active = LayoutAdjuster.screenType != LayoutAdjuster.ScreenType.Screen_4_3;
        float gap = names.Active ? 8 : 2;
        float top = Area.Top - (names.Active ? RaceNameView.Room : gap);
        names.At = new(Area.Middle.X, Area.Top - RaceNameView.Room / 2 - 2);
        teams.At = lentTeam.At = new(Area.Middle.X, top - teams.Height / 2);
        conditions.At = new(Area.Middle.X, top - teams.Height - gap - RaceConditionsView.PanelHeight / 2);
        start.At = new(Area.Middle.X, (conditions.Y - RaceConditionsView.PanelHeight / 2 + Area.Bottom) / 2);
    }
}
