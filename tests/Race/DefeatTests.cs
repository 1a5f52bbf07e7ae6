using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class DefeatTests
{
    private const string Offer = "Ride on?";

    [Fact]
    public void Each_continue_costs_a_horse_shoe_and_is_stored_before_it_is_shown()
    {
        using TestGame game = Start(shoes: 2);
        GameLogic screen = Lose(game);

        game.Tap("Continue");
        Curtain dark = screen.Find<Curtain>()!;
        game.WaitFor(() => dark.Alpha < 1);
        Assert.Equal(GamePhase.Puzzle, Stored(game).Phase);
        string refill = $"+{screen.Race.Team.Stamina.Max:N0}";
        game.Seconds(1.7f);
        Assert.False(game.Sees(refill));
        game.Seconds(0.2f);
        Assert.True(game.Sees(refill));
        game.WaitFor(() => screen.IsWaitingForPlayer);
        game.Seconds(2);
        RaceScreenTests.SeeTheRules(screen);
        Assert.Equal((1, false, false), (game.Account.GoldHorseShoes, game.Sees("Not this time"), screen.Race.Team.IsDie));

        LoseTurn(game, screen);
        Assert.True(game.Sees("Your gold horse shoes: 1"));
        game.Tap("Continue");
        LoseTurn(game, screen);
        Assert.Equal((0, true), (game.Account.GoldHorseShoes, game.Sees("You have no gold horse shoe")));
        Assert.DoesNotContain(game.Do(() => Control.FindAll(game.App)), control => control.Name.EndsWith("Continue"));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void The_last_horse_shoe_buys_one_continue_whatever_gets_lost(bool requestArrives, bool isKilled)
    {
        using TestGame game = Start(shoes: 1);
        Lose(game);
        (game.Line!.Cut, game.Line.CutReplies) = requestArrives ? (null, "race_retry") : ("race_retry", (string?)null);

        game.Tap("Continue");
        game.WaitFor(() => game.Sees("you pay only once"));
        Assert.Equal(requestArrives ? 0 : 1, game.Account.GoldHorseShoes);
        game.Line.Cut = game.Line.CutReplies = null;
        using TestGame? restarted = isKilled ? Restart(game) : null;

        TestGame next = restarted ?? game;
        next.Tap("Give up");
        next.WaitFor(() => next.Sees("Your continue may be paid already"));
        next.Tap("Back");
        next.Tap("Continue");
        next.WaitFor(() => next.App.Scenes.First() is GameLogic { IsWaitingForPlayer: true });
        Assert.Equal((0, 0), (game.Account.GoldHorseShoes, next.Do(UserDataManager.GetGoldHorseShoe)));
    }

    [Fact]
    public void A_refused_continue_is_explained_and_leaves_the_race_lost()
    {
        using TestGame game = Start(shoes: 1);
        GameLogic screen = Lose(game);
        int id = game.Account.Id;
        game.Server.Edit(world => world.Edit(id)!.GoldHorseShoes = 0);

        game.Tap("Continue");
        game.WaitFor(() => game.Sees("You don't have enough"));
        game.Tap("OK");

        game.WaitFor(() => game.Sees(Offer));
        Assert.Equal((GamePhase.Lose, false), (screen.Race.Phase, Stored(game).IsContinueOrdered));
    }

    [Fact]
    public void A_continue_whose_price_has_changed_is_offered_again_or_paid_at_the_new_one()
    {
        using TestGame game = Start(shoes: 2);
        GameLogic screen = Lose(game);

        foreach (string answer in (string[])["No", "Yes"])
        {
            Assert.Equal(2, game.Account.GoldHorseShoes);

            // As if the game had shown another price, but only once.
            game.Line!.Rewrite = request =>
            {
                string changed = request.Replace($"{Protocol.PriceShown}=1", $"{Protocol.PriceShown}=9");
                game.Line.Rewrite = changed == request ? game.Line.Rewrite : null;
                return changed;
            };
            game.Tap("Continue");
            game.WaitFor(() => game.Sees("The price has changed to"));
            game.Tap(answer);
        }

        game.WaitFor(() => screen.IsWaitingForPlayer);
        Assert.Equal(1, game.Account.GoldHorseShoes);
    }

    [Fact]
    public void Giving_up_is_confirmed_and_repeated_until_the_server_has_heard_it()
    {
        using TestGame game = Start(shoes: 1);
        Lose(game);
        game.Tap("Give up");
        game.Tap("Back");
        game.Tap("Give up");
        game.Line!.Cut = "race_retire";

        game.Tap("Leave");
        game.Tap("Try again");
        game.WaitFor(() => game.Sees("Try again") && !game.App.InputLock.Locked);
        game.Line.Cut = null;
        game.Tap("Try again");

        game.WaitFor(() => game.Account.LastRace != null);
        Assert.Equal(1, game.Account.GoldHorseShoes);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lost_race_has_its_result_although_the_game_closes_before_the_server_has_answered(bool requestArrives)
    {
        using TestGame game = Start(shoes: 0);
        Lose(game);
        (game.Line!.Cut, game.Line.CutReplies) = requestArrives ? (null, "race_retire") : ("race_retire", (string?)null);
        game.Tap("Give up");
        game.Tap("Leave");
        game.WaitFor(() => game.Sees("The judges didn't hear you"));
        game.Line.Cut = game.Line.CutReplies = null;

        using TestGame next = TestGame.Start(game.Server.Address, game.App.Storage);
        next.StartFromTitle();

        next.WaitFor(() => game.Account.LastRace != null);
    }

    [Fact]
    public void A_race_that_isnt_lost_can_be_resumed_until_the_server_has_heard_that_it_is_given_up()
    {
        using TestGame game = Start(shoes: 0);
        game.Finish(RaceScenes.EnterHopelessRace);
        var screen = (GameLogic)game.Open(RaceLoader.Open);
        game.WaitFor(() => screen.IsWaitingForPlayer);
        game.Line!.Cut = "race_retire";
        game.Tap(screen.Find<Button>(static button => button.Look == "button-pause")!);
        game.Tap("Give up");
        game.Tap("Leave");
        game.WaitFor(() => game.Sees("The judges didn't hear you"));
        game.Line.Cut = null;

        using TestGame next = Restart(game);

        next.WaitFor(() => next.App.Scenes.First() is GameLogic { IsWaitingForPlayer: true });
    }

    [Theory]
    [InlineData(SpecialTermsIdType.NoContinue)]
    [InlineData(SpecialTermsIdType.LimitedTurnAndNoContinue)]
    public void Terms_without_a_continue_offer_only_the_banner_and_the_result(SpecialTermsIdType terms)
    {
        using TestGame game = Start(shoes: 5);
        Lose(game, terms);
        Assert.False(game.Sees(Offer));

        game.Tap("About the races");
        game.Tap("Close");

        game.Tap("To the result");
        game.WaitFor(() => game.Account.LastRace != null);
    }

    [Fact]
    public void The_page_of_the_banner_lies_over_the_offer()
    {
        using TestGame game = Start(shoes: 1);
        GameLogic screen = Lose(game);

        game.Tap("About the races");
        game.WaitFor(() => game.Sees("How to play") && !game.App.InputLock.Locked);
        Assert.DoesNotContain(game.Do(() => Control.FindAll(game.App)), control => control.Name.EndsWith("Continue"));

        game.Tap("Close");
        game.Tap("Continue");
        game.WaitFor(() => screen.IsWaitingForPlayer);
    }

    [Fact]
    public void A_defeat_tells_what_would_have_helped_and_something_else_each_time()
    {
        using TestGame game = TestGame.Start();
        Assert.EndsWith(" had a skill ready. Tap the card!", Advice(TestRace.Rival(), TestRace.Skill(pattern: 1)));
        Assert.Equal("Pink hearts bring stamina back.", Advice(TestRace.Rival(attack: 500, element: HorseElement.Wind)));

        TestRival strong = TestRace.Rival(attack: 1900);
        string[] truths =
        [
            "Water horses count double against Fire.", "Your team has no Water horse.",
            "Win an easier stage, and come back stronger.", "Trained horses last longer.",
        ];
        Assert.Equal([.. truths, .. truths], Enumerable.Range(0, 2 * truths.Length).Select(_ => Advice(strong)));

        string Advice(TestRival rival, MasterSkillData? skill = null)
        {
            NwDataUserHorse horse = TestRace.Horse(stamina: 2000, skill: skill);
            horse.Master = horse.Master with { MaxLevel = 50 };
            return game.Do(() => DefeatAdvice.For(new TestRace(horse, rival).Race));
        }
    }

    [Theory]
    [InlineData(FirstStrikeKind.Attack)]
    [InlineData(FirstStrikeKind.Skill)]
    public void Who_is_beaten_before_the_first_drag_hears_of_the_team_and_not_of_riding(FirstStrikeKind kindOfStrike)
    {
        using TestGame game = TestGame.Start();
        TestRival striker = TestRace.Rival(attack: 2000).Opening(TestRace.Skill(pattern: 25, 0, 100));
        striker.Param.FastAtk = kindOfStrike;

        var race = new TestRace(TestRace.Horse(), striker);
        Assert.Equal("Bring more stamina against the rival Rival!", Advice());
        Assert.Equal("Win an easier stage, and come back stronger.", Advice());

        RaceSetup onDirt = TestRace.Setup([TestRace.Horse()], [[striker]]) with { GroundID = RaceGroundID.Dirt };
        race = new TestRace(onDirt with { Ground = new(IsEnabled: true, Distance: 0, RaceGroundConditionID.Firm) });
        Assert.Equal("Horses that like dirt take softer strikes.", Advice());

        race = new TestRace(TestRace.Setup([TestRace.Horse()], [[TestRace.Rival(stamina: 1)], [striker]]));
        race.Drag("R R R");
        race.Play(new Move.StartBattle());
        Assert.Equal("A rival strikes first. Bring more stamina!", Advice());

        race = new TestRace(TestRace.Horse(), TestRace.Rival(attack: 2000).Opening(TestRace.Skill(pattern: 93, turns: 2)));
        race.Pass();
        Assert.DoesNotContain("first", Advice());

        string Advice()
        {
            Assert.Equal(GamePhase.Lose, race.Race.Phase);
            return game.Do(() => DefeatAdvice.For(race.Race));
        }
    }

    [Fact]
    public void Advice_on_elements_is_for_the_next_start_where_no_skill_has_changed_them_yet()
    {
        using TestGame game = TestGame.Start();
        MasterSkillData allToFire = TestRace.Skill(TestRace.Effect(69, 0, 1), TestRace.Effect(80, 3, 1));
        TestRival rival = TestRace.Rival(attack: 1900, element: HorseElement.Wind).Opening(allToFire);
        Race race = new TestRace(TestRace.Horse(element: HorseElement.Water), rival).Race;
        race.Play(new Move.SkipTurn());

        string[] heard = [.. Enumerable.Range(0, 2).Select(_ => game.Do(() => DefeatAdvice.For(race)))];

        Assert.Equal(["Fire horses count double against Wind.", "Your team has no Fire horse."], heard);
    }

    [Fact]
    public void A_defeat_tells_what_helps_against_blocks_that_the_rivals_have_spoilt()
    {
        using TestGame game = TestGame.Start();
        Race race = new TestRace(TestRace.Horse(), TestRace.Rival()).Race;
        race.Board.Darken(new(0, 0));
        race.Board[new Cell(0, 0)] = PieceColor.Poison;

        string[] heard = [.. Enumerable.Range(0, 2).Select(_ => game.Do(() => DefeatAdvice.For(race)))];

        Assert.Equal(["Keep poison apart: lined up, it hurts.", "Drag over dark blocks to see their colours."], heard);
    }

    [Theory]
    [InlineData(PieceColor.Pink, HorseElement.Earth, "Win an easier stage, and come back stronger.")]
    [InlineData(PieceColor.Brown, HorseElement.None, "Pink hearts bring stamina back.")]
    public void Where_a_colour_is_missing_also_a_team_that_lacks_nothing_else_gets_true_advice(
        PieceColor banned, HorseElement last, string advice)
    {
        using TestGame game = TestGame.Start();
        HorseElement[] seconds = [HorseElement.Fire, HorseElement.Wind, HorseElement.Light, last];
        MasterSkillData healing = TestRace.Skill(pattern: 11);
        RaceSetup setup = TestRace.Setup(
            [.. seconds.Select(second => TestRace.Horse(element: HorseElement.Water, subElement: second, skill: healing))],
            [[TestRace.Rival()]]);
        setup.Reply.UnuseBlock = banned == PieceColor.Pink ? 6 : (int)banned;

        string[] heard = [.. Enumerable.Range(0, 2).Select(_ => game.Do(() => DefeatAdvice.For(new TestRace(setup).Race)))];

        Assert.Equal([advice, advice], heard);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_defeat_together_only_tells_of_skills_that_the_player_can_use(int seat, bool isTold)
    {
        using TestGame game = TestGame.Start();
        NwDataUserHorse ready = TestRace.Horse(skill: TestRace.Skill(pattern: 1));
        RaceSetup setup = TestRace.Setup([ready, null, null, TestRace.Horse(), null, null], [[TestRace.Rival()]]);
        var race = new TestRace(setup with { IsMultiplay = true });

        string advice = game.Do(() =>
        {
            int other = SaveData.UserId + 1;
            int[] riders = seat == 0 ? [SaveData.UserId, other] : [other, SaveData.UserId];
            MultiPlayManager.Init([.. riders.Select(static id => new NwDataMultiUserData { UserId = id })]);
            return DefeatAdvice.For(race.Race);
        });

        Assert.Equal(isTold, advice.Contains("had a skill ready"));
    }

    private static TestGame Start(int shoes) =>
        TestGame.Start(Samples.Newcomer.With((player, _) => player.GoldHorseShoes = shoes), breakingLine: true);

    private static GameLogic Lose(TestGame game, SpecialTermsIdType terms = SpecialTermsIdType.Normal)
    {
        game.Finish(RaceScenes.EnterHopelessRace);
        game.Do(() => (RaceData.SpecialTermsId, RaceData.SpecialTermsValue) = (terms, 1));
        var screen = (GameLogic)game.Open(RaceLoader.Open);
        LoseTurn(game, screen);
        return screen;
    }

    private static void LoseTurn(TestGame game, GameLogic screen)
    {
        game.WaitFor(() => screen.IsWaitingForPlayer);
        game.Do(() => screen.Ridden(turns: 1, way: [new(0, 0), new(1, 0)]));
        game.WaitFor(() => CommonWindow.IsActive && !game.App.InputLock.Locked);
    }

    private static RaceSaveData Stored(TestGame game) =>
        Wire.Read<RaceSaveData>(new Preferences(game.App.Storage).GetText("GameStatus")!, Samples.Season.Tables);

    /// <summary>Starts a second game on what the first has left on the disk, and resumes the race.</summary>
    private static TestGame Restart(TestGame killed)
    {
        TestGame game = TestGame.Start(killed.Server.Address, killed.App.Storage);
        game.StartFromTitle();
        game.Tap("Yes");
        return game;
    }
}
