using System.Numerics;

namespace Rosette.Studio;

/// <summary>A parallel view of a figure in the rest pose.</summary>
/// <param name="detail">Pixels for a metre.</param>
/// <param name="suits">Whether it is meant for triangles with this middle and normal.</param>
public sealed class SkinView(Camera camera, Vector3 center, int width, int height, float detail, Func<Vector3, Vector3, bool> suits)
{
    public Camera Camera => camera;
    public int Width => width;
    public int Height => height;
    public float Detail => detail;

    public bool Suits(Vector3 middle, Vector3 normal) => suits(middle, normal);

    public SkinPoint Place(Vector3 p)
    {
        Vector2 fromCenter = new(Vector3.Dot(p - center, camera.Right), -Vector3.Dot(p - center, camera.Up));
        return new(this, new Vector2(width, height) / 2 + fromCenter * detail);
    }

    public bool Shows(Vector3 p)
    {
        const int Margin = 3;
        Vector2 pixel = Place(p).Pixel;
        return pixel == Vector2.Clamp(pixel, new(Margin), new(width - Margin, height - Margin));
    }
}

/// <summary>A point of a view. Where that lies on the skin, the <see cref="Skin"/> knows.</summary>
public readonly record struct SkinPoint(SkinView View, Vector2 Pixel);
