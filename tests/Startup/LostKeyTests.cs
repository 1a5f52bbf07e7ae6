using Rosette.Client.Startup;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>
/// The file that decrypts the login code is damaged, missing or another Windows user's, or the disk has no room for it; or the settings
/// or the stable itself are damaged.
/// </summary>
public sealed class LostKeyTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-player-");

    private string KeyFile => Path.Combine(folder.FullName, "key");

    public void Dispose()
    {
        server.Dispose();
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("torn!")]
    [InlineData("AAAA")]
    public void The_stable_in_this_machines_own_database_opens_all_the_same(string? damaged)
    {
        OpenStable();
        File.Delete(KeyFile);
        if (damaged != null)
            File.WriteAllText(KeyFile, damaged);

        for (int start = 0; start < 2; start++)
        {
            using TestGame game = Start(SampleServer.HostKey);
            game.StartFromTitle();
            game.ArriveHome();
            Assert.True(game.Sees(Samples.Newcomer.Name));
        }

        if (damaged != null)
            Assert.Equal(damaged, File.ReadAllText(KeyFile));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{ \"UserId\": \"12\", ")]
    [InlineData("null")]
    public void Damaged_settings_are_as_they_were_also_on_another_server(string? damaged)
    {
        using (TestGame game = Start())
        {
            game.Finish(() => Samples.Newcomer.LogIn(server.Game));
            game.Do(static () => SaveData.BgmFlag = false);
        }

        string settings = Path.Combine(folder.FullName, "settings.json");
        File.Delete(settings);
        if (damaged != null)
            File.WriteAllText(settings, damaged);

        for (int start = 0; start < 2; start++)
        {
            using TestGame game = Start();
            game.StartFromTitle();
            game.ArriveHome();
            Assert.False(game.Do(static () => SaveData.BgmFlag));
        }

        if (damaged != null)
            Assert.Equal(damaged, File.ReadAllText(Path.Combine(folder.FullName, "settings.damaged.json")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_any_settings_the_player_finds_the_stable_by_its_name_among_those_of_many_friends(bool areDeleted)
    {
        OpenStable();
        server.Clock.Turn(TimeSpan.FromHours(1));
        for (int friend = 0; friend < 20; friend++)
            server.Player().Register($"Rowan {friend}").Dispose();

        // One flipped bit has cost a friend's stable the name.
        server.Sql("UPDATE accounts SET document = replace(document, '\"nickname\":\"Rowan 7\"', '\"nicknamd\":\"Rowan 7\"')");
        LoseSettings(areDeleted);

        for (int start = 0; start < 2; start++)
        {
            using TestGame game = StartAtHome();
            if (start == 0)
            {
                game.DoubleClick("Rowan 19, rank 1");
                game.Tap("No");
                game.WaitFor(() => game.Sees("None of these"));
                game.Do(() => game.App.Root.All<ScrollList>().Single().JumpTo(20));
                game.Tap(Samples.Newcomer.Name);
                game.Tap("Yes");
                game.Tap("Fine by me");
            }

            ArriveAtTitle(game);
            game.TapToStart();
            game.ArriveHome();
        }
    }

    [Fact]
    public void Without_any_settings_a_player_whose_stable_is_not_there_begins_anew()
    {
        OpenStable();
        LoseSettings();
        using TestGame game = StartAtHome();
        game.WaitFor(() => game.Sees(Samples.Newcomer.Name));

        game.Tap("None of these");
        game.Tap("Begin anew");

        game.WaitFor(() => game.Sees("Read the rules"));
        Assert.False(game.App.Preferences.Damaged);
    }

    [Fact]
    public void Another_player_of_this_machine_simply_begins()
    {
        server.Player().Register("Rowan").Dispose();
        using TestGame game = StartAtHome();

        game.WaitFor(() => game.Sees("Read the rules"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_whose_stable_is_damaged_goes_back_to_a_copy(bool hasSettings)
    {
        OpenStable();

        // It was opened last by a game that didn't say on which device.
        server.Sql("UPDATE accounts SET document = json_remove(document, '$.credentials.device')");
        server.Clock.Turn(TimeSpan.FromDays(1));
        server.Restart();
        server.Stop();
        server.Sql("UPDATE accounts SET document = substr(document, 9)");
        server.GoOn();
        if (!hasSettings)
            LoseSettings();
        using TestGame game = StartAtHome();
        if (!hasSettings)
        {
            game.WaitFor(() => game.Sees(Samples.Newcomer.Name));
            game.Tap(Samples.Newcomer.Name);
            game.Tap("Yes");
        }

        game.Tap("Fine by me");
        ArriveAtTitle(game);
        game.TapToStart();
        game.WaitFor(() => game.Sees("2 Jul 2026, 09:00"));
        game.Tap("Go back to it");
        game.Seconds(5);
        game.TapToStart();

        game.ArriveHome();
    }

    [Fact]
    public void The_stable_opens_when_its_database_has_gone_back_to_an_older_login_code()
    {
        OpenStable();
        using TestGame game = Start(SampleServer.HostKey);
        game.Do(() => server.Edit(world => world.Edit(SaveData.UserId)!.Credentials.IssueCode()));

        game.StartFromTitle();

        game.ArriveHome();
    }

    [Fact]
    public void A_stable_that_moved_on_before_its_settings_were_noted_stays_with_its_new_owner()
    {
        OpenStable();
        using TestGame game = Start(SampleServer.HostKey);
        game.Do(() => server.Edit(world =>
        {
            Credentials credentials = world.Edit(SaveData.UserId)!.Credentials;
            credentials.Device = null;
            return credentials.IssueCode();
        }));

        game.StartFromTitle();

        game.WaitFor(() => game.Sees("We can't find your"));
    }

    [Fact]
    public void A_stable_on_another_server_opens_again_when_the_key_is_back()
    {
        OpenStable();
        string backup = Path.Combine(folder.FullName, "backup");
        File.Move(KeyFile, backup);
        using (TestGame game = Start())
        {
            game.StartFromTitle();
            game.WaitFor(() => game.Sees("This machine has lost the key"));
            game.Tap("OK");
            game.Tap("Start a new stable");
            game.Tap("Open a new one");

            // The player thinks better of it, and closes the game.
            game.WaitFor(() => game.Sees("Who are you?"));
        }

        File.Move(backup, KeyFile, overwrite: true);
        using TestGame again = Start();
        again.StartFromTitle();
        again.ArriveHome();
    }

    [Fact]
    public void Nobody_logs_in_with_a_code_that_the_disk_has_not_taken()
    {
        DirectoryInfo obstacle = Directory.CreateDirectory(KeyFile + ".new");
        using (TestGame game = Start())
        {
            Routine opening = game.Do(() => Samples.Newcomer.LogIn(server.Game));
            game.WaitFor(() => game.Sees("Please make some room"));
            game.Seconds(5);
            Assert.False(game.Do(() => server.Edit(world => world.Read(SaveData.UserId)!.HasLoggedIn)));

            obstacle.Delete();
            game.Tap("Try again");
            game.WaitFor(() => opening.IsCompleted);
        }

        using TestGame again = Start();
        again.StartFromTitle();
        again.ArriveHome();
    }

    [Fact]
    public void A_stable_that_is_set_aside_is_not_given_up_for_a_new_one()
    {
        OpenStable();
        server.Sql("""
            INSERT INTO unreadable SELECT id, 0, 'a later build has written it', document FROM accounts;
            DELETE FROM accounts; DELETE FROM profiles;
            """);
        using TestGame game = Start(SampleServer.HostKey);
        game.StartFromTitle();
        game.WaitFor(() => game.Sees("We keep it safe"));
        game.Tap("OK");
        game.Seconds(5);

        Assert.False(game.Sees("Start a new stable"));
        game.TapToStart();
        game.WaitFor(() => game.Sees("We keep it safe"));
    }

    private static void ArriveAtTitle(TestGame game)
    {
        game.WaitFor(() => game.App.Root.Find<TitleLogic>() != null);
        game.Seconds(3);
    }

    private void LoseSettings(bool areDeleted = false)
    {
        foreach (FileInfo settings in folder.GetFiles("settings*"))
        {
            if (areDeleted)
                settings.Delete();
            else
                File.WriteAllText(settings.FullName, "");
        }
    }

    private void OpenStable()
    {
        using TestGame game = Start();
        game.Finish(() => Samples.Newcomer.LogIn(server.Game));
    }

    /// <summary>Starts the game that runs the server, from its first scene.</summary>
    private TestGame StartAtHome()
    {
        TestGame game = TestGame.Start(new App(new(folder.FullName))
        {
            Title = static () => new TitleLogic(),
            Server = Task.FromResult(server.Address),
            HostKey = SampleServer.HostKey,
            FindStables = server.Game.FindStables,
            FindCopy = server.Game.FindCopy,
        });
        game.App.Load(BootLogic.First);
        return game;
    }

    private TestGame Start(string? hostKey = null) =>
        TestGame.Start(new App(new(folder.FullName)) { Server = Task.FromResult(server.Address), HostKey = hostKey });
}
