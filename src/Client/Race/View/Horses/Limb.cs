namespace Rosette.Client.Racing;

/// <summary>The part of the model that a bone moves, as a stick with a thickness.</summary>
internal readonly record struct Limb(int Bone, Vector3 From, Vector3 To, float Radius)
{
    public static Limb Around(IGrouping<byte, Vector3> vertices)
    {
        (Vector3 low, Vector3 high) = (vertices.Aggregate(Vector3.Min), vertices.Aggregate(Vector3.Max));
        (Vector3 middle, Vector3 half) = ((low + high) / 2, (high - low) / 2);
        Vector3 reach = half.X > half.Y * 0.7f ? new(half.X, 0, 0) : new(0, half.Y, 0);
        return new(vertices.Key, middle - reach, middle + reach, MathF.Min(half.Z, MathF.Min(half.X, half.Y)));
    }
}
