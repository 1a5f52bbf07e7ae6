/*
 * Plays through the settings, rename, help and options screens as a player would, and checks what
 * ends up in SaveData, in the running game and in the server's account. Each test works on one
 * TestGame started from the newcomer sample, mostly by way of the helpers Open, Choose and Back.
 * Some choices take effect at once, while the notification choice reaches the server only when the
 * screen is left. Several tests therefore stop the server or cut its replies at a chosen moment
 * and check that the choice survives.
 */
using Rosette.Client.Friends;
using Rosette.Client.Menus;
using Rosette.Client.Options;
using Rosette.Client.Puzzle;
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class OptionTests : IDisposable
{
    /// <summary>
    /// Made anew for each test case, since xUnit creates a new instance of the class, so saved
    /// options do not leak between tests.
    /// </summary>
    private readonly TestGame game = TestGame.Start(Samples.Newcomer);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_option_is_kept_here_or_on_the_server()
    {
        Open(FriendPhase.Settings);
        (string Name, string Value, Func<bool> Holds)[] choices =
        [
            ("Music", "Off", () => !SoundManager.IsBgmEnabled && !SaveData.BgmFlag),
            ("Sounds", "Off", () => !SoundManager.IsSeEnabled && !SaveData.SeFlag),
            ("Element chart", "Off", () => !SaveData.ElementFlag),
            ("Combo voice", "Man", () => PuzzleRankVoice.Voice == PuzzleRankVoice.VoiceType.TypeMan),
            ("Race detail", "Low", () => SaveData.ModelType == ModelType.Low),
            ("Your record", "Private", () => !NwCmdBasicInfo.Known!.IsPlayDataPublic),
            ("Growth scenes", "Skip", () => SaveData.SkipEffectAnimation),
            ("Capsules after races", "Skip", () => SaveData.SkipRaceResultDropEffectAnimation),
            ("Leader skills", "Button", () => SaveData.LeaderSkillViewPattern == LeaderSkillViewPattern.ButtonView),
            ("Route hints", "None", () => SaveData.NaviStatus == NaviType.None),
            ("Route hints", "Auto", () => SaveData.NaviStatus == NaviType.Manual && CommonWindow.IsActive),
        ];
        foreach ((string name, string value, Func<bool> holds) in choices)
        {
            // The condition must be false beforehand, or a default value could pass for the effect
            // of the choice.
            Assert.False(game.Do(holds), name);
            Choose(name, value);
            game.WaitFor(holds, name);
        }

        // Closes the window that the Auto choice left open, before the screen is used again.
        game.Tap("OK");
        game.Seconds(0.3f);
        Choose("Notifications", "On");
        game.Drag(new(120, -250), new(20, -250));
        game.Seconds(0.4f);
        game.Tap("Treats");
        // The choice is made but not yet sent: the account changes only on leaving, as checked
        // after Back.
        Assert.False(game.Account.WantsPush);

        Back("Friends and more");
        Assert.Equal((true, false, 2), (game.Account.WantsPush, game.Account.IsPlayDataPublic, game.Do(() => SaveData.BlockId)));

        // A second game on the same storage and server, so what it knows can only come from what
        // was saved or sent.
        using var restarted = TestGame.Start(game.Server.Address, game.App.Storage);
        restarted.Finish(GameController.LoadDatas);
        // The two route hint entries are left out: None was replaced by Manual, and the Auto
        // condition needs a window that a restart does not bring back. The line below checks
        // Manual instead.
        Assert.All(choices.SkipLast(2), choice => Assert.True(restarted.Do(choice.Holds), choice.Name));
        Assert.Equal((NaviType.Manual, 2), restarted.Do(() => (SaveData.NaviStatus, SaveData.BlockId)));
        Assert.True(restarted.Do(UserDataManager.GetIsPushInfo));
    }

    [Fact]
    public void A_record_whose_opening_was_not_answered_is_shown_as_the_server_has_it()
    {
        // Only the reply is cut, so the server has already carried out the change when the game
        // sees a failure.
        using var line = new FaultyLine(game.Server.Address, 0, 0) { CutReplies = "open_play_data" };
        game.Do(() => NwConfig.Server = line.Address.ToString());
        Open(FriendPhase.Settings);

        Choose("Your record", "Private");
        game.Tap("Not now");

        game.WaitFor(() => !NwCmdBasicInfo.Known!.IsPlayDataPublic);
        // The button of the value in force cannot be touched, so the row must show Private as the
        // current choice.
        Assert.False(game.App.Root.Find<Button>(static button => button.Caption?.Text == "Private")!.Touchable);
    }

    [Fact]
    public void An_unsent_choice_of_notifications_brings_the_screen_back_and_is_sent_on_the_next_leaving()
    {
        Open(FriendPhase.Settings);
        Choose("Notifications", "On");

        // Stopped after the choice and before leaving, so it is the sending on the way out that
        // fails.
        game.Server.Stop();
        game.Do(() => TitleBoardManager.Instance.TouchBack());
        game.Tap("Not now");
        game.Tap("Stay");
        game.WaitFor(() => game.Sees("Notifications"));
        game.Server.GoOn();

        // The choice is not made again here; the second leaving must send the one still pending.
        Back("Friends and more");
        Assert.True(game.Account.WantsPush);
    }

    [Fact]
    public void Another_shape_starts_from_the_title_and_loses_no_other_choice()
    {
        Open(FriendPhase.Settings);

        // Left unsent on purpose: changing the shape goes to the title without the usual way back,
        // and must still deliver it.
        Choose("Notifications", "On");
        Choose("Screen shape", "Short");
        game.Tap("Yes");

        game.WaitFor(() => game.App.Scenes.First() is TitleLogic);
        Assert.Equal(480, game.App.Height);
        Assert.True(game.Account.WantsPush);
    }

    [Fact]
    public void A_new_name_is_cut_to_ten_letters_and_a_banned_one_is_refused_on_both_ends()
    {
        // The shortest banned word is the least likely to be altered by the cut to ten letters.
        string banned = Samples.Season.BadWords.MinBy(word => word.Length)!;
        Open(FriendPhase.Rename);

        game.Type(banned);
        game.Tap("OK");
        game.WaitFor(() => CommonWindow.IsActive);
        game.Tap("OK");
        // Calls the command directly, past the check of the window, to show that the name is
        // refused there too.
        Assert.Equal(NetworkError.Inconsistent, game.Ask(() => NetworkManager.GetCmd<NwCmdUserNameEdit>().ExecCmd(banned)));

        game.Seconds(0.3f);
        // Typing adds to what the field holds, so the banned word is cleared first.
        game.Do(() => game.App.Root.Find<RenameWindow>()!.Find<TextField>()!.Text = "");
        game.Tap(game.App.Root.Find<TextField>()!);
        game.Type("Hazel Grove");
        game.Tap("OK");

        game.WaitFor(() => game.Sees("Friends and more") && game.Sees("Hazel Grov"));
        // "Hazel Grove" has eleven letters; the last is dropped, and the account holds the same
        // ten that the screen shows.
        Assert.Equal("Hazel Grov", game.Account.Nickname);
    }

    [Fact]
    public void The_help_leads_down_to_an_entry_and_back_level_by_level()
    {
        Open(FriendPhase.Help);

        game.Tap("The board");
        game.Tap("Large combos");
        game.WaitFor(() => game.Sees("Every block beyond the third"));

        // Each text belongs to the level above: first the entries of the chapter, then the
        // chapters, then the menu.
        Back("The special block");
        Assert.True(game.Sees("The board"));
        Back("Growing horses");
        Back("Friends and more");
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_options_page_offers_the_link_until_it_is_made_and_takes_its_screens_back(int linkedId, bool offersLink)
    {
        // Set before the page opens: 0 means no link and offers one, 1 counts as linked and hides
        // the offer.
        game.Do(() => SaveData.FindSnsId = linkedId);
        game.Open<OptionMain>();

        game.WaitFor(() => game.Sees("How to play"));
        Assert.Equal(offersLink, game.Sees("Transfer your stable"));
        game.Tap("Settings");
        game.WaitFor(() => game.Sees("Music"));
        Back("How to play");
    }

    [Fact]
    public void The_options_page_makes_a_link_again_whose_reply_was_lost()
    {
        game.Open<OptionMain>();
        game.Tap("Transfer your stable");
        game.WaitFor(() => game.Sees("I have written it down"));

        game.Server.Stop();
        game.Tap("I have written it down");
        game.Tap("OK");
        // The failed attempt leaves this mark in the saved data, and the second tap must clear it
        // and store an id above 0.
        Assert.True(game.Do(() => SaveData.AccountRetry));
        game.Server.GoOn();
        game.Tap("I have written it down");

        game.WaitFor(() => SaveData.FindSnsId > 0 && !SaveData.AccountRetry);
    }

    private void Open(FriendPhase phase)
    {
        game.Do(() => TutorialManager.UpdateHelpMessage(HelpMessageType.Friend));
        game.Open(() => new FriendMenu { Destination = phase });
        game.Seconds(1);
    }

    /// <summary>
    /// Finds the row by its label and the button by its caption, then taps the button object
    /// itself, not a point on the screen. A name or value that is not there fails with a
    /// NullReferenceException.
    /// </summary>
    private void Choose(string name, string value) => game.Do(() =>
        game.App.Root.Find<OptionRow>(row => row.Find<Label>()!.Text == name)!.Find<Button>(one => one.Caption!.Text == value)!.Tap());

    /// <summary>
    /// Waits for the input lock to be released before going back, and again afterwards together
    /// with the expected text, so the next step does not start in the middle of a change of
    /// screens.
    /// </summary>
    private void Back(string expected)
    {
        game.WaitFor(() => !game.App.InputLock.Locked);
        game.Do(() => TitleBoardManager.Instance.TouchBack());
        game.WaitFor(() => game.Sees(expected) && !game.App.InputLock.Locked);
    }
}
