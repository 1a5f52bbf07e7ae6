using System.Numerics;
using static Rosette.Studio.Paint;

namespace Rosette.Studio;

public enum FaceMark { None, Star, Stripe, Blaze, Snip }

/// <summary>A hogged mane is shaved off, forelock and all.</summary>
public enum ManeStyle { Short, Flowing, Wild, Hogged }

/// <summary>Colours of a coat, under the name that the season's list gives it. Points are the lower legs, ear rims and muzzle.</summary>
public sealed record Coat(string Name, Vector3 Body, Vector3 Belly, Vector3 Points, Vector3 Mane, Vector3 ManeTips, float Dapples = 0)
{
    public Vector3 Iris { get; init; } = Rgb(0x6B3A17);

    /// <summary>Large white patches, from 0 to 1.</summary>
    public float Patches { get; init; }

    public static readonly Coat Bay = new("Bay", Rgb(0x9A4E22), Rgb(0xB4693A), Rgb(0x2A1B18), Rgb(0x231816), Rgb(0x3A2720));
    public static readonly Coat DarkBay = new("DarkBay", Rgb(0x5A3020), Rgb(0x7A4630), Rgb(0x1E1514), Rgb(0x1C1413), Rgb(0x33231E));
    public static readonly Coat Black = new("Black", Rgb(0x2B2A33), Rgb(0x363541), Rgb(0x1C1B22), Rgb(0x18171E), Rgb(0x302F3E));
    public static readonly Coat Chestnut = new("Chestnut", Rgb(0xAA552A), Rgb(0xC67846), Rgb(0x8E4420), Rgb(0xC7702F), Rgb(0xE79A50));
    public static readonly Coat Flaxen = new("Flaxen", Rgb(0x7E3D20), Rgb(0x995231), Rgb(0x5E2B18), Rgb(0xE3C38C), Rgb(0xFBEBC8));
    public static readonly Coat Palomino = new("Palomino", Rgb(0xDDA04C), Rgb(0xEDC07C), Rgb(0xC98A3E), Rgb(0xF6E7CB), Rgb(0xFFFBF0));
    public static readonly Coat Grey = new("Grey", Rgb(0x8E95A3), Rgb(0xC3C8D2), Rgb(0x50545F), Rgb(0x5A5E6B), Rgb(0xC9CDD8), 1);
    public static readonly Coat White = new("White", Rgb(0xE9EEF2), Rgb(0xF4F7FA), Rgb(0xA2A6B6), Rgb(0x98A3C0),
        Rgb(0xD6DFF2))
    { Iris = Rgb(0x3F6FA8) };

    public static readonly Coat[] All = [Bay, DarkBay, Black, Chestnut, Flaxen, Palomino, Grey, White];
}

/// <summary>Everything a horse may wear. Parts without a paint are left off.</summary>
public sealed record Tack
{
    public Paint? Bridle { get; init; }
    public Paint? BrowBand { get; init; }
    public Paint? ShadowRoll { get; init; }
    public Paint? CheekPieces { get; init; }
    public Paint? Hood { get; init; }
    public Paint? Ears { get; init; }
    public Paint? Blinkers { get; init; }
    public Paint? Pacifier { get; init; }
    public Paint? Saddle { get; init; }
    public Vector3? SaddleCloth { get; init; }

    /// <summary>A rug for parades, from the withers to the croup.</summary>
    public Paint? Rug { get; init; }

    /// <summary>A band across the chest.</summary>
    public Paint? Collar { get; init; }

    public Paint? Bandages { get; init; }
    public bool[] BandagedLegs { get; init; } = [true, true, true, true];
}

public sealed record HorseLook
{
    public Coat Coat { get; init; } = Coat.Bay;
    public FaceMark Face { get; init; }

    /// <summary>Height of the white socks in metres: front left, front right, hind left, hind right.</summary>
    public Vector4 Socks { get; init; }

    public ManeStyle Mane { get; init; } = ManeStyle.Flowing;
    public Build Build { get; init; } = Build.Thoroughbred;
    public Tack Tack { get; init; } = new();
    public Charm[] Charms { get; init; } = [];

    /// <summary>How far the left and the right ear turn back, in degrees. Both forward is eager, both back is cross.</summary>
    public Vector2 Ears { get; init; }

    /// <summary>0 wide awake, 1 half asleep.</summary>
    public float Lids { get; init; }

    /// <summary>Light that the hair tips give off, for the rarest horses.</summary>
    public float ManeGlow { get; init; }

    public Rendition Rendition { get; init; } = Rendition.Picture;

    public int Seed { get; init; } = 1;
}
