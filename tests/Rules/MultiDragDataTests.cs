/*
 * Checks that a player's drags survive being turned into numbers and back, and which malformed or
 * empty records are told apart on arrival.
 */
namespace Rosette.Tests;

public sealed class MultiDragDataTests
{
    [Fact]
    public void Drags_travel_to_the_other_players()
    {
        var sent = new MultiDragData();
        sent.Add(new(12.5f, 30));
        sent.Add(new(99, 0.25f));
        sent.Release();
        // This drag is not released and still arrives as the second one.
        sent.Add(new(0, 118));

        MultiDragData? received = MultiDragData.Deserialize(sent.Serialize());

        Assert.Equal([[new(12.5f, 30), new(99, 0.25f)], [new(0, 118)]], received!.Drags);
    }

    /// <summary>
    /// A refused record comes back as null and counts as false, while {0} and {1, 0} are read but
    /// hold no points.
    /// </summary>
    [Theory]
    [InlineData(new int[0], false)]
    [InlineData(new[] { 0 }, true)]
    [InlineData(new[] { 1, 0 }, true)]
    [InlineData(new[] { 1, 2, 7 }, false)]
    [InlineData(new[] { 1, -1 }, false)]
    [InlineData(new[] { 1, int.MaxValue, 7 }, false)]
    [InlineData(new[] { 2, 1, 7 }, false)]
    [InlineData(new[] { 1, 1, 7, 1, 7 }, false)]
    public void A_record_that_nobody_dragged_is_a_time_over_or_refused(int[] received, bool isTimeOver) =>
        Assert.Equal(isTimeOver, MultiDragData.Deserialize(received)?.IsEmpty ?? false);
}
