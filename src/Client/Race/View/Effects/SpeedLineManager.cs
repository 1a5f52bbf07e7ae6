namespace Rosette.Client.Racing;

/// <summary>
/// Streaks that rush out to both sides while the team gains speed. Each frame renews one of three planes of them, in the next of the
/// colours that have been given. Its extent is what they fill.
/// </summary>
public sealed class SpeedLineManager : Node
{
    private const int MostColors = 6, StreaksOfAPlane = 14;
    private const float PlaneSeconds = 0.15f;

    private static readonly float[] ComboAlpha = [128 / 255f, 192 / 255f, 1];

    private readonly Picture streak = Stage.Current.Pictures["streak"];
    private readonly List<Color> colors = new(MostColors);
    private readonly SpeedLine[] planes = new SpeedLine[3];
    private float alpha;
    private int started;

    public bool IsPlay => colors.Count > 0 || Array.Exists(planes, static plane => plane.Left > 0);

    /// <summary>White adds nothing; the longer the combo, the brighter the streaks.</summary>
    public void StartAnim(Color color, int comboCount)
    {
        alpha = ComboAlpha[PuzzleConfig.GetComboEffectIndex(comboCount)];
        if (colors.Count < MostColors && color != Color.White && !colors.Contains(color))
            colors.Add(color);
    }

    /// <summary>No new streaks come; those that are there fade.</summary>
    public void StopAnim()
    {
        colors.Clear();
        started = 0;
    }

    protected override void Update()
    {
        foreach (ref SpeedLine plane in planes.AsSpan())
            plane.Left -= Stage.Current.Clock.Delta;
        if (colors.Count == 0)
            return;

        Random random = Stage.Current.Random;
        Color color = colors[started % colors.Count].WithAlpha(alpha);
        planes[started++ % planes.Length] = new(color, random.Next(-15, 15), random.Next(1000), PlaneSeconds);
    }

    protected override void Draw(Canvas canvas)
    {
        foreach (SpeedLine plane in planes)
        {
            for (int i = 0; plane.Left > 0 && i < StreaksOfAPlane; i++)
                Streak(canvas, plane, i);
        }
    }

    // Its thick middle lies at the edge, so only a point reaches in.
    private void Streak(Canvas canvas, in SpeedLine plane, int number)
    {
        const float Fan = 70;
        float chance = CourseBrush.Chance(plane.Seed, number), fresh = plane.Left / PlaneSeconds;
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(plane.Tilt + number % 2 * 180 + (chance - 0.5f) * Fan));
        Vector2 way = new Vector2(cos, sin) * Width / 2, aside = new Vector2(-sin, cos) * (1 + chance * 7 % 1 * 2.5f);
        Vector2 from = Extent.Middle + way * (0.8f + chance * 3 % 1 * 0.3f - 0.45f * fresh), to = from + way * 1.3f;
        canvas.Quad(streak, plane.Color.Pack(fresh * canvas.Alpha), [from + aside, to + aside, from - aside, to - aside]);
    }

    /// <param name="Tilt">In degrees.</param>
    /// <param name="Left">Seconds until it has faded.</param>
    private record struct SpeedLine(Color Color, int Tilt, int Seed, float Left);
}
