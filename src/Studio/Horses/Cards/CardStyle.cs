using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Colours of the elements and frames. Bright in the middle, deep at the rim.</summary>
public static class CardStyle
{
    public static (SKColor Bright, SKColor Middle, SKColor Deep) Colors(HorseElement element) => element switch
    {
        HorseElement.Fire => (C(0xFFD27A), C(0xF2562B), C(0x8E1420)),
        HorseElement.Water => (C(0xB9F1FF), C(0x2F9BEB), C(0x12357F)),
        HorseElement.Wind => (C(0xE4FFB0), C(0x45BF5A), C(0x0E5B45)),
        HorseElement.Light => (C(0xFFFBD6), C(0xFFCB36), C(0xB86A0C)),
        _ => (C(0xF6DDB0), C(0xB47A45), C(0x57311D)),
    };

    /// <summary>Metal of the frame from shadow to shine; the highest ranks change colour on the way round.</summary>
    public static SKColor[] Metal(HorseRank rank) => rank switch
    {
        HorseRank.C => [C(0x7A5B45), C(0xC49A78), C(0x8A6750), C(0xB58B6B)],
        HorseRank.B => [C(0x5E7468), C(0xB8D2C2), C(0x6F8A7C), C(0xA2C0B0)],
        HorseRank.A => [C(0x6C7F9C), C(0xF2F7FF), C(0x8A9DBB), C(0xDDE8F7)],
        HorseRank.S => [C(0xB97A14), C(0xFFF0A8), C(0xD99A24), C(0xFFDF78)],
        HorseRank.SS => [C(0xD2571F), C(0xFFE9B0), C(0xF08A2C), C(0xFFC968)],
        HorseRank.L => [C(0x5A10A8), C(0x9A45E8), C(0xE2A8FF), C(0xF3D6FF), C(0xB97CF0), C(0xF3D6FF)],
        HorseRank.SL => [C(0xC01748), C(0xFFE08A), C(0xF0386A), C(0xFFF3D0)],
        _ => [C(0xFF5D6C), C(0xFFD84A), C(0x5FE08A), C(0x4CC4FF), C(0xB07BFF)],
    };

    private static SKColor C(uint rgb) => new(0xFF000000 | rgb);
}
