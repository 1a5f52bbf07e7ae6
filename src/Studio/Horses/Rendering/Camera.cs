using System.Numerics;

namespace Rosette.Studio;

/// <summary>Looks at a target from a direction. A long lens keeps the heads of the cards from bulging.</summary>
public sealed class Camera
{
    private readonly Vector3 target, right, up;
    private readonly float height;
    private readonly float distance;

    /// <param name="yaw">0 looks at the horse's right side with its head to the right; 90 looks it in the face.</param>
    /// <param name="height">Visible height at the target in metres.</param>
    /// <param name="distance">Distance of the eye; 0 gives a parallel view.</param>
    public Camera(Vector3 target, float yaw, float pitch, float height, float distance = 7)
    {
        float y = yaw * MathF.PI / 180, x = pitch * MathF.PI / 180;
        Vector3 back = new(MathF.Sin(y) * MathF.Cos(x), MathF.Sin(x), MathF.Cos(y) * MathF.Cos(x));
        Back = back;
        right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, back));
        up = Vector3.Cross(back, right);
        (this.target, this.height, this.distance) = (target, height, distance);
    }

    /// <summary>Sees a square with all these points: centred, and standing near its lower edge.</summary>
    /// <param name="size">The least height to show in metres, so that small figures look small.</param>
    public static Camera Around(IReadOnlyCollection<Vector3> points, float yaw, float pitch, float size)
    {
        Vector3 middle = points.Aggregate((a, b) => a + b) / points.Count;
        Camera trial = new(middle, yaw, pitch, 1);
        // Near points lie further out than far ones.
        List<Vector2> seen = [.. points.Select(p => p - middle).Select(p => new Vector2(Vector3.Dot(p, trial.Right),
            Vector3.Dot(p, trial.Up)) * trial.distance / (trial.distance - Vector3.Dot(p, trial.Back)))];
        float left = seen.Min(p => p.X), right = seen.Max(p => p.X), low = seen.Min(p => p.Y), high = seen.Max(p => p.Y);
        float height = MathF.Max(size, 1.06f * MathF.Max(right - left, high - low));
        return new Camera(middle + trial.Right * ((left + right) / 2) + trial.Up * (low + height * 0.47f), yaw, pitch, height);
    }

    /// <summary>A parallel view against the given direction.</summary>
    public Camera(Vector3 target, Vector3 back, Vector3 up, float height)
    {
        (this.target, this.height, distance, Back, this.up) = (target, height, 0, back, up);
        right = Vector3.Cross(up, back);
    }

    public Vector3 Back { get; }
    public Vector3 Right => right;
    public Vector3 Up => up;

    /// <param name="x">-0.5 to 0.5 times the aspect ratio.</param>
    /// <param name="y">-0.5 (bottom) to 0.5 (top).</param>
    public (Vector3 Origin, Vector3 Direction) Ray(float x, float y)
    {
        Vector3 point = target + (right * x + up * y) * height;
        if (distance == 0)
            return (point + Back * 6, -Back);
        Vector3 eye = target + Back * distance;
        return (eye, Vector3.Normalize(point - eye));
    }
}
