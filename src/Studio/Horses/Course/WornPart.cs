using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// A part of a charm as the race shows it, without the horse below it. What is around the neck is thicker there, or it would sink into the
/// coarser horse of the course, and what sits on the head is larger, to be seen from afar.
/// </summary>
/// <param name="isTwin">There is another on the left, like a reflection.</param>
public sealed class WornPart(Shape part, Charm charm, bool isTwin) : Shape
{
    private static readonly Vector3 Poll = HeadSpace.At(0.03f, 0.10f, 0);

    // Twins lean to their sides, or both would be seen in a tangle.
    private static readonly Vector3 Brow = HeadSpace.At(0.03f, 0.02f, 0);
    private static readonly Quaternion Lean =
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(HeadSpace.At(1, 0, 0) - HeadSpace.At(0, 0, 0)), -0.5f);

    private static readonly Lazy<Sculpture> Bare = new(() => new(
        HorseBuilder.Build(new HorseLook(), RaceModel.Rest).Where(shape => shape is { Layer: Layer.Flesh, Carves: false })));

    private static readonly Lazy<Sculpture> Maned = new(static () => RaceModel.Sculpt(new HorseLook()));

    // A scarf lies under the mane, but a circlet over the forelock: below it, only two loose sticks would be seen.
    private readonly Lazy<Sculpture> horse = charm.IsOnNeck ? Bare : Maned;
    private readonly float size = charm.IsOnNeck || part is Wrap ? 1 : isTwin ? 1.15f : 1.3f, swelling = charm.IsOnNeck ? 0.011f : 0.003f;

    public override (Vector3 Min, Vector3 Max) Bounds => isTwin
        ? (Poll - new Vector3(0.3f), Poll + new Vector3(0.3f))
        : (Poll + (part.Bounds.Min - Poll) * size, Poll + (part.Bounds.Max - Poll) * size);

    public override float Distance(Vector3 p, float flesh) => part.Distance(OnCard(p), horse.Value.Distance(p) / size) * size - swelling;

    public override SurfacePoint Locate(Vector3 p) => part.Locate(OnCard(p));

    public override void AddBoneWeights(Vector3 p, float share, Span<float> weights) => part.AddBoneWeights(OnCard(p), share, weights);

    private Vector3 OnCard(Vector3 p)
    {
        if (isTwin)
            p = Vector3.Transform(p with { Z = MathF.Abs(p.Z) } - Brow, Lean) + Brow;
        return Poll + (p - Poll) / size;
    }
}
