using SkiaSharp;

namespace Rosette.Studio;

/// <summary>One colour as the light makes it: lit from above, as it is, and in its own shadow.</summary>
public sealed record Tone(SKColor Light, SKColor Middle, SKColor Deep);

/// <summary>
/// Race day: claret silk, gold piping, cream paper and turf. Only the blocks and the horses use other strong colours,
/// so that they stay the loudest things on every screen.
/// </summary>
public static class Palette
{
    /// <summary>All outlines and all text on paper. A warm plum looks friendlier than black and is as readable.</summary>
    public static readonly SKColor Ink = Rgb(0x3A1026);
    public static readonly SKColor Paper = Rgb(0xFFF6E0);

    public static readonly Tone Claret = new(Rgb(0xF4506C), Rgb(0xCC1740), Rgb(0x860A35));
    public static readonly Tone Gold = new(Rgb(0xFFF3B0), Rgb(0xFFC637), Rgb(0xE58A14));
    public static readonly Tone Cream = new(Rgb(0xFFFFFF), Rgb(0xFFF6E0), Rgb(0xF2D9A8));
    public static readonly Tone Turf = new(Rgb(0xB8F064), Rgb(0x3DB84A), Rgb(0x0D7A48));
    public static readonly Tone Sky = new(Rgb(0xB8F0FF), Rgb(0x45B2F5), Rgb(0x1A69CC));
    public static readonly Tone Night = new(Rgb(0x6A2C5C), Rgb(0x421A40), Rgb(0x260C28));
    public static readonly Tone Ash = new(Rgb(0xE6DCD2), Rgb(0xC2B3AC), Rgb(0x94827F));
    public static readonly Tone Silver = new(Rgb(0xFFFFFF), Rgb(0xCBD8EA), Rgb(0x7F92B4));
    public static readonly Tone Platinum = new(Rgb(0xF4FFFF), Rgb(0x9FE6EC), Rgb(0x3F93B4));
    public static readonly Tone Bronze = new(Rgb(0xFFD9B0), Rgb(0xD58B55), Rgb(0x8C4A28));

    public static readonly Tone Life = new(Rgb(0xFFC0DC), Rgb(0xFF5C9E), Rgb(0xC7196C));
    public static readonly Tone Fire = new(Rgb(0xFFA36A), Rgb(0xF23A2A), Rgb(0xA60F28));
    public static readonly Tone Water = new(Rgb(0x94E6FF), Rgb(0x1F8EF2), Rgb(0x0C3EA6));
    public static readonly Tone Wind = new(Rgb(0xCDF870), Rgb(0x36BC4C), Rgb(0x0A6A48));
    public static readonly Tone Light = new(Rgb(0xFFFAB4), Rgb(0xFFCB1F), Rgb(0xDD8200));
    public static readonly Tone Earth = new(Rgb(0xF0BE86), Rgb(0xAD6733), Rgb(0x5C2816));
    public static readonly Tone Glass = new(Rgb(0xFFFFFF), Rgb(0xD4ECF8), Rgb(0x86A9CC));
    public static readonly Tone Poison = new(Rgb(0xD9A2FF), Rgb(0x7E38CC), Rgb(0x34107C));

    public static SKColor Rgb(uint rgb) => new(0xFF000000 | rgb);

    /// <summary>The same colour, seen through: 0 is invisible, 1 is solid.</summary>
    public static SKColor Fade(this SKColor color, float alpha) => color.WithAlpha((byte)(255 * alpha));

    public static SKColor Mix(SKColor a, SKColor b, float share) => new(
        (byte)(a.Red + (b.Red - a.Red) * share), (byte)(a.Green + (b.Green - a.Green) * share),
        (byte)(a.Blue + (b.Blue - a.Blue) * share), (byte)(a.Alpha + (b.Alpha - a.Alpha) * share));
}
