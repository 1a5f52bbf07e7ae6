using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Primitives;

namespace Rosette.Server;

/// <summary>The game server: commands, pages, archives and the relay behind one address.</summary>
public sealed class GameServer : IAsyncDisposable
{
    public const string DatabaseName = "server.db";

    // A list of all horses of a large stable has a tenth of that.
    private const int MaxRequestBytes = 64 * 1024;

    private readonly WebApplication web;
    private readonly IHostApplicationLifetime lifetime;
    private readonly string dataFolder;
    private readonly DatabaseCopies copies;
    private readonly FileStream hold;
    private readonly Database database;
    private readonly Season season;
    private readonly CommandDispatcher dispatcher;
    private readonly TimeProvider clock;
    private readonly ILogger log;
    private readonly Lazy<Relay> relay;
    private readonly PeriodicTimer copyTimer = new(TimeSpan.FromMinutes(10));
    private Task copying = Task.CompletedTask;

    private GameServer(ServerOptions options, DatabaseCopies copies)
    {
        clock = options.Clock;
        log = options.Log;
        season = Season.Load(options.ContentFolder);
        dataFolder = options.DataFolder;
        this.copies = copies;
        hold = copies.Hold();
        database = new Database(Path.Combine(options.DataFolder, DatabaseName));
        dispatcher = new CommandDispatcher(database, season, () => Address, options);

        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost
            .UseKestrelCore()
            .ConfigureKestrel(kestrel => kestrel.Limits.MaxRequestBodySize = MaxRequestBytes)
            .UseUrls(options.Address);
        builder.Services.AddSingleton<IHostLifetime, EmbeddedLifetime>();
        web = builder.Build();
        web.Run(Serve);
        lifetime = web.Lifetime;
        relay = new(() => new(this, options, lifetime));
    }

    public Uri Address => new(web.Urls.First());

    /// <summary>Completes when a newer game on this machine has upgraded the stables: this server can't read them any more.</summary>
    public Task<NewerDatabaseException> Outdated => dispatcher.Outdated;

    /// <summary>Opens the database, upgrades it if it is older than this build, and starts to listen.</summary>
    /// <exception cref="NewerDatabaseException"/>
    /// <exception cref="DamagedStablesException"/>
    /// <exception cref="IOException">Nothing can be stored in the data folder. Players read the message.</exception>
    public static Task<GameServer> Start(ServerOptions options) => Writing(options.DataFolder, () => Open(options));

    /// <summary>Does something that may find the disk full, and then says so in words for players.</summary>
    private static async Task<T> Writing<T>(string folder, Func<Task<T>> work)
    {
        try
        {
            return await work();
        }
        catch (Exception error) when (Database.IsUnwritable(error))
        {
            throw new IOException($"We can't write in {folder}. Is the disk full, or does something there belong to another user?");
        }
    }

