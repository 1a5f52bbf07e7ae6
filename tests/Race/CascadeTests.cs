/*
 * Plays single turns on boards drawn as text and checks the events and totals that come out. A
 * TestRace is built from horses and rivals, Drag plays a picture as the player's move, and the
 * Told it returns holds the beats of that turn in order, each with the state after it. The tests
 * read damage, recovery and special blocks from those events, so they cover both the sums and the
 * moment at which a change takes effect.
 */
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

public sealed class CascadeTests
{
    /// <summary>
    /// Two rows of five that touch, so they make one combo of ten. Cutting off the last character
    /// leaves nine.
    /// </summary>
    private const string Ten = """
        R R R R R
        R R R R R
        """;

    /// <summary>
    /// A red combo of three is worth the speed of 1000, each further block adds a fifth, and blue
    /// strikes with the sub element at 0.3. Combos of any colour raise the total by a quarter each
    /// from the third on: one red among three gives 1000 * 1.25, two reds among four give 2000 *
    /// 1.5.
    /// </summary>
    [Theory]
    [InlineData("R R R", 1000)]
    [InlineData("R R R R", 1200)]
    [InlineData("B B B", 300)]
    [InlineData("G G G", 0)]
    [InlineData("R R R . R R R", 2000)]
    [InlineData("G G G\nR R R . G G G", 1250)]
    [InlineData("G G G . R R R\nR R R . G G G", 3000)]
    public void Combos_are_worth_their_size_and_from_the_third_on_a_quarter_more(string picture, int damage)
    {
        var race = new TestRace(Horse(speed: 1000, subElement: HorseElement.Water), Rival(element: HorseElement.Light));

        Assert.Equal(damage, race.Drag(picture).Damage);
    }

    [Fact]
    public void Blocks_that_fall_into_line_go_on_counting()
    {
        var race = new TestRace(Horse());

        // The red column clears first. The green block on top then drops to the bottom row beside
        // the other two, which makes the second combo, index 1.
        Told turn = race.Drag("""
            G
            R
            R
            R G G
            """);

        Assert.Equal([(PieceColor.Red, 0), (PieceColor.Green, 1)], turn.All<ComboCleared>().Select(combo => (combo.Effect, combo.Index)));
        Assert.Equal((1, 2), (race.Race.Statistics.ComboNum, race.Race.Statistics.SumCombo));
    }

    [Theory]
    [InlineData("P P P", 100, 0)]
    [InlineData("G G G\nP P P . G G G", 125, 0)]
    [InlineData("X X X", 0, -400)]
    [InlineData("X X X X X", 0, -600)]
    [InlineData("C C C", 0, 0)]
    public void Hearts_and_poison_are_gathered_and_then_committed(string picture, int recovery, int poison)
    {
        var race = new TestRace(Horse(stamina: 2000, recovery: 100), Rival(attack: 500, countdown: 2));
        // The rival counts down from 2, so its attack of 500 comes within these two passes and
        // leaves 1500 of 2000.
        race.Pass();
        race.Pass();

        Told turn = race.Drag(picture);

        // Clearing only gathers the amounts. Stamina is still 1500 after the last combo and
        // changes with RecoveryCommitted, once for the whole turn.
        Assert.Equal(1500, turn.Beats.Last(beat => beat.Event is ComboCleared).After.Stamina.Current);
        Assert.Equal(new(recovery, poison), turn.All<RecoveryCommitted>().Single());
        Assert.Equal(1500 + recovery + poison, race.Stamina);
    }

    [Fact]
    public void Poison_can_beat_the_team()
    {
        // The attack leaves 100 stamina, and three poison blocks take 400 from a team of 2000.
        var race = new TestRace(Horse(stamina: 2000), Rival(attack: 1900, countdown: 2));
        race.Pass();
        race.Pass();

        Assert.Equal(DefeatCause.Stamina, race.Drag("X X X").All<RaceLost>().Single().Cause);
    }

    [Fact]
    public void Ten_blocks_leave_the_special_block_which_clears_the_board_and_makes_every_horse_strike()
    {
        var race = new TestRace([Horse(speed: 1000, recovery: 100), Horse(speed: 500, recovery: 30, element: HorseElement.Light)]);

        Told turn = race.Drag(Ten);

        Cell created = turn.All<SpecialBlockCreated>().Single().Cell;
        Assert.Contains(created, turn.All<ComboCleared>().Single().Combo.Cells);
        // The special block has dropped to the bottom of its column before it goes off.
        Assert.Equal(created with { Y = 0 }, turn.All<SpecialBlockExploded>().Single().Center);
        // Ten blocks give 1000 * 2.4 = 2400, then the explosion adds one strike of each horse,
        // 1000 + 500, and the recovery of both, 100 + 30.
        Assert.Equal((2400 + 1000 + 500, 130), (turn.Damage, turn.All<RecoveryCommitted>().Single().Recovery));
        Assert.Equal(1, race.Race.Statistics.SumAllClearCount);
        Assert.Empty(ComboFinder.Find(turn.After.Blocks));
    }

    [Fact]
    public void Nine_blocks_leave_nothing() => Assert.Empty(new TestRace(Horse()).Drag(Ten[..^1]).All<SpecialBlockExploded>());

    [Fact]
    public void An_all_clear_keeps_the_special_block_from_coming_but_not_from_going_off()
    {
        var race = new TestRace(Horse());

        // Six rows of seven red blocks fill the whole board, so a single combo clears it.
        Told turn = race.Drag(string.Join('\n', Enumerable.Repeat("R R R R R R R", 6)));

        Assert.Empty(turn.All<SpecialBlockCreated>());
        Assert.Single(turn.All<SpecialBlockExploded>());
        Assert.Single(turn.All<AllCleared>());
        // The bonus is still waiting when the turn ends and has been used up by the last state of
        // the same turn.
        Assert.True(turn.Beats.Single(beat => beat.Event is TurnEnded).After.IsBonusWaiting);
        Assert.False(turn.After.IsBonusWaiting);
    }

    [Fact]
    public void Endless_combos_stop_on_a_board_without_any()
    {
        var race = new TestRace(Horse());
        Board board = race.Race.Board;
        board.ChangeAllColor([PieceColor.Green], new(1));

        // The board and all that drops onto it are green, so each refill would make a new combo.
        // The count stops at 20, and the blocks left behind must hold no combo.
        Told turn = race.Play(new Move.Drag(board.Field, [.. Enumerable.Repeat(PieceColor.Green, 100_000)]));

        Assert.Equal(20, turn.All<ComboCleared>().Count());
        Assert.Empty(ComboFinder.Find(turn.After.Blocks));
    }

    [Fact]
    public void Leader_and_helper_make_their_colours_drop_more_often_and_a_banned_one_never_drops()
    {
        RaceSetup setup = Setup(Deck.ForUser([Horse()], Horse(element: HorseElement.Water)), [[Rival()]]);
        setup.Reply.UnuseBlock = (int)HorseElement.Wind;

        BlockRate rate = new Race(setup, seed: 1).GetBlockRate();

        // The rates are listed by the number of the colour. They still add up to 100 with the
        // banned colour at 0.
        Assert.Equal([18, 25, 21, 0, 18, 18], Enumerable.Range(0, 6).Select(color => rate[(PieceColor)color]));
    }
}
