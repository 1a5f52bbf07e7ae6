/*
 * Puts the client before a server that stops, runs out of disk space or reports errors, and checks
 * what the player sees and can do next. A test breaks the server, starts a request from a screen,
 * waits for the dialog, and then mends the server before tapping for a retry.
 */
using Rosette.Client.Startup;

namespace Rosette.Tests;

public sealed class ErrorTests : IDisposable
{
    /// <summary>
    /// Outlives the game of a test: the game is disposed at the end of the method, the server
    /// afterwards in Dispose.
    /// </summary>
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_failed_connection_is_retried_as_often_as_the_player_likes()
    {
        using TestGame game = TestGame.Start(server.Address);
        var desk = game.Open<InformationDesk>();

        server.Stop();
        game.Tap("News?");
        // The server is still stopped, so this retry fails as well and the question comes back,
        // until "Not now" ends the request with false.
        game.Tap("Try again");
        game.Tap("Not now");
        game.WaitFor(() => desk.Answers.Count == 1);

        game.Tap("News?");
        game.WaitFor(() => game.Sees("Try again"));
        server.GoOn();
        game.Tap("Try again");
        game.WaitFor(() => desk.Answers.Count == 2);

        Assert.Equal([false, true], desk.Answers);
        // A lock left over from one of the failed tries would keep the player from tapping
        // anything.
        Assert.Equal(0, game.App.InputLock.Count);
    }

    [Fact]
    public void A_change_waits_until_the_servers_disk_has_room()
    {
        using TestGame game = TestGame.Start(server.Address);
        game.Register("Hazel");

        server.FillDisk();
        // Only starts the change. It must stay open while the dialog is shown and end without an
        // error once there is room.
        Routine<NetworkError> change = game.Do(() => Requests.Try(() => NetworkManager.GetCmd<NwCmdTutorialEnd>().ExecCmd()));
        game.WaitFor(() => game.Sees("Is the disk full?"));

        server.MakeRoom();
        game.Tap("Try again");
        game.WaitFor(() => change.IsCompleted);
        Assert.Equal(NetworkError.NoError, change.GetResult());
    }

    [Fact]
    public void An_unrecoverable_error_returns_to_the_title()
    {
        using TestGame game = TestGame.Start(server.Address);
        var desk = game.Open<InformationDesk>();

        game.Do(() => desk.Run(AssertManager.Set(AssertType.ServerError, NetworkManager.GetCmd<NwCmdBasicInfo>())));
        game.WaitFor(() => game.Sees("(1:0)"));
        game.Tap("OK");
        game.WaitFor(() => !desk.Alive);

        // The title must be the first scene, with the screen that raised the error gone.
        Assert.IsType<TitleLogic>(game.App.Scenes.First());
        Assert.Equal(0, game.App.InputLock.Count);
    }

    [Fact]
    public void Two_failed_requests_wait_for_the_player_and_one_answer_retries_both()
    {
        using TestGame game = TestGame.Start(server.Address);
        Node screen = game.Open<Node>();
        server.Stop();
        int sent = 0;
        // Starts one insisting request on the shared screen and counts each sending, retries
        // included.
        Routine<NetworkError> Insist() => game.Do(() => screen.Run(Requests.Insist(() =>
        {
            sent++;
            return NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd();
        })));

        Routine<NetworkError> first = Insist();
        game.WaitFor(() => CommonWindow.IsActive);
        Routine<NetworkError> second = Insist();
        // Half a minute without an answer must bring no retry: the count stays at 2, one sending
        // for each request.
        game.Seconds(30);
        Assert.Equal(2, sent);

        server.GoOn();
        // A single tap has to wake both; if it reached only the first, the wait below would fail.
        game.Tap("OK");
        game.WaitFor(() => first.IsCompleted && second.IsCompleted);
    }

    [Fact]
    public void A_maintenance_notice_outlasts_a_screen_change_and_a_newer_error()
    {
        using TestGame game = TestGame.Start(server.Address);
        var desk = game.Open<InformationDesk>();
        game.Do(() => desk.Run(AssertManager.Set(AssertType.Maintenance)));
        game.Seconds(1);

        // Leaving and entering again is the screen change that the notice has to survive.
        game.Do(desk.Out);
        game.Do(desk.In);
        game.Seconds(3);
        Assert.True(game.Sees("Community"));

        // A newer error must not replace the notice, which is still there after the tap on OK.
        game.Do(() => desk.Run(AssertManager.Set(AssertType.MasterDataLoadFailed)));
        game.Tap("OK");
        game.Seconds(3);
        Assert.True(game.Sees("Community"));
    }

    [Fact]
    public void A_page_of_the_server_opens_in_a_dialog_and_can_close_it()
    {
        using TestGame game = TestGame.Start(server.Address);
        // Must come before PolicyUrl is read, so that the page is fetched from the test's own
        // server.
        game.Do(() => NwConfig.Server = server.Address.ToString());
        var desk = game.Open<InformationDesk>();

        game.Do(() => desk.Run(PageWindow.Open("PolicyNo", GlobalConfig.PolicyUrl, new(300, 500))));
        game.WaitFor(() => game.Sees("lose with a smile"));
        game.Tap("Back");
        game.WaitFor(() => !CommonWindow.IsActive);
    }

    private sealed class InformationDesk : MenuBase
    {
        public InformationDesk() => Add(new Button("News?") { At = new(160, -200), Tapped = () => Run(Ask()) });

        public List<bool> Answers { get; } = [];

        /// <summary>
        /// Records true for an answered request and false for one that the player gave up, in the
        /// order in which they end.
        /// </summary>
        private async Routine Ask() => Answers.Add(await Request(() => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd()));
    }
}
