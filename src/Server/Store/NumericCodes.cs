using System.Security.Cryptography;

namespace Rosette.Server;

/// <summary>The migration that gives every account a public code of digits in place of its letters, so that it can be searched.</summary>
internal static class NumericCodes
{
    public static void Upgrade(Store store, DateTimeOffset now)
    {
        store.Execute("DELETE FROM names WHERE name LIKE 'alias/%'");
        HashSet<string> taken = [];
        Schema.RewriteAccounts(store, account =>
        {
            string code;
            do
                code = $"{RandomNumberGenerator.GetInt32(100_000_000, 1_000_000_000):000-000-000}";
            while (!taken.Add(code));

            account["alias_cd"] = code;
            store.Execute("INSERT INTO names VALUES ($1, $2)", $"alias/{code}", (int)account["id"]!);
        });
    }
}
