/*
 * Checks the lanes a route gets where it retraces its own way, by writing each point as its two
 * digits plus the lane unless that is zero.
 */
namespace Rosette.Tests;

public sealed class RouteModelTests
{
    /// <summary>
    /// A lane is shifted across the direction of travel and kept until the route turns, so in the
    /// third case even 02, visited once, has it.
    /// </summary>
    [Theory]
    [InlineData("20 21 22 12", "20 21 22 12")]
    [InlineData("00 10 20 21 11 01 00 10 11", "00 10 20 21 11 01 00(0,1) 10(0,1) 11")]
    [InlineData("00 01 11 10 00 01 02 12", "00 01 11 10 00(1,0) 01(1,0) 02(1,0) 12")]
    [InlineData("30 20 10 11 21 20 10 00", "30 20 10 11 21 20(0,1) 10(0,1) 00(0,1)")]
    public void Where_a_route_comes_back_it_runs_beside_itself(string cells, string points)
    {
        var model = new RouteModel([.. cells.Split(' ').Select(cell => new Cell(cell[0] - '0', cell[1] - '0'))]);

        Assert.Equal(points, string.Join(' ', model.Points.Select(Written)));
    }

    private static string Written(RoutePoint point) =>
        $"{point.Cell.X}{point.Cell.Y}" + (point.LaneX == 0 && point.LaneY == 0 ? "" : $"({point.LaneX},{point.LaneY})");
}
