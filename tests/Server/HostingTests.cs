using System.Net;
using Microsoft.Extensions.Logging;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>What the person who runs a server meets: its command line and its log.</summary>
public sealed class HostingTests
{
    [Fact]
    public void The_stand_alone_server_keeps_the_stables_where_the_game_does()
    {
        ServerOptions options = ServerOptions.Parse(["--address", "http://0.0.0.0:5080", "--restore"])!;

        Assert.Equal(
            ("http://0.0.0.0:5080", ServerOptions.DefaultDataFolder, true), (options.Address, options.DataFolder, options.RestoresCopy));
    }

    [Theory]
    [InlineData("--help")]
    [InlineData("--address")]
    [InlineData("--address", "http://::x:y")]
    [InlineData("--address", "http://no-such-host:5080")]
    [InlineData("--data", "--address")]
    public void Other_arguments_get_the_help(params string[] args) => Assert.Null(ServerOptions.Parse(args));

    [Theory]
    [InlineData("http://192.168.1.20:5080", "http://0.0.0.0:5080", " on the server http://192.168.1.20:5080")]
    [InlineData("http://localhost:5080", "http://192.168.1.20:5080", " on the server http://192.168.1.20:5080")]
    [InlineData("http://127.0.0.1:5080", "http://127.0.0.1:5080", "")]
    public void An_invitation_names_the_server_unless_only_this_machine_reaches_it(string named, string home, string words) =>
        Assert.Equal(words, Invitations.On(new(named), new(home)));

    [Fact]
    public void An_exception_is_logged_with_its_message_but_without_what_was_sent()
    {
        var log = new TestLog();

        log.Failed("user_search", new FormatException("'Hazel' and 'c0ffee' are no numbers."), ["Hazel", "17-c0ffee", ""]);

        Assert.Equal("user_search failed: FormatException: '***' and '***' are no numbers.", Assert.Single(log.Lines));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(Protocol.Edition, true)]
    public void A_game_gets_only_the_members_that_its_edition_knows(int edition, bool knowsPrices)
    {
        using var server = new TestServer();
        using var player = new TestPlayer(server.Address) { Edition = edition };

        Assert.Equal(knowsPrices, player.Send("appli_start", new BasicInfoRequest("a", Protocol.GameVersion)).Body.Contains("gold_prices"));
    }

    [Theory]
    [InlineData("""{"reason":"BoardMismatch","my_id":"17","status":"turn 3"}""", "BoardMismatch")]
    [InlineData("""{"reason":"Hazel's code is c0ffee","status":""}""", "an error")]
    public void Of_a_clients_report_only_the_name_of_the_fault_is_logged(string report, string logged)
    {
        var log = new TestLog();

        log.ClientError(lobbyId: 5, report);

        Assert.Equal($"A player of lobby 5 reports {logged}", Assert.Single(log.Lines));
    }

    [Fact]
    public async Task Malformed_requests_are_no_faults_of_the_server()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-log-");
        var log = new TestLog();
        await using (GameServer server = await GameServer.Start(new(folder.FullName, GameContent.Folder) { Log = log }))
        {
            using var http = new HttpClient { BaseAddress = server.Address };
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("favicon.ico")).StatusCode);
            Assert.Equal(HttpStatusCode.BadRequest, (await http.GetAsync("?pid=horse_detail&horse_id=odd")).StatusCode);
            Assert.Contains("invalidRequest", await http.GetStringAsync($"{Protocol.CommandPath}server_info?user_id=odd"));
        }

        folder.Delete(recursive: true);
        Assert.Equal("server_info was refused: a parameter is missing or malformed", Assert.Single(log.Lines));
    }
}
