/*
 * Builds gallery pages for what a player meets before the main menu: title, download, house rules,
 * settings and registration. Screens that need no account are made directly, and Shown opens
 * windows over the title picture. The registration pages log the newcomer in first, and
 * Registration then skips the name step.
 */
using Rosette.Client.Startup;

namespace Rosette.Gallery;

public static class StartPages
{
    [Gallery("Start/Title", Frames = [20, 45, 70, 85, 128, 150, 230])]
    public static Node Title() => new TitleLogic();

    [Gallery("Start/Title, known player", Frames = [160])]
    public static Node KnownPlayer()
    {
        // Set before the title is made, so that it finds a player who has an id already.
        SaveData.UserId = 1;
        SaveData.AliasCd = "123-456-789";
        return new TitleLogic();
    }

    [Gallery("Start/Download", Frames = [30])]
    public static Node Download()
    {
        LoadingManager.Play();
        var window = new LoadAllAssetManager();
        window.Show(3 / 8f);
        window.ShowSingle(0.7f);
        return new Scene { window };
    }

    [Gallery("Start/House rules", Frames = [30])]
    public static Node HouseRules() => new BootLogic();

    [Gallery("Start/Settings", Frames = [60])]
    public static Node Settings() => Shown(SettingWindow.Open);

    [Gallery("Start/Name dialog", Frames = [60])]
    public static Node Name() => Shown(RegistWindow.AskName);

    [Gallery("Start/Lost settings", Frames = [60])]
    public static Node LostSettings() => Shown(static () => StableWindow.Ask(
        [.. Enumerable.Range(1, 12).Select(static rank => new KnownStable(rank, "", $"Marigold {rank}", 3 * rank, Device: null))]));

    [Gallery("Start/Registration, name")]
    public static Node Register() => Samples.Newcomer.Opens<RegisterMain>();

    [Gallery("Start/Registration, teams", Frames = [60])]
    public static Node Teams() => Registration(static _ => { });

    [Gallery("Start/Registration, team", Frames = [60])]
    public static Node Team() => Registration(static scene => scene.All<RegisterSelectBoard>().First().Tap());

    private static Scene Registration(Action<RegisterMain> go) => Samples.Newcomer.Opens(() =>
    {
        var scene = new RegisterMain();
        // Calls the handler of the name window as if a name had been entered. Only then does go
        // run, so it can tap a team.
        scene.Find<InputNameWindow>()!.Decided!();
        go(scene);
        return scene;
    });

    private static Scene Shown(Func<RoutineBase> open)
    {
        Scene scene = [new Sprite("title-ground") { Anchor = Anchor.TopLeft }];
        scene.Run(Later());
        return scene;

        async Routine Later()
        {
            // The window opens a frame after the scene starts its routine, not while the scene is
            // still being built.
            await Wait.Frame;
            scene.Run(open());
        }
    }
}
