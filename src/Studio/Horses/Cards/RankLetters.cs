using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The rank letters as brush strokes in a unit box, so the cards need no font.</summary>
public static class RankLetters
{
    private const float Advance = 0.86f;

    public static SKPath Path(string text, float x, float y, float size)
    {
        using SKPathBuilder path = new();
        for (int i = 0; i < text.Length; i++)
        {
            using SKPath letter = SKPath.ParseSvgPathData(Strokes(text[i]));
            letter.Transform(SKMatrix.CreateScaleTranslation(size, size, x + i * Advance * size, y));
            path.AddPath(letter, SKPathAddMode.Append);
        }
        return path.Detach();
    }

    private static string Strokes(char letter) => letter switch
    {
        '+' => "M0.06 0.52 L0.58 0.52 M0.32 0.26 L0.32 0.78",
        'A' => "M0 1 L0.34 0 L0.68 1 M0.13 0.66 L0.55 0.66",
        'B' => "M0.04 0 L0.04 1 M0.04 0 L0.34 0 C0.66 0 0.66 0.47 0.34 0.47 L0.04 0.47 M0.34 0.47 C0.74 0.47 0.74 1 0.34 1 L0.04 1",
        'C' => "M0.64 0.17 C0.44 -0.10 0.02 -0.02 0.02 0.5 C0.02 1.02 0.44 1.10 0.64 0.83",
        'L' => "M0.06 0 L0.06 1 L0.60 1",
        'S' => "M0.62 0.15 C0.44 -0.09 0.04 -0.03 0.06 0.25 C0.08 0.53 0.62 0.44 0.63 0.74 C0.64 1.06 0.16 1.08 0.02 0.83",
        _ => "M0.04 0 L0.04 0.62 C0.04 1.13 0.64 1.13 0.64 0.62 L0.64 0",
    };
}
