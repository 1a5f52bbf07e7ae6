namespace Rosette.Tests;

public sealed class PlatformTests
{
    [Theory]
    [InlineData(true, 60, true)]
    [InlineData(true, 0, false)]
    [InlineData(false, 60, false)]
    public void In_the_background_the_player_hears_once_that_the_energy_is_full(bool isWanted, int seconds, bool hears)
    {
        List<string> shown = [];
        using TestGame game = TestGame.Start(new App { Notify = note => shown.Add(note.Detail) });
        game.Do(() => UserDataManager.LoadData(new() { IsPush = isWanted, EntryPoint = 1, RecoveryTime = seconds }));

        StayAway(seconds - 1);
        game.App.SendToBackground(false);
        StayAway(0);
        Assert.Empty(shown);

        StayAway(2);
        StayAway(seconds);
        Assert.Equal(hears ? 1 : 0, shown.Count(text => text.Contains("full again")));

        void StayAway(int time)
        {
            game.App.SendToBackground(true);
            game.Seconds(time);
            game.App.SendToBackground(true);
        }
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
        using TestGame game = TestGame.Start();
        var browser = new NotedBrowser();

        game.Do(() => _ = browser.Open(address));

        Assert.Equal(opens, browser.Opened.Count == 1);
    }
}
