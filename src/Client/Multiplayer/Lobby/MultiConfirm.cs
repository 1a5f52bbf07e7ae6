using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>The choice of the team to bring to a lobby. A host has chosen the stage by now, a guest has not.</summary>
public sealed class MultiConfirm : MenuBase
{
    private readonly RaceNameView names = new();
    private readonly TeamPages teams;
    private readonly Node stage = new();
    private readonly Button decide = new("") { Size = new(190, 40) };
    private StageEntry? entry;

    public MultiConfirm()
    {
        teams = new(MultiConfirmItem.PageSize, teamId => new MultiConfirmItem(teamId, entry, horse => Run(ShowSelectWindow(horse))))
        {
            ArrowsY = MultiConfirmItem.HeadingY,
            LampsY = MultiConfirmItem.HeadingY,
        };
        decide.Caption!.TextSize = Styles.Title.Size;
        Add(names, teams, stage, decide, new LayoutAdjuster(Place));
    }

    /// <summary>The key that a guest searches for, or that a host is offered for his lobby.</summary>
    public string LobbyKey { get; private set; } = LobbyPasswordWindow.NoKey;

    /// <param name="entry">Null for a guest.</param>
    /// <param name="isInvited">The guest follows a link to one lobby.</param>
    public void Open(StageEntry? entry, Action decided, bool isInvited = false)
    {
        this.entry = entry;
        LobbyKey = LobbyPasswordWindow.NoKey;
        decide.Tapped = decided;
        decide.Caption!.Text = TextManager.GetText($"multi/confirm/{(entry != null ? "next" : isInvited ? "accept" : "search")}");
        if (entry == null)
            names.SetRaceNames(TextManager.GetText("multi/confirm/asGuest"), TextManager.GetText("multi/confirm/whoRuns"));
        else
            names.SetRaceNames(entry.Race.Name, GameContent.StageWords.NameOf(entry.Stage));
        stage.Clear();
        stage.Add(entry == null ? Explanation() : new RaceConditionsView(entry));
    }

    public override void In()
    {
        // A guest may come back from a lobby, whose race must not mark or filter the horses any more.
        if (entry == null)
            RaceData.IsSetRaceData = RaceData.EnableAptitude = false;
        MainMenuLogic.Instance?.LockBackGround();
        teams.ShowTeams();
        base.In();
    }

    /// <summary>Asks for the key of the lobby ahead of time.</summary>
    public async Routine TouchPassward()
    {
        MultiType role = entry == null ? MultiType.Guest : MultiType.Host;
        LobbyKey = await LobbyPasswordWindow.Ask(role, LobbyKey) ?? LobbyKey;
    }

    protected override void Redraw() => teams.Redraw();

    private static Sprite Explanation() => new("panel")
    {
        Size = new(304, RaceConditionsView.PanelHeight),
        Nodes = [TitledPanel.Paragraph(TextManager.GetText("multi/confirm/explanation"))],
    };

    private async Routine ShowSelectWindow(NwDataUserHorse? horse)
    {
        // While the pages turn, a card of a team that is not the active one can be tapped.
        if (LobbyTeam.PlaceOf(horse) is >= 0 and int place && await LobbyTeam.WantsToChange(horse))
            await Enter<TeamSelectInConfirm>(list => list.ShowList(place, entry?.Stage.Condition.InLobby(), team: []));
    }

    // The short screen has no room for the names.
    private void Place()
    {
        names.Active = LayoutAdjuster.screenType != LayoutAdjuster.ScreenType.Screen_4_3;
        float gap = names.Active ? 12 : 8;
        float top = Area.Top - gap - (names.Active ? RaceNameView.Room : 0);
        names.At = new(Area.Middle.X, top + RaceNameView.Room / 2 + 4);
        teams.At = new(Area.Middle.X, top - teams.Height / 2);
        stage.At = new(Area.Middle.X, top - teams.Height - gap - RaceConditionsView.PanelHeight / 2);
        decide.At = new(Area.Middle.X, (stage.Y - RaceConditionsView.PanelHeight / 2 + Area.Bottom) / 2);
    }
}
