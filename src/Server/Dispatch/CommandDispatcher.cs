using Parameters = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Rosette.Server;

/// <summary>What goes back to the client: the application's status and a JSON body in UTF-8.</summary>
internal sealed record Reply(string Status, byte[] Body)
{
    private static readonly byte[] Empty = [.. "{}"u8];

    public static readonly Reply ServerError = new("500", Empty);
    public static readonly Reply LoginExpired = new("401", Empty);

    public static Reply Success(byte[] body) => new("200", body);

    public static Reply Of(Refusal refusal) => new(refusal.Status, Wire.WriteUtf8(refusal));

    /// <param name="edition">That of the game; see <see cref="Protocol.Edition"/>.</param>
    public static Reply Of(Answer answer, int edition) => answer.Refusal is { } refusal ? Of(refusal)
        : Success(answer.Reply == null ? Empty : Wire.WriteUtf8(answer.Reply, edition));
}

/// <summary>
/// Runs commands and pages, each in a transaction of its own that is committed unless it refuses or throws. A command whose
/// reply got lost comes again with the same request id: it gets the stored answer, and nothing happens twice.
/// </summary>
internal sealed class CommandDispatcher(Database database, Season season, Func<Uri> home, ServerOptions options)
{
    private static readonly Dictionary<string, Endpoint> Commands = Endpoint.FindAll<ApiAttribute>();
    private static readonly Dictionary<string, Endpoint> Pages = Endpoint.FindAll<PageAttribute>();

    private readonly TaskCompletionSource<NewerDatabaseException> outdated = new();
    private readonly Welcomes welcomes = new();

    /// <inheritdoc cref="GameServer.Outdated"/>
    public Task<NewerDatabaseException> Outdated => outdated.Task;

    /// <exception cref="NewerDatabaseException">The stand-alone server has to end. No player can help it.</exception>
    public async ValueTask<Reply> ServeCommand(string name, Parameters sent, string? requestId, int edition, Uri address)
    {
        if (!Commands.TryGetValue(name, out Endpoint? command))
            return Reply.ServerError;

        // Before the other parameters, which an old game may name differently.
        if (sent.TryGetValue("version", out string? version) && !IsSupported(version))
            return Reply.Of(Refusal.NeedUpdate);

        if (!command.TryBind(sent, out object? request))
        {
            options.Log.InvalidParameters(name);
            return Reply.Of(Refusal.InvalidRequest);
        }

        try
        {
            return await Attempt(command.Api.ReadOnly) ?? (await Attempt(readOnly: false))!;
        }
        catch (Exception error) when (Database.IsUnwritable(error))
        {
            options.Log.DiskFull(name, error.Message);
            return Reply.Of(Refusal.DiskFull);
        }
        catch (NewerDatabaseException) when (options.HostKey != null)
        {
            return Reply.Of(Refusal.NeedUpdate);
        }
        catch (Exception error) when (error is not NewerDatabaseException)
        {
            options.Log.Failed(name, error, sent.Values);
            return Reply.ServerError;
        }

        // Null when a read-only handler asks for the write lock.
        async ValueTask<Reply?> Attempt(bool readOnly)
        {
            using Transaction transaction = await database.Begin(readOnly);
            World world = Enter(transaction, readOnly, address);

            Caller? caller = null;
            if (ApiCatalogue.Find(name).UseAuth && (caller = Authenticate(sent.GetValueOrDefault("access_token", ""), world)) == null)
                return Reply.LoginExpired;

            // A stable that has been damaged since the login: the next one says so.
            if (command.TakesAccount && world.Read(caller!.Id) == null)
                return Reply.LoginExpired;

            bool storesAnswer = requestId != null && command.Api is { ReadOnly: false, Idempotent: false };
            StoredAnswer? stored = storesAnswer ? new(name, caller, requestId!) : null;
            if (stored?.Load(world.Store) is { } known)
                return known.Length == 0 ? Reply.Of(Refusal.InvalidRequest) : Reply.Success(known);

            var answer = (Answer)command.Invoke(request, caller, world)!;
            if (answer.Refusal == Refusal.NeedsWriteLock)
                return null;

            // Also before a shortage: the player may be short only of the new price.
            if (world.Price is { } price && sent.TryGetValue(Protocol.PriceShown, out string? shown) && shown != $"{price}")
                answer = new Refusal(Protocol.PriceChanged, price);

            Reply reply = Reply.Of(answer, edition);
            if (answer.Refusal != null)
                return reply;

            // Before the first login, the caller is the account that the command has made or unlocked.
            world.Save();
            if (transaction.HasWritten && (caller?.Id ?? world.FirstEdited) is { } owner)
                stored?.Save(world.Store, owner, reply.Body);
            transaction.Commit();
            return reply;
        }
    }

    /// <summary>The HTTP status of a page, and its HTML if all went well.</summary>
    public async ValueTask<(int Status, string? Html)> ServePage(string name, Parameters sent, Uri address)
    {
        if (!Pages.TryGetValue(name, out Endpoint? page))
            return Found(Page.Plain(name));
        if (!page.TryBind(sent, out object? request))
            return (StatusCodes.Status400BadRequest, null);

        try
        {
            return Found(await Run(page.Api.ReadOnly, address, world => (string?)page.Invoke(request, null, world)));
        }
        catch (Exception error)
        {
            options.Log.Failed(name, error, sent.Values);
            return (StatusCodes.Status500InternalServerError, null);
        }

        static (int, string?) Found(string? html) => (html == null ? StatusCodes.Status404NotFound : StatusCodes.Status200OK, html);
    }

    /// <summary>Runs something in a transaction, and commits unless it throws.</summary>
    public async Task<T> Run<T>(bool readOnly, Uri address, Func<World, T> work)
    {
        using Transaction transaction = await database.Begin(readOnly);
        World world = Enter(transaction, readOnly, address);
        T result = work(world);
        world.Save();
        transaction.Commit();
        return result;
    }

    private static bool IsSupported(string version) =>
        Version.TryParse(version, out Version? game) && game >= Version.Parse(Protocol.OldestGameVersion);

    private World Enter(Transaction transaction, bool readOnly, Uri address)
    {
        try
        {
            Schema.Check(transaction.Store);
        }
        catch (NewerDatabaseException error)
        {
            outdated.TrySetResult(error);
            throw;
        }

        return new(transaction.Store, readOnly, season, address, home, welcomes, options);
    }

    /// <summary>A token is the player's id, a hyphen and a secret.</summary>
    public static Caller? Authenticate(string token, World world) =>
        token.Split('-') is [string player, string secret]
        && int.TryParse(player, out int id)
        && Secret.Matches(secret, world.Store.TokenDigest(id, world.Now))
            ? new(id)
            : null;
}
