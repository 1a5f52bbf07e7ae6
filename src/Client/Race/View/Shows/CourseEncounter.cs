namespace Rosette.Client.Racing;

/// <summary>One step on the course: where the player's horse and its rivals run, how they come in, and where the gauges hang.</summary>
internal sealed class CourseEncounter
{
    private const float EntrySeconds = 2.4f, EntryMetres = 9, EntryTurn = 24, OtherWinLead = 9;

    private static readonly CourseLook CloseUp = new(0, 0.1f, new(0.3f, 1.4f), new(4.6f, 3.4f));
    private static readonly CourseLook FromAbove = new(0, 0.9f, new(0.3f, 1.1f), new(8, 4.6f));

    private readonly CourseView view;
    private readonly RaceHorse player;
    private readonly RaceHorse[] leaders;
    private readonly CourseShot shot;
    private readonly HorseState gait;

    /// <summary>Puts all at their homes at once.</summary>
    /// <param name="order">The running order of the whole field.</param>
    public CourseEncounter(CourseView view, Track track, RaceHorse player, RaceHorse[] rivals, IReadOnlyList<int> order, HorseState gait)
    {
        (this.view, this.player) = (view, player);
        (Rivals, this.gait) = (rivals, gait);
        RaceHorse[] field = [.. order.Select(number => view.Horses[number]).Where(horse => horse == player || rivals.Contains(horse))];
        int ahead = Array.IndexOf(field, player);
        leaders = field[..ahead];
        shot = new(track, ahead, field.Length - ahead - 1, view.Size);

        view.Show(track);
        view.Pace = 1;
        for (int place = 0; place < field.Length; place++)
            field[place].SetEncountPos(shot.Home(ahead - place), gait);
        view.Camera.Film(Battle);

        Camera camera = shot.Look();
        Gauges = GaugePlaces.Above([.. rivals.Select(SeenAt)], shot.GaugesY);

        float SeenAt(RaceHorse rival) => camera.ToScreen(track.At(rival.Home.X + 0.3f, rival.Home.Y, RaceHorse.Cap), view.Extent)?.X ?? 0;
    }

    /// <summary>By their slots.</summary>
    public RaceHorse[] Rivals { get; }

    public RaceParamPosition[] Gauges { get; }

    /// <summary>
    /// The camera leaves the player's horse for the whole field, while it closes in on those ahead and the pursuers come up.
    /// </summary>
    public async Routine RunIn()
    {
        CourseLook first = CloseUp with { Swing = shot.Swing + (shot.Swing > 0 ? EntryTurn : -EntryTurn) };
        view.Camera.Film(time => Camera.Lerp(first.At(player.Home, view), Battle(time), Ease.QuadInOut.At(MathF.Min(1, time / 2))));
        await Routine.All(Rivals.Select(rival => rival.Move(leaders.Contains(rival) ? EntryMetres : -EntryMetres, EntrySeconds)));
    }

    /// <summary>All who still run are at their homes at once, and so is the camera.</summary>
    public void Settle()
    {
        player.SkipAnim();
        Array.ForEach(Rivals, static rival => rival.SkipAnim());
        view.Camera.Film(Battle);
    }

    public Routine Rebirth(RaceHorse rival) => rival.Revive(gait, -EntryMetres, EntrySeconds);

    /// <summary>The player's horse pulls away, and the camera goes with it.</summary>
    public void Win(float seconds)
    {
        const float Lead = 2.5f;
        CourseLook look = CloseUp with { Swing = shot.Swing + 12, Frame = CloseUp.Frame * 1.15f };
        player.ChangeState(HorseState.Spurt);
        player.RunTo(Lead, seconds, Ease.QuadInOut);
        view.Camera.Film(_ => look.At(player.Home + new Vector2(Lead, 0), view), glide: seconds);
    }

    /// <summary>The rivals pull away.</summary>
    public void Lose()
    {
        // Further and for longer than the way out of the picture, so that nobody stops where he is still seen.
        foreach (RaceHorse rival in Rivals.Where(static rival => !rival.IsLose))
            rival.RunTo(2 * OtherWinLead, 4, Ease.Linear);
    }

    public void LookDown(float seconds) =>
        view.Camera.Film(
            time => (FromAbove with { Swing = shot.Swing + 8 * MathF.Sin(time * 0.3f) }).At(player.Home, view), glide: seconds);

    // It keeps drifting, like a camera on a car.
    private Camera Battle(float time) => shot.Look(turn: 2 * MathF.Sin(view.Time * 0.5f));
}
