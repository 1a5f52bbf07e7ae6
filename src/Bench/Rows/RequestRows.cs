using System.Diagnostics;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Rosette.Server;

namespace Rosette.Bench;

/// <summary>What the game server costs its players.</summary>
public static class RequestRows
{
    private const int Players = 10_000;

    /// <summary>A request of one among many players, half of them changing the account, beside an endpoint that does nothing.</summary>
    [Bench("requests", "µs a request", Budget = 10)]
    public static Pair Requests()
    {
        string folder = Directory.CreateTempSubdirectory("rosette-bench-").FullName;
        GameServer server = GameServer.Start(new(folder, GameContent.Folder)).Result;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            server.DisposeAsync().AsTask().Wait();
            Directory.Delete(folder, recursive: true);
        };

        string[] tokens = Register(server.Address).Result;
        Random random = new(1);
        return new(
            Median(server.Address, () => random.Next(2) == 0
                ? $"{Protocol.CommandPath}user_data?access_token={tokens[random.Next(Players)]}"
                : $"{Protocol.CommandPath}open_play_data?open_flg={random.Next(2)}&access_token={tokens[random.Next(Players)]}"),
            Median(Empty(), static () => "/"));
    }

    private static async Task<string[]> Register(Uri address)
    {
        string[] tokens = new string[Players];
        var http = new HttpClient { BaseAddress = address };
        int[] team = (await Ask<NwDataBasicInfo>("appli_start?platform=a&version=1.0")).InitHorses[0].HorseCardIds;
        await Parallel.ForAsync(0, Players, async (i, _) =>
        {
            int id = (await Ask<NwDataRegistUser>("member_regist", new RegistUserRequest("1.0", "a", "Hazel", team))).UserId;
            string code = (await Ask<NwDataGetSecure>("secure_code", new SecureCodeRequest(id, "1.0", "a"))).SecureCode;
            tokens[i] = (await Ask<NwDataAuth>("appli_login", new LoginRequest("a", id, "1.0", "", "", "", "", "", SecureCode: code))).AccessToken;
        });
        return tokens;

        async Task<T> Ask<T>(string command, object? request = null)
        {
            using HttpRequestMessage message = new(request == null ? HttpMethod.Get : HttpMethod.Post, $"{Protocol.CommandPath}{command}");
            message.Content = request == null ? null : new FormUrlEncodedContent(WireForm.Write(request));
            using HttpResponseMessage reply = await http.SendAsync(message);
            return Wire.Read<T>(await reply.Content.ReadAsStringAsync(), new());
        }
    }

    /// <summary>The same web server with nothing behind it.</summary>
    private static Uri Empty()
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls("http://127.0.0.1:0");
        WebApplication web = builder.Build();
        web.Run(static context => context.Response.WriteAsync("{}"));
        web.StartAsync().Wait();
        return new(web.Urls.First());
    }

    private static Func<double> Median(Uri address, Func<string> url)
    {
        const int requests = 200;
        var http = new HttpClient { BaseAddress = address };
        return () =>
        {
            double[] times = new double[requests];
            for (int i = 0; i < requests; i++)
            {
                string next = url();
                long start = Stopwatch.GetTimestamp();
                using HttpResponseMessage reply = http.Send(new(HttpMethod.Get, next));
                times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            }

            Array.Sort(times);
            return times[requests / 2];
        };
    }
}
