using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.Primitives;

namespace Rosette.Server;

public sealed record ServerOptions(string DataFolder, string ContentFolder)
{
    /// <summary>Without another wish: this machine only, any free port.</summary>
    public string Address { get; init; } = "http://127.0.0.1:0";

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public TextWriter Log { get; init; } = TextWriter.Null;
}

/// <summary>The game server: commands, pages and archives behind one address.</summary>
public sealed class GameServer : IAsyncDisposable
{
    // A list of all horses of a large stable has a tenth of that.
    private const int LongestRequest = 64 * 1024;

    private readonly WebApplication web;
    private readonly Store store;
    private readonly Season season;
    private readonly CommandDispatcher dispatcher;
    private readonly TimeProvider clock;

    private GameServer(ServerOptions options)
    {
        clock = options.Clock;
        store = new Store(Path.Combine(options.DataFolder, "server.db"));
        season = Season.Load(options.ContentFolder);
        dispatcher = new CommandDispatcher(store, season, clock, options.Log);

        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Limits.MaxRequestBodySize = LongestRequest).UseUrls(options.Address);
        builder.Services.AddSingleton<IHostLifetime, SilentLifetime>();
        web = builder.Build();
        web.Run(Serve);
    }

    public Uri Address => new(web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First());

    public static async Task<GameServer> Start(ServerOptions options)
    {
        var server = new GameServer(options);
        await server.web.StartAsync();
        return server;
    }

    /// <summary>Reads or changes an account without a command: for tests and the gallery.</summary>
    public void Arrange(int userId, Action<Account, World> change) => dispatcher.Arrange(userId, change, Address);

    public async ValueTask DisposeAsync()
    {
        await web.DisposeAsync();
        store.Dispose();
    }

    private Task Serve(HttpContext context)
    {
        string path = context.Request.Path.Value ?? "";
        if (path.StartsWith(Protocol.CommandPath, StringComparison.Ordinal))
            return ServeCommand(context, path[Protocol.CommandPath.Length..]);
        if (path.StartsWith(Protocol.ArchivePath, StringComparison.Ordinal))
            return ServeArchive(context, path[Protocol.ArchivePath.Length..]);
        return ServePage(context);
    }

    private async Task ServeCommand(HttpContext context, string command)
    {
        HttpRequest request = context.Request;
        Dictionary<string, string> sent;
        try
        {
            sent = Read(request.HasFormContentType ? await request.ReadFormAsync() : request.Query);
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            // The line broke on the way, or somebody sends what no game does.
            context.Abort();
            return;
        }

        Reply reply = dispatcher.Serve(command, sent, request.Headers[Protocol.RequestId], AddressOf(request));
        context.Response.Headers[Protocol.Status] = reply.Status;
        context.Response.Headers[Protocol.Date] = clock.GetLocalNow().ToString("yyyy-MM-dd");
        context.Response.ContentType = "application/json; charset=utf-8";
        await context.Response.WriteAsync(reply.Body);
    }

    private Task ServeArchive(HttpContext context, string path)
    {
        if (season.Archives.Find(Path.ChangeExtension(path, null)) is { } file)
            return context.Response.SendFileAsync(file);

        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    private Task ServePage(HttpContext context)
    {
        HttpRequest request = context.Request;
        string? page = dispatcher.ServePage(request.Query["pid"].ToString(), Read(request.Query), AddressOf(request));
        context.Response.StatusCode = page == null ? StatusCodes.Status404NotFound : StatusCodes.Status200OK;
        context.Response.ContentType = "text/html; charset=utf-8";
        return context.Response.WriteAsync(page ?? "");
    }

    private Uri AddressOf(HttpRequest request) =>
        Uri.TryCreate($"{request.Scheme}://{request.Host}", UriKind.Absolute, out Uri? address) ? address : Address;

    /// <summary>A name that was sent twice counts with its first value.</summary>
    private static Dictionary<string, string> Read(IEnumerable<KeyValuePair<string, StringValues>> sent) =>
        sent.ToDictionary(pair => pair.Key, pair => pair.Value[0] ?? "");

    /// <summary>The server ends with the game around it and leaves signals to that.</summary>
    private sealed class SilentLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
