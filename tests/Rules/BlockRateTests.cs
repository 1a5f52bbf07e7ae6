/*
 * Checks how a race weighs its block colours and that draws follow those weights. `Weights` reads
 * the eight weights of a rate in enum order, so the first tests compare whole rows. The last one
 * draws 20,000 blocks from a seeded source and compares shares.
 */
namespace Rosette.Tests;

public sealed class BlockRateTests
{
    [Fact]
    public void Leader_and_helper_bring_their_colours()
    {
        var rate = BlockRate.ForRace(PieceColor.None, HorseElement.Fire, HorseElement.Water);

        // Six colours share 90 as 15 each; the first element adds 7 to its colour and the second
        // 3, which makes 100.
        Assert.Equal([15, 22, 18, 15, 15, 15, 0, 0], Weights(rate));
    }

    [Fact]
    public void Skills_add_colours_and_keep_others_away()
    {
        // Blocks 6 and 8 are pink and poison.
        var rate = BlockRate.ForRace(
            PieceColor.Blue, HorseElement.Water, HorseElement.Water, added: [(8, 10), (-1, 50)], switchedOff: [6], stoneBlocks: true);

        // Block 8 takes 10, so five colours share the other 90; the -1 adds nothing.
        Assert.Equal([0, 18, 0, 18, 18, 18, 18, 10], Weights(rate));

        var full = BlockRate.ForRace(PieceColor.None, HorseElement.Fire, HorseElement.Fire, added: [(2, 100)]);

        // The added 100 leaves nothing to share, yet 7 + 3 still stand, so weights can sum to 110.
        Assert.Equal([0, 10, 100, 0, 0, 0, 0, 0], Weights(full));
    }

    [Theory]
    [InlineData(PieceColor.None)]
    [InlineData(PieceColor.Pink)]
    [InlineData(PieceColor.Brown)]
    public void Colours_drop_by_their_weights_and_the_banned_one_never(PieceColor banned)
    {
        var chance = new SeededRandom(1);
        var rate = BlockRate.ForRace(banned, HorseElement.Fire, HorseElement.Fire, added: [(5, 20)]);

        var drawn = Enumerable.Range(0, 20_000).Select(_ => rate.Draw(chance)).CountBy(color => color).ToDictionary();

        Assert.DoesNotContain(banned, drawn.Keys);
        Assert.Equal(rate[PieceColor.Yellow] / Weights(rate).Sum(), drawn[PieceColor.Yellow] / 20_000f, 0.02f);
    }

    private static IEnumerable<float> Weights(BlockRate rate) =>
        Enumerable.Range(0, 8).Select(color => MathF.Round(rate[(PieceColor)color], 3));
}
