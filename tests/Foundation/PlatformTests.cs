namespace Rosette.Tests;

public sealed class PlatformTests
{
    [Theory]
    [InlineData(true, 600, true)]
    [InlineData(true, 0, false)]
    [InlineData(false, 600, false)]
    public void Going_to_the_background_schedules_the_full_energy_notification(bool isWanted, int seconds, bool hears)
    {
        using TestGame game = TestGame.Start();
        game.Do(() => UserDataManager.LoadData(new() { IsPush = isWanted, EntryPoint = 1, RecoveryTime = seconds }));

        game.App.SendToBackground(true);
        Assert.Equal(
            hears ? [game.App.WallClock.GetUtcNow().AddSeconds(seconds)] : [],
            game.Do(() => LocalNotifyManager.Scheduled.Select(note => note.Due).ToArray()));

        game.App.SendToBackground(false);
        Assert.Empty(game.Do(() => LocalNotifyManager.Scheduled));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_push_token_reaches_the_server_once(bool beforeLogin)
    {
        List<string> commands = [];
        using var server = new TestServer();
        using var line = new FaultyLine(server.Address, 0, 0) { Passed = commands.Add };
        using TestGame game = TestGame.Start(line.Address);
        int Logins() => commands.Count(command => command == "appli_login");

        if (beforeLogin)
            game.Do(() => PushMessaging.OnTokenReceived("first"));
        game.Frames(2);
        game.Do(() => NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: true));
        game.WaitFor(() => Logins() == 1);

        if (!beforeLogin)
            game.Do(() => PushMessaging.OnTokenReceived("first"));
        game.Seconds(1);
        Assert.Equal(1, Logins());

        game.Do(PushMessaging.OnFinishedDisplayLoginBonus);
        game.Seconds(1);
        Assert.Equal(beforeLogin ? 1 : 2, Logins());

        game.Do(() => PushMessaging.OnTokenReceived("second"));
        game.Seconds(1);
        Assert.Equal(beforeLogin ? 2 : 3, Logins());
    }

    [Fact]
    public void The_device_id_survives_a_restart()
    {
        var storage = new Storage();
        string Name()
        {
            using TestGame game = TestGame.Start(new App(storage));
            string name = game.Do(KZPlugin.GetDeviceIdentifier);
            game.Frames(1);
            return name;
        }

        Assert.Equal(Name(), Name());
        using TestGame other = TestGame.Start();
        Assert.NotEqual(Name(), other.Do(KZPlugin.GetDeviceIdentifier));
    }

    [Theory]
    [InlineData("https://example.org/terms", true)]
    [InlineData("http://example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("--help", false)]
    public void Only_web_pages_are_opened(string address, bool opens)
    {
        var browser = new NotedBrowser();

        Assert.Equal(opens, browser.Open(address));
        Assert.Equal(opens, browser.Opened.Count == 1);
    }
}
