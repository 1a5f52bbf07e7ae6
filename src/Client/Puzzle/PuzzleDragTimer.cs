namespace Rosette.Client.Puzzle;

/// <summary>The clock of a drag. It shows itself with the block in the hand and runs from the first swap on.</summary>
public sealed class PuzzleDragTimer : Node
{
    private const float Hurry = 1;

    private readonly Sprite time;
    private readonly Sprite clock;
    private float maxTime;

    public PuzzleDragTimer()
    {
        Add(
            new Sprite("gauge") { At = new(8, 0), Size = new(56, 10) },
            time = new Sprite("gauge-time") { At = new(8, 0), Size = new(52, 7) },
            clock = new Sprite("drag-clock") { At = new(-22, 1) });
        Reset();
    }

    /// <summary>Asked for the seconds of each drag: skills change them.</summary>
    public Func<float> GetDragIntervalSeconds { get; set; } = () => PuzzleConfig.PuzzleDragIntervalTime;

    public bool IsStarting { get; private set; }

    /// <summary>Seconds left.</summary>
    public float DelTime { get; private set; }

    public bool IsOver => IsStarting && DelTime <= 0;

    /// <summary>Full again, and waiting.</summary>
    public void Reset()
    {
        IsStarting = false;
        DelTime = maxTime = GetDragIntervalSeconds();
        ShowTime();
    }

    public void StartTimer()
    {
        if (IsStarting)
            return;

        Reset();
        IsStarting = true;
    }

    protected override void Update()
    {
        if (!IsStarting)
            return;

        DelTime -= App.Current.Clock.Delta;
        ShowTime();
    }

    private void ShowTime()
    {
        time.Fill = Math.Clamp(DelTime / maxTime, 0, 1);

        // The last second ticks.
        bool hurries = DelTime < Hurry;
        clock.Angle = hurries ? 14 * MathF.Sin(DelTime * 40) : 0;
        time.Tint = hurries ? new(160, 0, 0) : Color.Clear;
    }
}
