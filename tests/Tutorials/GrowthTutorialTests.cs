/*
 * Plays the training, evolution and reincarnation lessons in a running game and checks their
 * words, their rewards and the state they leave behind. A test starts a lesson from a menu or
 * directly, then calls Follow, which waits for the TutorialScript and taps until it ends or a
 * given condition holds. Follow notes the dialog texts in read, which the tests compare with the
 * text lists. AssertFree then checks that the menus can be used again. SkipAgainAndAgain repeats a
 * lesson on one account, resetting its progress on the server before each round.
 */
using Rosette.Client.Growth;
using Rosette.Client.Home;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Options;
using Rosette.Client.Tutorials;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>The lessons on the farm, played by tapping where they point.</summary>
public sealed class GrowthTutorialTests
{
    /// <summary>
    /// Starts empty in each test case, as xUnit makes a new instance for it; SkipAt clears it
    /// between rounds.
    /// </summary>
    private readonly List<string> read = [];

    /// <summary>Training is also taught at the first visit.</summary>
    public static TheoryData<string, bool> Lessons =>
        new() { { "Training", true }, { "Training", false }, { "Evolution", true }, { "Reincarnation", false } };

    [Fact]
    public void Training_is_taught_at_the_first_visit_and_its_reward_arrives()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer.With((player, _) => player.Money = 0));
        int shoes = game.Do(UserDataManager.GetGoldHorseShoe);
        game.Open<HelpMain>();

        game.Do(() => MainMenuLogic.TouchFarm(FarmPhase.Enhance));
        // Stops at the preview because EnhanceConfirm must still be open for the next line; the
        // second Follow plays on to the end.
        Follow(game, until: () => game.Sees("This is what it gains"));
        NwDataUserHorse grown = game.Do(() => game.App.Root.Find<EnhanceConfirm>()!.Preview.Result());
        Assert.Equal((4, 40, 122, 12, 334, 0), (grown.Level, grown.Speed, grown.Stamina, grown.Recovery, grown.NextExp, grown.ExceedCount));
        Follow(game);

        // The whole of read is compared, so an extra, missing or misplaced dialog fails too.
        Assert.Equal([.. Texts("Enhance"), .. Texts("EnhanceDescription"), "Ember Yearling × 3\n2 gold horse shoes"], read);
        Assert.True(game.Account.Tutorials.Enhance);
        Assert.Equal(shoes + 2, game.Do(UserDataManager.GetGoldHorseShoe));
        AssertFree(game);
    }

    [Theory]
    [InlineData("Training", "Enhance")]
    [InlineData("Evolution", "Evolution")]
    public void A_replay_says_everything_and_returns_to_the_lessons_with_the_stable_as_it_was(string lesson, string texts)
    {
        using TestGame game = TestGame.Start(Samples.Veteran);
        string before = Stable(game);
        game.Open<HelpMain>();

        game.Tap("Lessons");
        // A value the lesson has to reset, or the check for Single below would prove nothing.
        game.Do(() => MultiLobbyStatus.MultiType = MultiType.Guest);
        game.Tap(lesson);
        Follow(game);
        game.WaitFor(() => game.Sees("The first race"));

        Assert.Equal(MultiType.Single, game.Do(() => MultiLobbyStatus.MultiType));
        // Dialogs from outside the lesson's list are filtered out, but order and repeats within it
        // still count.
        Assert.Equal(Texts(texts), read.Where(Texts(texts).Contains));
        Assert.Equal(before, Stable(game));
        AssertFree(game);
    }

    [Fact]
    public void Reincarnation_is_taught_with_lent_horses()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Open<HelpMain>();

        game.Do(GrowthTutorials.StartReincarnation);
        Follow(game);

        // Except drops the help texts and also repeats, so this compares the first appearance of
        // each text.
        Assert.Equal([.. Texts("Reincarnation"), "Popcorn Parade\n2 gold horse shoes"], read.Except(Texts("help")));
        Assert.True(game.Account.Tutorials.Reincarnation);
        AssertFree(game);
    }

    [Theory]
    [MemberData(nameof(Lessons))]
    public void A_newcomer_can_skip_a_lesson_and_gets_its_present(string lesson, bool isInHelp) =>
        SkipAgainAndAgain(lesson, isInHelp, pace: 8);

    /// <summary>
    /// Runs only on request: a pace of 1 plays the lesson once per step, where the test above tries
    /// steps 0, 8, 16 and so on.
    /// </summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(Lessons))]
    public void A_newcomer_can_skip_a_lesson_at_every_step(string lesson, bool isInHelp) =>
        SkipAgainAndAgain(lesson, isInHelp, pace: 1);

    private static string[] Texts(string list) => [.. TextManager.GetTexts(list, TextType.TutorialMenu).Where(static words => words != "")];

    /// <summary>
    /// Joins money and horses into one comparable string, such as "500 (3, 10) (4, 1)"; the order
    /// of the horses counts as well.
    /// </summary>
    private static string Stable(TestGame game) => game.Do(() =>
        $"{UserDataManager.GetMoney()} {string.Join(' ', UserDataManager.GetHorseList().Select(horse => (horse.HorseId, horse.Level)))}");

    private static void AssertFree(TestGame game)
    {
        game.Seconds(2);
        Assert.False(game.Do(() => MainMenuLogic.Instance!.Footer.IsLocked || MainMenuLogic.Instance.SubMenuEnabled));
        Assert.NotNull(game.Do(UserDataManager.GetUseLeaderHorse));
    }

    /// <summary>Begins a lesson anew for each step at which it is skipped, while the account is loaded at any moment.</summary>
    private void SkipAgainAndAgain(string lesson, bool isInHelp, int pace)
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        int id = game.Do(static () => SaveData.UserId);
        game.KeepLoading(seed: 1);
        for (int step = 0; SkipAt(step); step += pace)
        {
            Assert.Contains("2 gold horse shoes", read[^1]);
            Assert.DoesNotContain(game.App.Root.Find<TutorialPointer>()!, mark => mark.Active);
            AssertFree(game);
            game.CompareWithServer();
            // The next round begins from the home screen, so the menus of this one must be gone
            // first.
            game.Finish(static () => Visitor.GoTo(MenuType.HomeList));
            game.WaitFor(static () => MenuBase.CurMenuBase is HomeTop);
        }

        // False if the lesson has no such step.
        bool SkipAt(int step)
        {
            read.Clear();
            // The server forgets first and the client then loads its data again; the other way
            // round it would still hold the lesson as learnt.
            game.Server.Edit(world => Forget(world.Edit(id)!.Tutorials));
            game.Send(static () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
            game.Open<HelpMain>();
            Begin();

            Vector2? skip = null;
            // Follow asks this once per round. With a step of 16, the first 16 checks only count
            // down, and from the 17th on Skip is looked for until it has a place. If the script
            // ends before that, skip stays null and the outer loop stops.
            Follow(game, until: () => step-- <= 0 && (skip = game.Do(static () => Sight.PlaceToTap(Sight.Find("Skip")))) != null);
            if (skip == null)
                return false;

            game.Tap(skip.Value);
            Follow(game);
            return true;
        }

        void Begin()
        {
            if (isInHelp)
            {
                game.Tap("Lessons");
                game.Tap(lesson);
            }
            else if (lesson == "Training")
            {
                game.Do(static () => MainMenuLogic.TouchFarm(FarmPhase.Enhance));
            }
            else
            {
                game.Do(GrowthTutorials.StartReincarnation);
            }
        }

        static bool Forget(Server.Tutorials learnt) => learnt.Enhance = learnt.Evolution = learnt.Reincarnation = false;
    }

    /// <summary>Confirms and notes the dialogs, and taps whatever the lesson lets through, or else the middle of the screen.</summary>
    private void Follow(TestGame game, Func<bool>? until = null)
    {
        Node root = game.App.Root;
        // The script is kept in a variable, so that Alive can still be asked once it has left the
        // tree.
        game.WaitFor(() => root.Find<TutorialScript>() != null);
        TutorialScript script = root.Find<TutorialScript>()!;
        for (int step = 0; script.Alive && until?.Invoke() != true; step++)
        {
            // Rounds in which input is locked count too, so a lock that is not lifted also ends
            // here, after some 8000 frames.
            if (step > 400)
                game.Fail("The lesson doesn't go on.");

            if (!game.App.InputLock.Locked)
                Act();
            game.Frames(20);
        }

        // Taps one place per call, the first that applies. The point (22, -22) lies near the top
        // left corner and is used when a DetailWindow is open and the script takes no touch.
        void Act()
        {
            WindowPanel? dialog = root.Find<CommonWindow>()?.Find<WindowPanel>();
            // One dialog is met in several rounds, so a text equal to the last one noted is not
            // added again.
            if (dialog != null && dialog.Detail.Text != read.LastOrDefault())
                read.Add(dialog.Detail.Text);

            // What the words ask for counts at once.
            if (AskedFor() is { } place)
                game.Tap(place);
            else if (dialog != null)
                game.Tap(dialog.Buttons[0]);
            else if (!script.Touchable && root.Find<DetailWindow>() != null)
                game.Tap(new Vector2(22, -22));
            else
                game.Tap(new Vector2(160, -300));
        }

        // The cast to a nullable makes FirstOrDefault give null when no button fits; a plain
        // Vector2 would give (0, 0) and be tapped.
        Vector2? AskedFor() => !script.Touchable ? null : game.Do(() => root.All<Button>().Where(static button => button.ActiveInTree)
            .Select(static button => (Vector2?)Middle(button)).FirstOrDefault(place => IsAskedFor(place!.Value)));

        static Vector2 Middle(Button button) => Vector2.Transform(button.Extent.Middle, button.ToStage);

        // Extra buttons on the title board are passed over even where the script leaves them
        // uncovered, so they are not mistaken for what the lesson wants.
        bool IsAskedFor(Vector2 place) => !script.Covers(place) && !TitleBoardManager.Instance.IsOnExtraButton(place);
    }
}
