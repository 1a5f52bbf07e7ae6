using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Coordinates of the head in the rest pose: x from the poll along the face to the muzzle, y out of the forehead, z to the right.
/// </summary>
public static class HeadSpace
{
    /// <summary>A little larger than life: at 50 pixels the face has to carry the card.</summary>
    public const float Scale = 1.18f;
    private const float Slope = -46 * MathF.PI / 180;
    private static readonly Vector3 Origin = Skeleton.Joint(Bone.Head);
    private static readonly Vector3 Along = new(MathF.Cos(Slope), MathF.Sin(Slope), 0);
    private static readonly Vector3 Up = new(-MathF.Sin(Slope), MathF.Cos(Slope), 0);

    public static Vector3 At(float x, float y, float z) => Origin + (Along * x + Up * y + Vector3.UnitZ * z) * Scale;

    public static Vector3 ToLocal(Vector3 rest)
    {
        Vector3 d = rest - Origin;
        return new Vector3(Vector3.Dot(d, Along), Vector3.Dot(d, Up), d.Z) / Scale;
    }

    /// <summary>Axes for solids on the head, turned by degrees around z and y.</summary>
    public static Matrix4x4 Axes(float pitch = 0, float yaw = 0, float roll = 0)
    {
        const float Degree = MathF.PI / 180;
        return Matrix4x4.CreateRotationX(roll * Degree)
            * Matrix4x4.CreateRotationY(yaw * Degree)
            * Matrix4x4.CreateRotationZ(Slope + pitch * Degree);
    }
}
