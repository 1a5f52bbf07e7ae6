using System.Diagnostics;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class KilledServerTests : IDisposable
{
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
            while (Count(answered) < 40)
                Thread.Sleep(1);

            process.Kill();
            foreach (Thread thread in crowd)
                thread.Join();
            process.WaitForExit();
        }

        await using GameServer again = await GameServer.Start(new(folder.FullName, GameContent.Folder));
        foreach (TestPlayer player in answered)
        {
            using var returned = new TestPlayer(again.Address) { UserId = player.UserId, SecureCode = player.SecureCode };
            returned.LogIn();
            Assert.Equal(5, returned.Account().HorseList.Count);
        }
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
        catch (Exception error) when (error is HttpRequestException or AggregateException)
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
        var start = new ProcessStartInfo("dotnet") { RedirectStandardOutput = true };
        foreach (string word in new[] { Path.Combine(AppContext.BaseDirectory, "Rosette.Server.dll"), "--address", "http://127.0.0.1:0", "--data", folder.FullName })
            start.ArgumentList.Add(word);
        Process process = Process.Start(start)!;
        address = new(process.StandardOutput.ReadLine()!.Split(' ')[^1]);
        return process;
    }
}
