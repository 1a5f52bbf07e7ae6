namespace Rosette.Client.Racing;

/// <summary>One step on the course: where the player's horse and its rivals run, how they come in, and where the gauges hang.</summary>
internal sealed class CourseEncounter
{
    private const float EntrySeconds = 2.4f, EntryTurn = 24, HurrySeconds = 0.25f;

    private static readonly CourseLook CloseUp = new(0, 0.1f, new(0.3f, 1.4f), new(4.6f, 3.4f));
    private static readonly CourseLook FromAbove = new(0, 0.9f, new(0.3f, 1.1f), new(8, 4.6f));

    private readonly CourseView view;
    private readonly RaceHorse player;
    private readonly RaceHorseMoveType[] moves;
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
        moves = [.. rivals.Select(rival => new RaceHorseMoveType(ahead - Array.IndexOf(field, rival)))];
        shot = new(track, ahead, field.Length - ahead - 1, view.Size);

        view.Show(track);
        view.Pace = 1;
        player.SetEncountPos(shot.Home(RaceHorseMoveType.Player), gait);
        foreach ((RaceHorse rival, RaceHorseMoveType move) in rivals.Zip(moves))
            rival.SetEncountPos(shot.Home(move), gait);
        view.Camera.Film(Battle);

        Camera camera = shot.Look();
        Gauges = GaugePlaces.Above([.. rivals.Select(SeenAt)], RaceLayout.Current.RivalsY);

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
        await Routine.All(Rivals.Zip(moves, static (rival, move) => rival.Move(move.Entry, EntrySeconds)));
    }

    /// <summary>All who still run hurry to their homes, and the camera to its place.</summary>
    public void Settle()
    {
        player.SkipAnim(HurrySeconds);
        Array.ForEach(Rivals, static rival => rival.SkipAnim(HurrySeconds));
        view.Camera.Film(Battle, glide: HurrySeconds);
    }

    public Routine Rebirth(RaceHorse rival) => rival.Revive(gait, -RaceHorseMoveType.EntryMetres, EntrySeconds);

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
        foreach (RaceHorse rival in Rivals.Where(static rival => !rival.IsLose))
            rival.OtherWinRun();
    }

    public void LookDown(float seconds) =>
        view.Camera.Film(
            time => (FromAbove with { Swing = shot.Swing + 8 * MathF.Sin(time * 0.3f) }).At(player.Home, view), glide: seconds);

    // It keeps drifting, like a camera on a car.
    private Camera Battle(float time) => shot.Look(turn: 2 * MathF.Sin(view.Time * 0.5f));
}
