/*
 * Checks which gate and goal a race course uses and what loading does when the server stays
 * silent. The first test builds CourseAssets from a race, a version table and a model quality and
 * compares the resulting keys. The second lets the downloads hang and runs the game clock past the
 * patience of the loader, which must then finish with the packaged pictures.
 */
using System.Net;
using System.Net.Sockets;
using Rosette.Client.Racing;

namespace Rosette.Tests;

public sealed class CourseAssetTests
{
    private static readonly NwDataCourseVersion Versions = new(
        [1, 1], [1, 1], [1, 1], [1, 1], GateTurfVersions: [10, 11, 12, 13, 14, 15], GateDirtVersions: [20, 21],
        GoalVersions: [new(TrackId: 5, TurfVersion: 7, DirtVersion: 0), new(13, 8, 9), new(14, 3, 4)]);

    /// <summary>
    /// The goal number is ten times the track plus one digit, as in 132 for track 13. Without the
    /// event course both versions are 0. In the event rows Low takes the first version number of a
    /// goal and High the second, on turf and dirt alike.
    /// </summary>
    [Theory]
    [InlineData(5, RaceGroundID.Turf, false, ModelType.High, CourseAssetType.GateTurfReverseNew, 0, 50, 0)]
    [InlineData(5, RaceGroundID.Turf, true, ModelType.Low, CourseAssetType.GateTurf, 10, 52, 7)]
    [InlineData(5, RaceGroundID.Dirt, true, ModelType.High, CourseAssetType.GateDirtReverseNew, 20, 51, 0)]
    [InlineData(13, RaceGroundID.Dirt, true, ModelType.Low, CourseAssetType.GateDirt, 20, 132, 8)]
    [InlineData(14, RaceGroundID.Turf, true, ModelType.High, CourseAssetType.GateTurfNightReverseNew, 15, 143, 4)]
    public void Gate_and_goal_follow_track_ground_and_event(
        int track, RaceGroundID ground, bool isEvent, ModelType model, CourseAssetType gate, int gateVersion, int goal, int goalVersion)
    {
        CourseAssets assets = new(new() { RaceTrackId = track, GroundType = ground, UseEventCourse = isEvent }, Versions, model);

        Assert.Equal(new(AssetType.RaceCourse, (int)gate, gateVersion), assets.Gate);
        Assert.Equal(new(AssetType.RaceGoal, goal, goalVersion), assets.Goal);
    }

    [Fact]
    public void A_picture_that_never_comes_does_not_hold_up_the_start()
    {
        using TcpListener silent = new(IPAddress.Loopback, 0);
        // It listens but never answers, so requests hang instead of failing at once. Port 0 lets
        // the system choose a free one.
        silent.Start();
        using var game = TestGame.Start();
        game.Do(() => NwConfig.AssetHost = $"http://{silent.LocalEndpoint}");
        game.Impatient = true;
        CourseAssets assets = new(new() { RaceTrackId = 5, UseEventCourse = true }, Versions, ModelType.High);

        Routine<CourseDress> load = game.Do(assets.Load);
        // One second short of the limit; the next two seconds go one beyond it.
        game.Seconds(CourseAssets.Patience - 1);
        Assert.False(load.IsCompleted);
        game.Seconds(2);

        // The packaged pictures are read on other threads, while the downloads still hang.
        Assert.True(SpinWait.SpinUntil(IsLoadedAfterAFrame, TimeSpan.FromSeconds(20)));
        Assert.Equal(new Texture(GameContent.Path("packaged/Race/Ground/sky.jpg")).Height, load.GetResult().Sky.Height);

        // Each poll also runs a frame, because the routine goes on only with the frames of the
        // game.
        bool IsLoadedAfterAFrame()
        {
            game.Frames(1);
            return load.IsCompleted;
        }
    }
}
