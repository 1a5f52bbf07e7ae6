/*
 * Pins the numbers that a seed gives, so that a change to the generator, which would change each
 * seeded draw, is noticed.
 */
namespace Rosette.Tests;

public sealed class SeededRandomTests
{
    [Fact]
    public void Draws_the_same_numbers_for_every_player()
    {
        var random = new SeededRandom(1234);

        Assert.Equal([0.766555, 0.139831, 0.395152, 0.030917], Enumerable.Range(0, 4).Select(_ => Math.Round(random.Sample(), 6)));
    }

    [Fact]
    public void Takes_no_sample_when_there_is_nothing_to_choose()
    {
        var random = new SeededRandom(1234);

        // One candidate needs no sample, so the next Range still gets the first, 0.766555, and
        // gives 7. Had a sample been used up, 0.139831 would give 1.
        Assert.Equal(5, random.Range(5, 6));
        Assert.Equal(7, random.Range(0, 10));
    }
}
