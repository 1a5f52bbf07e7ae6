namespace Rosette.Client.Multiplayer;

/// <summary>What the player who has the turn is doing, as far as the others know.</summary>
public enum ThinkingState
{
    None,
    Thinking,
    Inputting,

    /// <summary>Nobody is waited for: the move has come, or the turn is one's own.</summary>
    Success,
}

/// <summary>The players of a race of several and their turns, for all who show them. <see cref="MultiRace"/> keeps it up to date.</summary>
public static class MultiPlayManager
{
    /// <summary>A turn has started, or a player was lost while the race rests.</summary>
    public static event Action? TurnStarted { add => Current.TurnStarted += value; remove => Current.TurnStarted -= value; }

    /// <summary>Told true at a defeat, and false when the race goes on.</summary>
    public static event Action<bool>? DefeatChanged { add => Current.DefeatChanged += value; remove => Current.DefeatChanged -= value; }

    public static bool MultiPlayFlag => MultiLobbyStatus.MultiType != MultiType.Single;
    public static bool IsHost => MultiLobbyStatus.MultiType == MultiType.Host;
    public static bool IsGuest => MultiLobbyStatus.MultiType == MultiType.Guest;

    /// <summary>This guest has lost the host, and with him the race.</summary>
    public static bool IsGuestFinish => IsGuest && MultiLobbyStatus.UserList == null;

    /// <summary>All who started the race, by their seats. It stays for the result.</summary>
    public static int[] UserIds => Order.Players;

    /// <summary>Names and teams, by the same seats.</summary>
    public static IReadOnlyList<NwDataMultiUserData> PlayerData => Current.PlayerData;

    /// <summary>This player's seat.</summary>
    public static int TruePlayerNumber => Array.IndexOf(UserIds, Current.UserId);

    /// <summary>The seat that has the turn; -1 before the first.</summary>
    public static int TrueTurnNumber => Order.HasBegun ? Order.Seat : -1;

    public static int NowTurnPlayerId => UserIds[Order.Seat];

    /// <summary>How often the turn must pass until it is this player's.</summary>
    public static int RestTurn => Order.TurnsUntil(Current.UserId);

    /// <summary>Before the first turn it is nobody's.</summary>
    public static bool IsMultiSelfTurn => MultiPlayFlag && Order.HasBegun && RestTurn == 0;

    /// <inheritdoc cref="IsMultiSelfTurn"/>
    public static bool IsMultiOtherTurn => MultiPlayFlag && Order.HasBegun && RestTurn != 0;

    public static ThinkingState InputState { get => Current.InputState; set => Current.InputState = value; }

    /// <summary>The seconds in which this player must begin to drag; null while nobody counts them.</summary>
    public static float? SecondsLeft { get => Current.SecondsLeft; set => Current.SecondsLeft = value; }

    internal static TurnOrder Order => Current.Order;

    private static TurnState Current => App.Current.Service<TurnState>();

    /// <summary>Seats the players of a new race, and forgets the last one with its listeners.</summary>
    public static void Init(IReadOnlyList<NwDataMultiUserData> players)
    {
        Current.UserId = SaveData.UserId;
        Current.PlayerData = players;
        Current.Order = new([.. players.Select(player => player.UserId)]);
        Current.TurnStarted = null;
        Current.DefeatChanged = null;
        InputState = ThinkingState.Thinking;
        SecondsLeft = null;
        MultiErrorReport.DebugScene = P2PState.GameInit;
    }

    /// <summary>Whether the player of a seat is still in the race.</summary>
    public static bool IsExist(int playerNumber) => playerNumber >= 0 && playerNumber < UserIds.Length && Order.Has(UserIds[playerNumber]);

    /// <summary>The seat that has the turn, those of the players after it, and last those of lost ones.</summary>
    public static int[] SeatsSortRestTurn() => [.. Order.Seats];

    /// <summary>The seat of the player who has brought the horse of a slot.</summary>
    public static int SeatOf(int home) => home / Deck.MembersEach(UserIds.Length);

    /// <summary>Whether this player has brought the horse, and so may use its skills.</summary>
    public static bool IsOwn(PuzzlePlayerHorse horse) => SeatOf(horse.Home) == TruePlayerNumber;

    /// <summary>Each player commands only the horses that he has brought.</summary>
    internal static bool BelongsToTurnPlayer(PuzzlePlayerHorse horse) => SeatOf(horse.Home) == Order.Seat;

    /// <summary>Starts a turn and announces it.</summary>
    public static void AddTurn()
    {
        Order.StartTurn();
        InputState = IsMultiSelfTurn ? ThinkingState.Success : ThinkingState.Thinking;
        Current.TurnStarted?.Invoke();
    }

    internal static void TellDefeat(bool isLost) => Current.DefeatChanged?.Invoke(isLost);

    private sealed class TurnState
    {
        public Action? TurnStarted { get; set; }
        public Action<bool>? DefeatChanged { get; set; }
        public int UserId { get; set; }
        public TurnOrder Order { get; set; } = new([]);
        public IReadOnlyList<NwDataMultiUserData> PlayerData { get; set; } = [];
        public ThinkingState InputState { get; set; }
        public float? SecondsLeft { get; set; }
    }
}
