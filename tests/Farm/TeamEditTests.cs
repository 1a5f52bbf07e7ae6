/*
 * Plays the team editor through taps and compares two views of a team: Team reads the client's,
 * which changes with each choice, while game.Account shows the stored one, which follows when a
 * save gets through. A test usually starts with OpenEditor, opens the member list with TapPlace,
 * picks with ChooseFreeHorse or Choose, and then leaves by a tab, by Back or through SaveChanges.
 * The order is fixed, because the cards exist only while the list of a place is open. Failing
 * saves are made by setting game.Line, which has to be asked for when the game starts.
 */
using Rosette.Client.Farm;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class TeamEditTests
{
    /// <summary>
    /// Given to Line.Cut or Line.CutReplies, this breaks the saving of teams alone, so that loading
    /// the account still works meanwhile.
    /// </summary>
    private const string Save = "farm_team_change";
    /// <summary>
    /// Stage points count y downwards from the top in negative numbers: this one is 21 from the
    /// left edge and 66 below the top.
    /// </summary>
    private static readonly Vector2 Back = new(21, -66);

    [Fact]
    public void A_member_is_replaced_or_removed_and_the_team_is_saved_on_leaving_by_a_tab()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        long[] before = Team(game);

        TapPlace(game, 1);
        // The footer is locked while the member list is open, so the tab can be tapped only after
        // the list has closed.
        Assert.True(MainMenuOf(game).Footer.IsLocked);
        long chosen = ChooseFreeHorse(game);
        TapPlace(game, 2);
        // Away from the leader's place the first card is no horse but the one that empties the
        // place, hence the -1 expected at index 2 below.
        game.Tap(ListedCards(game)[0]);
        game.Seconds(1);
        // Both changes are still the client's alone here; the stored team must not move before the
        // editor is left.
        Assert.Equal(before, game.Account.Teams[0].Horses);

        game.Tap("Shop");
        game.WaitFor(() => MainMenuOf(game).CurMenuType == MenuType.ShopList);
        Assert.Equal([before[0], chosen, -1, before[3], before[4]], game.Account.Teams[0].Horses);
    }

    [Fact]
    public void The_member_list_offers_what_is_affordable_the_other_members_and_no_teacher()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        TapPlace(game, 0);
        // The room is asked for place 0, since that is the place whose list is open and whose
        // cards are judged below.
        int limit = game.Do(() => UserDataManager.GetRestCost(0));
        long[] team = Team(game);
        PagedList<NwDataUserHorse> list = game.App.Root.Find<PagedList<NwDataUserHorse>>()!;
        int all = game.Account.Horses.Count(horse => !horse.Master.IsPowerupHorse);

        // The leader's place may not be emptied, so its list has no card in front of the horses.
        Assert.Null(list.Lead);
        Assert.True(game.Sees($"{all} / {all}"));
        // Cells is read anew after each jump. The quotient gives the page and the remainder the
        // position on it: with 100 to a page, horse 120 would be on page 1 at position 20.
        for (int first = 0; first < all; first += 20)
        {
            game.Do(() => list.Turn(first / list.PerPage));
            game.Do(() => list.Scroll.JumpTo(first % list.PerPage));
            foreach ((NwDataUserHorse horse, Node cell) in list.Cells)
            {
                // Members of the team are free whatever they cost, because a swap leaves the total
                // as it was; only the one already in place 0 is not. Others must be no teacher and
                // fit the room: with a limit of 12, a cost of 12 is free and 13 is not.
                bool isFree = team.Contains(horse.HorseId)
                    ? horse.HorseId != team[0]
                    : !horse.Master.IsTeacher && horse.Master.Cost <= limit;
                Assert.Equal(isFree, ((Card)cell).Marks.IsFree);
            }
        }
    }

    [Fact]
    public void A_member_changes_places_with_the_leader_but_the_leader_leaves_no_empty_place()
    {
        using TestGame game = OpenEditor(Samples.Newcomer);
        long[] before = Team(game);
        TapPlace(game, 0);
        Choose(game, before[2]);
        // Choosing a member for another place swaps the two: the horse of place 2 now leads, and
        // the old leader stands in place 2.
        Assert.Equal([before[2], before[1], before[0], before[3], before[4]], Team(game));

        game.Tap("Clear");
        game.Tap("Yes");
        game.Seconds(0.5f);
        TapPlace(game, 1);

        // Place 1 is empty after clearing. Moving the leader there would swap the emptiness into
        // place 0, so the leader's card must not be free.
        Assert.False(ListedCards(game).OfType<HorseCardSprite>().Single(card => card.Horse.HorseId == before[2]).Marks.IsFree);
    }

    [Fact]
    public void A_team_is_cleared_but_for_its_leader_and_filled_again_within_the_cost()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        long leader = Team(game)[0];

        game.Tap("Clear");
        game.Tap("Yes");
        game.Seconds(0.5f);
        Assert.Equal([leader, -1, -1, -1, -1], Team(game));

        game.Tap("Auto");
        game.Tap("Yes");
        // This answers whether the leader may be replaced too: "Not now" keeps it, as asserted
        // below, and "Yes!" in the next round lets it go.
        game.Tap("Not now");
        game.WaitFor(() => game.Sees("New in the team: "));
        game.Tap("OK");
        Assert.Equal(leader, Team(game)[0]);
        Assert.NotEqual(-1, Team(game)[1]);
        Assert.True(game.Sees(game.Do(() => $"{UserDataManager.GetUseTeamCost()} / {UserDataManager.GetMaxCost()}")));
        Assert.True(game.Do(() => UserDataManager.GetRestCost()) >= 0);

        game.Tap("Auto");
        game.Tap("Yes");
        game.Tap("Yes!");
        game.Tap("OK");
        Assert.DoesNotContain(leader, Team(game));

        // Filling once more finds the same horses, so the notice comes without a question about
        // the leader in between.
        game.Tap("Auto");
        game.Tap("Yes");
        game.WaitFor(() => game.Sees("Nobody new has joined"));
    }

    [Fact]
    public void Turning_the_page_changes_the_active_team_and_an_empty_one_cannot_be_filled()
    {
        using TestGame game = OpenEditor(Samples.Newcomer);

        // Dragging 200 to the left turns from team 1 to team 2, which a newcomer has not filled
        // yet.
        game.Drag(new(260, -130), new(160, -130), new(60, -130));
        game.Seconds(0.5f);
        Assert.False(game.App.Root.Find<TeamDetail>()!.All<Button>().Single(button => button.Caption?.Text == "Auto").Enabled);
        game.Tap(Back);
        game.WaitFor(static () => MenuBase.CurMenuBase is FarmTop);

        // Team ids count from one but Teams from zero, so id 2 is Teams[1]. As that team is empty,
        // the account's leader is still the one of team 1.
        Assert.Equal(2, game.Account.UseTeamId);
        Assert.Equal(game.Account.Teams[0].Horses[0], game.Account.Leader?.HorseId);
    }

    [Fact]
    public void Failed_saves_keep_the_changes_until_one_gets_through()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        game.Tap("Clear");
        game.Tap("Yes");
        game.Seconds(0.5f);
        long[] cleared = Team(game);

        // The second try reloads the account before it fails.
        game.Line!.Cut = Save;
        // Each round declines the retry and then stays. The editor must come back on the same team
        // with the cleared places kept, ready for another try.
        for (int tries = 0; tries < 2; tries++)
        {
            game.Tap(Back);
            game.Tap("Not now");
            game.Tap("Stay");
            game.Seconds(1.5f);
            Assert.True(game.Sees("Team 1 / 5"));
            Assert.Equal(cleared, Team(game));
        }

        // The home tab reloads the account before the editor is left.
        game.Line.Cut = null;
        game.Tap("Home");
        game.WaitFor(() => MainMenuOf(game).CurMenuType != MenuType.FarmList);
        Assert.Equal(cleared, game.Account.Teams[0].Horses);
    }

    [Fact]
    public void An_account_that_is_loaded_in_the_middle_takes_no_change_back()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        TapPlace(game, 1);
        long first = ChooseFreeHorse(game);
        // The first load comes while the editor shows an unsaved change, the second while the
        // member list is open. Neither may put the stored team over the client's.
        game.Do(NetworkManager.RenewAccount);
        game.Seconds(1);
        TapPlace(game, 2);
        game.Do(NetworkManager.RenewAccount);
        game.Seconds(1);
        long second = ChooseFreeHorse(game);

        game.Tap("Shop");
        game.WaitFor(() => MainMenuOf(game).CurMenuType == MenuType.ShopList);

        // The range leaves out its end, so 1..3 compares places 1 and 2, one changed before and
        // one after the second load.
        Assert.Equal([first, second], game.Account.Teams[0].Horses[1..3]);
    }

    [Fact]
    public void Changes_are_saved_before_midnight_leads_to_the_title()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        TapPlace(game, 1);
        long chosen = ChooseFreeHorse(game);
        // From here on a request meets a server that is a day ahead. The save must still be
        // accepted before the player is sent to the title.
        game.Server.Clock.Turn(TimeSpan.FromDays(1));

        game.Tap("Home");
        game.WaitFor(() => game.Sees("past midnight"));

        Assert.Equal(chosen, game.Account.Teams[0].Horses[1]);
    }

    [Fact]
    public void A_closed_window_saves_the_changes_also_from_the_member_list()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        TapPlace(game, 1);
        long chosen = ChooseFreeHorse(game);
        // Leaves the member list open on purpose, so that closing has to save from there and not
        // from the editor itself.
        TapPlace(game, 2);

        // No matter how busy the machine is, the answer comes in time.
        game.App.Clock.Real = static () => 0;
        // No frames are run between this call and the assertion, so the answer must have arrived
        // by the time it returns.
        game.App.SaveChanges();

        Assert.Equal(chosen, game.Account.Teams[0].Horses[1]);
    }

    [Fact]
    public void A_closed_window_does_not_wait_for_ever_for_a_lost_save()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        TapPlace(game, 1);
        ChooseFreeHorse(game);
        game.Line!.Cut = Save;

        // The real clock keeps running here, so the wait can run out; the call has to return
        // although no answer ever comes.
        game.App.SaveChanges();

        Assert.True(game.Do(static () => UserDataManager.HasUnsavedTeams));
    }

    [Fact]
    public void Without_a_server_the_player_can_leave_by_discarding_the_changes()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        long[] before = Team(game);
        TapPlace(game, 1);
        ChooseFreeHorse(game);
        game.Line!.Cut = Save;

        game.Tap("Shop");
        game.Tap("Not now");
        game.Tap("Discard");

        game.WaitFor(() => MainMenuOf(game).CurMenuType == MenuType.ShopList);
        // Discarding must also reset the client's own team, not just skip the save.
        Assert.Equal(before, Team(game));
    }

    /// <summary>
    /// The cases load the account before or after discarding, and end with selling the horse or
    /// with closing the window.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void The_server_forgets_a_discarded_team_before_its_horse_is_sold_or_the_window_closed(bool loadsBefore, bool closes)
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        long[] before = Team(game);
        TapPlace(game, 1);
        long id = ChooseFreeHorse(game);
        // The request arrives and only its reply is lost: the server has stored the new team while
        // the client takes the save for failed. Discarding on the client alone would leave the two
        // apart.
        game.Line!.CutReplies = Save;

        game.Tap("Shop");
        game.Tap("Not now");
        game.WaitFor(() => game.Sees("Discard"));
        // Restored only once the failure is on the screen, so that the first save fails but the
        // later commands are answered.
        game.Line.CutReplies = null;
        if (loadsBefore)
            Load();
        game.Tap("Discard");
        game.WaitFor(() => MainMenuOf(game).CurMenuType == MenuType.ShopList);
        if (!loadsBefore)
            Load();

        if (closes)
            Close();
        else
            Sell();
        Assert.Equal(before, game.Account.Teams[0].Horses);

        void Load()
        {
            game.Do(NetworkManager.RenewAccount);
            game.Seconds(1);
        }

        void Close()
        {
            game.App.Clock.Real = static () => 0;
            game.App.SaveChanges();
        }

        void Sell()
        {
            (NwDataUserHorse, int)[] sold = [(game.Do(() => UserDataManager.GetHorse(id))!, 1)];
            // Sells the very horse that was chosen and discarded, which the server may still count
            // as a member until it learns of the old team.
            game.Send(() => NetworkManager.GetCmd<NwCmdHorseSell>().ExecCmd(sold, Sale.Price(sold)));
        }
    }

    [Fact]
    public void A_team_with_a_horse_that_the_server_does_not_know_leads_to_the_title()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        // Goes into team 2, which the editor does not show. The change to team 1 below is a proper
        // one, yet the save must fail and end at the title.
        game.Do(() => UserDataManager.SetTeamMember(teamId: 2, place: 0, horseId: 1));
        TapPlace(game, 1);
        ChooseFreeHorse(game);

        game.Tap(Back);
        game.Tap("OK");

        game.WaitFor(() => game.App.Root.Find<MainMenuLogic>() == null);
    }

    [Fact]
    public void Leaving_without_a_change_asks_nothing_of_the_server()
    {
        using TestGame game = OpenEditor(Samples.Veteran);
        // Any save would now bring up the question about a retry and block the way, so arriving at
        // FarmTop shows that none was sent.
        game.Line!.Cut = Save;

        TapPlace(game, 3);
        // The first Back closes the member list, the second leaves the editor.
        game.Tap(Back);
        game.Seconds(1);
        game.Tap(Back);

        game.WaitFor(static () => MenuBase.CurMenuBase is FarmTop);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_list_before_a_race_stays_until_its_choice_is_saved_or_discarded(bool lineReturns)
    {
        // Does not use OpenEditor, because here the list is opened from another menu and has to
        // save its choice by itself.
        using var game = TestGame.Start(Samples.Veteran, breakingLine: true);
        long member = game.Account.Teams[0].Horses[1];
        game.Open<Confirm>();
        game.Tap("Change");
        game.Seconds(1);
        game.Line!.Cut = Save;

        // The first card empties place 1, which explains the -1 expected when the line returns; a
        // discarded choice gives the old member back.
        game.Tap(ListedCards(game)[0]);
        game.Tap("Not now");
        game.Tap("Stay");
        game.Seconds(1.5f);
        // The button of the menu behind must stay hidden, which shows that the list did not close
        // on the failed save.
        Assert.False(game.Sees("Change"));
        game.Line.Cut = lineReturns ? null : Save;
        game.Tap(Back);
        if (!lineReturns)
        {
            game.Tap("Not now");
            game.Tap("Discard");
        }

        game.Seconds(1.5f);
        game.WaitFor(() => game.Sees("Change"));
        Assert.Equal(lineReturns ? -1 : member, Team(game)[1]);
        Assert.Equal(Team(game), game.Account.Teams[0].Horses);
        Assert.False(MainMenuOf(game).Footer.IsLocked);
    }

    [Fact]
    public void The_server_refuses_material_horses_but_never_the_cost()
    {
        using var game = TestGame.Start(Samples.Veteran);
        // Sorting by the negated cost puts the dearest first, so that five horses exceed the
        // team's limit, as the negative rest below confirms.
        long[] dearest = [.. game.Account.Horses.Where(h => h.Master.CanRace).OrderBy(h => -h.Master.Cost).Take(5).Select(h => h.HorseId)];
        long material = game.Account.Horses.First(horse => horse.Master.IsTeacher).HorseId;

        Assert.Equal(NetworkError.NoError, Store(dearest));
        Assert.True(game.Do(() => UserDataManager.GetRestCost()) < 0);
        Assert.NotEqual(NetworkError.NoError, Store([dearest[0], material, -1, -1, -1]));

        // Sends the command directly, past the editor and its checks, so the result is the
        // server's own verdict.
        NetworkError Store(long[] horses) =>
            game.Ask(() => NetworkManager.GetCmd<NwCmdTeamEdit>().ExecCmd(1, [new NwDataTeamDetail { Id = 1, Horses = horses }]));
    }

    /// <summary>
    /// Deals with both help messages before the menu opens, as the tests tap without expecting
    /// them. The breaking line is what makes game.Line usable.
    /// </summary>
    private static TestGame OpenEditor(SamplePlayer player)
    {
        var game = TestGame.Start(player, breakingLine: true);
        game.Do(() => TutorialManager.UpdateHelpMessage(HelpMessageType.Farm));
        game.Do(() => TutorialManager.UpdateHelpMessage(HelpMessageType.Team));
        game.Open<FarmMenu>();
        game.Tap("Teams");
        game.Seconds(1.5f);
        return game;
    }

    private static MainMenuLogic MainMenuOf(TestGame game) => game.App.Root.Find<MainMenuLogic>()!;

    /// <summary>
    /// Copies the horses of the active team, so that an array taken before a change keeps the old
    /// members for comparison.
    /// </summary>
    private static long[] Team(TestGame game) => game.Do(() => UserDataManager.GetUseTeam().Horses.ToArray());

    /// <summary>
    /// Needs an open member list. The result may begin with the card that empties a place, so
    /// callers who want horses filter by HorseCardSprite.
    /// </summary>
    private static Card[] ListedCards(TestGame game) => [.. game.App.Root.Find<TeamSelect>()!.All<Card>()];

    /// <summary>
    /// Places run from 0, the leader, to 4. The wait lets the list come in before its cards are
    /// tapped.
    /// </summary>
    private static void TapPlace(TestGame game, int place)
    {
        game.Tap(game.App.Root.Find<TeamCards>()!.Cards[place]);
        game.Seconds(1.5f);
    }

    /// <summary>
    /// Passes over members although their cards may be free, because choosing one would swap two
    /// places instead of changing one.
    /// </summary>
    private static long ChooseFreeHorse(TestGame game)
    {
        long[] team = Team(game);
        return Choose(game, ListedCards(game).OfType<HorseCardSprite>()
            .First(card => card.Marks.IsFree && !team.Contains(card.Horse.HorseId)).Horse.HorseId);
    }

    /// <summary>
    /// Taps the card and then the confirming button, whose caption is looked up by its key. The
    /// horse must be in the open list exactly once.
    /// </summary>
    private static long Choose(TestGame game, long horseId)
    {
        game.Tap(ListedCards(game).OfType<HorseCardSprite>().Single(card => card.Horse.HorseId == horseId));
        game.Tap(game.Do(() => TextManager.GetText("common/btn/main/Default")));
        game.Seconds(1.5f);
        return horseId;
    }

    /// <summary>
    /// Offers just enough of a menu to open the list for place 1 from outside the editor.
    /// </summary>
    private sealed class Confirm : MenuBase
    {
        public Confirm() => Add(new Button("Change")
        {
            At = new(160, -200),
            Tapped = () => Run(Enter<TeamSelectInConfirm>(list => list.ShowList(place: 1))),
        });
    }
}
