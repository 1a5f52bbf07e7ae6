using Rosette.Client.Startup;
using Rosette.Server;

namespace Rosette.Gallery;

/// <summary>
/// A player who is past the first races and has had today's login bonus. Each use registers a new account, so nothing
/// carries over.
/// </summary>
/// <param name="Furnish">Gives the new account what this player owns.</param>
public sealed record SamplePlayer(string Name, Action<Account, World> Furnish)
{
    /// <summary>The same player with a change: <c>Samples.Veteran.With((player, _) => player.Money = 0)</c>.</summary>
    public SamplePlayer With(Action<Account, World> change) => this with { Furnish = Furnish + change };

    /// <summary>A gallery page: the player logs in and then sees a screen, a scene or a single component.</summary>
    public Scene Opens<T>() where T : Node, new() => Opens(static () => new T());

    /// <inheritdoc cref="Opens{T}()"/>
    /// <param name="before">What the player does first, such as entering a race.</param>
    public Scene Opens(Func<Node> create, Func<Routine>? before = null) => new SampleLogin(this, create, before);

    /// <summary>Registers the player and logs in, as the title screen would.</summary>
    public async Routine LogIn(GameServer server)
    {
        var info = NetworkManager.GetCmd<NwCmdBasicInfo>();
        await Requests.Insist(() => info.ExecCmd());
        await AssetBundleManager.LoadMaster(info.GetData());
        await Routine.All(info.GetData().HomeBanners.Select(static banner =>
            AssetBundleManager.LoadAssetBundle(AssetType.HomeBanner, banner.BannerId, banner.ImageVersion)));
        await Requests.Insist(() => NetworkManager.GetCmd<NwCmdRegistUser>().ExecCmd(Name, info.GetData().InitHorses[0].HorseCardIds));

        int id = SaveData.UserId;
        await Routine.From(Task.Run(() => server.Edit(world =>
        {
            Account player = world.Edit(id)!;
            Tutorial.End(new(null), player, world);
            player.Calendar.LastDay = DateOnly.FromDateTime(world.Now.DateTime);
            player.Calendar.Days = player.Calendar.DaysInARow = 1;
            Furnish(player, world);
            return player;
        })));

        TutorialManager.CurPhase = TutorialPhase.End;
        await GameController.Login();
        await Requests.Insist(() => info.ExecCmd());
        LoadingManager.Pause();
    }
}

/// <summary>The scene that stands while a sample player logs in. Then the page takes its place.</summary>
public sealed class SampleLogin(SamplePlayer player, Func<Node> create, Func<Routine>? before) : Scene
{
    /// <summary>Whether the game is still on the way to its page.</summary>
    public static bool IsRunning(App app) => app.Scenes.OfType<SampleLogin>().Any();

    /// <summary>Plays so many frames of a page, after those that its login takes.</summary>
    public static void Play(App app, int frames)
    {
        for (int passed = 0; passed < frames;)
        {
            app.Clock.WaitForOthers();
            app.Frame();
            if (!IsRunning(app))
                passed++;
        }
    }

    protected override void Start() => Run(Open());

    private async Routine Open()
    {
        SampleServer server = await Routine.From(Task.Run(static () => SampleServer.Shared));
        NwConfig.Server = server.Address.ToString();
        await player.LogIn(server.Game);
        if (before != null)
            await before();
        App.Current.Load(() => Page.SceneOf(create()));
    }
}
