/*
 * Drives network calls from a TestGame against a local TestServer and checks how they end:
 * answered, renewed, refused, timed out or abandoned. Most tests start a registered game on the
 * server, then spoil one condition, such as the clock, the token, reachability or the address in
 * NwConfig.Server. A FaultyLine stands between game and server where calls must be lost or
 * watched, and a TcpListener that is never read stands in for a server that does not answer.
 * Settings of the game are changed through game.Do before the call under test is made.
 */
using System.Net;
using System.Net.Sockets;

namespace Rosette.Tests;

public sealed class RequestTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so accounts and clock changes
    /// are not carried from one case to the next.
    /// </summary>
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_game_registers_logs_in_and_reads_its_account()
    {
        using TestGame game = Start(server.Address);

        NwDataMyData account = game.Do(() => NetworkManager.GetCmd<NwCmdMyData>().GetData());

        Assert.Equal("Hazel", account.Nickname);
        Assert.Equal(0, game.App.InputLock.Count);
    }

    [Fact]
    public void A_token_that_has_run_out_is_renewed_on_the_way()
    {
        using TestGame game = Start(server.Address);

        // The clock is turned only after Start has registered the player, so the token in hand was
        // issued two days earlier by the server's time.
        server.Clock.Turn(TimeSpan.FromDays(2));

        Assert.Equal(NetworkError.NoError, game.Ask(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd()));
        // The same two days also cross a date, which the game must have noticed from the renewed
        // contact.
        Assert.True(game.Do(NetworkManager.IsChangeDate));
    }

    [Fact]
    public void A_token_that_is_refused_again_after_a_new_login_ends_in_an_error()
    {
        using TestGame game = Start(server.Address);
        NetworkError? announced = null;
        game.Do(() => NetworkManager.Announce = (error, _) => announced = error);

        // Another game of the same player logs in whenever this one has.
        using var other = new TestPlayer(server.Address)
        {
            UserId = game.Do(() => SaveData.UserId), SecureCode = game.Do(() => SaveData.SecureCode!),
        };
        // Seed and faults are zero, so the line is used only for its hook: as soon as appli_login
        // has passed, the other player logs in and displaces the login just made.
        using var line = new FaultyLine(server.Address, 0, 0) { Passed = command => { if (command == "appli_login") other.LogIn(); } };
        game.Do(() => NwConfig.Server = line.Address.ToString());
        // This first login spoils the token the game already holds; the hook above then spoils the
        // one it fetches as a replacement.
        other.LogIn();

        Routine<NetworkError> asking = game.Do(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
        // A stopped routine counts as completed too, so this wait ends on failure as well, and
        // Stopped tells the two apart.
        game.WaitFor(() => asking.IsCompleted);

        Assert.True(asking.Stopped);
        Assert.Equal(NetworkError.ServerError, announced);
    }

    [Fact]
    public void Waiting_ends_when_no_network_and_when_no_answer_comes()
    {
        using TestGame game = Start(server.Address);

        game.Do(() => NetworkManager.IsReachable = _ => false);
        Assert.Equal(NetworkError.NoConnect, game.Ask(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd()));
        // Reachability is restored first, or the next call would end in NoConnect again and never
        // get as far as a timeout.
        game.Do(() => NetworkManager.IsReachable = _ => true);

        using TcpListener silent = new(IPAddress.Loopback, 0);
        // Port 0 lets the system choose a free port, which is known only after Start. Connections
        // are taken up by the system, but no code here accepts or answers them.
        silent.Start();
        game.Do(() => NwConfig.Server = $"http://{silent.LocalEndpoint}/");
        game.Impatient = true;
        Assert.Equal(NetworkError.TimeOut, game.Ask(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd()));
        Assert.Equal(-102, game.Do(() => NetworkManager.GetCmd<NwCmdMyData>().ErrorCodeId));
    }

    [Fact]
    public void A_lost_call_that_nobody_awaits_any_more_cancels_no_other()
    {
        using TestGame game = Start(server.Address);
        using var line = new FaultyLine(server.Address, 0, 0) { Cut = "get_datetime" };
        game.Do(() => NwConfig.Server = line.Address.ToString());

        // The routine is stopped at once, so nobody is waiting when the line cuts this call. The
        // account call below must still get through.
        game.Do(() => NetworkManager.GetCmd<NwCmdDateTime>().ExecCmd().Stop());

        game.Send(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
    }

    [Theory]
    [InlineData(CallKind.Polling)]
    [InlineData(CallKind.Silent)]
    public void A_poll_that_nobody_awaits_any_more_holds_up_no_other_call(CallKind kind)
    {
        using TestGame game = Start(server.Address);
        using TcpListener silent = new(IPAddress.Loopback, 0);
        silent.Start();
        game.Do(() => NwConfig.Server = $"http://{silent.LocalEndpoint}/");
        game.Impatient = true;
        Routine<NetworkError> asking = game.Do(() => NetworkManager.GetCmd<NwCmdServerInfo>().ExecCmd(kind));
        // Gives the call a second to get under way, so that Stop meets a request already waiting
        // for its answer.
        game.Seconds(1);

        game.Do(asking.Stop);
        game.Seconds(1);

        Assert.False(game.Do(static () => NetworkManager.IsConnecting));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Requests_keep_their_order_and_count_once_on_a_bad_line(int seed)
    {
        using TestGame game = Start(server.Address);
        // The seed makes the pattern of faults differ between the three cases.
        using var line = new FaultyLine(server.Address, seed, faults: 0.4);
        game.Do(() => NwConfig.Server = line.Address.ToString());
        // Counted after Start, so Hazel's own account is already included.
        int accounts = server.CountAccounts();

        Func<Routine<NetworkError>>[] mix =
        [
            () => NetworkManager.GetCmd<NwCmdDateTime>().ExecCmd(),
            () => NetworkManager.GetCmd<NwCmdRegistUser>()
                .ExecCmd("Twin", NetworkManager.GetCmd<NwCmdBasicInfo>().GetData().InitHorses[1].HorseCardIds),
            () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd(),
            () => NetworkManager.GetCmd<NwCmdPushInfo>().ExecCmd(1),
        ];
        List<int> answered = [];
        game.Do(() =>
        {
            // All twenty are started without awaiting, so they stand in line together instead of
            // one after another.
            for (int i = 0; i < 20; i++)
                _ = Insist(i);
        });
        game.WaitFor(() => answered.Count == 20);

        Assert.Equal(Enumerable.Range(0, 20), answered);
        Assert.Equal(0, game.App.InputLock.Count);
        // Numbers 1, 5, 9, 13 and 17 give 1 modulo 4 and so register a user: five new accounts. A
        // request repeated after a lost reply must not add a sixth.
        Assert.Equal(accounts + 5, server.CountAccounts());

        // Repeats one call until it returns NoError, whether the earlier try returned an error or
        // was cancelled. Any other exception leaves the loop, and that number is then never
        // recorded.
        async Routine Insist(int number)
        {
            while (true)
            {
                try
                {
                    if (await mix[number % mix.Length]() == NetworkError.NoError)
                        break;
                }
                catch (OperationCanceledException)
                {
                    // A call before this one has failed: line up again.
                }
            }

            // Reached once per number, after its success, so the list shows the order of
            // completion.
            answered.Add(number);
        }
    }

    /// <summary>
    /// Registers the player before handing the game over; the caller disposes of it.
    /// </summary>
    private static TestGame Start(Uri address)
    {
        TestGame game = TestGame.Start(address);
        game.Register("Hazel");
        return game;
    }
}
