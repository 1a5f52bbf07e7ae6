using Rosette.Client.Growth;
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
    private readonly List<string> read = [];

    [Fact]
    public void Training_is_taught_at_the_first_visit_and_its_reward_arrives()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer.With((player, _) => player.Money = 0));
        int shoes = game.Do(UserDataManager.GetGoldHorseShoe);
        game.Open<HelpMain>();

        game.Do(() => MainMenuLogic.TouchFarm(FarmPhase.Enhance));
        Follow(game, until: () => game.Sees("This is what it gains"));
        NwDataUserHorse grown = game.Do(() => game.App.Root.Find<EnhanceConfirm>()!.Preview.Result());
        Assert.Equal((4, 40, 122, 12, 334, 0), (grown.Level, grown.Speed, grown.Stamina, grown.Recovery, grown.NextExp, grown.ExceedCount));
        Follow(game);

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
        game.Do(() => MultiLobbyStatus.MultiType = MultiType.Guest);
        game.Tap(lesson);
        Follow(game);
        game.WaitFor(() => game.Sees("The first race"));

        Assert.Equal(MultiType.Single, game.Do(() => MultiLobbyStatus.MultiType));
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

        Assert.Equal([.. Texts("Reincarnation"), "Popcorn Parade\n2 gold horse shoes"], read.Except(Texts("help")));
        Assert.True(game.Account.Tutorials.Reincarnation);
        AssertFree(game);
    }

    [Theory]
    [InlineData("Evolution", 2)]
    [InlineData("Evolution", 4)]
    [InlineData("Evolution", 7)]
    [InlineData("Evolution", 15)]
    [InlineData("Training", 0)]
    [InlineData("Training", 5)]
    public void Skipping_tidies_up(string lesson, int messagesRead)
    {
        using TestGame game = TestGame.Start(Samples.Veteran);
        string before = Stable(game);
        game.Open<HelpMain>();
        game.Tap("Lessons");
        game.Tap(lesson);
        Follow(game, until: () => read.Count == messagesRead);

        game.Seconds(1);
        string words = game.App.Root.Find<CommonWindow>()?.Find<WindowPanel>()?.Detail.Text ?? "nothing";

        // Near its end, the lesson may be over by the time the tap is.
        game.Tap("Skip");
        game.WaitFor(() => !game.Sees(words));
        if (game.App.Root.Find<TutorialScript>() != null)
            Follow(game);
        game.WaitFor(() => game.Sees("The first race"));

        Assert.DoesNotContain(game.App.Root.Find<TutorialPointer>()!, mark => mark.Active);
        Assert.Equal(before, Stable(game));
        AssertFree(game);
    }

    private static string[] Texts(string list) => [.. TextManager.GetTexts(list, TextType.TutorialMenu).Where(static words => words != "")];

    private static string Stable(TestGame game) => game.Do(() =>
        $"{UserDataManager.GetMoney()} {string.Join(' ', UserDataManager.GetHorseList().Select(horse => (horse.HorseId, horse.Level)))}");

    private static void AssertFree(TestGame game)
    {
        game.Seconds(2);
        Assert.False(game.Do(() => MainMenuLogic.Instance!.Footer.IsLocked || MainMenuLogic.Instance.SubMenuEnabled));
        Assert.NotNull(game.Do(UserDataManager.GetUseLeaderHorse));
    }

    /// <summary>Confirms and notes the dialogs, and taps whatever the lesson lets through, or else the middle of the screen.</summary>
    private void Follow(TestGame game, Func<bool>? until = null)
    {
        Node root = game.App.Root;
        game.WaitFor(() => root.Find<TutorialScript>() != null);
        TutorialScript script = root.Find<TutorialScript>()!;
        for (int step = 0; script.Alive && until?.Invoke() != true; step++)
        {
            if (step > 400)
                game.Fail("The lesson doesn't go on.");

            if (!game.App.InputLock.Locked)
                Act();
            game.Frames(20);
        }

        void Act()
        {
            WindowPanel? dialog = root.Find<CommonWindow>()?.Find<WindowPanel>();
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

        Vector2? AskedFor() => !script.Touchable ? null : game.Do(() => root.All<Button>().Where(static button => button.ActiveInTree)
            .Select(static button => (Vector2?)Middle(button)).FirstOrDefault(place => IsAskedFor(place!.Value)));

        static Vector2 Middle(Button button) => Vector2.Transform(button.Extent.Middle, button.ToStage);

        bool IsAskedFor(Vector2 place) => !script.Covers(place) && !TitleBoardManager.Instance.IsOnExtraButton(place);
    }
}
