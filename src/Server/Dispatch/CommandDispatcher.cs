using Sent = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Rosette.Server;

/// <summary>What goes back to the player: the status of the application and a body.</summary>
internal sealed record Reply(string Status, string Body)
{
    public static readonly Reply ServerError = new("500", "{}");
    public static readonly Reply LoginExpired = new("401", "{}");

    public static Reply Refused(Refusal refusal) => new(refusal.Status, Wire.Write(refusal));
}

/// <summary>
/// Carries out commands, one after the other, each in a transaction of its own. A command whose answer got lost comes
/// again with the same request id: it gets that answer once more, and nothing happens twice.
/// </summary>
internal sealed class CommandDispatcher(Store store, Season season, TimeProvider clock, TextWriter log)
{
    /// <summary>So many answers are kept for each account. A player waits for one at a time.</summary>
    private const int KeptAnswers = 4;

    private readonly Dictionary<string, Endpoint> commands = Endpoint.FindAll<ApiAttribute>();
    private readonly Dictionary<string, Endpoint> pages = Endpoint.FindAll<PageAttribute>();
    private readonly Lock turn = new();

    public Reply Serve(string name, Sent sent, string? requestId, Uri address)
    {
        if (!commands.TryGetValue(name, out Endpoint? command))
            return Reply.ServerError;

        try
        {
            return InTransaction(address, world => Serve(name, command, sent, requestId, world));
        }
        catch (FormatException)
        {
            return Reply.Refused(Refusal.InvalidRequest);
        }
        catch (Exception error)
        {
            Report(name, error);
            return Reply.ServerError;
        }
    }

    /// <summary>Writes a page, or nothing when there is none of this name.</summary>
    public string? ServePage(string name, Sent sent, Uri address)
    {
        try
        {
            return pages.TryGetValue(name, out Endpoint? page)
                ? InTransaction(address, world => ((string)page.Run(sent, null, world), world.Save() != null))
                : Page.Plain(name);
        }
        catch (Exception error)
        {
            Report(name, error);
            return null;
        }
    }

    public void Arrange(int userId, Action<Account, World> change, Uri address) => InTransaction(address, world =>
    {
        change(world.Find(userId)!, world);
        return (true, world.Save() != null);
    });

    private T InTransaction<T>(Uri address, Func<World, (T Result, bool HasChanged)> serve)
    {
        lock (turn)
        {
            store.Begin();
            bool isDone = false;
            try
            {
                (T result, isDone) = serve(new World(store, season, clock.GetLocalNow(), address, log));
                return result;
            }
            finally
            {
                if (isDone)
                    store.Commit();
                else
                    store.Rollback();
            }
        }
    }

    private (Reply Reply, bool HasChanged) Serve(string name, Endpoint command, Sent sent, string? requestId, World world)
    {
        Account? player = null;
        if (ApiCatalogue.Find(name).UseAuth)
        {
            player = PlayerWith(sent.GetValueOrDefault("access_token", ""), world);
            if (player == null)
                return (Reply.LoginExpired, false);
        }

        // Nobody gets the answer of another player or command, even by the same id.
        (byte[] request, byte[] key) = requestId == null ? ([], []) : KeptAnswer.Keys($"{name} {player?.Id} {requestId}");
        if (requestId != null && store.AnswerTo(request) is { } kept)
            return (new Reply("200", KeptAnswer.Open(kept, key)), false);

        var answer = (Answer)command.Run(sent, player, world);
        if (answer.Refusal != null)
            return (Reply.Refused(answer.Refusal), false);

        string body = answer.Reply == null ? "{}" : Wire.Write(answer.Reply);
        if (world.Save() is not (int account, long changes))
            return (new Reply("200", body), false);

        if (requestId != null)
            store.SaveAnswer(account, changes % KeptAnswers, request, KeptAnswer.Lock(body, key));
        return (new Reply("200", body), true);
    }

    /// <summary>A token is the player's id and a secret, so that no list of tokens is needed.</summary>
    private static Account? PlayerWith(string token, World world)
    {
        string[] parts = token.Split('-');
        return parts.Length == 2 && int.TryParse(parts[0], out int id) && world.Find(id) is { } player && player.Credentials.IsToken(parts[1], world.Now)
            ? player
            : null;
    }

    /// <summary>The stack says where; what the player sent stays out of the log.</summary>
    private void Report(string name, Exception error) =>
        log.WriteLine($"{name}: {error.GetType().Name}{Environment.NewLine}{error.StackTrace}");
}
