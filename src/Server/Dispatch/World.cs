using Microsoft.Data.Sqlite;

namespace Rosette.Server;

/// <summary>
/// The unit of work of one command: the season, the time, and the accounts as its transaction sees them. Accounts that it
/// has opened with <see cref="Edit"/> or <see cref="CreateAccount"/> are stored when it succeeds, and no others.
/// </summary>
public sealed class World
{
    private readonly Func<Uri> home;
    private readonly string? hostKey;
    private readonly Dictionary<int, Account> loaded = [];
    private readonly List<Account> edited = [];

    internal World(Store store, bool isReadOnly, Season season, Uri address, Func<Uri> home, Welcomes welcomes, ServerOptions options)
    {
        IsReadOnly = isReadOnly;
        Store = store;
        Season = season;
        Now = options.Clock.GetLocalNow();
        Address = address;
        this.home = home;
        Welcomes = welcomes;
        hostKey = options.HostKey;
        Log = options.Log;
        Luck = options.Luck;
        DrawId = options.DrawId;
    }

    public Season Season { get; }

    public DateTimeOffset Now { get; }

    /// <summary>The address under which the client has reached this server.</summary>
    public Uri Address { get; }

    /// <summary>The address at which this server listens. Unlike <see cref="Address"/>, no client has a say in it.</summary>
    public Uri Home => home();

    public ILogger Log { get; }

    /// <summary>The luck of races, draws and training. A simulation brings a seeded one.</summary>
    public Random Luck { get; set; }

    /// <inheritdoc cref="ServerOptions.DrawId"/>
    internal Func<int, int, int> DrawId { get; }

    internal Welcomes Welcomes { get; }

    internal bool IsReadOnly { get; }

    /// <summary>For tables beside the accounts. What is written there is committed together with them.</summary>
    internal Store Store { get; }

    /// <summary>The price of the command, once its handler has said so.</summary>
    internal int? Price { get; private set; }

    internal int? FirstEdited => edited.FirstOrDefault()?.Id;

    /// <summary>
    /// Every handler names its price with this, also that of a sale. If the player has seen another one, nothing is done, and he hears
    /// of the new one.
    /// </summary>
    public int Quote(int price)
    {
        Price = price;
        return price;
    }

    /// <summary>Whether this proves that a request comes from the game that runs the server.</summary>
    public bool IsHost(string? key) => hostKey != null && Secret.Matches(key, Secret.Digest(hostKey));

    /// <summary>
    /// What lists show of a player, as it was last stored. It costs a hundredth of a large account. Null for somebody whom nobody can
    /// meet, since there is no such player or the account can't be read.
    /// </summary>
    public Profile? ProfileOf(int id) => Load(id, Store.LoadProfile);

    /// <summary>Whether this id belongs to somebody, even if the account can't be read.</summary>
    public bool HasAccount(int id) => Store.HasAccount(id);

    /// <summary>
    /// Loads an account to look at it, with all that has become due since it was stored: friends who have accepted, and the present box.
    /// Null if there is none, or if it can't be read.
    /// </summary>
    public Account? Read(int id)
    {
        if (loaded.TryGetValue(id, out Account? known))
            return known;
        if (Load(id, Store.LoadAccount) is not { } account)
            return null;

        account.Presents.RemoveAll(present => present.Until + Present.Grace <= Now);
        account.WelcomeComingFriends(this);
        Missions.SendUncollected(account, this);
        loaded.Add(id, account);
        return account;
    }

    /// <summary>Loads an account as <see cref="Read"/> does, to change it.</summary>
    public Account? Edit(int id)
    {
        if (IsReadOnly)
            throw new InvalidOperationException("A read-only handler can't edit an account.");

        Account? account = Read(id);
        if (account != null && !edited.Contains(account))
            edited.Add(account);
        return account;
    }

    /// <summary>Makes an empty account. Its id can't be guessed, since until the first login it is all that its owner has.</summary>
    public Account CreateAccount(string nickname)
    {
        int id;
        do
            id = DrawId(Account.FirstId, int.MaxValue);
        while (loaded.ContainsKey(id) || HasAccount(id));

        string alias;
        do
            alias = PlayerCode.Of(DrawId(Account.FirstId, PlayerCode.Count));
        while (IdNamed($"alias/{alias}") != null);

        var account = new Account { Id = id, AliasCd = alias, Nickname = nickname, Since = Now };
        loaded.Add(id, account);
        edited.Add(account);
        AddName($"alias/{alias}", account);
        return account;
    }

    /// <summary>Looks an account up by one of its names, such as "alias/123-456-789".</summary>
    public int? IdNamed(string name) => Store.AccountNamed(name);

    /// <summary>The account whose player has this code, to look at.</summary>
    public Account? ReadByCode(string? aliasCd) => IdNamed($"alias/{aliasCd}") is { } id ? Read(id) : null;

    public void AddName(string name, Account account) => Store.SaveName(name, account.Id);

    public void RemoveName(string name) => Store.DeleteName(name);

    /// <summary>An id that no other horse of any player has, below 2^31: a lobby names a horse by its id alone.</summary>
    public long NewHorseId() => Store.NextHorseId();

    internal void Save()
    {
        foreach (Account account in edited)
            Store.SaveAccount(account);
    }

    /// <summary>A damaged account must not spoil what others do. Most are set aside at the start, but a server may run for weeks.</summary>
    private T? Load<T>(int id, Func<int, MasterTables, T?> load)
        where T : class
    {
        try
        {
            return load(id, Season.Tables);
        }
        catch (Exception error) when (error is not SqliteException)
        {
            Log.Unreadable(id, error.Message);
            return null;
        }
    }
}
