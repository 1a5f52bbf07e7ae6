using System.Numerics;
using System.Runtime.InteropServices;

namespace Rosette.Engine;

/// <summary>A corner of a mesh, laid out as the graphics card reads it.</summary>
/// <param name="Spread">Moves the corner of a <see cref="Backdrop"/> to the right and upwards as the eye sees it.</param>
/// <param name="Bones">Two bones that move the corner, in the lowest two bytes.</param>
/// <param name="FirstShare">How much it follows the first bone; the rest follows the second.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(
    Vector3 Place, Vector3 Normal, Vector2 Picture, Vector2 Spread, uint Color, uint Bones = 0, float FirstShare = 1);

/// <summary>Triangles, built at run time or by the Studio. After changing them call <see cref="Changed"/>.</summary>
public sealed class Mesh
{
    public List<MeshVertex> Vertices { get; } = [];

    public List<ushort> Triangles { get; } = [];

    public int BoneCount { get; set; } = 1;

    /// <summary>Counts changes, so that the host knows when to upload again.</summary>
    public int Version { get; private set; }

    /// <summary>What the host has made of it.</summary>
    public object? Host { get; set; }

    public void Changed() => Version++;

    /// <summary>A flat piece: corners in a circle, the picture upright from the first one's lower left.</summary>
    public void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color)
    {
        int first = Vertices.Count;
        Vector3 normal = Vector3.Normalize(Vector3.Cross(b - a, d - a));
        uint ink = color.Pack();
        Vertices.AddRange(
        [
            new(a, normal, new(0, 1), default, ink),
            new(b, normal, new(1, 1), default, ink),
            new(c, normal, new(1, 0), default, ink),
            new(d, normal, new(0, 0), default, ink),
        ]);
        Triangles.AddRange(
            [(ushort)first, (ushort)(first + 1), (ushort)(first + 2), (ushort)first, (ushort)(first + 2), (ushort)(first + 3)]);
        Changed();
    }

    public void AddBox(Vector3 low, Vector3 high, Color color)
    {
        Vector3 P(int x, int y, int z) => new(x == 0 ? low.X : high.X, y == 0 ? low.Y : high.Y, z == 0 ? low.Z : high.Z);
        AddQuad(P(0, 0, 1), P(1, 0, 1), P(1, 1, 1), P(0, 1, 1), color);
        AddQuad(P(1, 0, 0), P(0, 0, 0), P(0, 1, 0), P(1, 1, 0), color);
        AddQuad(P(0, 0, 0), P(0, 0, 1), P(0, 1, 1), P(0, 1, 0), color);
        AddQuad(P(1, 0, 1), P(1, 0, 0), P(1, 1, 0), P(1, 1, 1), color);
        AddQuad(P(0, 1, 1), P(1, 1, 1), P(1, 1, 0), P(0, 1, 0), color);
        AddQuad(P(0, 0, 0), P(1, 0, 0), P(1, 0, 1), P(0, 0, 1), color);
    }
}
