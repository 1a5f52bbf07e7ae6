/*
 * Runs the race course on screen, from whole rides down to single effects. Most tests call Resume,
 * which places the horses of a sample race and reloads it at its first step, and then start one
 * routine and let frames pass. The line-up test needs no game: it works out camera shots and
 * measures distances on the strip. Rivals are addressed by their index in the step, but found in
 * the scene by the horse id of their record.
 */
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class CourseTests : IDisposable
{
    /// <summary>
    /// The first step has at least two rivals, since the tests use indices 0 and 1. First throws if
    /// no race fits.
    /// </summary>
    private static readonly NwDataRaceAction Race = CoursePages.Season.First(race => race.Steps is [{ Parameters.Length: > 1 }, _, ..]);
    /// <summary>
    /// Has to stay below Race, because static fields are initialised from top to bottom.
    /// </summary>
    private static readonly IReadOnlyList<int> Order = new RunningOrder(Race.Horses).Horses;

    private readonly TestGame game = TestGame.Start();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(ModelType.High, RaceTurnDir.Left, HorseState.RightArmUp)]
    [InlineData(ModelType.Low, RaceTurnDir.Right, HorseState.LeftArmUp)]
    public void A_race_runs_from_the_gate_to_the_winning_run_and_no_horse_touches_another(
        ModelType model, RaceTurnDir turn, HorseState salute)
    {
        game.Do(() => SaveData.ModelType = model);
        NwDataRaceAction race = CoursePages.Season.First(race => race.TurnDir == turn && race.Steps.Length > 2);
        CourseRide ride = game.Open(() => new CourseRide(race) { Loses = true });
        // The course view is not there from the start of the ride, and the horses can be read only
        // from it.
        game.WaitFor(() => ride.Find<CourseView>() != null);
        RaceHorse[] horses = [.. ride.Find<CourseView>()!.Horses];
        List<RacePhase> phases = [];

        for (int frame = 0; !ride.IsOver; frame += 5)
        {
            Assert.True(frame < 10 * 60 * 60, "The ride never ends.");
            game.Frames(5);
            // Keeps only changes of phase, looked at every fifth frame. On the empty list
            // LastOrDefault gives the zero value of the enum, so a first phase of that value would
            // not be noted.
            if (phases.LastOrDefault() != ride.Course.Phase)
                phases.Add(ride.Course.Phase);
            // Horses out of the race are left out. After sorting it is enough to compare
            // neighbours: if they are more than 0.7 apart, so are all the others.
            float[] lanes = [.. horses.Where(horse => horse.Active).Select(horse => horse.OnTrack.Y).Order()];
            Assert.All(lanes.Zip(lanes.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.7f));
        }

        Assert.Equal([RacePhase.StartReady, RacePhase.Start, RacePhase.Encount, RacePhase.Battle, RacePhase.Win], phases[..5]);
        Assert.Equal([RacePhase.Battle, RacePhase.Win, RacePhase.GoalReady, RacePhase.Goal, RacePhase.WinningRun], phases[^5..]);
        // The rivals are gone by the winning run, and the rider lifts the arm on the outer side of
        // the turn.
        RaceHorse winner = Assert.Single(horses, horse => horse.Active);
        Assert.Equal((NwDataRaceHorse.PlayerId, salute), (winner.Record.HorseId, winner.Figure.State));
        Assert.InRange(ride.Find<RaceLensFlare>()!.X, 0, App.Width);
    }

    [Fact]
    public void Every_horse_wears_on_the_course_what_it_wears_on_its_card() => game.Do(static () =>
    {
        RunnerModel model = RunnerModel.Load(GameContent.Path("course/runner.bin"));
        Silks silks = Samples.Season.Races.Silks[HorseElement.Fire];
        foreach (MasterHorseData card in Samples.Season.Tables.Horses.Where(static card => !card.IsTeacher))
        {
            NwDataRaceHorse record = RaceMaker.Dress(card, card.HorseCardId, HorseFootType.Senko, silks);
            // A figure for which no parts were found has no children.
            Assert.True(new Horse(model, record, gate: 0, isForCloseUps: false).Children.Count > 0, $"{card.Name} wears nothing.");
        }
    });

    [Theory]
    [InlineData(214)]
    [InlineData(125)]
    public void Every_line_up_is_seen_side_by_side_below_gauges_that_leave_each_other_room(float height)
    {
        // The strip reaches upwards from its lower edge, and up is negative, so the height goes in
        // with a minus.
        Box strip = new(0, 0, 320, -height);
        foreach ((RaceCourseType part, RaceTurnDir turn, (int ahead, int behind)) in
            from part in Enum.GetValues<RaceCourseType>()
            from turn in Enum.GetValues<RaceTurnDir>()
            from lineUp in CourseLineUps.All
            select (part, turn, lineUp))
        {
            CourseShot shot = new(new(part, turn), ahead, behind, strip.Size);
            // Listed from the rear to the front, so the index behind is the player's own horse.
            // With two behind and one ahead, the rivals are 0, 1 and 3.
            Vector2[] homes = [.. RaceHorseMoveType.LineUp(ahead, behind).Select(shot.Home)];
            Vector2[] chests = [.. homes.Select(home => shot.Look().ToScreen(shot.Track.At(home.X, home.Y, 1.2f), strip)!.Value)];
            RaceParamPosition[] gauges = GaugePlaces.Above([.. chests.Where((_, i) => i != behind).Select(chest => chest.X)], -40);

            // The camera may stand on either side of the track: 1 if the horses run to the right
            // of the screen, -1 if to the left. Multiplied by it, the gap between neighbours is
            // positive either way.
            float forward = MathF.Sign(shot.Look().Right.X);
            Assert.All(chests.Zip(chests.Skip(1)), pair => Assert.True((pair.Second.X - pair.First.X) * forward > 24));
            Assert.All(chests, chest => Assert.True(new Box(20, -56, 300, 15 - height).Contains(chest)));
            Assert.All(homes.Where((_, i) => i != behind), rival => Assert.All(homes, horse => Assert.True(Clearance(rival, horse) > 9)));
            // The edges of all gauges from left to right, between those of the strip. They are in
            // order only if no gauge overlaps another or sticks out: gauges at 40 to 100 and 90 to
            // 150 give 0, 40, 100, 90, 150, 320.
            float[] edges = [0, .. gauges.OrderBy(gauge => gauge.ToPos.X).SelectMany(Edges), 320];
            Assert.Equal(edges.Order(), edges);

            // From the middle of a rival's danger sign to a jockey's face or a horse's eye.
            float Clearance(Vector2 rival, Vector2 horse)
            {
                Vector2 sign = DangerSign.PlaceBehind(See(rival, 0.3f, RaceHorse.Cap), See(rival, -0.5f, RaceHorse.Croup));
                return MathF.Min(Vector2.Distance(sign, See(horse, 0.4f, 2.15f)), Vector2.Distance(sign, See(horse, 1, 1.8f)));
            }

            Vector2 See(Vector2 home, float along, float up) =>
                shot.Look().ToScreen(shot.Track.At(home.X + along, home.Y, up), strip)!.Value;
        }

        static float[] Edges(RaceParamPosition gauge) => [gauge.ToPos.X - gauge.Width / 2, gauge.ToPos.X + gauge.Width / 2];
    }

    [Fact]
    public void A_tap_finds_a_rival_unless_it_is_beaten_or_the_course_is_paused()
    {
        RaceLogic course = Resume();
        List<int> tapped = [];
        course.RivalTapped += tapped.Add;

        game.Tap(course.GetHorseScreenPoint(1));
        game.Tap(course.GetHorseScreenPoint(0));
        course.IsPaused = true;
        game.Tap(course.GetHorseScreenPoint(1));
        // The tap during the pause has added nothing.
        Assert.Equal([1, 0], tapped);

        course.IsPaused = false;
        game.Do(() => course.LoseRun(0));
        game.Tap(course.GetHorseScreenPoint(0));
        // The first two entries are from before the defeat. Another rival may be hit at that point
        // now, so only index 0 is ruled out.
        Assert.DoesNotContain(0, tapped.Skip(2));
    }

    [Fact]
    public void A_rival_that_was_down_at_the_resume_comes_back_to_its_place()
    {
        // Rival 0 is already beaten when the race is loaded, so it is never seen running before
        // the revival.
        RaceLogic course = Resume(beaten: 0);
        RaceHorse rival = course.Find<RaceHorse>(horse => horse.Record.HorseId == Race.Steps[0].Parameters[0].HorseId)!;
        Assert.False(rival.Active);

        game.Finish(() => course.RebirthRun(0));

        Assert.True(rival is { Active: true, IsLose: false });
        Assert.Equal(rival.Home.X, rival.OnTrack.X, tolerance: 0.2f);
    }

    [Fact]
    public void A_beaten_rival_drops_back_slowly_and_is_revived_from_where_it_is()
    {
        RaceLogic course = Resume();
        RaceHorse rival = course.Find<RaceHorse>(horse => horse.Record.HorseId == Race.Steps[0].Parameters[0].HorseId)!;
        game.Do(() => course.LoseRun(0));
        game.Seconds(3);
        // The rival is still dropping back, but the course must not keep the player waiting for
        // that.
        Assert.False(course.IsBusy);

        game.Do(() => course.RebirthRun(0));
        game.Frames(1);

        // It loses 1.5 metres a second, so after 3 seconds it is 4.5 behind. One frame into the
        // revival it must still be about there and not have jumped.
        Assert.Equal(rival.Home.X - 4.5f, rival.OnTrack.X, tolerance: 0.4f);
    }

    [Fact]
    public void A_horse_gains_and_loses_ground_by_lengths_or_by_degrees()
    {
        RaceHorse horse = Resume().Find<RaceHorse>(horse => horse.Active)!;

        // The order matters: the horse gains 3 metres, and the next run takes it back to 0 from
        // there. All leads are measured from Home.
        AssertLead(3, horse.ForwardLinear);
        AssertLead(0, horse.BackLinear);
        AssertLead(-4, () => horse.ForwardCurve(fromAngle: 10, toAngle: 5));

        void AssertLead(float metres, Func<Routine> run)
        {
            game.Finish(run);
            Assert.Equal(horse.Home.X + metres, horse.OnTrack.X, tolerance: 0.4f);
        }
    }

    [Fact]
    public void A_rival_who_has_been_away_for_long_still_has_its_pictures()
    {
        RaceLogic course = Resume();
        RaceHorse rival = course.Find<RaceHorse>(horse => horse.Record.HorseId == Race.Steps[0].Parameters[0].HorseId)!;
        game.Do(() => rival.Active = false);
        // Two frames longer than pictures are kept after leaving, so whatever was to be dropped is
        // gone by now.
        game.Frames(Preloads.FramesAfterLeaving + 2);

        Preloads kept = game.App.Preloads;
        Texture[] loaded = [.. Enumerable.Range(0, kept.Count).Select(i => kept[i])];
        // OfType leaves out bodies that have no picture.
        Assert.All(rival.All<Body>().Select(static body => body.Picture).OfType<Texture>(), picture => Assert.Contains(picture, loaded));
    }

    [Fact]
    public void A_skipped_encounter_ends_at_once_and_all_hurry_to_their_places()
    {
        RaceLogic course = Resume();
        // Read before the encounter moves anything, as the place to which the rival has to return.
        Vector2 home = course.GetHorseScreenPoint(0);
        Routine encounter = game.Do(() => course.Encounter(0, Order));
        game.Seconds(0.2f);

        game.Do(course.SkipAnim);
        // The routine ends within two frames, while the horses get another quarter of a second to
        // reach their places.
        game.Frames(2);
        Assert.True(encounter.IsCompleted);

        game.Seconds(0.25f);
        Assert.True(Vector2.Distance(home, course.GetHorseScreenPoint(0)) < 8);
    }

    [Fact]
    public void A_touch_skips_the_entry_of_the_boss_to_its_name()
    {
        RaceLogic course = Resume();
        Routine entry = game.Do(course.BossEntry);
        game.Seconds(0.5f);

        game.Tap(new Vector2(160, -500));
        // The name shows 0.4 seconds after the touch, and the entry is over after 1.2.
        game.Seconds(0.4f);
        Assert.True(game.Sees(Race.BossHorseName));
        game.Seconds(0.8f);

        Assert.True(entry.IsCompleted);
        // The entry must leave the view at the full size of the course.
        Assert.Equal(course.Size, course.Find<CourseView>()!.Size);
    }

    [Fact]
    public void A_frame_of_a_battle_allocates_nothing()
    {
        RaceLogic course = Resume();
        // The first round pays for what is made only once, such as compiled methods and static
        // data, so its result is thrown away.
        Fight();
        long spent = Fight();

        Assert.Equal(0, spent);

        long Fight()
        {
            game.Finish(() => course.StartPlayerAttackEffect([HorseElement.Fire, HorseElement.Wind], comboCount: 4));
            game.Do(() => course.StartPowerEffect(Colors.Gold, comboCount: 4));
            game.Do(() => course.DamageRun(0));
            // Lets the effects get going, so that the measured frames show them and not their
            // start.
            game.Seconds(0.6f);
            // Counts this thread only, so work done on other threads does not disturb the result.
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int frame = 0; frame < 30; frame++)
            {
                game.App.Frame();
                game.Draw();
            }

            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>
    /// Brings the course to the first step of the race, as after an interruption. The placement has
    /// to finish before the scene is reloaded with the running order and the indices of rivals
    /// already down; without arguments none is.
    /// </summary>
    private RaceLogic Resume(params int[] beaten)
    {
        RaceLogic course = game.Open(() => new RaceLogic(Race));
        game.Finish(course.InitPlacement);
        game.Do(() => course.ReloadScene(0, Order, beaten));
        game.Frames(2);
        return course;
    }
}
