using System.Numerics;

namespace Rosette.Engine;

/// <summary>A 3D camera. Y points up.</summary>
/// <param name="Lens">
/// Perspective: the tangent of half the angle of view, small for a long lens. Orthographic: half the visible height.
/// </param>
/// <param name="Flat">Orthographic: things look the same size near and far.</param>
public readonly record struct Camera(Vector3 Place, Vector3 Forward, float Lens, bool Flat = false, float Near = 0.4f, float Far = 700)
{
    public Vector3 Right => Vector3.Normalize(Vector3.Cross(Forward, Vector3.UnitY));

    /// <summary>Forward, but level.</summary>
    public Vector3 Ahead => Vector3.Cross(Vector3.UnitY, Right);

    public static Camera LookAt(Vector3 place, Vector3 target, float lens) => new(place, Vector3.Normalize(target - place), lens);

    public static Camera Lerp(in Camera from, in Camera to, float share) => to with
    {
        Place = Vector3.Lerp(from.Place, to.Place, share),
        Forward = Vector3.Normalize(Vector3.Lerp(from.Forward, to.Forward, share)),
        Lens = float.Lerp(from.Lens, to.Lens, share),
    };

    /// <summary>
    /// The nearest camera that looks in this direction and shows all points within a part of the view, which runs from -1 to 1.
    /// Spare room is left above them.
    /// </summary>
    public static Camera Around(ReadOnlySpan<Vector3> points, Vector3 forward, float lens, float aspect, in Box part)
    {
        forward = Vector3.Normalize(forward);
        Vector3 right = Vector3.Normalize(Vector3.Cross(forward, Vector3.UnitY));
        Vector3 up = Vector3.Cross(right, forward);

        // Each side of the part is a plane through the camera, pushed inwards until it touches a point.
        Vector4 slopes = new Vector4(-part.Left * aspect, part.Right * aspect, -part.Bottom, part.Top) * lens;
        Vector4 reach = new(float.MinValue);
        foreach (Vector3 point in points)
        {
            (float x, float y) = (Vector3.Dot(point, right), Vector3.Dot(point, up));
            reach = Vector4.Max(reach, new Vector4(-x, x, -y, y) - slopes * Vector3.Dot(point, forward));
        }

        float ahead = MathF.Min(-(reach.X + reach.Y) / (slopes.X + slopes.Y), -(reach.Z + reach.W) / (slopes.Z + slopes.W));
        reach += slopes * ahead;
        return new(right * (reach.Y - reach.X) / 2 - up * reach.Z + forward * ahead, forward, lens);
    }

    /// <summary>The view-projection matrix: x and y from -1 to 1, depth from 0 to 1.</summary>
    public Matrix4x4 Through(float aspect) =>
        Matrix4x4.CreateTranslation(-Place) * Matrix4x4.CreateLookAt(Vector3.Zero, Forward, Vector3.UnitY) * (Flat
            ? Matrix4x4.CreateOrthographic(2 * Lens * aspect, 2 * Lens, Near, Far)
            : Matrix4x4.CreatePerspective(2 * Lens * aspect * Near, 2 * Lens * Near, Near, Far));

    /// <summary>Where a point of the world appears within a box on the screen; nothing if it lies behind the camera.</summary>
    public Vector2? ToScreen(Vector3 point, in Box box)
    {
        Vector4 seen = Vector4.Transform(new Vector4(point, 1), Through(box.Width / box.Height));
        return seen.W <= 0 ? null : box.Middle + new Vector2(seen.X, seen.Y) / seen.W * box.Size / 2;
    }

    /// <summary>The picking ray through a point of the screen.</summary>
    public Ray Behind(Vector2 point, in Box box)
    {
        Vector2 share = (point - box.Middle) / box.Size * 2 * Lens;
        Vector3 aside = Right * share.X * (box.Width / box.Height) + Vector3.Cross(Right, Forward) * share.Y;
        return Flat ? new(Place + aside, Forward) : new(Place, Vector3.Normalize(Forward + aside));
    }
}

/// <summary>A ray for picking. Distances are in lengths of the direction.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Way)
{
    public float? ToSphere(Vector3 middle, float radius)
    {
        Vector3 off = From - middle;
        float half = Vector3.Dot(off, Way);
        float length = Way.LengthSquared();
        float inside = half * half - length * (off.LengthSquared() - radius * radius);
        if (inside < 0)
            return null;

        float near = (-half - MathF.Sqrt(inside)) / length;
        float far = (-half + MathF.Sqrt(inside)) / length;
        return far < 0 ? null : MathF.Max(near, 0);
    }
}
