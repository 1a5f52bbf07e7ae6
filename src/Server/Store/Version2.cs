using System.Text.Json.Nodes;

namespace Rosette.Server;

/// <summary>
/// The migration to version 2: an id for the database, columns for tokens, profiles, answers by caller, horse ids that are
/// unique across accounts, deeds in place of counters, and presents that expire.
/// </summary>
internal static class Version2
{
    /// <summary>Version 1 numbered the horses of every account from here on.</summary>
    private const long IdBeforeFirstHorse = 100_001;

    private const int PresentDays = 60;

    public static void Upgrade(Store store, DateTimeOffset now)
    {
        // The token stands before the document, so that SQLite reads it without the document's overflow pages.
        store.Execute("""
            ALTER TABLE accounts RENAME TO old_accounts;
            CREATE TABLE accounts (id INTEGER PRIMARY KEY, token TEXT, token_end INTEGER, document TEXT NOT NULL);
            INSERT INTO accounts (id, document) SELECT id, document FROM old_accounts;
            DROP TABLE old_accounts;

            ALTER TABLE answers RENAME TO old_answers;
            CREATE TABLE answers (id INTEGER PRIMARY KEY, caller INTEGER NOT NULL, request BLOB NOT NULL UNIQUE, answer BLOB NOT NULL);
            CREATE INDEX answers_by_caller ON answers (caller, id);
            INSERT INTO answers (caller, request, answer) SELECT account, request, answer FROM old_answers;
            DROP TABLE old_answers;

            CREATE TABLE profiles (id INTEGER PRIMARY KEY, document TEXT NOT NULL);
            CREATE TABLE info (database_id TEXT NOT NULL, last_horse_id INTEGER NOT NULL CHECK (last_horse_id <= 2147483647));
            """);

        long lastHorseId = IdBeforeFirstHorse;
        Schema.RewriteAccounts(store, account =>
        {
            // Each account gets the range behind the one before, so its horses keep their order.
            long shift = lastHorseId - IdBeforeFirstHorse;
            lastHorseId = (long)account["last_item_id"]! + shift;
            RenumberHorses(account, shift);
            ConvertCounters(account);
            account["race"]?["has_helper"] = (int)account["race"]!["plan"]!["helper_id"]! > 0;

            // Nobody could open the present box yet, so the time starts now.
            foreach (JsonNode? present in account["presents"]!.AsArray())
                present!["until"] = now.AddDays(PresentDays);
        });
        store.Execute("INSERT INTO info VALUES (lower(hex(randomblob(16))), $1)", lastHorseId);
    }

    /// <summary>The plan of a race in progress stays as it is: its horse ids are those of rivals.</summary>
    private static void RenumberHorses(JsonObject account, long shift)
    {
        ShiftAll(account["horses"]);
        ShiftAll(account["last_race"]);
        foreach (JsonNode? team in account["teams"]!.AsArray())
            team!["horses"] = new JsonArray([.. team["horses"]!.AsArray().Select(Shifted)]);

        void ShiftAll(JsonNode? node)
        {
            if (node is JsonObject horse && horse["horse_id"] is { } id)
                horse["horse_id"] = Shifted(id);
            foreach (JsonNode? child in (node as JsonObject)?.Select(member => member.Value) ?? node as JsonArray ?? [])
                ShiftAll(child);
        }

        // Lower ids mean an empty place, or a horse that nobody owns.
        JsonNode Shifted(JsonNode? id) => (long)id! + ((long)id! > IdBeforeFirstHorse ? shift : 0);
    }

    /// <summary>Income was not counted, but it was at least what the player still has.</summary>
    private static void ConvertCounters(JsonObject account)
    {
        JsonNode counters = account["counters"]!;
        var counts = new JsonObject
        {
            ["Login"] = (long)counters["logins"]!,
            ["Race"] = (long)counters["races"]!,
            ["Win"] = (long)counters["wins"]!,
            ["Combo"] = (long)counters["combos"]!,
            ["BestCombo"] = (long)counters["best_combo"]!,
            ["Exp"] = (long)account["total_exp"]!,
            ["Money"] = (long)account["money"]!,
            ["GoldHorseShoes"] = (long)account["gold_horse_shoes"]!,
            ["PlatinumHorseShoes"] = (long)account["platinum_horse_shoes"]!,
            ["FriendPoints"] = (long)account["friend_points"]!,
        };
        account.Remove("counters");
        account["deeds"] = new JsonObject { ["total"] = new JsonObject { ["counts"] = counts } };
    }
}
