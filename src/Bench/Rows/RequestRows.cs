using System.Diagnostics;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Rosette.Bench;

/// <summary>What the game server costs players with large stables, each row beside a web server with an empty endpoint.</summary>
public static class RequestRows
{
    private const int RequestsPerSample = 100;

    /// <summary>A payment of one of a hundred players: load, change, store, and keep the answer. It should stay under 4 ms.</summary>
    [Bench("requests", "µs a request", Budget = 10)]
    public static Pair Requests()
    {
        var server = new CrowdedServer(players: 100);
        Random random = new(1);
        return Compare(server, () => Command("race_retry", random.GetItems(server.Tokens, 1)[0], new RaceRetryRequest(1)));
    }

    /// <summary>A command that needs no account while 64 others send it ten times a second. It should stay under 0.5 ms.</summary>
    [Bench("poll", "µs a request", Budget = 10)]
    public static Pair Poll()
    {
        const int Others = 64;
        TimeSpan interval = TimeSpan.FromSeconds(0.1);
        var server = new CrowdedServer(players: 1 + Others);
        Pair alone = Compare(server, () => Command("get_datetime", server.Tokens[0]), pause: interval / Others);
        var http = new HttpClient { BaseAddress = server.Address };
        Crowd others = new(Others, interval, async player => Check(await http.SendAsync(Command("get_datetime", server.Tokens[player]))));
        return new(others.Around(alone.Figure), others.Around(alone.Yardstick));
    }

    /// <summary>The helper list of a player with 200 friends. It should stay under 10 ms.</summary>
    [Bench("friends", "µs a request", Budget = 10)]
    public static Pair Friends()
    {
        var server = new CrowdedServer(players: 201);
        return Compare(server, () => Command("race_helper_list", server.Tokens[0], new HelperListRequest(1)));
    }

    private static HttpRequestMessage Command(string name, string token, object? request = null)
    {
        string query = WireForm.Join([.. request == null ? [] : WireForm.Write(request), new("access_token", token)]);
        var message = new HttpRequestMessage(HttpMethod.Get, $"{Protocol.CommandPath}{name}?{query}");
        message.Headers.Add(Protocol.RequestId, Guid.NewGuid().ToString("N"));
        return message;
    }

    private static Pair Compare(CrowdedServer server, Func<HttpRequestMessage> request, TimeSpan pause = default) =>
        new(Median(server.Address, request, pause), Median(Empty(), request, pause));

    private static Uri Empty() => BareServer.Start(static web => web.Run(static context =>
    {
        context.Response.Headers[Protocol.Status] = "200";
        return context.Response.WriteAsync("{}");
    }));

    /// <param name="pause">Between two requests, to spread a sample over what goes on meanwhile.</param>
    private static Func<double> Median(Uri address, Func<HttpRequestMessage> request, TimeSpan pause)
    {
        var http = new HttpClient { BaseAddress = address };
        return () =>
        {
            double[] times = new double[RequestsPerSample];
            for (int i = 0; i < times.Length; i++)
            {
                using HttpRequestMessage next = request();
                long start = Stopwatch.GetTimestamp();
                Check(http.Send(next));
                times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
                if (pause > TimeSpan.Zero)
                    Thread.Sleep(pause);
            }

            Array.Sort(times);
            return times[times.Length / 2];
        };
    }

    /// <summary>A refusal would be fast and mean nothing.</summary>
    private static void Check(HttpResponseMessage reply)
    {
        using (reply)
        {
            if (reply.Headers.GetValues(Protocol.Status).Single() is not "200" and string status)
                throw new InvalidOperationException($"The server has answered with status {status}.");
        }
    }
}
