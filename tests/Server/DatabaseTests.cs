/*
 * Opens databases that earlier versions have written, or changes a current one by SQL, and checks
 * that accounts are upgraded, set aside or refused but not lost. `TestServer` runs the server,
 * `Restart` makes it open the same database again, and `Sql` reaches the tables past it. Other
 * tests check what an edit commits, when it gets to the disk, and that readers don't wait for a
 * writer. `Version1` finds the oldest database and logs in its two players.
 */
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Microsoft.Data.Sqlite;
using Rosette.Client.Racing;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class DatabaseTests
{
    [Fact]
    public void A_database_of_version_1_is_upgraded()
    {
        using var server = new TestServer(Version1.Database);
        using TestPlayer hazel = Version1.Hazel(server);
        using TestPlayer rowan = Version1.Rowan(server);

        NwDataMyData account = hazel.Account();
        Assert.Equal(("Hazel", 6, 21_300, 7), (account.Nickname, account.Rank, account.Money, account.PresentNum));
        long[] first = account.TeamList[0].Horses;
        // Her first team holds her first five horses, so the rest of the test can name horses by
        // their place in it.
        Assert.Equal(account.HorseList.Take(5).Select(horse => horse.HorseId), first);
        // The second team uses three of the same horses. It must follow them to their new ids,
        // while the places with -1 stay as they are.
        Assert.Equal([first[2], -1, first[0], -1, first[4]], account.TeamList[1].Horses);

        // Her code had letters. The login brings one that can be typed into the search.
        Assert.Equal("Hazel", rowan.Get<NwDataUserData>("user_search", new UserSearchRequest(hazel.LogIn().AliasCd)).Nickname);

        // Both had the same horse ids. Now no two horses have, nor does a new one.
        Account stored = server.Edit(world => world.Read(hazel.UserId)!);
        long[] ids = [.. account.HorseList.Concat(rowan.Account().HorseList).Select(horse => horse.HorseId)];
        Assert.Distinct([.. ids, server.Edit(world => world.NewHorseId())]);
        // The result of her last race names horses too, so the new ids must have reached it. Each
        // is compared with its `Master` as well, as an id could exist and yet belong to the wrong
        // horse.
        Assert.All(stored.LastRace!.Result.GetHorses, won => Assert.Contains(stored.Horses, horse =>
            horse.HorseId == won.HorseId && horse.Master == won.Master));

        // Nine races won and a tenth begun, which the upgrade has to count.
        Assert.Equal((10, 9), (stored.Deeds.Total[Deed.Race], stored.Deeds.Total[Deed.Win]));
        // The profile is read apart from the account and has to name the horse by its new id too.
        Assert.Equal(first[2], server.Edit(world => world.ProfileOf(hazel.UserId)!).Leader!.HorseId);
        // Resumes the tenth race, which began under the old version.
        hazel.Get<NwDataRaceRun>("race_run", new RaceRunRequest(10, 1, IsResume: true, false));
    }

    [Fact]
    public void A_database_of_version_3_is_upgraded()
    {
        using var server = new TestServer(Path.Combine(GameContent.Folder, "..", "tests", "Server", "Version3", "server.db"));
        using var ivy = new TestPlayer(server.Address) { UserId = 429298742, SecureCode = "ecfb90aa6715a14d0bd65d09f2d04f43" };
        ivy.LogIn();

        // She has won a race, and is in her second.
        Assert.Equal(("Ivy", 11_500), (ivy.Account().Nickname, ivy.Account().Money));
        ivy.Get<NwDataRaceRun>("race_run", new RaceRunRequest(2, 1, IsResume: true, false));

        // Her friend hasn't logged in since, and still his profile has the horses for a lobby.
        Assert.Equal(3, server.Edit(world => world.ProfileOf(world.Read(ivy.UserId)!.Friends[0])!).LobbyTeam.Length);
        Assert.Empty(ivy.Get<NwDataMultiLobbyList>("multiplay_lobby_search", new LobbySearchRequest("0,0", "", "", 0)).LobbyList);
    }

    [Fact]
    public void A_race_that_was_killed_under_version_4_goes_on_after_its_first_turn()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows opens only keys that were made under the user's account.");
        string folder = Path.Combine(GameContent.Folder, "..", "tests", "Server", "Version4");
        var disk = new Storage();
        // Both files have to be on the disk before the game starts with it.
        foreach (string name in new[] { "settings.json", "key" })
            disk.Write(name, File.ReadAllText(Path.Combine(folder, name)));
        using var server = new TestServer(Path.Combine(folder, "server.db"));
        using TestGame game = TestGame.Start(server.Address, disk);

        game.StartFromTitle();
        game.Tap("Yes");

        // Waits until the race scene wants the player's next move, because the turn count means
        // nothing while it still loads.
        game.WaitFor(() => game.App.Scenes.First() is GameLogic { IsWaitingForPlayer: true });
        Assert.Equal(("Maple", 1), game.Do(() => (UserDataManager.GetNickname(), RaceData.LoadGameStatus().TurnCount)));
    }

    [Fact]
    public void An_account_that_cannot_be_read_is_set_aside_until_a_build_can_read_it()
    {
        using var server = new TestServer();
        using TestPlayer hazel = server.Player().Register("Hazel");
        using TestPlayer rowan = server.Player().Register("Rowan");
        using TestPlayer ivy = server.Player().Register("Ivy");
        // Hazel's text loses its first eight characters and Rowan's gets an unknown member, while
        // Ivy's stays whole. Without the table and the index, the database passes for one of
        // version 2, so the restart has to upgrade it with two unreadable accounts inside.
        server.Sql($"""
            UPDATE accounts SET document = substr(document, 9) WHERE id = {hazel.UserId};
            UPDATE accounts SET document = json_set(document, '$.trophies', 3) WHERE id = {rowan.UserId};
            DROP TABLE lobbies;
            DROP INDEX profiles_by_standing;
            PRAGMA user_version = 2;
            """);

        server.Restart();
        ivy.LogIn();
        foreach (TestPlayer player in new[] { hazel, rowan })
        {
            // The server still knows that the two exist, so they are told that their account is
            // unreadable and not that there is none.
            Assert.True(player.Get<NwDataServerInfo>("server_info", new ServerInfoRequest(player.UserId)).HasUser);
            Assert.Contains("unreadable", Assert.ThrowsAny<Exception>(() => player.LogIn()).Message);
        }

        // To this build, that is what the trophies are to a later one.
        server.Sql($"UPDATE unreadable SET document = json_remove(document, '$.trophies') WHERE id = {rowan.UserId}");
        // A start tries the accounts set aside again. Rowan's can be read now and moves back,
        // while Hazel's stays in `unreadable`.
        server.Restart();
        rowan.LogIn();
        Assert.Equal(5, rowan.Account().HorseList.Count);
        Assert.Equal((long)hazel.UserId, server.Sql("SELECT id FROM unreadable"));
    }

    [Fact]
    public void A_newer_database_is_refused_at_the_start_and_by_a_running_server()
    {
        using var server = new TestServer();
        using TestPlayer player = server.Player().Register();

        // Changed under the running server, which therefore has to look at the version after its
        // start too.
        server.Sql("PRAGMA user_version = 999");

        Assert.Equal("needUpdate", player.Refused("tutorial_end"));
        Assert.Contains("newer Rosette", Assert.ThrowsAny<Exception>(server.Restart).Message);
    }

    [Fact]
    public void Soon_after_a_change_no_power_cut_takes_it_back()
    {
        using var server = new TestServer();
        using TestPlayer player = server.Player().Register("Hazel");

        // The name may reach the disk later than the answer reaches the player, so this asks again
        // and again. The 30 seconds are just the limit.
        Assert.True(SpinWait.SpinUntil(() => server.HasOnDisk("Hazel"), TimeSpan.FromSeconds(30)));
    }

    /// <summary>An older build can't read the changed records. It should refuse the database, and say why.</summary>
    [Fact]
    public void A_change_of_what_is_stored_comes_with_a_step_in_the_schema()
    {
        var options = new JsonSerializerOptions { TypeInfoResolver = new DefaultJsonTypeInfoResolver() };
        // Sorted by ordinal value, so the hash depends neither on the order of the visits nor on
        // the language of the machine.
        SortedSet<string> members = new(StringComparer.Ordinal);
        Visit(typeof(Account));
        Visit(typeof(Profile));

        using var server = new TestServer();
        // Joins the version to a hash of all member names, so a new member changes the text even
        // if nobody has raised the version.
        string known = $"{server.Sql("PRAGMA user_version")}: {Checks.Md5(string.Join(' ', members))}";

        Assert.True(known == "11: 389ba15f7d8f92f7e559f0a9aea349e9", $"Add a step to Schema, and then write here: {known}");

        // Walks from a type to all it stores and notes entries such as `Account.Money`. Plain
        // values have neither elements nor properties, so the walk ends there.
        void Visit(Type? type)
        {
            // Of a row of the season's tables only the id is stored.
            if (type == null || type.Name.StartsWith("Master", StringComparison.Ordinal))
                return;

            JsonTypeInfo info = options.GetTypeInfo(type);
            // Null for a type that isn't a collection, which the check at the top turns away.
            Visit(info.ElementType);
            foreach (JsonPropertyInfo member in info.Properties.Where(static member => member.Get != null))
            {
                // `Add` returns false for a member already noted, which also ends the walk where
                // types refer to each other in a circle.
                if (members.Add($"{type.Name}.{member.Name}"))
                    Visit(member.PropertyType);
            }
        }
    }

    [Fact]
    public void A_member_that_this_build_does_not_know_is_never_dropped()
    {
        using var server = new TestServer();
        using TestPlayer player = server.Player().Register();
        server.Sql("UPDATE accounts SET document = json_set(document, '$.trophies', 3)");

        player.Send("appli_start", new BasicInfoRequest("a", Protocol.GameVersion, player.UserId));
        // The account has a member that would be lost if it were loaded and saved again, so the
        // request is refused before it changes anything.
        Assert.Equal("401", player.Send("tutorial_end").Status);

        Assert.Equal(3L, server.Sql("SELECT document ->> 'trophies' FROM accounts"));

        // This one needs no account, so it doesn't load it.
        Assert.Equal("200", player.Send("get_datetime").Status);
    }

    [Fact]
    public void Rows_beside_the_accounts_are_committed_and_accounts_that_were_only_read_are_not()
    {
        using var server = new TestServer();
        using TestPlayer player = server.Player().Register();

        server.Edit(world =>
        {
            Account account = world.Read(player.UserId)!;
            world.AddName("nickname/Hazy", account);
            // The account comes from `Read` and not from `Edit`, so this change stays in memory,
            // while the name added above is stored in the same call.
            return account.Money = 1;
        });

        Assert.Equal(player.UserId, server.Edit(world => world.IdNamed("nickname/Hazy")));
        Assert.Equal(0, player.Account().Money);
    }

    [Fact]
    public async Task Readers_pass_a_writer_that_waits_for_another_process()
    {
        using var server = new TestServer();
        using TestPlayer player = server.Player().Register();
        using SqliteConnection other = server.Connect();
        using SqliteTransaction locked = other.BeginTransaction();

        // Not awaited: the open transaction holds SQLite's write lock, which `BeginTransaction`
        // takes at once, so this edit has to wait.
        Task<long> writing = server.Game.Edit(world => world.Edit(player.UserId)!.Money = 7);
        Assert.Equal(0, player.Account().Money);
        // Checked after the read, which proves that the read has passed a writer still waiting.
        Assert.False(writing.IsCompleted);

        locked.Commit();
        // The commit has freed the lock. The limit turns a writer that never wakes into a failure
        // instead of a test that hangs.
        await writing.WaitAsync(TimeSpan.FromMinutes(1));
        Assert.Equal(7, player.Account().Money);
    }
}

/// <summary>A database and a player's settings as the first version has written them. Every later one must load them.</summary>
internal static class Version1
{
    public static string Database => File("server.db");

    /// <summary>
    /// Within this class, `File` means this method, so the class of that name in `System.IO` needs
    /// its full name here.
    /// </summary>
    public static string File(string name) => Path.Combine(GameContent.Folder, "..", "tests", "Server", "Version1", name);

    /// <summary>Has won nine races and is in the tenth. The settings are hers.</summary>
    public static TestPlayer Hazel(TestServer server) => LogIn(server, 1814069132, "6eb591446360983a6e69d14f15d274e2");

    public static TestPlayer Rowan(TestServer server) => LogIn(server, 1170017156, "8e8b3ff272b2659454d85a7ed587aaf0");

    /// <summary>
    /// The id and the code have to match an account in the stored database, as nobody registers
    /// here.
    /// </summary>
    private static TestPlayer LogIn(TestServer server, int id, string code)
    {
        var player = new TestPlayer(server.Address) { UserId = id, SecureCode = code };
        player.LogIn();
        return player;
    }
}
