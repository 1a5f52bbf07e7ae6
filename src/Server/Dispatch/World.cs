using System.Security.Cryptography;

namespace Rosette.Server;

/// <summary>
/// The game around a player as one command sees it: the season, the time, the other accounts. What the command changes
/// in an account is stored when it has succeeded, everything together or nothing.
/// </summary>
public sealed class World
{
    private readonly Store store;
    private readonly Dictionary<int, (Account Account, string Document)> seen = [];

    internal World(Store store, Season season, DateTimeOffset now, Uri address, TextWriter log)
    {
        this.store = store;
        Season = season;
        Now = now;
        Address = address;
        Log = log;
    }

    public Season Season { get; }

    public DateTimeOffset Now { get; }

    /// <summary>Where the player has reached this server.</summary>
    public Uri Address { get; }

    public TextWriter Log { get; }

    public Account? Find(int id)
    {
        if (seen.TryGetValue(id, out var known))
            return known.Account;
        if (store.Account(id) is not { } document)
            return null;

        var account = Wire.ReadKept<Account>(document, Season.Tables);
        seen.Add(id, (account, document));
        return account;
    }

    /// <summary>Finds an account by one of its names, such as "alias/HORSE12".</summary>
    public Account? Find(string name) => store.Named(name) is { } id ? Find(id) : null;

    public void Name(string name, Account account) => store.SaveName(name, account.Id);

    public void Forget(string name) => store.ForgetName(name);

    /// <summary>Opens an account. Its id can't be guessed, since until the first login it is all that its owner has.</summary>
    public Account Open(string nickname)
    {
        int id;
        do
            id = RandomNumberGenerator.GetInt32(Account.FirstId, int.MaxValue);
        while (store.Account(id) != null);

        string alias;
        do
            alias = RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", 8);
        while (store.Named($"alias/{alias}") != null);

        var account = new Account { Id = id, AliasCd = alias, Nickname = nickname, Since = Now };
        seen.Add(id, (account, ""));
        Name($"alias/{alias}", account);
        return account;
    }

    /// <summary>Stores every account that has changed. Gives the first of them and how often it has changed so far.</summary>
    internal (int Account, long Changes)? Save()
    {
        (int, long)? first = null;
        foreach ((Account account, string before) in seen.Values)
        {
            string document = Wire.Write(account);
            if (document == before)
                continue;

            long changes = store.SaveAccount(account.Id, document);
            first ??= (account.Id, changes);
        }

        return first;
    }
}