    private static async Task<GameServer> Open(ServerOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        var copies = new DatabaseCopies(Path.GetFullPath(options.DataFolder), options.Clock);
        if (options.RestoresCopy)
            copies.Restore();
        copies.Check();

        var server = new GameServer(options, copies);
        try
        {
            await server.Upgrade(provesAll: options.RestoresCopy);
            await server.web.StartAsync();
            if (options.RestoresCopy)
                await server.GoBackToCopies();
            server.copying = server.CopyDaily();
            return server;
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
    }

    /// <summary>Runs a write transaction without a request, as a command would: for samples, tests and benchmarks.</summary>
    public Task<T> Edit<T>(Func<World, T> change) => dispatcher.Run(readOnly: false, Address, change);

    /// <summary>Notes now who holds the relay, as happens every few seconds: for tests that turn the clock.</summary>
    public Task ReportPresence() => relay.IsValueCreated ? relay.Value.ReportPresence() : Task.CompletedTask;

    public async ValueTask DisposeAsync()
    {
        lifetime.StopApplication();
        await web.DisposeAsync();
        if (relay.IsValueCreated)
            await relay.Value.DisposeAsync();
        copyTimer.Dispose();
        await copying;
        await database.DisposeAsync();
        await hold.DisposeAsync();
    }

    /// <summary>
    /// All stables, for a player of this machine who has lost the settings. Of a damaged one a copy tells whose it is.
    /// </summary>
    public Task<KnownStable[]> FindStables() => dispatcher.Run(readOnly: true, Address, world =>
    {
        string databaseId = world.Store.DatabaseId();
        IEnumerable<KnownStable> damaged =
            from account in UnreadableAccounts.List(world.Store)
            let stable = copies.FindStable(account.Id, databaseId, season.Tables)?.Stable
            where stable != null
            select new KnownStable(stable.Id, stable.AliasCd, stable.Nickname, stable.Rank, stable.Credentials.Device);
        return (KnownStable[])[.. world.Store.KnownStables(), .. damaged];
    });

    /// <summary>Looks for the newest good copy of a stable that can't be read. Null if there is none.</summary>
    /// <exception cref="IOException">The disk is full. Players read the message.</exception>
    public Task<StableCopy?> FindCopy(int userId) => Writing(dataFolder, async () =>
    {
        string databaseId = await Edit(static world => world.Store.DatabaseId());
        return await Task.Run(() => copies.FindStable(userId, databaseId, season.Tables)) is (DateTime time, Account stable)
            ? new StableCopy(time, () => Writing(dataFolder, () => GoBack(stable, time)))
            : null;
    });

    private Task<bool> GoBack(Account stable, DateTime time) => Edit(world =>
    {
        // Another game on this machine may have done it since.
        if (world.Read(stable.Id) != null)
            return false;

        copies.KeepDamaged(stable.Id, UnreadableAccounts.Replace(stable, world));
        log.WentBack(stable.Id, time);
        return true;
    });

    private async Task GoBackToCopies()
    {
        foreach ((int id, _) in await Edit(static world => UnreadableAccounts.List(world.Store)))
        {
            if (await FindCopy(id) is { } copy)
                await copy.Restore();
        }
    }

    private async Task Upgrade(bool provesAll)
    {
        using Transaction transaction = await database.Begin(readOnly: false);
        Store store = transaction.Store;
        if (Schema.IsOutdated(store) && store.HasAccounts())
            copies.MakeBefore(Run, store);
        else
            Run();
        foreach ((int id, string reason) in UnreadableAccounts.List(store))
            log.SetAside(id, reason);
        transaction.Commit();

        void Run() => Schema.Upgrade(store, season.Tables, clock.GetLocalNow(), provesAll);
    }

    /// <summary>Looks often whether a new day has begun or the first player has come: a server may run for weeks.</summary>
    private async Task CopyDaily()
    {
        do
        {
            try
            {
                await Task.Run(() => copies.MakeDaily(season.Tables));
            }
            catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
            {
                log.NotCopied(error.Message);
            }
        }
        while (await copyTimer.WaitForNextTickAsync());
    }

    private Task Serve(HttpContext context)
    {
        string path = context.Request.Path.Value ?? "";
        if (path.StartsWith(Protocol.CommandPath, StringComparison.Ordinal))
            return ServeCommand(context, path[Protocol.CommandPath.Length..]);
        if (path.StartsWith(Protocol.ArchivePath, StringComparison.Ordinal))
            return ServeArchive(context, path[Protocol.ArchivePath.Length..]);
        if (path == Protocol.RelayPath)
            return relay.Value.Serve(context);
        return path == "/" ? ServePage(context) : NotFound(context);
    }

    private async Task ServeCommand(HttpContext context, string command)
    {
        HttpRequest request = context.Request;
        _ = int.TryParse(request.Headers[Protocol.EditionHeader], out int edition);
        Reply reply;
        try
        {
            Dictionary<string, string> sent = Read(request.HasFormContentType ? await request.ReadFormAsync() : request.Query);
            reply = await dispatcher.ServeCommand(command, sent, request.Headers[Protocol.RequestId], edition, AddressOf(request));
        }
        catch (Exception error) when (error is InvalidDataException or IOException or NewerDatabaseException)
        {
            // The connection broke, the form is malformed or too large, or this server is about to end.
            context.Abort();
            return;
        }

        context.Response.Headers[Protocol.Status] = reply.Status;
        context.Response.Headers[Protocol.Date] = clock.GetLocalNow().ToString("yyyy-MM-dd");
        context.Response.ContentType = "application/json; charset=utf-8";
        context.Response.ContentLength = reply.Body.Length;
        await context.Response.Body.WriteAsync(reply.Body);
    }

    private Task ServeArchive(HttpContext context, string path)
    {
        if (season.Archives.Find(Path.ChangeExtension(path, null)) is { } file)
            return context.Response.SendFileAsync(file);
        return NotFound(context);
    }

    private static Task NotFound(HttpContext context)
    {
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    private async Task ServePage(HttpContext context)
    {
        HttpRequest request = context.Request;
        (int status, string? html) = await dispatcher.ServePage(request.Query["pid"].ToString(), Read(request.Query), AddressOf(request));
        context.Response.StatusCode = status;
        context.Response.ContentType = "text/html; charset=utf-8";
        await context.Response.WriteAsync(html ?? "");
    }

    private Uri AddressOf(HttpRequest request) =>
        Uri.TryCreate($"{request.Scheme}://{request.Host}", UriKind.Absolute, out Uri? address) ? address : Address;

    // Of a parameter that comes twice the last counts: a token that a command names itself may be from before a new login.
    private static Dictionary<string, string> Read(IEnumerable<KeyValuePair<string, StringValues>> sent) =>
        sent.ToDictionary(pair => pair.Key, pair => pair.Value[^1] ?? "");

    /// <summary>Leaves Ctrl+C and other signals to the process that hosts the server.</summary>
    private sealed class EmbeddedLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
