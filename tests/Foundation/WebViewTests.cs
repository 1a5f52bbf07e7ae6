using System.Text.RegularExpressions;

namespace Rosette.Tests;

public sealed class WebViewTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly List<string> messages = [];
    private readonly NotedBrowser browser = new();
    private readonly TestGame game;
    private readonly WebViewManager view;

    public WebViewTests()
    {
        game = TestGame.Start(new App { Browser = browser });
        game.Do(() => NwConfig.Server = server.Address.ToString());
        view = game.Open(() => new WebViewManager(new(300, 400)));
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_page_opens_inside_the_window_and_closes_by_its_own_button()
    {
        Open(server.Address + "?pid=terms");

        game.Tap("Back");

        Assert.Equal(["close"], messages);
    }

    [Fact]
    public void A_player_writes_into_a_page_and_goes_on_to_the_next()
    {
        Open(server.Address + "?pid=account_transfer");

        game.WaitFor(() => game.Sees("Find my stable"));
        game.Type("GR3Y-MAR3 & co");
        game.App.Keyboard.Press(Key.Enter);
        game.Tap("Try again");

        game.WaitFor(() => game.Sees("Welcome back"));
    }

    [Fact]
    public void A_page_that_is_not_there_can_be_asked_for_again()
    {
        Open(server.Address + "?pid=nowhere");

        game.Tap("Try again");

        game.WaitFor(() => game.Sees("got lost"));
    }

    [Fact]
    public void Without_a_browser_the_address_of_a_page_elsewhere_is_told_and_can_be_copied()
    {
        browser.IsMissing = true;
        game.Do(() => view.OpenUrl("https://example.org/races"));

        game.WaitFor(() => game.Sees("https://example.org/races"));
        game.Tap("Copy");

        game.WaitFor(() => game.App.Keyboard.Clipboard.Text == "https://example.org/races");
    }

    [Theory]
    [InlineData(AssertType.Maintenance, "Community", "Meet the others", false)]
    [InlineData(AssertType.ClientUpdate, "OK", "Get the newest version", true)]
    public void Without_a_browser_the_page_of_an_error_is_read_before_the_game_goes_on(
        AssertType error, string button, string words, bool quits)
    {
        browser.IsMissing = true;
        game.Do(() => view.Run(AssertManager.Set(error)));

        game.Tap(button);
        game.WaitFor(() => game.Sees(words));
        Assert.False(game.App.IsOver);
        game.Tap("Close");

        game.WaitFor(() => quits ? game.App.IsOver : !view.Alive);
    }

    [Fact]
    public void Pages_elsewhere_open_in_the_browser_and_nothing_else_opens()
    {
        Open("https://example.org/races");
        Open("file:///etc/passwd");
        Open("javascript:alert(1)");

        Assert.Equal(["https://example.org/races"], browser.Opened);
        Assert.False(view.IsOpen);
    }

    [Fact]
    public void The_server_explains_its_own_maintenance()
    {
        game.Do(() => view.Run(AssertManager.Set(AssertType.MaintenanceWebview)));
        game.WaitFor(() => game.Sees("a good clean"));

        game.Tap("Back to title");

        game.WaitFor(() => !view.Alive);
    }

    [Fact]
    public async Task Every_page_that_the_game_knows_is_there()
    {
        using var http = new HttpClient();
        string[] addresses = game.Do(() => typeof(GlobalConfig).GetProperties()
            .Where(setting => setting.Name.EndsWith("Url") || setting.Name.StartsWith("Capture"))
            .Select(setting => string.Format((string)setting.GetValue(null)!, setting.Name == "CaptureLei" ? 1 : 1002)).ToArray());

        foreach (string address in addresses)
            Assert.NotEmpty(WebPage.Read(await http.GetStringAsync(address)));
    }

    [Fact]
    public async Task Browsers_and_the_game_show_the_colours_of_a_page_and_not_their_codes()
    {
        using var http = new HttpClient();
        string html = await http.GetStringAsync(game.Do(static () => string.Format(GlobalConfig.GachaDetailUrl, 1)));

        Assert.Contains("<span style=\"color:#CC1740\">", html);
        Assert.DoesNotMatch(@"\[[#-]", Regex.Replace(html, "<span hidden>.*?</span>", ""));
        Assert.Contains(WebPage.Read(html), static part => part is PageText { Text: "[#CC1740]Rank S horse[-]" });
    }

    [Fact]
    public void Html_is_parsed_into_blocks()
    {
        IReadOnlyList<PagePart> parts = WebPage.Read("""
            <!doctype html><title>Not shown</title>
            <h2>Mares &amp; foals</h2>
            <p>See   the
            <a href="//news">news</a>!<br>Now</p> <!-- <p>not yet</p> -->
            <img src="/mare.png"> <ul><li>One</li></ul> stray
            <a href="rosette://close">Back</a>
            """);

        Assert.Equal("Mares & foals", Assert.IsType<PageText>(parts[0]).Text);
        var text = Assert.IsType<PageText>(parts[1]);
        Assert.Equal("See the news!\nNow", text.Text);
        Assert.Equal([new PageLink(8, 4, "//news")], text.Links);
        Assert.Equal(new PagePicture("/mare.png"), parts[2]);
        Assert.Equal(["• One", "stray"], parts.Skip(3).Take(2).Select(part => ((PageText)part).Text));
        Assert.Equal(new PageButton("Back", "rosette://close"), parts[5]);
    }

    [Theory]
    [InlineData("%7B%22type%22%3A%22OpenUrl%22%2C%22url%22%3A%22https%3A%2F%2Fexample.org%22%7D", "https://example.org")]
    [InlineData("//gacha/12", null)]
    public void Messages_of_a_page_are_read(string message, string? url) => Assert.Equal(url, WebViewCallbackMsg.Read(message)?.Url);

    private void Open(string address) => game.Do(() => view.OpenUrl(address, messages.Add));
}
