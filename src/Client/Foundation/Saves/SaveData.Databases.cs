namespace Rosette.Client;

/// <summary>
/// A player has one account in each server database: at home, at a friend's. What belongs to the database in use is stored
/// under the plain keys; what belongs to the others waits under a prefix.
/// </summary>
public static partial class SaveData
{
    /// <summary>The prefix of values that were stored before servers named their database.</summary>
    private const string Unclaimed = "unclaimed/";

    private static readonly string[] KeysPerDatabase =
    [
        "UserId", "AliasCd", "SecureCode", "IsRetry", "AccountRetry", "FindSnsId", "PointBack", TutorialManager.PhaseName,
        "GameStatus", "NwCmdRaceAction", "RaceCode", "BanOnRanking", "ClosedRaces", "UntoldNews",
        "HorsesToldReady", "LeisToldOf",
        "LobbyIdJustBefore", "RaceIdJustBefore", "StageIdJustBefore", "InviteCodeForCrush",
        BadgeManager.HorsesKey, BadgeManager.LeisKey,
    ];

    /// <summary>The stored account whose database is not known. It goes to the first one that has this id.</summary>
    public static int? UnclaimedUserId => int.TryParse(Text(DatabaseId == null ? "UserId" : Unclaimed + "UserId"), out int id) ? id : null;

    private static string? DatabaseId { get => Text("DatabaseId"); set => Set("DatabaseId", value); }

    /// <summary>Switches account keys, saved race and tutorial phase to those of the server's database.</summary>
    public static void UseDatabase(NwDataServerInfo server)
    {
        if (server.DatabaseId == DatabaseId)
            return;

        bool hasAcceptedTerms = TutorialManager.CurPhase != TutorialPhase.Boot;
        bool isFirst = DatabaseId == null && UserId == -1;
        bool claims = isFirst || (server.HasUser && Text(Prefix(server.DatabaseId) + "UserId") == null);

        MoveAll(from: "", to: Prefix(DatabaseId));
        MoveAll(from: claims ? Unclaimed : Prefix(server.DatabaseId), to: "");
        DatabaseId = server.DatabaseId;

        if (hasAcceptedTerms && TutorialManager.CurPhase == TutorialPhase.Boot)
            TutorialManager.CurPhase = TutorialPhase.Register;
    }

    private static string Prefix(string? databaseId) => databaseId == null ? Unclaimed : $"database/{databaseId}/";

    private static void MoveAll(string from, string to)
    {
        foreach (string key in KeysPerDatabase)
            Store.Rename(from + key, to + key);
    }
}
