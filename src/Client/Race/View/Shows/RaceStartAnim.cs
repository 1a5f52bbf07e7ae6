namespace Rosette.Client.Racing;

/// <summary>The field waits in the gate, the doors fly open, and the front-runners get away first.</summary>
internal sealed class RaceStartAnim : Node
{
    /// <summary>The doors open with the clang of the gate's sound, which has begun a moment earlier.</summary>
    private const float DoorsOpen = 0.08f, Seen = 1, RunSeconds = 1.5f;

    private static readonly CourseLook Waiting = new(58, 0.06f, new(0.3f, 1.75f), new(10.8f, 4.9f));
    private static readonly CourseLook Away = new(38, 0.13f, new(1.7f, 1.25f), new(11, 4.6f));

    private readonly CourseView view;
    private readonly StartingGate gate;

    public RaceStartAnim(CourseView view, Track track)
    {
        this.view = view;
        view.Show(track);
        view.Pace = 0;
        view.Put(gate = new(view.Dress, track, view.Horses.Length), along: 0);
        foreach (RaceHorse horse in view.Horses)
            horse.SetEncountPos(new(0, track.Lane + gate.Outward(horse.Number)), HorseState.Base);
        new CourseCut(Waiting with { Swing = 66 }, Waiting, 3).Film(view, Middle);
    }

    private Vector2 Middle => new(0, view.Track.Lane);

    /// <summary>Ends when it is time for the wipe; the horses run on behind it.</summary>
    /// <param name="order">The running order.</param>
    public async Routine Play(IReadOnlyList<int> order)
    {
        view.Camera.Film(_ => Away.At(Middle, view), glide: RunSeconds);
        await Seconds(DoorsOpen);
        gate.Open();
        view.Add(new CourseWord(view, "word-go", down: 0.19f, size: 0.6f).For(0.55f));
        Tween(RunSeconds, share => view.Pace = share * 0.7f, Ease.Linear);
        for (int place = 0; place < order.Count; place++)
            _ = view.Horses[order[place]].RaceStart(place, RunSeconds);

        await Seconds(Seen - DoorsOpen);
    }
}
