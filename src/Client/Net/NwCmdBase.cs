using System.Diagnostics;
using System.Text.Json;

namespace Rosette.Client;

/// <summary>
/// A command of the game server. A game has one object of each kind, which keeps the last reply; every call has its own
/// parameters. A command says what it is called, what it sends and what comes back:
/// <code>
/// public sealed class NwCmdDateTime() : NwCmd&lt;NwDataDateTime&gt;("get_datetime")
/// {
///     public Routine&lt;NetworkError&gt; ExecCmd() => Exec();
/// }
/// </code>
/// </summary>
public abstract class NwCmdBase(string apiName)
{
    private const int ReportedError = -201;
    private const int UnreadableReply = -202;
    private const int UnknownError = -203;

    public UrlData Url { get; } = ApiCatalogue.Find(apiName);

    /// <summary>The server's number for the last error, or one of the game's own below -100.</summary>
    public int ErrorCodeId { get; set; }

    public NetworkError LastError { get; internal set; } = NetworkError.NoError;

    /// <summary>The reason of the last refusal, under which its text is found.</summary>
    public virtual string ErrorKey => GetType().Name;

    /// <summary>
    /// Sends the command and waits for its end. When the caller can't handle a failure (a global error dialog shows it, or
    /// the call was silent), the waiting routine is stopped.
    /// </summary>
    /// <param name="id">The request id; the server applies calls of one id once. By default it is random.</param>
    /// <param name="price">The price that the player has seen. The server takes no other.</param>
    protected Routine<NetworkError> Exec(
        object? request = null, CallKind kind = CallKind.Usual, string? id = null, int? price = null) =>
        NetworkManager.Queue.Run(new(this, request, kind, price), id);

    /// <summary>
    /// Sends a command that the tutorial races know as well. Their first two answers come from the game itself, at once
    /// and without the server; between the last race and the end of the tutorial nothing happens at all.
    /// </summary>
    protected Routine<NetworkError> ExecOrReplayCanned(object request) => TutorialManager.CurPhase switch
    {
        TutorialPhase.End => Exec(request),
        TutorialPhase.Phase1 or TutorialPhase.Phase2 => ReplayCanned(),
        _ => Ignore(),
    };

    /// <summary>Reads the canned reply for this race of the tutorial.</summary>
    protected async Routine<NetworkError> ReplayCanned()
    {
        // Co-op commands share the canned replies of the normal ones.
        string command = Url.ApiName.Replace("coopplay_", "");
        int race = TutorialManager.CurPhase == TutorialPhase.Phase1 ? 1 : 2;
        ReadReply(File.ReadAllText(GameContent.Path($"tutorial/{command}{race}.json")));
        return LastError = NetworkError.NoError;
    }

    private static async Routine<NetworkError> Ignore() => throw new OperationCanceledException();

    /// <summary>Interprets the status and body of a reply.</summary>
    internal NetworkError Read(string status, string body)
    {
        ErrorCodeId = 0;
        return status switch
        {
            "400" => ReadRefusal(body),
            "401" when Url.UseAuth => Fail(ReportedError),
            "402" => NetworkError.NeedDataUpdate,
            "500" => Fail(ReportedError),
            "503" => NetworkError.Maintenance,
            "504" => NetworkError.OverMaintenance,
            "598" => NetworkError.ServiceClosed,
            "599" => NetworkError.MaintenanceWebview,
            _ => TryRead(() => ReadReply(body)) ? NetworkError.NoError : Fail(UnreadableReply),
        };
    }

    /// <exception cref="JsonException">The text is no reply to this command.</exception>
    protected virtual void ReadReply(string body)
    {
    }

    /// <summary>Whether the command knows this reason.</summary>
    protected virtual bool ReadError(string error) => false;

    private NetworkError ReadRefusal(string body)
    {
        NwDataError? refusal = null;
        if (!TryRead(() => refusal = Wire.Read<NwDataError>(body, MasterDataManager.Instance)))
            return Fail(UnreadableReply);

        ErrorCodeId = refusal!.ErrorCode;
        if (refusal.Error == "needUpdate")
            return NetworkError.NeedVersionUp;
        if (refusal.Error == Protocol.PriceChanged)
            return NetworkError.PriceChanged;
        if (refusal.Error == "diskFull")
            return NetworkError.DiskFull;
        return ReadError(refusal.Error) ? NetworkError.Inconsistent : Fail(UnknownError);
    }

    private NetworkError Fail(int code)
    {
        ErrorCodeId = code;
        return NetworkError.ServerError;
    }

    /// <summary>A reply that throws while it is parsed or applied counts as unreadable, whatever is wrong with it.</summary>
    private static bool TryRead(Action read)
    {
        try
        {
            read();
            return true;
        }
        catch (Exception error)
        {
            Trace.WriteLine($"A reply can't be used: {error}");
            return false;
        }
    }
}

/// <summary>A command with a reply.</summary>
public abstract class NwCmd<TData>(string apiName) : NwCmdBase(apiName)
    where TData : class
{
    private TData? data;

    /// <summary>The last reply. A routine that has just sent the command successfully always finds one.</summary>
    public TData GetData() => data ?? throw new InvalidOperationException($"{GetType().Name} has had no reply yet.");

    public bool HasData => data != null;

    /// <summary>Takes a reply as if the server had just sent it.</summary>
    /// <exception cref="JsonException">The text is no reply to this command.</exception>
    public virtual void MakeData(TData reply) => data = reply;

    protected override void ReadReply(string body) => MakeData(Wire.Read<TData>(body, MasterDataManager.Instance));
}

/// <summary>For commands that are only answered with whether they succeeded.</summary>
public sealed record NoReply;

/// <summary>A command with a reply and reasons for which the server may refuse it.</summary>
public abstract class NwCmd<TData, TError>(string apiName) : NwCmd<TData>(apiName)
    where TData : class
    where TError : struct, Enum
{
    private TError error;

    public sealed override string ErrorKey => RefusalTexts.PathOf(GetType(), typeof(TError), $"{error}");

    /// <summary>The reason of the last refusal.</summary>
    public TError GetError() => error;

    protected void ClearError() => error = default;

    protected sealed override bool ReadError(string name)
    {
        TError? known = ErrorNameAttribute.Find<TError>(name);
        error = known ?? error;
        return known != null;
    }
}
