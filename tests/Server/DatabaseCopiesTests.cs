/*
 * Damages, empties, deletes or swaps the whole database file and checks which daily copy the
 * server falls back on, which copies it keeps and when it refuses to mend. A plain `Start` on a
 * damaged file throws `DamagedStablesException` with the time of the best copy, and `Start` with
 * `restoresCopy` mends the file and sets the damaged one aside. The helpers turn the shared sample
 * clock by whole days, and a day's first start makes its copy. Servers are closed before their
 * file is touched, so the order of blocks in each test matters.
 */
using System.Net.Sockets;
using System.Text;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class DatabaseCopiesTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-copies-");
    private readonly SampleClock clock = new();

    private string DatabaseFile => Path.Combine(folder.FullName, GameServer.DatabaseName);

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>
    /// The cases overwrite the first 100 bytes, overwrite the second and third blocks of 4096
    /// bytes, empty the file, and delete it.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(4096, 2 * 4096)]
    [InlineData(0, 0)]
    [InlineData(0, -1)]
    public async Task Damaged_stables_go_back_to_the_newest_good_copy(int from, int count)
    {
        TestPlayer hazel;
        await using (GameServer server = await Start())
            hazel = new TestPlayer(server.Address).Register();
        for (int day = 1; day <= 7; day++)
        {
            clock.Turn(TimeSpan.FromDays(1));
            await using GameServer morning = await Start();
            // A second server on the same day must not make a second copy.
            await using GameServer another = await Start();
        }

        string[] copies = Files("server.2*.db");
        // Seven mornings make copies of days 2 to 8, of which the five newest stay. Fifteen
        // characters stand before the day in the name: `server.`, the year and the month.
        Assert.Equal(["04", "05", "06", "07", "08"], copies.Select(copy => Path.GetFileName(copy)[15..17]));
        // A count of -1 becomes 0 here, so the newest copy is then emptied but still exists, and
        // has to be passed over.
        Damage(copies[^1], from, Math.Max(0, count));
        Damage(DatabaseFile, from, count);
        // A list, because the file may have been deleted. Then nothing may be set aside either,
        // and both lists are empty.
        byte[][] damaged = [.. Files(GameServer.DatabaseName).Select(File.ReadAllBytes)];

        Assert.Equal(new DateTime(2026, 7, 7, 9, 0, 0), (await Assert.ThrowsAsync<DamagedStablesException>(() => Start())).Copy);
        await using GameServer restored = await Start(restoresCopy: true);

        // Another game has found the same damage, and its player has also asked to mend it.
        await using GameServer neighbour = await Start(restoresCopy: true);

        using var returned = new TestPlayer(restored.Address) { UserId = hazel.UserId, SecureCode = hazel.SecureCode };
        returned.LogIn();
        // Exactly one file was set aside, although two servers were asked to mend. The second has
        // found the file whole and left it alone.
        Assert.Equal(damaged, Files("server.damaged-*.db").Select(File.ReadAllBytes));
    }

    /// <summary>
    /// The text picks the sector: a horse in Hazel's stable, an entry with `alias/`, or the id of
    /// the database. In the first case her stable is lost and her money goes back to the 0 of the
    /// copy. In the others she keeps the 7 that was stored after it.
    /// </summary>
    [Theory]
    [InlineData("\"horse_id\":100150,", 0)]
    [InlineData("alias/", 7)]
    [InlineData(null, 7)]
    public async Task A_bad_sector_costs_only_what_lies_in_it(string? text, int hazelsMoney)
    {
        TestPlayer hazel, rowan;
        await using (GameServer server = await Start())
        {
            (hazel, rowan) = (new TestPlayer(server.Address).Register(), new TestPlayer(server.Address).Register("Rowan"));
            await server.Edit(world =>
            {
                Samples.Veteran.Furnish(world.Edit(hazel.UserId)!, world);
                return world.Edit(hazel.UserId)!.Money = 0;
            });
        }

        await PassDays(1);
        await using (GameServer server = await Start())
        {
            // The id differs between databases, so a null case asks the running server for it.
            text ??= new TestPlayer(server.Address).Get<NwDataServerInfo>("server_info", new ServerInfoRequest()).DatabaseId;
            await server.Edit(world =>
            {
                // This horse is newer than the copy, so the mended file must not give out its id a
                // second time.
                world.Edit(rowan.UserId)!.Add(world.Season.Tables.Horses.First(), world);
                return world.Edit(hazel.UserId)!.Money = world.Edit(rowan.UserId)!.Money = 7;
            });
        }

        DamageSectorWith(text);
        await Assert.ThrowsAsync<DamagedStablesException>(() => Start());

        // This machine has no such address, so the server ends as soon as the mended file is in place.
        await Assert.ThrowsAsync<SocketException>(() => Start(restoresCopy: true, "http://192.0.2.1:0"));
        // Starts without `restoresCopy`, which shows that the file on the disk is already whole.
        await using GameServer mended = await Start();
        // Called in all three cases. Where her own stable could be read, this must not take her
        // money back to 0.
        await (await mended.FindCopy(hazel.UserId))!.Restore();

        await mended.Edit(world =>
        {
            Account player = world.ReadByCode(rowan.AliasCd)!;
            Assert.Equal((7, hazelsMoney), (player.Money, world.ReadByCode(hazel.AliasCd)!.Money));
            // Rowan's last horse came after the copy, so the next id has to be worked out from the
            // stables that were saved.
            Assert.True(player.Horses[^1].HorseId < world.NewHorseId());
            return player;
        });
    }

    [Fact]
    public async Task Stables_that_can_be_read_need_no_copy()
    {
        int hazel = await RegisterOnNextDay("Hazel");
        // Without copies, the mending can use nothing but what is still readable in the file.
        DeleteCopies();
        DamageSectorWith("alias/");
        await Assert.ThrowsAsync<DamagedStablesException>(() => Start());
        await using (GameServer mended = await Start(restoresCopy: true))
            Assert.Equal("Hazel", (await mended.Edit(world => world.Read(hazel)))?.Nickname);

        // Removes what the last start may have left, so that now neither the file nor a copy can
        // be read.
        DeleteCopies();
        Damage(DatabaseFile, 0, 100);
        Exception refused = await Assert.ThrowsAsync<IOException>(() => Start(restoresCopy: true));
        Assert.Contains("no good copy", refused.Message);
    }

    [Fact]
    public async Task A_stable_that_was_lost_with_its_whole_file_stays_in_a_copy()
    {
        int lost = await RegisterOnNextDay("Hazel");
        await PassDays(3);
        string[] copies = Files("server.2*.db");
        // Moves the copies away along with the database, so the next start begins with nothing.
        foreach (string file in Files("server.*"))
            File.Move(file, $"{file}.away");

        // Somebody finds the copies and puts them back.
        await RegisterOnNextDay("Rowan");
        foreach (string copy in copies)
            File.Move($"{copy}.away", copy);
        await PassDays(10);

        // For some days, the disk can't read the only copy.
        byte[] onlyCopy = File.ReadAllBytes(copies[^1]);
        // While the copy can't be read, nobody can tell whose stables it holds, so it has to stay.
        Damage(copies[^1], 0, 100);
        await PassDays(10);
        Assert.True(File.Exists(copies[^1]));
        File.WriteAllBytes(copies[^1], onlyCopy);

        // Of the old copies just the newest is left, as it holds a stable that no later file has.
        // With the five newest that makes six, and its earlier date puts it first.
        Assert.Equal([copies[^1], .. Files("server.2*.db")[^5..]], Files("server.2*.db"));
        // A copy is a complete database and can take the place of the file as it is.
        File.Move(copies[^1], DatabaseFile, overwrite: true);
        await using GameServer server = await Start();
        Assert.Equal("Hazel", (await server.Edit(world => world.Read(lost)))?.Nickname);
    }

    [Fact]
    public async Task Copies_from_the_future_take_no_newer_ones_place()
    {
        await RegisterOnNextDay("Hazel");
        clock.Turn(TimeSpan.FromDays(365));
        // Leaves copies dated a year ahead. After the clock has gone back, they must neither push
        // out those of the next two days nor count as newest.
        await PassDays(6);
        clock.Turn(TimeSpan.FromDays(-365));
        await PassDays(2);
        Damage(DatabaseFile, 0, 100);

        Assert.Equal(clock.GetLocalNow().DateTime, (await Assert.ThrowsAsync<DamagedStablesException>(() => Start())).Copy);
    }

    [Fact]
    public async Task Nobody_replaces_the_stables_while_another_server_has_them_open()
    {
        await RegisterOnNextDay("Hazel");
        Damage(DatabaseFile, 0, 100);
        // Stands for another running server. The file is there already, left by the server that
        // registered Hazel.
        using (new FileStream(Path.Combine(folder.FullName, "server.in-use"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite))
        {
            Exception refused = await Assert.ThrowsAsync<IOException>(() => Start(restoresCopy: true));
            Assert.StartsWith("Another game or server", refused.Message);
        }
    }

    [Fact]
    public async Task An_upgrade_leaves_a_copy_of_the_old_version_and_a_killed_one_is_cleared_away()
    {
        File.Copy(Version1.Database, DatabaseFile);
        File.WriteAllText(Path.Combine(folder.FullName, "server.unfinished.db"), "half a copy");

        await using (await Start())
        {
        }

        // Bytes 60 to 63 of an SQLite file hold its `user_version`, so the copy was taken before
        // the upgrade raised it.
        Assert.Equal(File.ReadAllBytes(Version1.Database)[60..64], File.ReadAllBytes(Assert.Single(Files("server.2*.db")))[60..64]);
        Assert.Empty(Files("server.unfinished*"));
    }

    [Fact]
    public async Task A_copy_from_before_the_first_upgrade_opens_again_even_with_a_damaged_stable()
    {
        File.Copy(Version1.Database, DatabaseFile);
        // Overwrites the quotation mark before the name, which leaves Rowan's text unreadable
        // while the file itself stays whole.
        Damage(DatabaseFile, File.ReadAllBytes(DatabaseFile).AsSpan().LastIndexOf("\"Rowan\""u8), 1);
        await using (await Start())
        {
        }

        Damage(DatabaseFile, 0, 100);
        await using GameServer restored = await Start(restoresCopy: true);

        // The copy still has the old version and the damaged stable, so it is upgraded once more
        // and Hazel alone can be found.
        Assert.Equal("Hazel", Assert.Single(await restored.FindStables()).Nickname);
    }

    [Fact]
    public async Task An_older_game_does_not_mend_the_damaged_stables_of_a_newer_one()
    {
        await RegisterOnNextDay("Hazel");
        byte[] damaged = File.ReadAllBytes(DatabaseFile);
        // Blanks the second block, so the file is both damaged and too new. The version has to be
        // looked at first, and the bytes must stay as they are.
        damaged.AsSpan(4096, 4096).Clear();

        // The version of the database, as SQLite stores it.
        damaged[63] = 99;
        File.WriteAllBytes(DatabaseFile, damaged);

        await Assert.ThrowsAsync<NewerDatabaseException>(() => Start());
        await Assert.ThrowsAsync<NewerDatabaseException>(() => Start(restoresCopy: true));

        Assert.Equal(damaged, File.ReadAllBytes(DatabaseFile));
    }

    /// <summary>
    /// A negative count deletes the file, 0 empties it, and any other overwrites that many bytes
    /// from `from` on.
    /// </summary>
    private static void Damage(string file, int from, int count)
    {
        if (count < 0)
        {
            File.Delete(file);
            return;
        }

        using FileStream stream = File.OpenWrite(file);
        // `OpenWrite` keeps what is in the file, so the length has to be cut by hand.
        if (count == 0)
            stream.SetLength(0);
        stream.Position = from;
        stream.Write(Enumerable.Repeat((byte)0xA5, count).ToArray());
    }

    /// <summary>
    /// Rounds the first match down to the start of its sector: one at byte 10000 gives 10000 / 4096
    /// * 4096 = 8192. The text has to occur in the file, because a result of -1 would round to 0
    /// and hit the first sector.
    /// </summary>
    private void DamageSectorWith(string text)
    {
        const int Sector = 4096;
        Damage(DatabaseFile, File.ReadAllBytes(DatabaseFile).AsSpan().IndexOf(Encoding.UTF8.GetBytes(text)) / Sector * Sector, Sector);
    }

    /// <summary>
    /// Turns the clock first and closes the server before it returns, so the caller may change the
    /// files at once.
    /// </summary>
    private async Task<int> RegisterOnNextDay(string name)
    {
        clock.Turn(TimeSpan.FromDays(1));
        await using GameServer server = await Start();
        using TestPlayer player = new TestPlayer(server.Address).Register(name);
        return player.UserId;
    }

    private async Task PassDays(int count)
    {
        for (int day = 0; day < count; day++)
        {
            clock.Turn(TimeSpan.FromDays(1));
            await using GameServer morning = await Start();
        }
    }

    /// <summary>
    /// Port 0 lets the system pick a free one, so that several servers can run side by side.
    /// </summary>
    private Task<GameServer> Start(bool restoresCopy = false, string address = "http://127.0.0.1:0") =>
        GameServer.Start(new(folder.FullName, GameContent.Folder) { Clock = clock, RestoresCopy = restoresCopy, Address = address });

    private void DeleteCopies() => Array.ForEach(Files("server.2*.db"), File.Delete);

    /// <summary>
    /// `GetFiles` promises no order. Sorted by name, the dated copies run from oldest to newest,
    /// and `[^1]` is the newest.
    /// </summary>
    private string[] Files(string pattern) => [.. Directory.GetFiles(folder.FullName, pattern).Order()];
}
