using System.Numerics;
using System.Runtime.InteropServices;

namespace Rosette.Engine;

/// <summary>A vertex of a mesh in the GPU's layout.</summary>
/// <param name="Picture">The texture coordinates.</param>
/// <param name="Spread">For billboards of a <see cref="Backdrop"/>: an offset along the camera's right, and upwards.</param>
/// <param name="Bones">The indices of its two bones, in the lowest two bytes.</param>
/// <param name="FirstShare">The weight of the first bone; the second has the rest.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(
    Vector3 Place, Vector3 Normal, Vector2 Picture, Vector2 Spread, uint Color, uint Bones = 0, float FirstShare = 1);

/// <summary>Triangles, built at run time or by the Studio. After changing them call <see cref="Changed"/>.</summary>
public sealed class Mesh
{
    public List<MeshVertex> Vertices { get; } = [];

    /// <summary>Indices into <see cref="Vertices"/>, three for each triangle.</summary>
    public List<ushort> Triangles { get; } = [];

    public int BoneCount { get; set; } = 1;

    /// <summary>Counts changes, so that the host knows when to upload again.</summary>
    public int Version { get; private set; }

    /// <summary>The host's vertex and index buffers.</summary>
    public object? Host { get; set; }

    public void Changed() => Version++;

    /// <summary>Adds a quad. Its corners run counter-clockwise from the texture's lower left.</summary>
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
