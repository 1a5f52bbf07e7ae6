using Rosette.Client.Menus;
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>A new player's path from the first start to the home screen.</summary>
public sealed class FirstMinuteTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_new_player_agrees_says_a_name_chooses_a_team_and_arrives_and_comes_back_with_one_tap()
    {
        var storage = new Storage();
        using (TestGame game = Begin(storage))
        {
            game.Tap("I agree");
            game.Tap("Fine by me");
            game.Tap("Start a new stable");
            Register(game, "Hazel", "Puddle and Friends");

            SkipTutorial(game);
            Assert.True(game.Do(() => Owns("Puddle")));
            Assert.True(game.Sees("Hazel"));
            Assert.Equal(TutorialPhase.End, game.Do(() => TutorialManager.CurPhase));
        }

        using TestGame again = Begin(storage);
        again.Seconds(3);
        again.TapToStart();
        again.ArriveHome();

        Assert.True(again.Sees("Hazel"));
        Assert.Equal(1, server.CountAccounts());
    }

    [Fact]
    public void A_stable_on_a_friends_server_leaves_the_one_at_home_alone()
    {
        using var friend = new TestServer();
        var storage = new Storage();
        OpenStable(Ready(server.Address, storage), "Hazel");
        OpenStable(Begin(storage, friend.Address), "Guest");

        // The same database under another address.
        using var line = new FaultyLine(server.Address, 0, 0);
        using TestGame home = Begin(storage, line.Address);
        home.Seconds(3);
        home.TapToStart();

        home.ArriveHome();
        Assert.True(home.Do(() => home.Sees("Hazel")));

        static void OpenStable(TestGame game, string name)
        {
            using (game)
            {
                game.Tap("Start a new stable");
                Register(game, name, "Kindle and Friends");
                SkipTutorial(game);
            }
        }
    }

    [Fact]
    public void A_stable_at_home_opens_also_while_the_title_still_shows_that_there_is_none_on_a_friends_server()
    {
        using var friend = new TestServer();
        var storage = new Storage();
        using (TestGame game = TestGame.Start(server.Address, storage))
            game.Finish(() => Samples.Newcomer.LogIn(server.Game));
        using (TestGame game = Begin(storage, friend.Address))
        {
            game.Tap("Fine by me");
            game.WaitFor(() => game.Sees("I have a stable"));
        }

        // The game's own server is still starting.
        var starting = new TaskCompletionSource<Uri>();
        using TestGame home = TestGame.Start(new App(storage) { Server = starting.Task });
        home.Impatient = true;
        home.App.Load(BootLogic.First);
        home.Tap("Start a new stable");
        starting.SetResult(server.Address);
        home.Impatient = false;

        home.ArriveHome();
        Assert.True(home.Sees(Samples.Newcomer.Name));
    }

    [Fact]
    public void Nobody_gets_in_without_agreeing()
    {
        using TestGame game = Begin();

        game.Tap("No, thanks");
        game.Tap("I agree");
        Assert.True(game.Sees("Not yet?"));

        game.Tap("Back");
        game.Tap("I agree");
        game.Tap("No");
        game.Tap("Back");

        // The terms and the privacy policy are asked for again.
        game.Tap("Read the rules");
        game.WaitFor(() => game.Sees("lose with a smile"));
        Assert.Empty(game.App.Root.Find<PageView>()!.All<Button>());
        game.Tap("Close");
        game.Tap("I agree");
        game.Tap("Fine by me");
        game.WaitFor(() => game.Sees("Start a new stable"));
    }

    [Fact]
    public void The_website_is_that_of_the_server_even_before_the_first_request()
    {
        var browser = new NotedBrowser();
        using TestGame game = TestGame.Start(new App { Server = Task.FromResult(server.Address), Browser = browser });
        Node screen = game.Open<Node>();

        game.Do(() => screen.Run(SettingWindow.Open()));
        game.Tap("Our website");
        game.WaitFor(() => browser.Opened.Count > 0);

        Assert.Equal([server.Address.AbsoluteUri], browser.Opened);
    }

    [Fact]
    public void Names_are_short_and_kind()
    {
        using TestGame game = Ready();
        game.Tap("Start a new stable");
        game.WaitFor(() => game.Sees("Who are you?"));
        TextField field = game.App.Root.Find<TextField>()!;

        game.WaitFor(() => field.HasFocus);
        game.Type("Longest name ever");
        Assert.Equal("Longest na", field.Text);

        game.Do(() => field.Text = "");
        game.Type("🐴\t[[##[[-]-]駿馬");
        Assert.Equal("駿馬", field.Text);

        game.Do(() => field.Text = TextManager.GetTexts("words", TextType.NgWord)[0]);
        game.Tap("That's me");
        game.Tap("Oh, sorry");
        Assert.True(game.Sees("That's me"));
    }

    /// <summary>The connection fails at one step of the load chain, and is back when the player retries.</summary>
    [Theory]
    [InlineData("server_info")]
    [InlineData("appli_start")]
    [InlineData("MasterHorseData", "MasterDataLoadFailed")]
    [InlineData("member_regist")]
    [InlineData("secure_code")]
    [InlineData("appli_login")]
    [InlineData("user_data")]
    [InlineData("horse_card_history")]
    public void Every_step_can_be_tried_again(string step, string error = "ConnectFailed")
    {
        using var line = new FaultyLine(server.Address, 0, 0) { Cut = step };
        using TestGame game = Ready(line.Address);
        bool isEarly = step is "server_info" or "appli_start" or "MasterHorseData";

        game.Tap("Start a new stable");
        if (isEarly)
            TryAgain();
        Register(game, "Hazel", "Kindle and Friends");
        if (!isEarly)
            TryAgain();

        SkipTutorial(game);
        Assert.Equal(1, server.CountAccounts());

        void TryAgain()
        {
            game.WaitFor(() => game.Sees(TextManager.GetText(error, TextType.Assert).Split('\n')[0]));
            line.Cut = null;
            game.Tap("OK");
        }
    }

    /// <summary>The game ends while the new account waits for its key or its first login.</summary>
    [Theory]
    [InlineData("secure_code")]
    [InlineData("appli_login")]
    public void A_registration_interrupted_before_the_login_is_offered_again(string step)
    {
        var storage = new Storage();
        using (var line = new FaultyLine(server.Address, 0, 0) { Cut = step })
        using (TestGame game = Ready(line.Address, storage))
        {
            game.Tap("Start a new stable");
            Register(game, "Hazel", "Kindle and Friends");
            game.WaitFor(() => game.Sees("We can't reach the racecourse"));
        }

        using TestGame again = Begin(storage);
        again.Seconds(3);
        again.TapToStart();
        Register(again, "Hazel", "Whistle and Friends");
        SkipTutorial(again);
        Assert.True(again.Do(() => Owns("Whistle")));
    }

    [Fact]
    public void A_key_that_cannot_be_read_is_left_alone()
    {
        var storage = new Storage();
        storage.Write("settings.json", "{ torn");
        using TestGame game = Begin(storage);

        game.Tap("Close the game");

        game.WaitFor(() => game.App.IsOver);
        Assert.Equal("{ torn", storage.Read("settings.json"));
    }

    [Fact]
    public void A_stable_moves_to_another_machine_and_the_old_one_may_begin_anew()
    {
        using TestGame home = Ready();
        home.Tap("Start a new stable");
        Register(home, "Hazel", "Kindle and Friends");
        SkipTutorial(home);
        home.Do(() => MainMenuLogic.TouchFriend(FriendPhase.Account));
        home.WaitFor(() => home.Sees("I have written it down"));
        string code = home.Do(() => home.App.Root.All<Label>()
            .Single(label => label.Text.Length == 19 && label.Text.Count(letter => letter == '-') == 3).Text);
        home.Tap("I have written it down");
        home.Tap("Lovely");

        using TestGame away = Ready();
        away.Tap("I have a stable");
        away.Tap("XXXX-XXXX-XXXX-XXXX");
        away.Type(code);
        away.Tap("Find my stable");
        away.Tap("Bring them here");
        away.Tap("To my horses");
        away.Seconds(5);
        away.TapToStart();
        away.ArriveHome();
        Assert.True(away.Sees("Hazel"));
        Assert.Equal(1, server.CountAccounts());

        // The old machine's credentials no longer work, which it notices in mid-game.
        home.Do(() => MainMenuLogic.TouchFriend(FriendPhase.Account));
        home.WaitFor(() => home.Sees("We can't find your stable"));
        home.Tap("OK");
        home.Seconds(5);
        home.Tap("Start a new stable");
        home.Tap("Open a new one");
        Register(home, "Rowan", "Whistle and Friends");

        // The tutorial of the old stable isn't that of the new one.
        home.WaitFor(() => home.Sees("Skip"));
        int rowan = home.Do(static () => SaveData.UserId);
        Assert.False(server.Edit(world => world.Read(rowan)!.Tutorials.Races));
        SkipTutorial(home);
        Assert.Equal(2, server.CountAccounts());
    }

    [Fact]
    public void A_server_that_cannot_start_says_why()
    {
        using TestGame game = TestGame.Start(new App { Server = Task.FromException<Uri>(new IOException("No space left on device")) });
        game.App.Load(BootLogic.First);
        game.Frames(2);

        game.Tap("Read the rules");
        game.WaitFor(() => game.Sees("No space left on device"));
        game.Tap("Close the game");

        game.WaitFor(() => game.App.IsOver);
    }

    [Theory]
    [InlineData("2026-06-30 18:03", "30 Jun 2026, 18:03")]
    [InlineData(null, "There is no good copy")]
    public void Damaged_stables_are_mended_when_the_player_agrees(string? copy, string notice)
    {
        var damage = new DamagedStablesException("server.db", copy == null ? null : DateTime.Parse(copy));
        using TestGame game = TestGame.Start(new App
        {
            Server = Task.FromException<Uri>(damage),
            RestoreServer = () => Task.FromResult(server.Address),
        });
        game.App.Load(BootLogic.First);
        game.Frames(2);

        game.Tap("Read the rules");
        game.WaitFor(() => game.Sees(notice));
        game.Tap("Mend it");

        game.WaitFor(() => game.Sees("lose with a smile"));
    }

    [Fact]
    public void A_game_that_is_too_old_for_the_server_asks_for_an_update_and_loads_nothing()
    {
        using var line = new FaultyLine(server.Address, seed: 1, faults: 0);
        line.Rewrite = static request => request.Replace(Protocol.GameVersion, "1.0.0");
        using TestGame game = Ready(line.Address);

        game.Tap("Start a new stable");
        game.WaitFor(() => game.Sees("There is a new version"));
        game.Seconds(3);

        Assert.NotNull(game.App.Root.Find<TitleLogic>());
        game.Tap("OK");
    }

    private static bool Owns(string name) => UserDataManager.GetHorseList().Any(horse => horse.Master.Name == name);

    internal static void Register(TestGame game, string name, string team)
    {
        game.WaitFor(() => game.Sees("Who are you?"));
        game.Tap("Up to 10 letters");
        game.Type(name);
        game.Tap("That's me");
        game.Tap(team);
        game.WaitFor(() => game.App.Root.Find<RegisterConfirm>()!.All<Label>().Any(label => label.Text == team));
        game.Tap("Move in!");
    }

    private static void SkipTutorial(TestGame game)
    {
        game.Tap("Skip");
        game.ArriveHome();
    }

    private TestGame Begin(Storage? storage = null, Uri? address = null)
    {
        TestGame game = TestGame.Start(new App(storage) { Server = Task.FromResult(address ?? server.Address) });
        game.App.Load(BootLogic.First);
        game.Frames(2);
        return game;
    }

    /// <summary>A game whose player has agreed to everything.</summary>
    private TestGame Ready(Uri? address = null, Storage? storage = null)
    {
        TestGame game = Begin(storage, address);
        game.Tap("I agree");
        game.Tap("Fine by me");
        return game;
    }
}
