/*
 * Breaks the stored text of single accounts, or bytes of the whole database, then starts the
 * server again and checks who gets in and what comes back from the daily copies. `Start` runs a
 * server on a temporary folder, `PlayOn` turns the sample clock and starts once a day so that
 * copies appear, `Damage` changes one row, and `On` reaches a known player on a new server. A copy
 * holds the state at the day's first start, so what a test does later that day is missing from it.
 * That order decides what each test expects.
 */
using Microsoft.Data.Sqlite;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>The file with all stables is whole, but the disk has lost a piece of one of them.</summary>
public sealed class DamagedStableTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-stables-");
    private readonly SampleClock clock = new();

    private string DatabaseFile => Path.Combine(folder.FullName, GameServer.DatabaseName);

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>
    /// The four cases: 64 characters from the 400th become 64 NULs (32 zero bytes give 64 hex
    /// digits, each then replaced), the text ends after 600 characters, a number becomes a word,
    /// and the id no longer matches its row. The last two are still valid JSON, so a check of the
    /// syntax alone would let them pass.
    /// </summary>
    [Theory]
    [InlineData("replace(document, substr(document, 400, 64), replace(hex(zeroblob(32)), '0', char(0)))")]
    [InlineData("substr(document, 1, 600)")]
    [InlineData("json_set(document, '$.money', 'many')")]
    [InlineData("json_set(document, '$.id', id + 1)")]
    public async Task It_goes_back_alone_to_a_copy_even_weeks_later(string damage)
    {
        TestPlayer hazel, rowan;
        await using (GameServer server = await Start())
            (hazel, rowan) = (new TestPlayer(server.Address).Register(), new TestPlayer(server.Address).Register("Rowan"));
        // This start takes the copy of day 2, before the two become friends.
        await PlayOn(days: 1);
        string transferCode;
        await using (GameServer server = await Start())
        {
            using TestPlayer before = On(server, hazel);
            Befriend(before, On(server, rowan));
            // Issued after the copy, so it must lead to nobody once the copy is back.
            transferCode = before.TransferCode();
        }

        // Keeps the bytes that are left, to compare them with the file that the restore sets
        // aside.
        byte[] damaged = Damage(hazel.UserId, damage);

        // After a week comes an update of the game.
        await PlayOn(days: 6);
        // Takes the version one step back, so the next start has to upgrade the database with the
        // unreadable account in it.
        Sql("PRAGMA user_version = 10");
        // Twenty days have now passed since the damage. If age alone counted, the copy of day 2
        // would have given way to the five newest long ago.
        await PlayOn(days: 14);

        await using GameServer today = await Start();
        using TestPlayer owner = On(today, hazel, logsIn: false), friend = On(today, rowan);
        Assert.Equal("unreadable", owner.Refused("appli_login", owner.Login()));

        StableCopy copy = (await today.FindCopy(hazel.UserId))!;
        // The copy of day 2 is the last one with a readable account. Those of the following days
        // already hold the damage.
        Assert.Equal(new DateTime(2026, 7, 2, 9, 0, 0), copy.Time);
        await copy.Restore();

        // They have become friends since that copy.
        owner.LogIn();
        Assert.Equal("Rowan", Assert.Single(owner.Get<NwDataUserData[]>("friend_list")).Nickname);
        Assert.Equal("Hazel", Assert.Single(friend.Get<NwDataUserData[]>("friend_list")).Nickname);
        Assert.DoesNotContain("Hazel", owner.LookUp(transferCode));
        Assert.Equal(damaged, File.ReadAllBytes(Assert.Single(folder.GetFiles("server.damaged-*.json")).FullName));

        await PlayOn(days: 1);
        // With her stable back, nothing needs the copy of day 2 any more. If it were still kept,
        // there would be six files. The pattern matches the year in the name, which leaves out the
        // database itself and the damaged files.
        Assert.Equal(5, folder.GetFiles("server.2*.db").Length);
    }

    /// <summary>
    /// With both accounts damaged, neither can give the other's friendship back. It has to come
    /// from the copy, which is taken on the day after `Befriend`.
    /// </summary>
    [Fact]
    public async Task Whoever_runs_a_server_brings_two_friends_back_who_play_elsewhere()
    {
        TestPlayer hazel, rowan;
        await using (GameServer server = await Start())
        {
            (hazel, rowan) = (new TestPlayer(server.Address).Register(), new TestPlayer(server.Address).Register("Rowan"));
            Befriend(hazel, rowan);
        }

        await PlayOn(days: 1);
        // SQLite counts characters from 1, so this cuts off the first eight and leaves no valid
        // JSON.
        Damage(hazel.UserId, "substr(document, 9)");
        // This stays valid JSON, but a member name that the server doesn't know makes an account
        // just as unreadable.
        Damage(rowan.UserId, "replace(document, 'friends', 'friendz')");

        await using GameServer restored = await Start(restoresCopy: true);

        Assert.Equal("Rowan", Assert.Single(On(restored, hazel).Get<NwDataUserData[]>("friend_list")).Nickname);
        Assert.Equal("Hazel", Assert.Single(On(restored, rowan).Get<NwDataUserData[]>("friend_list")).Nickname);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task An_owner_who_has_moved_to_the_servers_machine_since_the_copy_gets_in(bool isWholeFileLost)
    {
        TestPlayer hazel;
        await using (GameServer server = await Start())
            hazel = new TestPlayer(server.Address).Register();
        await PlayOn(days: 1);
        TestPlayer moved;
        await using (GameServer server = await Start())
        {
            // A new device takes the stable over after the day's copy was made, so the copy knows
            // nothing of it.
            moved = new TestPlayer(server.Address) { Device = "the server's machine" };
            moved.TakeOver(On(server, hazel).TransferCode());
            moved.LogIn();
        }

        // Either way her stable goes back to the same copy, once with the whole file and once by
        // itself.
        if (isWholeFileLost)
            File.WriteAllBytes(DatabaseFile, new byte[4096]);
        else
            Damage(hazel.UserId, "substr(document, 9)");
        await using GameServer restored = await Start(restoresCopy: true);

        using TestPlayer guest = On(restored, moved, logsIn: false);
        // The copy doesn't know this device, so neither a plain login nor a wrong host key opens
        // the stable. The key that `Start` has given the server does.
        Assert.Equal("notFound", guest.Refused("appli_login", guest.Login()));
        Assert.Equal("notFound", guest.Refused("appli_login", guest.Login() with { HostKey = "a guest's" }));
        guest.Get<NwDataAuth>("appli_login", guest.Login() with { HostKey = SampleServer.HostKey });

        // From then on, the stable belongs there again.
        using TestPlayer other = On(restored, hazel, logsIn: false);
        // The right key no longer helps the old device, because the login above has bound the
        // stable to the new one.
        Assert.Equal("notFound", other.Refused("appli_login", other.Login() with { HostKey = SampleServer.HostKey }));
    }

    [Fact]
    public async Task Its_horses_share_no_id_with_new_ones_after_the_whole_file_has_gone_back_further()
    {
        TestPlayer hazel;
        await using (GameServer server = await Start())
            hazel = new TestPlayer(server.Address).Register();
        await PlayOn(days: 1);
        // The names start with the date, so the greatest name is the newest copy, here that of day
        // 2 with five horses.
        byte[] older = File.ReadAllBytes(folder.GetFiles("server.2*.db").Max(copy => copy.FullName)!);
        await using (GameServer server = await Start())
            await server.Edit(world => world.Edit(hazel.UserId)!.Add(world.Season.Tables.Horses.First(), world));
        await PlayOn(days: 1);
        // The file of day 2 hasn't given out the sixth horse's id yet, while the copy of day 3
        // holds that horse. Restoring her from the later copy must therefore also move the next
        // free id past it.
        File.WriteAllBytes(DatabaseFile, older);
        Damage(hazel.UserId, "substr(document, 9)");

        await using GameServer today = await Start();
        await (await today.FindCopy(hazel.UserId))!.Restore();

        Account returned = await today.Edit(world => world.Read(hazel.UserId)!);
        Assert.Equal(6, returned.Horses.Count);
        Assert.True(returned.Horses.Max(horse => horse.HorseId) < await today.Edit(world => world.NewHorseId()));
    }

    [Fact]
    public async Task It_goes_back_past_a_copy_that_a_newer_game_has_left()
    {
        TestPlayer hazel;
        await using (GameServer server = await Start())
            hazel = new TestPlayer(server.Address).Register();
        await PlayOn(days: 2);
        // Marks the copy of day 3 as too new to read, which leaves that of day 2.
        Sql("PRAGMA user_version = 99", folder.GetFiles("server.2*.db").Max(copy => copy.FullName)!);
        Damage(hazel.UserId, "substr(document, 9)");

        await using GameServer restored = await Start(restoresCopy: true);

        // The login inside `On` is the check: it throws if her stable hasn't come back.
        On(restored, hazel).Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task It_stops_nobody_else(bool isFoundAtStart)
    {
        // Not declared with `using`, because such a variable can't be assigned again after the
        // restart below.
        GameServer server = await Start();
        TestPlayer hazel = new TestPlayer(server.Address).Register(), rowan = new TestPlayer(server.Address).Register("Rowan");
        Befriend(hazel, rowan);
        // The server is still running and has built its lists from the whole account.
        Damage(rowan.UserId, "substr(document, 9)");
        if (isFoundAtStart)
        {
            await server.DisposeAsync();
            server = await Start();
        }

        // Until the next start, the lists show him as he was.
        using TestPlayer player = On(server, hazel);
        Assert.Equal(isFoundAtStart ? 0 : 1, player.Get<NwDataUserData[]>("friend_list").Length);
        NwDataUserData[] helpers = player.Get<NwDataHelperList>("race_helper_list", new HelperListRequest(1)).HelperList;
        // Rowan is among the helpers until a restart finds the damage, and then he is gone.
        // Requests that need his account itself answer `notFound` in both cases.
        Assert.Equal(isFoundAtStart, helpers.All(helper => helper.UserId != rowan.UserId));
        Assert.Equal("notFound", player.Refused("user_rank_detail", new UserRankRequest(rowan.UserId)));
        var race = player.Get<NwDataRaceAction>("race_exec", new RaceActionRequest(1, 11, helpers[0].UserId, 1, 1, false));
        player.Get<NwDataRaceRun>("race_run", new RaceRunRequest(race.RaceExecId, 1, false, false));
        // A friend whose account can't be read can still be removed, but no longer be applied to.
        player.Get<NoReply>("friend_delete", new FriendDeleteRequest(rowan.UserId));
        Assert.Equal("notFound", player.Refused("friend_apply", new FriendApplyRequest(rowan.UserId)));
        await server.DisposeAsync();
    }

    /// <summary>
    /// The first case puts a NUL in place of the quotation mark before `rank`, 8 bytes after the
    /// match, which breaks the JSON. The second changes the first digit of the rank, 15 bytes after
    /// it, so the JSON stays valid but contradicts the index.
    /// </summary>
    [Theory]
    [InlineData("\"Rowan\",", '\0')]
    [InlineData("\"Rowan\",\"rank\":", '7')]
    public async Task What_lists_show_of_a_player_is_made_anew(string before, char damage)
    {
        TestPlayer hazel, rowan;
        await using (GameServer server = await Start())
        {
            (hazel, rowan) = (new TestPlayer(server.Address).Register(), new TestPlayer(server.Address).Register("Rowan"));
            Befriend(hazel, rowan);
        }

        // SQLite itself would refuse to store a broken profile, and would keep the index of ranks true.
        byte[] stables = File.ReadAllBytes(DatabaseFile);
        stables[stables.AsSpan().IndexOf("\"Rowan\",\"rank\""u8) + before.Length] = (byte)damage;
        File.WriteAllBytes(DatabaseFile, stables);

        await using GameServer restarted = await Start();
        // His account is untouched, so he can log in. The next line checks that his entry in her
        // list is right again.
        On(restarted, rowan).Dispose();
        Assert.Equal("Rowan", Assert.Single(On(restarted, hazel).Get<NwDataUserData[]>("friend_list")).Nickname);
    }

    /// <summary>
    /// Each applies to the other. After the second application both have a friend.
    /// </summary>
    private static void Befriend(TestPlayer one, TestPlayer other)
    {
        one.Get<NoReply>("friend_apply", new FriendApplyRequest(other.UserId));
        other.Get<NoReply>("friend_apply", new FriendApplyRequest(one.UserId));
    }

    /// <summary>
    /// Makes a new client with the known player's credentials, because a `TestPlayer` is tied to
    /// the address of one server. Pass `logsIn: false` where the login itself is to be refused,
    /// since `LogIn` would throw here.
    /// </summary>
    private static TestPlayer On(GameServer server, TestPlayer known, bool logsIn = true)
    {
        var player = new TestPlayer(server.Address) { UserId = known.UserId, SecureCode = known.SecureCode, Device = known.Device };
        if (logsIn)
            player.LogIn();
        return player;
    }

    /// <summary>Starts a server each morning, for one who comes every day.</summary>
    private async Task PlayOn(int days)
    {
        for (int day = 0; day < days; day++)
        {
            // The clock turns before the start, so `PlayOn(1)` from day 1 leaves a copy of day 2.
            clock.Turn(TimeSpan.FromDays(1));
            // Disposed at the end of each round, so the file is closed when a test goes on to
            // damage it.
            await using GameServer server = await Start();
        }
    }

    private Task<GameServer> Start(bool restoresCopy = false) => GameServer.Start(new(folder.FullName, GameContent.Folder)
    {
        Clock = clock,
        HostKey = SampleServer.HostKey,
        RestoresCopy = restoresCopy,
    });

    /// <summary>Changes the text of an account as a bad disk would, and returns what is left of it.</summary>
    private byte[] Damage(int id, string text) =>
        (byte[])Sql($"UPDATE accounts SET document = {text} WHERE id = {id} RETURNING CAST(document AS BLOB)")!;

    /// <summary>
    /// Without pooling, the connection lets go of the file at once, so that it can be replaced or
    /// deleted afterwards. The result is the first value of the first row, or null if the statement
    /// returns no rows.
    /// </summary>
    private object? Sql(string statement, string? file = null)
    {
        using var connection = new SqliteConnection($"Data Source={file ?? DatabaseFile};Pooling=False");
        connection.Open();
        using var command = new SqliteCommand(statement, connection);
        return command.ExecuteScalar();
    }
}
