using System.Net;
using System.Net.Sockets;

namespace Rosette.Tests;

public sealed class ArchiveTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-player-");
    private readonly TestGame game;

    public ArchiveTests()
    {
        game = TestGame.Start(server.Address, new Storage(folder.FullName));
        game.Do(() => NwConfig.Server = server.Address.ToString());
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData(AssetType.HorseCard, 12, 3, "HorseIcon/icon0012")]
    [InlineData(AssetType.Gacha, 5, 0, "Gacha/gacha_5")]
    [InlineData(AssetType.Gacha, 5, 2, "Gacha/gacha_5_2")]
    [InlineData(AssetType.Legend, 5, 2, "Legend/lege0005")]
    [InlineData(AssetType.BGM, 3, 4, "Sounds/BGM/bgm03_4")]
    [InlineData(AssetType.RankBackground, 5, 2, "Background/bg_SS_2")]
    [InlineData(AssetType.RaceCourse, 12, 7, "Race/Start/turfNightNew")]
    [InlineData(AssetType.HelperPlate, 7, 2, "JockeyEvent/jockey_plate_7_2")]
    public void Archives_have_their_names(AssetType type, int id, int version, string name) =>
        Assert.Equal(name, AssetBundleManager.GetFileName(type, id, version));

    [Fact]
    public void A_first_start_fetches_everything_and_a_second_one_only_the_tables()
    {
        NwDataBasicInfo info = Run(BasicInfo);
        Assert.True(Run(() => AssetBundleManager.LoadMaster(info)));

        Routine<bool> first = game.Do(() => game.App.Root.Run(LoadAllAssetManager.LoadAll(info)));
        game.WaitFor(() => game.Sees("Bringing out the horses"));
        game.WaitFor(() => first.IsCompleted);
        Assert.False(game.Sees("Bringing out the horses"));
        Assert.NotNull(Run(() => AssetBundleManager.LoadTexture(
            AssetType.EvolutionItem, 1, game.Do(() => MasterDataManager.Instance.GetLeiData(1).ImageVersion))));

        // What is on the disk needs no server any more.
        game.Do(() => NwConfig.AssetHost = "http://127.0.0.1:9");
        Assert.True(Run(() => LoadAllAssetManager.LoadAll(info)));
        Assert.False(Run(() => AssetBundleManager.LoadMaster(info)));
    }

    [Fact]
    public void The_newest_version_of_an_archive_stays_however_its_folder_is_spelt()
    {
        var cache = new ArchiveCache(Path.GetTempPath() + Path.DirectorySeparatorChar + folder.Name);

        cache.Write("HorseIcon/icon0012", 3, [3]);
        cache.Write("HorseIcon/icon0012", 4, [4]);

        Assert.Null(cache.Read("HorseIcon/icon0012", 3));
        Assert.Equal([4], cache.Read("HorseIcon/icon0012", 4));
    }

    [Fact]
    public void The_versions_of_the_tables_are_remembered_until_the_cache_is_cleared()
    {
        NwDataBasicInfo info = Run(BasicInfo);
        Run(() => AssetBundleManager.LoadMaster(info));
        Assert.Equal((info.HorseMasterVersion, false), game.Do(Horses));

        Run(() => AssetBundleManager.LoadMaster(info));
        Assert.Equal((info.HorseMasterVersion, true), game.Do(Horses));

        game.Do(AssetBundleManager.ClearCache);
        Assert.Equal((0, false), game.Do(Horses));

        static (int, bool) Horses() => (
            UserDataExtentions.GetUserAssetBundleVersion(AssetMasterType.Horse),
            UserDataExtentions.GetIsVersionEqual(AssetMasterType.Horse));
    }

    [Fact]
    public void A_picture_that_the_server_lacks_is_replaced_by_one_of_the_games_own()
    {
        Texture? standIn = Run(() => AssetBundleManager.LoadTexture(AssetType.HorseCard, 0, 0));
        Texture? missing = Run(() => AssetBundleManager.LoadTexture(AssetType.HorseCard, 9999, 1));

        Assert.NotNull(missing);
        Assert.Equal((standIn!.Width, standIn.Height), (missing.Width, missing.Height));
        Assert.False(game.Do(() => AssetBundleManager.IsCached(AssetType.HorseCard, 9999, 1)));
    }

    [Fact]
    public void A_picture_arrives_although_its_sprite_was_inactive_when_it_was_asked_for_or_on_the_way()
    {
        AssetSprite early = new(), interrupted = new();
        Node page = game.Open(() => new Node { early, interrupted });
        game.Do(() =>
        {
            interrupted.Show(AssetType.HorseDetail, 1, 1);
            page.Active = false;
            early.Show(AssetType.HorseDetail, 2, 1);
        });
        game.Frames(3);

        game.Do(() => page.Active = true);

        game.WaitFor(() => early.Picture != null && interrupted.Picture != null);
    }

    [Fact]
    public void Equal_loads_share_one_texture_and_survive_each_other()
    {
        Routine<Texture?>[] loads = game.Do(() => Enumerable.Range(0, 3).Select(_ => game.App.Root.Run(Figure(1))).ToArray());

        game.Do(loads[0].Stop);
        game.WaitFor(() => loads.All(load => load.IsCompleted));

        Assert.NotNull(loads[1].GetResult());
        Assert.Same(loads[1].GetResult(), loads[2].GetResult());
    }

    [Fact]
    public void A_stopped_load_hangs_up_on_the_server()
    {
        using TcpListener silent = new(IPAddress.Loopback, 0);
        silent.Start();
        game.Do(() => NwConfig.AssetHost = $"http://{silent.LocalEndpoint}");
        Routine<Texture?> load = game.Do(() => game.App.Root.Run(Figure(1)));
        Assert.True(silent.Server.Poll(TimeSpan.FromSeconds(20), SelectMode.SelectRead));
        using Socket line = silent.AcceptSocket();
        line.ReceiveTimeout = 20_000;
        byte[] request = new byte[4096];
        line.Receive(request);

        game.Do(load.Stop);

        Assert.Equal(0, line.Receive(request));
    }

    [Fact]
    public void The_cache_keeps_what_was_used_last_and_no_more_than_its_room()
    {
        Texture? card = Run(Card), firstView = Run(() => View(1));

        // Each takes as much room as fifty cards.
        for (int version = 2; version < 7; version++)
        {
            Run(() => View(version));
            Assert.Same(card, Run(Card));
        }

        Assert.NotSame(firstView, Run(() => View(1)));

        static Routine<Texture?> Card() => AssetBundleManager.LoadTexture(AssetType.HorseCard, 1, 1);
        static Routine<Texture?> View(int version) => AssetBundleManager.LoadTexture(AssetType.HomeBackground, 1, version);
    }

    private static Routine<Texture?> Figure(int id) => AssetBundleManager.LoadTexture(AssetType.HorseDetail, id, 1);

    private static async Routine<NwDataBasicInfo> BasicInfo()
    {
        var command = NetworkManager.GetCmd<NwCmdBasicInfo>();
        Assert.Equal(NetworkError.NoError, await command.ExecCmd());
        return command.GetData();
    }

    private T Run<T>(Func<Routine<T>> start)
    {
        Routine<T> routine = game.Do(() => game.App.Root.Run(start()));
        game.WaitFor(() => routine.IsCompleted);
        return game.Do(routine.GetResult);
    }
}
