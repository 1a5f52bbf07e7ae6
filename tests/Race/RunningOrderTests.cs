/*
 * Checks how `RunningOrder` lines up the field by running style, moves a beaten horse and takes
 * over a saved order; horses are named by their index in `Field`.
 */
namespace Rosette.Tests;

public sealed class RunningOrderTests
{
    private const int Player = 2;

    private static readonly NwDataRaceHorse[] Field =
    [
        Horse(1, HorseFootType.Senko), Horse(2, HorseFootType.Senko), Horse(NwDataRaceHorse.PlayerId, HorseFootType.Senko),
        Horse(3, HorseFootType.Nige), Horse(4, HorseFootType.Oikomi),
    ];

    /// <summary>
    /// The start order is 3, 1, 2, 0, 4. Beating 1 takes it out and puts it after 2, while 0 is
    /// already there and stays.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 3, 1, Player, 0, 4 })]
    [InlineData(1, new[] { 3, Player, 1, 0, 4 })]
    [InlineData(3, new[] { 1, Player, 3, 0, 4 })]
    [InlineData(4, new[] { 3, 1, Player, 4, 0 })]
    public void A_beaten_horse_falls_in_right_behind_the_player(int beaten, int[] after)
    {
        RunningOrder order = new(Field);

        order.Beat(beaten);

        Assert.Equal(after, order.Horses);
    }

    [Fact]
    public void A_saved_order_counts_only_if_it_names_every_horse_once()
    {
        Assert.Equal([Player, 4, 3, 1, 0], new RunningOrder(Field, [Player, 4, 3, 1, 0]).Horses);
        // With 4 twice and a -1 the saved order is dropped as a whole, and the start order
        // applies.
        Assert.Equal([3, 1, Player, 0, 4], new RunningOrder(Field, [Player, 4, 4, -1, 0]).Horses);
    }

    private static NwDataRaceHorse Horse(long id, HorseFootType style) => new() { HorseId = id, FootType = style };
}
