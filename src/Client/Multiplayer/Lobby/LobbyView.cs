using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>What is seen of a lobby: the race, the three seats, the two leader skills, who is waited for, and the buttons.</summary>
public sealed class LobbyView : Node
{
    private const float ContentWidth = 304;
    private const float Gap = 3;
    private const float NamesRoom = 38;
    private const float ConditionsZoom = 0.8f;
    private const float ButtonHeight = 36;

    private readonly LobbyRoom room;
    private readonly RaceNameView names = new();
    private readonly RaceConditionsView conditions;
    private readonly Column seatRows;
    private readonly LobbySkills skills = new();
    private readonly Label caption = new(Styles.SmallValue.OnCloth()) { MaxWidth = ContentWidth };
    private readonly Node buttons = new();

    public LobbyView(LobbyRoom room)
    {
        this.room = room;
        names.AdjustTransformsForMultiLobby();
        names.SetRaceNames(room.Entry.Race.Name, GameContent.StageWords.NameOf(room.Entry.Stage));
        conditions = new(room.Entry, width: ContentWidth / ConditionsZoom) { Zoom = ConditionsZoom };
        buttons.Add(
            Cancel = new("multi/lobby/cancel", "button-cream") { X = -106, Size = new(92, ButtonHeight) },
            Decide = new(room.IsHost ? "race/start" : "multi/lobby/ready") { X = 49, Size = new(206, ButtonHeight) });
        if (room.IsHost)
            Decide.Refused = TellWhy;
        Add(names, conditions, seatRows = new(Seats) { Gap = Gap }, skills, caption, buttons, new LayoutAdjuster(Place));

        // Riders pop up in their seats: arranged after that, the rows would stand too far apart.
        seatRows.Arrange();
        RefleshUserData();
    }

    public MultiLobbyItem[] Seats { get; } = [.. Enumerable.Range(0, LobbyRoom.Seats).Select(static seat => new MultiLobbyItem(seat))];

    public Button Cancel { get; }

    /// <summary>A host starts the race with it, a guest says that they are ready.</summary>
    public Button Decide { get; }

    private static Box Area => MenuFrame.Area;

    private string Caption => room switch
    {
        { IsStarting: true } => "starting",
        { IsHost: false } => room.IsReady ? "waitingForHost" : "getReady",
        { Members.Count: < 2, Invitation: not null } => "waitingForInvited",
        { Members.Count: < 2 } => room.Key == LobbyPasswordWindow.NoKey ? "waitingForAnybody" : "waitingForKey",
        { AreGuestsReady: false } => "waitingForReady",
        _ => room.CanStart || room.IsSending ? "allReady" : "chooseLeader",
    };

    /// <summary>
    /// Says in the ticker what it means to leave. On the short screen title and ticker also tell of the race: a guest reads its rules
    /// nowhere else.
    /// </summary>
    public void FillBars()
    {
        string rules = "";
        if (!names.Active)
        {
            NwDataStageData stage = room.Entry.Stage;
            TitleBoardManager.Instance.SetTitleText(GameContent.StageWords.NameOf(stage), isTextManager: false);
            rules = GameContent.StageWords.ConditionsOf(stage, RaceData.EnableAptitude);
        }

        string words = room.IsHost ? "MultiLobbyOfHost" : "MultiLobbyOfGuest";
        MenuFrame.Current?.SetInfoText(
            TextManager.Format(words, TextType.InfoBar, rules.Length > 0 ? $"{rules}. " : ""), isTextManager: false);
    }

    public void RefleshUserData()
    {
        foreach (MultiLobbyItem seat in Seats)
            seat.SetData(room);
        skills.SetData(room);
        caption.Text = TextManager.Format($"multi/lobby/captions/{Caption}", room.Key);
        Cancel.Enabled = !room.IsStarting;
        Decide.Enabled = !room.IsStarting && (room.IsHost ? room.CanStart : !room.IsReady);
    }

    private void TellWhy() => PopupWindow.Show(
        room.Members.Count < 2 ? TextManager.GetText("multi/lobby/alone") : caption.Text, Decide);

    // The short screen has no room for the race.
    private void Place()
    {
        names.Active = conditions.Active = LayoutAdjuster.screenType != LayoutAdjuster.ScreenType.Screen_4_3;
        float y = Area.Top - (names.Active ? 0 : 2 * Gap);
        if (names.Active)
        {
            Put(names, NamesRoom, gap: 0);
            Put(conditions, RaceConditionsView.PanelHeight * ConditionsZoom, Gap);
        }

        Put(seatRows, Seats.Length * (MultiLobbyItem.RowHeight + Gap) - Gap, Gap);
        Put(skills, skills.Height * skills.Zoom, gap: 0);
        buttons.At = new(Area.Middle.X, Area.Bottom + Gap + ButtonHeight / 2);
        caption.At = new(Area.Middle.X, (y + buttons.Y + ButtonHeight / 2) / 2);

        void Put(Node part, float height, float gap)
        {
            part.At = new(Area.Middle.X, y - height / 2);
            y -= height + gap;
        }
    }
}
