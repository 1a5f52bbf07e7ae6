using System.Numerics;

namespace Rosette.Studio;

/// <summary>The light of all cards: a warm key light, a cool sky, a coloured rim and a soft box that the gloss mirrors.</summary>
public sealed record StudioLight
{
    public Vector3 KeyDirection { get; init; } = Vector3.Normalize(new Vector3(0.45f, 0.85f, 0.65f));
    public Vector3 KeyColor { get; init; } = new Vector3(1.0f, 0.93f, 0.84f) * 1.45f;
    public Vector3 Sky { get; init; } = new Vector3(0.62f, 0.74f, 1.0f) * 0.55f;
    public Vector3 Ground { get; init; } = new Vector3(0.62f, 0.50f, 0.42f) * 0.38f;
    public Vector3 RimDirection { get; init; } = Vector3.Normalize(new Vector3(-0.7f, 0.5f, -0.6f));
    public Vector3 RimColor { get; init; } = new Vector3(1.0f, 0.95f, 0.9f) * 1.1f;

    public Vector3 Shade(in Finish finish, Vector3 normal, Vector3 toEye, float shadow, float open)
    {
        float key = Vector3.Dot(normal, KeyDirection);
        // Light wraps a little around the edge and turns warm there, which keeps the toy look soft.
        float wrapped = MathF.Max(0, (key + 0.25f) / 1.25f);
        wrapped *= wrapped;
        Vector3 light = KeyColor * wrapped * float.Lerp(0.25f, 1, shadow);
        float up = normal.Y * 0.5f + 0.5f;

        // Even deep between white locks it isn't black: they throw the light to each other.
        light += Vector3.Lerp(Ground, Sky, up) * MathF.Max(open, 0.8f * (finish.Color.Y - 0.4f));
        light += new Vector3(0.28f, 0.10f, 0.05f) * (Paint.Smooth(0.0f, 0.25f, wrapped) - Paint.Smooth(0.25f, 0.7f, wrapped)) * shadow;

        float facing = MathF.Max(0, Vector3.Dot(normal, toEye));
        float edge = MathF.Pow(1 - facing, 3);
        Vector3 rim = RimColor * edge * MathF.Max(0, Vector3.Dot(normal, RimDirection) + 0.35f) * open;

        Vector3 half = Vector3.Normalize(KeyDirection + toEye);
        float power = 2 / (finish.Roughness * finish.Roughness * finish.Roughness + 0.002f);
        float glint = MathF.Pow(MathF.Max(0, Vector3.Dot(normal, half)), power) * (power + 8) / 60 * MathF.Max(0, key) * shadow;
        Vector3 mirror = Vector3.Reflect(-toEye, normal);
        float box = Paint.Smooth(0.35f, 0.95f - 0.3f * finish.Roughness, mirror.Y) * (0.25f + 0.75f * edge);
        float fresnel = 0.10f + 0.5f * edge;
        Vector3 gloss = (KeyColor * glint * 0.16f + new Vector3(1.0f, 1.02f, 1.08f) * box * fresnel * 1.6f * open) * finish.Shine;

        return finish.Color * (light + finish.Glow * Vector3.One) + rim * (0.25f * Vector3.One + finish.Color) + gloss;
    }

    /// <summary>Bends bright light towards white instead of cutting it off, then encodes for the screen.</summary>
    public static Vector3 ToScreen(Vector3 c)
    {
        static float Curve(float x)
        {
            x = MathF.Max(0, x);
            float y = x < 0.6f ? x : 0.6f + 0.4f * (1 - MathF.Exp(-(x - 0.6f) / 0.4f));
            return MathF.Pow(y, 1 / 2.2f);
        }
        return new Vector3(Curve(c.X), Curve(c.Y), Curve(c.Z));
    }
}
