namespace Rosette.Studio;

/// <summary>
/// How a horse is carried out: as a picture, or as the model of the race course. That is seen from all sides, and its mesh is too light for
/// fine things.
/// </summary>
public sealed record Rendition
{
    public static readonly Rendition Picture = new();

    public static readonly Rendition Course = new()
    {
        HasTail = false, HasManeOnBothSides = true, HasPaintedNostrils = true, Mouth = 0.0055f,
        HasBrowStrap = false, CheekStrap = (0.010f, 0.13f), CheekPieces = 112, HasBowEnds = false, FlowerStep = 2,
    };

    /// <summary>The course has a tail of its own: <see cref="RaceTail"/>.</summary>
    public bool HasTail { get; private init; } = true;

    public bool HasManeOnBothSides { get; private init; }

    /// <summary>In pictures they are hollows.</summary>
    public bool HasPaintedNostrils { get; private init; }

    /// <summary>How thick the line of the mouth is.</summary>
    public float Mouth { get; private init; } = 0.0035f;

    /// <summary>Without a forelock of single hairs, nothing would hide its end.</summary>
    public bool HasBrowStrap { get; private init; } = true;

    /// <summary>Where the cheek strap begins in the side view of the head: below the forelock, or else under the ear.</summary>
    public (float X, float Y) CheekStrap { get; private init; } = (0.020f, 0.109f);

    /// <summary>Degrees from the bridge of the nose to the sheepskin on the cheeks. Too high, it seems to grow out of the eye.</summary>
    public int CheekPieces { get; private init; } = 104;

    /// <summary>A horse of the course wears two bows, which would be a heap of cloth with their ends.</summary>
    public bool HasBowEnds { get; private init; } = true;

    /// <summary>1 for all flowers of a wreath, 2 for every other one.</summary>
    public int FlowerStep { get; private init; } = 1;
}
