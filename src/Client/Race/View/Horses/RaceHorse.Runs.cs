namespace Rosette.Client.Racing;

/// <summary>How a horse gains and loses ground along its lane.</summary>
public sealed partial class RaceHorse
{
    /// <summary>Metres that the leader gains out of the gate, and the share of them that each place behind it costs.</summary>
    private const float StartLead = 4.2f, StartHandicap = 0.1f;

    /// <summary>The metres of a horse's length, and the seconds that it takes to gain or lose one.</summary>
    private const float Length = 3, LengthSeconds = 2;

    /// <summary>Metres a second that a rival gains on a player who has lost.</summary>
    private const float WinSpeed = 4.5f;

    /// <summary>Metres a second that a beaten horse loses, and how many of them the race waits to see.</summary>
    private const float LoseSpeed = 1.5f, WatchedLoss = 3;

    /// <summary>The <see cref="AnimationSpeed"/> of a beaten horse.</summary>
    private const float TiredLegs = 0.85f;

    private Routine? run;

    /// <summary>Metres that it is ahead of its home.</summary>
    private float lead;

    public bool IsLose { get; private set; }

    public bool IsMove => run is { IsCompleted: false };

    /// <summary>It has only just been beaten.</summary>
    public bool IsFaltering => IsLose && IsMove && lead > -WatchedLoss;

    /// <summary>Breaks from the gate, the faster the better its place in the running order is.</summary>
    public Routine RaceStart(int place, float seconds)
    {
        ChangeState(HorseState.Rush);
        return RunTo(StartLead * (1 - StartHandicap * place), seconds, Ease.QuadOut);
    }

    /// <summary>Comes home from so many metres ahead.</summary>
    public Routine Move(float from, float seconds)
    {
        lead = from;
        return RunTo(0, seconds, Ease.CubicOut);
    }

    /// <summary>Gains or loses ground until it is so many metres ahead of its home.</summary>
    public Routine RunTo(float to, float seconds, Ease ease) => Begin(Glide(to, seconds, ease));

    /// <summary>Gains a length at an even pace, and stays there.</summary>
    public Routine ForwardLinear() => RunTo(lead + Length, LengthSeconds, Ease.Linear);

    /// <summary>Loses a length at an even pace, and stays there.</summary>
    public Routine BackLinear() => RunTo(lead - Length, LengthSeconds, Ease.Linear);

    /// <summary>Runs from one place of a bend to another, forward or back. Places are degrees behind its home.</summary>
    public Routine ForwardCurve(float fromAngle, float toAngle)
    {
        lead = -float.DegreesToRadians(fromAngle) * Track.Radius;
        return RunTo(-float.DegreesToRadians(toAngle) * Track.Radius, LengthSeconds, Ease.Linear);
    }

    /// <summary>Runs away from a player who has lost, until it is out of sight.</summary>
    public void OtherWinRun() => RunTo(GoneAt, (GoneAt - lead) / WinSpeed, Ease.Linear);

    /// <summary>Ends what it was doing and hurries home, unless it is beaten.</summary>
    public void SkipAnim(float seconds)
    {
        if (!IsLose)
            RunTo(0, seconds, Ease.CubicOut);
    }

    /// <summary>Drops back and leaves the course.</summary>
    public void LoseRun()
    {
        IsLose = true;
        AnimationSpeed = TiredLegs;
        Begin(DropBack());
    }

    /// <summary>Comes back after it was beaten: from where it is, or from so many metres ahead if it has gone.</summary>
    public Routine Revive(HorseState state, float from, float seconds)
    {
        float start = Active ? MathF.Max(lead, from) : from;
        if (!Active)
            SetEncountPos(Home, state);
        IsLose = false;
        AnimationSpeed = 1;
        ChangeState(state);
        return Move(start, seconds);
    }

    /// <summary>Is beaten and gone at once.</summary>
    public void SetLosePos() => (IsLose, Active) = (true, false);

    private Routine Begin(Routine next)
    {
        run?.Stop();
        return run = Run(next);
    }

    private async Routine DropBack()
    {
        ChangeState(HorseState.Boss);
        await Glide(-GoneAt, (lead + GoneAt) / LoseSpeed, Ease.Linear);
        Active = false;
    }

    private async Routine Glide(float to, float seconds, Ease ease)
    {
        float from = lead;
        await Over(seconds, share => lead = float.Lerp(from, to, ease.At(share)));
    }

    /// <summary>A tween in the time of the course, which may be slowed or stand still.</summary>
    private async Routine Over(float seconds, Action<float> step)
    {
        for (float time = 0; time < seconds;)
        {
            await NextFrame;
            time += view.Delta;
            step(MathF.Min(1, time / seconds));
        }
    }
}
