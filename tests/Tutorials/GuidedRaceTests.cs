/*
 * Plays the two guided races from registration to the home screen, and again as replays from the
 * help. Newcomer registers a player and Restart resumes one, both through Begin, which gives each
 * game the same server and storage, so that a later game in a test continues the account of an
 * earlier one. PlayUntil does the playing: it looks at what is on screen, taps or drags
 * accordingly and notes dialog texts in read until a condition holds. The tests stop it at chosen
 * moments to inspect the board, the account or the words read so far.
 */
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Puzzle;
using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Client.Result;
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>The two guided races, as a new player meets them and as the help replays them.</summary>
public sealed class GuidedRaceTests : IDisposable
{
    /// <summary>
    /// Shared by the games of one test and disposed after it, when the games held in using
    /// variables have already ended.
    /// </summary>
    private readonly TestServer server = new();
    private readonly Storage storage = new();
    private readonly List<string> read = [];

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("Kindle and Friends", "Walter Weir")]
    [InlineData("Puddle and Friends", "Gail Feathers")]
    [InlineData("Whistle and Friends", "Bess Ashby")]
    public void A_new_player_hears_every_message_in_order_and_owns_at_home_what_was_shown(string team, string helper)
    {
        using TestGame game = Newcomer(team);

        // Stops at the prize money because the next check needs that screen; the second call plays
        // on to the end.
        PlayUntil(game, () => game.Sees("Prize money"), helper);
        Assert.True(game.Sees("20 / 20"));
        PlayUntil(game, () => TutorialManager.CurPhase == TutorialPhase.End, helper);
        game.ArriveHome();

        AssertAllMessagesRead(game);
        string[] inRaces = [.. MessagesOf(PuzzleTutorialData.First), .. MessagesOf(PuzzleTutorialData.Second)];
        // Both scripts are joined in order, so a message that is skipped, repeated or swapped
        // between the races fails.
        Assert.Equal(inRaces, read.Where(inRaces.Contains));
        Assert.Equal(3, game.Do(UserDataManager.GetRank));
        Assert.InRange(game.Do(() => SaveData.GuidedCombo), 2, 42);
        int id = game.Do(() => SaveData.UserId);
        Assert.InRange(server.Edit(world => world.Read(id)!.Deeds.Total[Server.Deed.Combo]), 11, 42);
        // Matches PlayUntil, which taps a horse for its skill only while the race has counted
        // none.
        Assert.Equal(1, game.Do(() => SaveData.GuidedSkills));
        // The player must own at least these four; further horses, such as those of the chosen
        // team, are allowed.
        Assert.Superset(
            new HashSet<string> { "Ember Yearling", "Ripple Yearling", "Popcorn", "Breeze Yearling" },
            game.Do(() => UserDataManager.GetHorseList().Select(horse => horse.Master.Name).ToHashSet()));
        Assert.False(game.Do(() => MainMenuLogic.Instance!.Footer.IsLocked));
    }

    [Theory]
    [InlineData("Show me!")]
    [InlineData("Pick a helper!")]
    public void An_invitation_waits_for_the_end_of_the_lessons(string words)
    {
        using LobbyPlayer host = new(server.Player(), "Rowan");
        host.Create(comment: LobbyComments.ToRoomComment(LobbyComments.Invitation));
        using TestGame game = Newcomer();
        // For "Show me!" this returns at once, since Newcomer ends with those words on screen; for
        // the other case it plays on to the choice of a helper.
        PlayUntil(game, () => game.Sees(words));
        game.App.OpenLink(host.Get<NwDataMultiInviteMessage>(126).Url);

        // The link is already open here, yet the lessons have to run to their end with no message
        // lost.
        PlayUntil(game, () => TutorialManager.CurPhase == TutorialPhase.End);
        AssertAllMessagesRead(game);
        game.ArriveHome();
        game.Tap("To the invitation");
        game.Tap("Rowan");

        game.WaitFor(() => MainMenuLogic.Instance?.CurMenu is RaceMenu { CurPhase: RaceMenuPhase.MultiLobby });
    }

    [Fact]
    public void The_rival_of_the_skill_lesson_resists_no_element()
    {
        var race = Wire.Read<NwDataRaceAction>(File.ReadAllText(GameContent.Path("tutorial/race_exec2.json")), Samples.Season.Tables);
        // The rival is the first horse named in the last step of the recorded race.
        HorseElement rival = Samples.Season.Tables.GetHorseData((int)race.Steps[^1].Parameters[0].HorseId).Element;

        // A rate of 1 or more for each element means that the skill is not weakened, whichever
        // element it has.
        Assert.All(Enum.GetValues<HorseElement>(), element => Assert.True(ElementAdaptationRule.GetDamageRate(element, rival) >= 1));
    }

    [Fact]
    public void A_drag_that_ends_too_early_is_taken_back_and_shown_again()
    {
        using TestGame game = Newcomer();
        // PlayUntil checks its condition before it acts, so it leaves this drag to the test.
        PlayUntil(game, () => Guide(game)?.Count > 2 && game.App.Root.Find<GameLogic>()!.IsWaitingForPlayer);
        PuzzleLogic board = game.App.Root.Find<PuzzleLogic>()!;
        string before = board.Board.ToString();
        IReadOnlyList<Cell> way = Guide(game)!;

        Drag(game, way.Take(3));
        game.WaitFor(() => game.Sees("Nearly!"));
        game.Tap("OK");
        // The guide has to be shown again before it can be compared with the first one.
        game.WaitFor(() => Guide(game) != null);

        Assert.Equal(before, board.Board.ToString());
        Assert.Equal(way, Guide(game));

        // A quick hand skips cells.
        game.Drag(Place(game, way[0]), Place(game, way[^1]));
        // Only the first and last cells were handed over, where the helper Drag passes the place
        // of each cell.
        game.WaitFor(() => game.Sees("Ouch!"));
    }

    [Fact]
    public void The_words_that_ask_for_a_drag_stay_while_a_block_is_only_tapped()
    {
        using TestGame game = Newcomer();
        PlayUntil(game, () => game.Sees("A block can travel far"));

        game.Tap(Place(game, Guide(game)![0]));
        // Gives the words time to vanish, or the check could pass before the tap has had its
        // effect.
        game.Seconds(1);

        Assert.True(game.Sees("A block can travel far"));
    }

    [Fact]
    public void Each_starting_team_races_in_silks_of_its_own()
    {
        using TestGame game = Newcomer();

        NwDataInitHorse[] teams = game.Do(() => NwCmdBasicInfo.Known!.InitHorses);

        // The pair has to differ, so two teams may share one colour if the other is different.
        Assert.Distinct(teams.Select(team => (team.JockeyBodyColorMain, team.JockeyBodyColorSub)));
    }

    [Fact]
    public void A_kill_anywhere_comes_back_to_the_start_of_the_phase()
    {
        // Leaves a registered account on the server and in the storage, which Restart needs.
        Newcomer().Dispose();
        // Listed in the order in which the lessons reach them, as each restart goes on with the
        // same account.
        Func<TestGame, bool>[] places =
        [
            game => Guide(game)?.Count > 2,
            game => game.Sees("Your rank has gone up!"),
            game => game.Sees("Pick a helper!"),
            game => Guide(game) != null,
            game => game.Sees("Gold horse shoes!"),
            game => game.Sees("Now you know"),
        ];
        foreach (Func<TestGame, bool> isThere in places)
        {
            using TestGame killed = Restart();
            PlayUntil(killed, () => isThere(killed));
        }

        using TestGame game = Restart();
        PlayUntil(game, () => TutorialManager.CurPhase == TutorialPhase.End);
        game.ArriveHome();

        // Phases were begun several times over, and a repeated one must not hand out a second
        // Popcorn.
        Assert.Single(game.Do(() => UserDataManager.GetHorseList().ToList()), horse => horse.Master.Name == "Popcorn");
    }

    [Theory]
    [InlineData("The first race")]
    [InlineData("The second race")]
    public void A_replay_returns_to_the_lessons_and_leaves_the_account_alone(string lesson)
    {
        using TestGame game = TestGame.Start(Samples.Veteran);
        (int, long) before = (game.Account.Rank, game.Account.Money);
        game.Open<Client.Options.HelpMain>();

        game.Tap("Lessons");
        game.Do(() => MultiLobbyStatus.MultiType = MultiType.Guest);
        game.Tap(lesson);
        // The lesson's name is also on the list just tapped, so without this wait PlayUntil could
        // find it and stop before the race began.
        game.WaitFor(() => game.App.Root.Find<GameLogic>() != null);
        Assert.Equal(MultiType.Single, game.Do(() => MultiLobbyStatus.MultiType));
        PlayUntil(game, () => game.Sees(lesson));

        Assert.Equal(before, (game.Account.Rank, game.Account.Money));
        Assert.False(game.Do(() => TutorialManager.IsInTutorial || RaceData.RaceExecId != -1));
    }

    private void AssertAllMessagesRead(TestGame game)
    {
        IReadOnlyList<string> messages = game.Do(() => TextManager.GetTexts("message", TextType.TutorialMenu));
        // Expects the first 13 entries without the blank ones. What was read is filtered by the
        // full list, so a later entry that turns up fails as well.
        Assert.Equal(messages.Take(13).Where(words => words != ""), read.Where(messages.Contains));
    }

    /// <summary>
    /// Steps that are neither a Window nor an Invitation have no message and are left out.
    /// </summary>
    private static IEnumerable<string> MessagesOf(PuzzleTutorialData script) =>
        from step in script.Steps
        let message = (step as PuzzleTutorialStep.Window)?.Message ?? (step as PuzzleTutorialStep.Invitation)?.Message
        where message != null
        select TextManager.GetText(message, TextType.TutorialGame);

    /// <summary>
    /// An empty guide counts as none, so callers need to test only for null, and a check such as
    /// Count &gt; 2 is then false.
    /// </summary>
    private static IReadOnlyList<Cell>? Guide(TestGame game) =>
        game.App.Root.Find<DragPiece>()?.Guide is { Count: > 0 } way ? way : null;

    /// <summary>
    /// Turns a cell into a point on the board and then on the stage, where taps are made; a
    /// PuzzleLogic must be in the tree.
    /// </summary>
    private static Vector2 Place(TestGame game, Cell cell) =>
        Vector2.Transform(PuzzleLogic.PlaceOf(cell), game.App.Root.Find<PuzzleLogic>()!.ToStage);

    private static void Drag(TestGame game, IEnumerable<Cell> way) => game.Drag([.. way.Select(cell => Place(game, cell))]);

    /// <summary>Does at once what the screen asks for, also while the words that ask for it are open, and notes what dialogs say.</summary>
    private void PlayUntil(TestGame game, Func<bool> isDone, string helper = "Bess Ashby")
    {
        Node root = game.App.Root;
        // The condition is checked before each action, so nothing more is done once it holds.
        for (int step = 0; !game.Do(isDone); step++)
        {
            if (step > 2000)
                game.Fail("The tutorial doesn't go on.");

            if (!game.App.InputLock.Locked)
                Act();
            game.Frames(15);
        }

        void Act()
        {
            // The words come a frame after the race has begun to wait.
            game.Frames(2);
            WindowPanel? dialog = root.Find<CommonWindow>()?.Find<WindowPanel>();
            if (dialog != null && dialog.Detail.Text != read.LastOrDefault())
            {
                read.Add(dialog.Detail.Text);
                // Only looping voices count as music here; a short sound that happens to play
                // would not pass.
                bool isSilent = !game.App.Mixer.Voices.Any(static voice => voice is { IsPlaying: true, Loops: true });
                Assert.False(isSilent, $"Nothing is heard while this is read: {dialog.Detail.Text}");
            }

            // The order matters: a waiting race comes before the dialog, because the words that
            // ask for a drag stay open during it. Without a guide, a way is searched on the
            // current field. On the HelperList a dialog is left to TapOn, which chooses the named
            // helper instead of pressing the first button.
            if (root.Find<HorseSkillWindow>() != null)
                game.Tap("Use!");
            else if (root.Find<GameLogic>() is { IsWaitingForPlayer: true } resting && IsSkillDue(resting.Race))
                game.Tap(root.Find<RaceHud>()!.Team[0]);
            else if (root.Find<GameLogic>() is { IsWaitingForPlayer: true } race)
                Drag(game, Guide(game) ?? new ThreadBreadthFirst(race.Race.Board.Field).Search(6)!.Cells);
            else if (dialog != null && game.Do(() => MenuBase.CurMenuBase) is not HelperList)
                game.Tap(dialog.Buttons[0]);
            else if (root.Find<Client.Horses.DetailWindow>() != null)
                game.Do(() => TitleBoardManager.Instance.TouchBack());
            else
                TapOn(game.Do(() => MenuBase.CurMenuBase));
        }

        // The words that charge the skills ask for one.
        bool IsSkillDue(Race race) => game.Sees("charged your skills") && race.Statistics.SumActiveSkillCount == 0;

        // Choosing a helper takes two rounds: the first taps the name, and the next taps "Choose"
        // once the submenu is open. On a screen not listed here nothing is tapped, and the next
        // round looks again.
        void TapOn(MenuBase? screen)
        {
            if (screen is RaceSubList)
                TakeStage();
            else if (screen is HelperList)
                game.Tap(game.Do(() => SubMenu.IsOpen) ? "Choose" : helper);
            else if (screen is RaceConfirm)
                game.Tap("To the gate!");
            else if (screen is ResultMain)
                game.Tap(new Vector2(160, -100));
        }

        // No way leads back from here.
        void TakeStage()
        {
            game.Do(() => TitleBoardManager.Instance.TouchBack());
            // Gives the attempt to go back time to show an effect; the stage must still be there
            // to tap afterwards.
            game.Seconds(1);
            game.Tap("Village Street");
        }
    }

    /// <summary>
    /// Starts at the boot screen with the shared server and storage; the caller has to dispose the
    /// game.
    /// </summary>
    private TestGame Begin()
    {
        TestGame game = TestGame.Start(server.Address, storage);
        game.App.Load(BootLogic.First);
        game.Frames(2);
        return game;
    }

    /// <summary>
    /// Needs an account that has not finished the lessons, since it waits for the Tutorial menu
    /// after the title.
    /// </summary>
    private TestGame Restart()
    {
        TestGame game = Begin();
        game.Seconds(3);
        game.TapToStart();
        game.WaitFor(() => MainMenuLogic.Instance?.CurMenuType == MenuType.Tutorial);
        return game;
    }

    /// <summary>
    /// Agrees to the terms, registers with the given team and returns when "Show me!" is on screen,
    /// before a lesson has been played.
    /// </summary>
    private TestGame Newcomer(string team = "Kindle and Friends")
    {
        TestGame game = Begin();
        game.Tap("I agree");
        game.Tap("Fine by me");
        game.Tap("Start a new stable");
        FirstMinuteTests.Register(game, "Hazel", team);
        game.WaitFor(() => game.Sees("Show me!"));
        return game;
    }
}
