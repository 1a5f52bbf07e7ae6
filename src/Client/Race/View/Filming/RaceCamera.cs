namespace Rosette.Client.Racing;

/// <summary>
/// The camera of the course. A shot says where it is at each moment; it cuts or glides from one shot to the next, and shakes.
/// </summary>
public sealed class RaceCamera
{
    /// <summary>The shake was made for a view of this many degrees; ours is narrower, and changes by the same share.</summary>
    private const float ShakeView = 60;

    /// <summary>How long each move of the shake takes, and by how many degrees the view has narrowed then.</summary>
    private static readonly (float Seconds, float Degrees)[] ShakeKeys =
        [(RaceConfig.AttackDelay + 0.1f, 0), (0.032f, -4.5f), (0.064f, 0), (0.032f, -2.1f), (0.16f, 0), (0.032f, -0.3f), (0.16f, 0)];

    private Func<float, Camera> shot = static _ => Camera.LookAt(new(0, 2, 8), Vector3.Zero, 0.4f);
    private Camera last;
    private float time;
    private float sinceShake = float.PositiveInfinity;

    /// <param name="next">The camera after so many seconds.</param>
    /// <param name="glide">Seconds in which the camera gets there; 0 is a cut.</param>
    public void Film(Func<float, Camera> next, float glide = 0)
    {
        Camera from = last;
        time = 0;
        shot = glide > 0 ? at => Camera.Lerp(from, next(at), Ease.QuadInOut.At(MathF.Min(1, at / glide))) : next;
    }

    /// <summary>A punch that comes just after the flames of an attack that begins now.</summary>
    public void Shake() => sinceShake = 0;

    internal Camera Advance(float seconds)
    {
        time += seconds;
        sinceShake += seconds;
        last = shot(time);
        return last with { Lens = last.Lens * (1 + Narrowing() / ShakeView) };
    }

    private float Narrowing()
    {
        (float rest, float before) = (sinceShake, 0);
        foreach ((float seconds, float degrees) in ShakeKeys)
        {
            if (rest < seconds)
                return float.Lerp(before, degrees, rest / seconds);
            (rest, before) = (rest - seconds, degrees);
        }

        return 0;
    }
}
