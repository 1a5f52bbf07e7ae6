using System.Globalization;

namespace Rosette.Engine;

public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = new(255, 255, 255);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = default;

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", with or without the sign.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        text = text.TrimStart('#');
        color = default;
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, null, out uint value))
            return false;

        if (text.Length == 6)
            value = value << 8 | 255;
        color = new((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    public static Color Lerp(Color from, Color to, float share) => new(
        Mix(from.R, to.R, share),
        Mix(from.G, to.G, share),
        Mix(from.B, to.B, share),
        Mix(from.A, to.A, share));

    /// <summary>This colour in a light.</summary>
    public Color Times(Color light) => new((byte)(R * light.R / 255), (byte)(G * light.G / 255), (byte)(B * light.B / 255), A);

    public Color WithAlpha(float alpha) => this with { A = (byte)Math.Clamp(alpha * 255 + 0.5f, 0, 255) };

    /// <summary>The colour as a vertex holds it: red in the lowest byte, with premultiplied alpha.</summary>
    /// <param name="alpha">Fades the colour.</param>
    /// <param name="light">Blends additively.</param>
    public uint Pack(float alpha = 1, bool light = false)
    {
        float a = A * Math.Clamp(alpha, 0, 1) / 255;
        return (uint)(R * a + 0.5f) | (uint)(G * a + 0.5f) << 8 | (uint)(B * a + 0.5f) << 16 | (light ? 0 : (uint)(a * 255 + 0.5f) << 24);
    }

    private static byte Mix(byte from, byte to, float share) => (byte)Math.Clamp(from + (to - from) * share + 0.5f, 0, 255);
}
