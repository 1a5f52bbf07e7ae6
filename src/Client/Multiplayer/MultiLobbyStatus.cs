using Rosette.Client.Menus;

namespace Rosette.Client.Multiplayer;

/// <summary>A player's part in a race.</summary>
public enum MultiType
{
    Single,
    Host,
    Guest,
}

/// <summary>The lobby that this player is in, and who is still in its race. It outlives the scenes.</summary>
public static class MultiLobbyStatus
{
    public static MultiType MultiType { get => State.MultiType; set => State.MultiType = value; }

    public static int LobbyId { get => State.LobbyId; set => State.LobbyId = value; }

    /// <summary>The password that the player has typed; null or empty for an open lobby.</summary>
    public static string? LobbyKey { get => State.LobbyKey; set => State.LobbyKey = value; }

    /// <summary>The key as commands send it. The dashes that a screen shows for no key are left out.</summary>
    public static string SentLobbyKey => LobbyKey?.Trim('-') ?? "";

    public static int HostId { get => State.HostId; set => State.HostId = value; }

    public static int HostFormation { get => State.HostFormation; set => State.HostFormation = value; }

    /// <summary>The horse, from any member's team, that takes the helper's place.</summary>
    public static long SubCaptainId { get => State.SubCaptainId; set => State.SubCaptainId = value; }

    /// <summary>How others reach this player, as the lobby commands tell it. Everybody is reached through the relay.</summary>
    public static string NatInfoType => "127.0.0.1,12345,,0,relay";

    /// <summary>The lobby's members with names and teams, host first, as the server has listed them last.</summary>
    public static IReadOnlyList<NwDataMultiUserData> Members { get => State.Members; set => State.Members = value; }

    /// <summary>The players who are still in the race, in the order of their turns. Null outside a race with others.</summary>
    public static IReadOnlyList<NwDataMultiNatInfo>? UserList => State.UserList;

    /// <summary>True from the start of the race until its last turn is over.</summary>
    public static bool IsP2P { get => State.IsP2P; set => State.IsP2P = value; }

    public static NwDataUserHorse? SubCaptain => Horses.Find(static horse => horse.HorseId == SubCaptainId);

    /// <summary>The sub-captain's place among the horses of all members, or -1.</summary>
    public static int SubCaptainIndex => Horses.FindIndex(static horse => horse.HorseId == SubCaptainId);

    /// <summary>Latitude and longitude for the lobby commands.</summary>
    public static string Latlon => Location.Latlon;

    public static bool IsUsingLatlon => Location.IsUsing;

    private static List<NwDataUserHorse> Horses => [.. Members.SelectMany(static member => member.TeamList)];

    private static LobbyState State => App.Current.Service<LobbyState>();

    private static PlayerLocation Location => App.Current.Service<PlayerLocation>();

    /// <summary>Starts to use the location. If there is none the player is told, and all goes on without it.</summary>
    public static Routine LatlonStart() => Location.Start();

    public static void LatlonStop() => Location.Stop();

    /// <summary>Takes the players of the race that is about to start.</summary>
    public static void SetGameData(NwDataRaceAction data)
    {
        State.UserList = [.. data.PlayerList];
        HostId = data.PlayerList[0].UserId;
    }

    public static void MultiGameStartFunc() => IsP2P = true;

    public static bool IsRacing(int userId) => UserList?.Any(player => player.UserId == userId) ?? false;

    /// <summary>
    /// The race is decided: from now on nobody is told when a player leaves. Who is there has ridden it to its end; the quick ones
    /// have left the relay before the host reports them.
    /// </summary>
    public static void PrepareFinish()
    {
        IsP2P = false;
        RaceData.Finishers = UserList?.Select(static player => player.UserId).ToArray() ?? [SaveData.UserId];
    }

    /// <summary>Ends the race with others and leaves the relay. False if there was no such race.</summary>
    public static bool Finish()
    {
        IsP2P = false;
        if (UserList == null)
            return false;

        State.UserList = null;
        RelayManager.Finish();
        return true;
    }

    public static void LobbyAPIError() => Finish();

    /// <summary>
    /// Handles the loss of a player. The race goes on without a guest. A host who is cut off or left alone races on by himself;
    /// a guest without host or line goes back to the menu.
    /// </summary>
    public static void UserDispose(int userId, string reason)
    {
        if (State.UserList is not { } players)
            return;

        bool wasRacing = IsP2P;
        bool endsAll = userId == SaveData.UserId || userId == HostId;
        if (userId == SaveData.UserId)
            MultiErrorReport.Send(CreateErrorReportDictionary(reason, $"id {userId} is out"));

        bool wasListed = players.RemoveAll(player => player.UserId == userId) > 0;
        if (endsAll || players.Count <= 1)
            Finish();
        if (wasRacing && (endsAll || wasListed))
            App.Current.Overlay<LossNotices>().Show(userId, endsAll);
    }

    /// <summary>
    /// Tells the player that the race with others is over when it isn't known any more who was lost. It leads a guest back to the menu.
    /// </summary>
    public static void TellOfCut() => App.Current.Overlay<LossNotices>().Show(SaveData.UserId, endsAll: true);

    public static OrderedDictionary<string, string> CreateErrorReportDictionary(string reason, string status) => new()
    {
        ["reason"] = reason,
        ["host_id"] = $"{HostId}",
        ["my_id"] = $"{SaveData.UserId}",
        ["status"] = status,
    };

    /// <summary>Opens the dialogs about lost players. They end with the scene.</summary>
    private sealed class LossNotices : Node
    {
        public void Show(int userId, bool endsAll)
        {
            bool wasAway = App.Current.InBackground;
            LoadingManager.Pause();
            if (!endsAll)
                Run(Tell("GuestIsNotFound", userId));
            else if (MultiType == MultiType.Host)
                Run(Tell(wasAway ? "HostWasAway" : "HostIsNotFoundMine", userId));
            else
                Run(ReturnToMenu(wasAway ? "GuestWasAway" : userId == HostId ? "HostIsNotFound" : "GuestIsNotFoundMine"));
        }

        private static async Routine ReturnToMenu(string window)
        {
            await Tell(window, HostId);
            await App.Current.FadeTo(static () => new MainMenuLogic { From = Color.Black }, MainMenuLogic.FadeTime);
        }

        private static async Routine Tell(string window, int userId)
        {
            string name = Members.FirstOrDefault(member => member.UserId == userId)?.Nickname ?? "(username)";
            await AssertManager.Tell(window, TextManager.Format($"{window}/detail", TextType.CommonWindow, name));
        }
    }

    private sealed class LobbyState
    {
        public MultiType MultiType { get; set; }
        public int LobbyId { get; set; }
        public string? LobbyKey { get; set; }
        public int HostId { get; set; }
        public int HostFormation { get; set; }
        public long SubCaptainId { get; set; }
        public IReadOnlyList<NwDataMultiUserData> Members { get; set; } = [];
        public List<NwDataMultiNatInfo>? UserList { get; set; }
        public bool IsP2P { get; set; }
    }
}
