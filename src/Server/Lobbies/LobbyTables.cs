namespace Rosette.Server;

/// <summary>The queries on lobbies. The race plan lies beside the document, so that polls don't read it.</summary>
internal static class LobbyTables
{
    /// <summary>A member whose game has died before the result can come back for it as long.</summary>
    private static readonly TimeSpan Lifetime = TimeSpan.FromDays(7);

    public static Lobby? LoadLobby(this World world, int id) => world.LobbiesWhere("id = $1", id).SingleOrDefault();

    public static Lobby? LobbyWithCode(this World world, string code) => world.LobbiesWhere("invite_code = $1", code).SingleOrDefault();

    public static List<Lobby> LobbiesOfHost(this World world, int userId) => world.LobbiesWhere("host = $1", userId);

    /// <summary>The newest lobbies that wait for guests.</summary>
    /// <param name="key">Only those with this key.</param>
    public static List<Lobby> OpenLobbies(this World world, int most, int? key) => world.LobbiesWhere(
        $"open_until > $1 AND ($2 IS NULL OR document ->> 'key' = $2) ORDER BY id DESC LIMIT {most}",
        world.Now.ToUnixTimeMilliseconds(),
        key);

    /// <summary>Stores a lobby. A new one gets its id, which is never used again.</summary>
    public static void SaveLobby(this World world, Lobby lobby)
    {
        bool isOpen = lobby is { Phase: LobbyPhase.Open, IsCanceled: false };
        lobby.Id = (int)(long)world.Store.Scalar(
            """
            INSERT INTO lobbies (id, host, invite_code, open_until, expires, document) VALUES ($1, $2, $3, $4, $5, $6)
            ON CONFLICT (id) DO UPDATE SET invite_code = $3, open_until = $4, expires = $5, document = $6
            RETURNING id
            """,
            lobby.Id == 0 ? null : lobby.Id,
            lobby.Host.UserId,
            lobby.InviteCode,
            isOpen ? (lobby.Host.Seen + LobbyMember.LongestSilence).ToUnixTimeMilliseconds() : 0,
            (world.Now + Lifetime).ToUnixTimeMilliseconds(),
            Wire.Write(lobby))!;
    }

    public static void DeleteExpiredLobbies(this World world) =>
        world.Store.Execute("DELETE FROM lobbies WHERE expires <= $1", world.Now.ToUnixTimeMilliseconds());

    public static NwDataRaceAction LoadPlan(this World world, Lobby lobby) =>
        Wire.Read<NwDataRaceAction>((string)world.Store.Scalar("SELECT plan FROM lobbies WHERE id = $1", lobby.Id)!, world.Season.Tables);

    public static void SavePlan(this World world, Lobby lobby, NwDataRaceAction plan) =>
        world.Store.Execute("UPDATE lobbies SET plan = $2 WHERE id = $1", lobby.Id, Wire.Write(plan));

    /// <param name="condition">SQL from this file; what a client has sent is in the values.</param>
    private static List<Lobby> LobbiesWhere(this World world, string condition, params ReadOnlySpan<object?> values) => world.Store.Query(
        $"SELECT id, document FROM lobbies WHERE {condition}",
        row =>
        {
            var lobby = Wire.Read<Lobby>(row.GetString(1), world.Season.Tables);
            lobby.Id = row.GetInt32(0);

            // A member whose account has been set aside counts as gone.
            foreach (LobbyMember member in lobby.Members.Where(member => !world.Store.HasProfile(member.UserId)))
                member.Seen = default;
            return lobby;
        },
        values);
}
