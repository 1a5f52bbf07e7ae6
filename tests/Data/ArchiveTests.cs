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
        Assert.NotNull(Run(() => AssetBundleManager.LoadTexture(AssetType.EvolutionItem, 1, game.Do(() => MasterDataManager.Instance.GetLeiData(1).ImageVersion))));

        // What is on the disk needs no server any more.
        game.Do(() => NwConfig.AssetHost = "http://127.0.0.1:9");
        Assert.True(Run(() => LoadAllAssetManager.LoadAll(info)));
        Assert.False(Run(() => AssetBundleManager.LoadMaster(info)));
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
