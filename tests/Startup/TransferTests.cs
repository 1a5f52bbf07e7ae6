/*
 * Plays the move of a stable between two games while a line drops the reply to one chosen request.
 * A first game creates the player over the server's own address. Then the old game is played
 * through the line until a link exists, and after it a new game on an empty disk until the main
 * menu is there. The code read in the old game is kept in a field and typed in the new one, so
 * their order is fixed.
 */
using Rosette.Client.Menus;
using Rosette.Client.Options;
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>A stable moves to another machine. On the way one reply gets lost, and the game that waits for it is killed.</summary>
public sealed class TransferTests : IDisposable
{
    /// <summary>
    /// Serves twice: as the words to tap in the entry field, and as the pattern whose length and
    /// dash tell IsCode what a code looks like.
    /// </summary>
    private const string CodeField = "XXXX-XXXX-XXXX-XXXX";

    /// <summary>What a player taps on the way, the foremost first.</summary>
    private static readonly string[] Way =
    [
        "I have written it down", "Transfer your stable",
        "To my horses", "Bring them here", CodeField, "Find my stable", "I have a stable",
    ];

    private readonly Storage oldDisk = new();
    private readonly Storage newDisk = new();
    private readonly TestServer server = new();
    private readonly FaultyLine line;
    private string code = "";

    public TransferTests() => line = new(server.Address, seed: 0, faults: 0);

    public void Dispose()
    {
        line.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData("account_link_check")]
    [InlineData("pid=account_link")]
    [InlineData("account_link_exec")]
    [InlineData("account_transfer_check")]
    [InlineData("pid=account_transfer")]
    [InlineData("code=")]
    [InlineData("account_transfer_exec")]
    [InlineData("appli_login")]
    [InlineData("user_data")]
    public void The_stable_arrives_and_has_one_owner(string lost)
    {
        // Disposed before the next game opens the same disk, because Dispose flushes the
        // preferences.
        using (TestGame game = TestGame.Start(server.Address, oldDisk))
            game.Finish(() => Samples.Newcomer.LogIn(server.Game));
        // True for the first three cases, which break the old game; the other six break the new
        // one.
        bool breaksAtHome = lost.Contains("account_link");

        using TestGame home = Play(OpenOptions, static () => SaveData.FindSnsId > 0, breaksAtHome ? lost : null);
        using TestGame away = Play(OpenTitle, static () => App.Current.Root.Find<MainMenuLogic>() != null, breaksAtHome ? null : lost);

        // Play clears this after an error has shown, so a word that matched no request of the new
        // game would still stand here.
        Assert.Null(line.CutReplies);
        away.ArriveHome();
        Assert.True(away.Sees(Samples.Newcomer.Name));
        // The old game is still running with its former login and must now be refused.
        Assert.Equal(NetworkError.Inconsistent, home.Ask(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd()));
    }

    private TestGame OpenOptions()
    {
        TestGame game = TestGame.Start(line.Address, oldDisk);
        game.Finish(GameController.LoadDatas);
        game.Do(LoadingManager.Pause);
        game.Open<OptionMain>();
        return game;
    }

    private TestGame OpenTitle()
    {
        TestGame game = TestGame.Start(line.Address, newDisk);
        game.App.Load(static () => new TitleLogic());
        return game;
    }

    private TestGame Play(Func<TestGame> start, Func<bool> isThere, string? lost)
    {
        TestGame game = start();
        // Set only after the start, so the loading in OpenOptions still gets its replies.
        line.CutReplies = lost;
        for (int steps = 0; !game.Do(isThere); steps++)
        {
            if (steps > 200)
                game.Fail("The player gets no further");

            if (game.Sees("Try again") || game.Sees("We can't reach the racecourse"))
            {
                // The next start runs on an intact line; the killed game is disposed first, as its
                // successor uses the same disk.
                line.CutReplies = null;
                game.Dispose();
                game = start();
            }

            GoOn(game);
        }

        return game;
    }

    private void GoOn(TestGame game)
    {
        // Only the first words that can be tapped are used, then the method returns and Play
        // checks its goal again.
        foreach (string words in Way)
        {
            if (game.Do(() => Sight.PlaceToTap(Sight.Find(words))) is not { } place)
                continue;

            // Read before the tap that may take it off the screen; Single fails unless just one
            // label looks like a code.
            if (words == "I have written it down")
                code = game.Do(static () => Sight.All<Label>().Single(IsCode).Text);
            game.Tap(place);
            if (words == CodeField)
                game.Type(code);
            return;
        }

        if (game.Do(static () => App.Current.Root.Find<TitleLogic>() != null && SaveData.UserId != -1))
            game.TapToStart();
        game.Frames(10);
    }

    private static bool IsCode(Label label) => label.Text.Length == CodeField.Length && label.Text[4] == '-';
}
