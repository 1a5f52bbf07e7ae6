using System.Diagnostics;
using System.Net.Sockets;
using Microsoft.Data.Sqlite;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class KilledServerTests : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-killed-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task What_was_answered_outlives_a_killed_server()
    {
        List<TestPlayer> answered = [];
        using (Process process = Start(out Uri address))
        {
            Thread[] crowd = [.. Enumerable.Range(0, 4).Select(_ => new Thread(() => RegisterUntilKilled(address, answered)))];
            foreach (Thread thread in crowd)
                thread.Start();
            bool hasAnswered = SpinWait.SpinUntil(() => Count(answered) >= 40, Patience);

            process.Kill();
            Assert.True(hasAnswered && crowd.All(thread => thread.Join(Patience)) && process.WaitForExit(Patience));
        }

        await using GameServer again = await GameServer.Start(new(folder.FullName, GameContent.Folder));
        foreach (TestPlayer player in answered)
        {
            using var returned = new TestPlayer(again.Address) { UserId = player.UserId, SecureCode = player.SecureCode };
            returned.LogIn();
            Assert.Equal(5, returned.Account().HorseList.Count);
        }
    }

    [Fact]
    public async Task A_server_ends_and_says_why_when_a_newer_game_has_opened_its_stables()
    {
        using Process process = Start(out Uri address);
        using TestPlayer player = new TestPlayer(address).Register();
        using (var stables = new SqliteConnection($"Data Source={Path.Combine(folder.FullName, GameServer.DatabaseName)};Pooling=False"))
        {
            stables.Open();
            using var upgrade = new SqliteCommand("PRAGMA user_version = 999", stables);
            upgrade.ExecuteNonQuery();
        }

        Assert.Throws<HttpRequestException>(() => player.Send("user_data"));

        Assert.Contains("saved by a newer Rosette", await process.StandardError.ReadToEndAsync().WaitAsync(Patience));
        Assert.True(process.WaitForExit(Patience));
    }

    private static void RegisterUntilKilled(Uri address, List<TestPlayer> answered)
    {
        try
        {
            while (true)
            {
                TestPlayer player = new TestPlayer(address).Register();
                lock (answered)
                    answered.Add(player);
            }
        }
        catch (Exception error) when (error is HttpRequestException or IOException or SocketException or AggregateException)
        {
            // The server is gone.
        }
    }

    private static int Count(List<TestPlayer> players)
    {
        lock (players)
            return players.Count;
    }

    private Process Start(out Uri address)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Rosette.Server.dll");
        string[] arguments = [program, "--address", "http://127.0.0.1:0", "--data", folder.FullName];
        var start = new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        Process process = Process.Start(start)!;
        address = new(process.StandardOutput.ReadLineAsync().WaitAsync(Patience).Result!.Split(' ')[^1]);
        return process;
    }
}
