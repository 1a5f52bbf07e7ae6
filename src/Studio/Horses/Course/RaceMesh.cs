using System.Numerics;

namespace Rosette.Studio;

/// <summary>One corner of the race model. Two bones share it.</summary>
/// <param name="Share">How much of it follows the first bone.</param>
public readonly record struct RaceVertex(Vector3 Position, Vector3 Normal, SkinPoint Texture, Bone First, Bone Second, float Share);

/// <summary>A skinned model in the rest pose, light enough for a full field of horses.</summary>
public sealed record RaceMesh(RaceVertex[] Vertices, ushort[] Indices)
{
    public static RaceMesh operator +(RaceMesh a, RaceMesh b) =>
        new([.. a.Vertices, .. b.Vertices], [.. a.Indices, .. b.Indices.Select(i => (ushort)(i + a.Vertices.Length))]);
}
