using System.Numerics;

namespace Rosette.Studio;

/// <summary>Shapes of one layer melt into each other; different layers meet in a crisp edge.</summary>
public enum Layer { Flesh, Eye, Hoof, Hair, Tack, Charm, Rider, RiderGear }

/// <summary>What a paint needs to know about a point on the surface.</summary>
public struct SurfacePoint
{
    /// <summary>The point moved back into the rest pose, so that markings stay on the body in every pose.</summary>
    public Vector3 Rest;

    /// <summary>0 at the root of a tube, 1 at its tip.</summary>
    public float Along;

    /// <summary>Angle around a tube in radians.</summary>
    public float Around;

    public float Seed;
}

/// <summary>A solid given by its distance function, already moved into the wanted pose.</summary>
public abstract class Shape
{
    public Layer Layer { get; init; } = Layer.Flesh;

    /// <summary>Null only for hollows that take on the paint around them.</summary>
    public required Paint? Paint { get; init; }

    /// <summary>Width of the soft transition to the shapes before it in the same layer.</summary>
    public float Blend { get; init; } = 0.03f;

    /// <summary>True cuts the shape out of its layer instead of adding it.</summary>
    public bool Carves { get; init; }

    public float Seed { get; init; }

    /// <param name="flesh">Distance to the flesh at the same point, for shapes that lie on the skin.</param>
    public abstract float Distance(Vector3 p, float flesh);

    public abstract SurfacePoint Locate(Vector3 p);
    public abstract void AddBoneWeights(Vector3 p, float share, Span<float> weights);
    public abstract (Vector3 Min, Vector3 Max) Bounds { get; }

    /// <summary>Distance to an ellipsoid with the given half axes; good near the surface, safe further out.</summary>
    protected static float EllipsoidDistance(Vector3 q, Vector3 radii)
    {
        Vector3 a = q / radii;
        float k0 = a.Length();
        if (k0 < 1e-4f)
            return -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z));
        float k1 = (a / radii).Length();
        return k0 * (k0 - 1) / k1;
    }
}
