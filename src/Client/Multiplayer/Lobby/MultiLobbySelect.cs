using Rosette.Client.Menus;

namespace Rosette.Client.Multiplayer;

/// <summary>The lobbies that a guest can join, those nearby first.</summary>
public sealed class MultiLobbySelect : MenuBase
{
    private const float ButtonRoom = 50;

    private readonly PagedList<NwDataMultiLobbyData> list;
    private int invitedLobby;
    private Action<NwDataMultiLobbyData>? chosen;
    private bool isEmpty;

    public MultiLobbySelect()
    {
        list = new(lobby => new MultiLobbySelectItem(lobby, isInvited: lobby.LobbyId == invitedLobby, () => chosen?.Invoke(lobby)))
        {
            RowLength = MultiLobbySelectItem.RowHeight,
            Gap = 4,
            EmptyText = TextManager.GetText("multi/search/empty"),
        };
        var research = new Button("multi/search/again", "button-cream") { Size = new(190, 40) };
        research.SetCallbackWithSound(() => Run(Research()), SeType.ChangeCapsule);
        Add(list, research, new LayoutAdjuster(
            () => list.Area = new(Area.Left + 7, Area.Top - 3, Area.Right - 7, Area.Bottom + ButtonRoom),
            () => research.At = new(Area.Middle.X, Area.Bottom + ButtonRoom / 2)));
    }

    private static string LobbyKey => MultiLobbyStatus.LobbyKey ?? LobbyPasswordWindow.NoKey;

    /// <summary>Asks the server for lobbies. Null if that has failed.</summary>
    /// <param name="invitedLobby">The one lobby to look for; 0 for all that are open.</param>
    /// <param name="key">Only lobbies with this key are found, unless it is <see cref="LobbyPasswordWindow.NoKey"/>.</param>
    public static async Routine<IReadOnlyList<NwDataMultiLobbyData>?> Search(int invitedLobby, string key)
    {
        MultiLobbyStatus.LobbyKey = key;
        var search = NetworkManager.GetCmd<NwCmdMultiLobbySearch>();
        return await Request(() => search.ExecCmd(invitedLobby)) ? search.GetData().LobbyList : null;
    }

    /// <inheritdoc cref="Search"/>
    public void Open(IReadOnlyList<NwDataMultiLobbyData> found, int invitedLobby, Action<NwDataMultiLobbyData> chosen)
    {
        this.invitedLobby = invitedLobby;
        this.chosen = chosen;
        SetLobbyList(found);
    }

    public override void In()
    {
        CommonScrollBar.Instance.SetData(list.Scroll);
        base.In();
    }

    /// <summary>
    /// Searches again, for a new key or the last one. If that fails the list stays. An invited guest finds the other lobbies too:
    /// the host may have opened another one.
    /// </summary>
    public async Routine Research(string? key = null)
    {
        if (await Search(invitedLobby: 0, key ?? LobbyKey) is not { } found)
            return;

        SetLobbyList(found);
        list.Y = -App.Current.Height;
        using (App.Current.InputLock.Hold("lobby list"))
            await list.MoveTo(Vector2.Zero, GlobalConfig.MenuInTime, Ease.QuadOut).Done;
        TellIfEmpty("LobbyIsNotFound");
    }

    /// <summary>Asks for a key, and searches for the lobbies that have it.</summary>
    public async Routine TouchPassword()
    {
        if (await LobbyPasswordWindow.Ask(MultiType.Guest, LobbyKey) is { } key)
            await Research(key);
    }

    protected override void EndInAnim() => TellIfEmpty(invitedLobby == 0 ? "LobbyIsNotFound" : "LobbyIsNotFoundOnInvite");

    private void SetLobbyList(IEnumerable<NwDataMultiLobbyData> found)
    {
        List<NwDataMultiLobbyData> lobbies =
        [
            .. found.Where(static lobby => lobby.Stage.Condition.IsRunnableByUserRank(UserDataManager.GetRank()))
                .OrderByDescending(static lobby => lobby.IsNeighborMulti),
        ];
        isEmpty = lobbies.Count == 0;
        list.Show(lobbies);
        list.Turn(0);
    }

    private void TellIfEmpty(string window)
    {
        if (isEmpty)
            Run(CommonWindow.Ask(window));
    }
}
