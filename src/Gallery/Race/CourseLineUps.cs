using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>Every line-up that a step can have, on every part of the course, half a second each. All rivals are about to strike.</summary>
public sealed class CourseLineUps(NwDataRaceAction race) : Scene
{
    private const float StepSeconds = 0.5f;

    /// <summary>How many rivals run ahead of the player, and how many behind.</summary>
    public static IReadOnlyList<(int Ahead, int Behind)> All { get; } =
        [(1, 0), (2, 0), (3, 0), (0, 1), (0, 2), (0, 3), (1, 1), (2, 1), (1, 2), (2, 2)];

    protected override void Start() => Run(Show());

    private async Routine Show()
    {
        int player = RunningOrder.PlayerIn(race.Horses);
        int[] others = [.. Enumerable.Range(0, race.Horses.Length).Where(horse => horse != player)];
        var steps = Enum.GetValues<RaceCourseType>().SelectMany(_ => All, (part, lineUp) => (part, lineUp.Ahead, lineUp.Behind)).ToList();
        RaceLogic course = new(new()
        {
            Horses = race.Horses,
            TurnDir = race.TurnDir,
            RaceTrackId = race.RaceTrackId,
            BossHorseId = -1,
            Steps = [.. steps.Select(step => Step(step.part, others.Take(step.Ahead + step.Behind)))],
        });
        Node plates = new() { Z = -1 };
        Add(course, plates);
        await course.InitPlacement();

        for (int step = 0; ; step = (step + 1) % steps.Count)
        {
            (_, int ahead, int behind) = steps[step];
            course.ReloadScene(step, [.. others[..ahead], player, .. others[ahead..]], []);
            plates.Clear();
            foreach (int rival in Enumerable.Range(0, ahead + behind))
            {
                DangerSign sign = new() { Active = true };
                plates.Add(CourseRide.Plate(race.Horses[others[rival]].Name, course.GetGagePosition(rival)), sign);
                sign.Tween(StepSeconds, _ => sign.At = course.GetDangerPoint(rival), Ease.Linear);
            }

            await Seconds(StepSeconds);
        }
    }

    private NwDataRaceStep Step(RaceCourseType part, IEnumerable<int> rivals) =>
        new()
        {
            CourseType = part, Parameters = [.. rivals.Select(rival => new NwDataRaceParamater { HorseId = race.Horses[rival].HorseId })],
        };
}
