namespace Rosette.Client.Puzzle;

/// <summary>
/// A light that flies from one place on the screen to another and leaves a trail. Its way bends around the upper left
/// corner.
/// </summary>
public sealed class FlyingLight : Node
{
    private const int Trail = 40;

    /// <summary>The depth below the corner around which flights bend: the deeper, the straighter.</summary>
    private const float Depth = -26;

    private readonly Sprite head;
    private readonly Particles trail;

    /// <param name="head">Without a head, only the trail is seen.</param>
    public FlyingLight(Color color, Sprite? head = null)
    {
        Add(
            trail = new Particles("twinkle/0")
            {
                From = color, To = color.WithAlpha(0), Glows = true, Life = new(0.2f, 0.35f), Speed = new(0, 14), StartSize = 26,
            },
            this.head = head ?? new Sprite());
    }

    /// <summary>Flies, and ends on arrival. The trail fades behind it.</summary>
    public async Routine Fly(Vector2 from, Vector2 to, float seconds)
    {
        Vector2 before = from;
        for (float time = 0; time < seconds; time += App.Current.Clock.Delta)
        {
            head.At = Bend(from, to, time / seconds);
            int due = (int)(Trail * App.Current.Clock.Delta / seconds) + 1;
            for (int i = 0; i < due; i++)
            {
                trail.At = Vector2.Lerp(before, head.At, (float)i / due);
                trail.Emit(1);
            }

            before = head.At;
            await NextFrame;
        }

        head.Active = false;
        _ = Run(FadeAway());
    }

    private async Routine FadeAway()
    {
        await Until(() => !trail.IsAlive);
        Destroy();
    }

    private static Vector2 Bend(Vector2 from, Vector2 to, float share)
    {
        (Vector3 start, Vector3 end) = (new(from, Depth), new(to, Depth));
        float length = float.Lerp(start.Length(), end.Length(), share);
        (start, end) = (Vector3.Normalize(start), Vector3.Normalize(end));

        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(start, end), -1, 1));
        Vector3 way = angle < 1e-3f
            ? Vector3.Lerp(start, end, share)
            : (start * MathF.Sin((1 - share) * angle) + end * MathF.Sin(share * angle)) / MathF.Sin(angle);
        return new Vector2(way.X, way.Y) * length;
    }
}
