/*
 * Reduces a picture to a small palette and gives each pixel an index into it. Of gathers similar
 * pixels into weighted shades, splits them into boxes, takes the mean of each box and lets Settle
 * improve the result. Assign then maps the pixels with Nearest. It must get the palette in the
 * order Of returned, and whoever stores the indices must store that same order.
 */
using System.Numerics;

namespace Rosette.Studio;

/// <summary>Finds the few colours that show a picture best. Colours are premultiplied RGBA from 0 to 255.</summary>
public static class ColorChoice
{
    /// <summary>
    /// A tile of 4 by 4 pixels, row by row. It holds 0 to 15 once each, so that taking off 7.5
    /// leaves the average brightness unchanged.
    /// </summary>
    private static readonly int[] Grain = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5];

    /// <summary>
    /// Weight is the number of pixels to the power 0.7: 10000 pixels weigh about 631, and 100 about
    /// 25.
    /// </summary>
    private readonly record struct Shade(Vector4 Color, float Weight);

    /// <summary>
    /// Needs at least one pixel. Returns fewer colours than asked for when the picture has fewer
    /// shades.
    /// </summary>
    public static Vector4[] Of(Vector4[] pixels, int count)
    {
        List<Shade> shades = Shades(pixels);

        // Halve the box with the widest spread of colours until there are enough boxes.
        List<(List<Shade> Shades, float Spread, int Axis)> boxes = [Box(shades)];
        while (boxes.Count < count && boxes.Any(box => box.Shades.Count > 1))
        {
            // Box 0 may hold a single shade, but then its spread is next to nothing and a box with
            // several shades beats it. The loop's condition ensures that there is one to split.
            int widest = 0;
            for (int i = 1; i < boxes.Count; i++)
                if (boxes[i].Shades.Count > 1 && boxes[i].Spread > boxes[widest].Spread)
                    widest = i;
            var (box, _, axis) = boxes[widest];
            box.Sort((a, b) => a.Color[axis].CompareTo(b.Color[axis]));
            float half = box.Sum(s => s.Weight) / 2, sum = 0;
            // Cuts where the running weight reaches half, and keeps a shade on both sides. Weights
            // 1, 1, 6 reach half of 8 at the third shade, which would leave nothing above, so the
            // cut is moved back to 2.
            int cut = Math.Clamp(box.FindIndex(s => (sum += s.Weight) >= half) + 1, 1, box.Count - 1);
            boxes[widest] = Box(box[..cut]);
            boxes.Add(Box(box[cut..]));
        }

        Vector4[] palette = [.. boxes.Select(box => Mean(box.Shades))];
        for (int round = 0; round < 4; round++)
            Settle(palette, shades);

        // What is empty stays wholly empty.
        if (shades[0].Color == Vector4.Zero)
            palette[Nearest(palette, Vector4.Zero)] = Vector4.Zero;
        return [.. palette.OrderBy(color => color.W).ThenBy(color => color.X + color.Y + color.Z)];
    }

    /// <summary>
    /// Gives every pixel the place of its colour. A faint regular grain hides the steps between two colours, and regular things
    /// pack well.
    /// </summary>
    public static byte[] Assign(Vector4[] pixels, int width, Vector4[] palette)
    {
        const float Strength = 5;
        // An index is one byte, so the palette may have at most 256 colours.
        byte[] places = new byte[pixels.Length];
        Dictionary<int, byte> known = [];
        for (int i = 0; i < pixels.Length; i++)
        {
            Vector4 wanted = pixels[i];
            if (wanted.W > 0)
            {
                // Shifts the three colours alike, from -7.5 / 16 * 5 = -2.34 to +2.34, and leaves
                // alpha alone. Wholly empty pixels get no grain.
                float light = (Grain[i / width % 4 * 4 + i % width % 4] - 7.5f) / 16 * Strength;
                wanted = Vector4.Clamp(wanted + new Vector4(light, light, light, 0), Vector4.Zero, new Vector4(255));
            }

            // Alpha is halved to fit the seven bits below the sign: 255 becomes 127. Colours with
            // the same key share the place found for the first of them.
            int key = (int)wanted.X | (int)wanted.Y << 8 | (int)wanted.Z << 16 | (int)(wanted.W / 2) << 24;
            if (!known.TryGetValue(key, out byte place))
                known[key] = place = (byte)Nearest(palette, wanted);
            places[i] = place;
        }

        return places;
    }

    /// <summary>Similar pixels count as one shade.</summary>
    private static List<Shade> Shades(Vector4[] pixels)
    {
        Dictionary<int, (Vector4 Sum, int Count)> bins = [];
        foreach (Vector4 p in pixels)
        {
            // Five bits for each colour and four for alpha: a red of 200 or 207 falls in step 25,
            // and 208 in step 26.
            int key = (int)p.X >> 3 | (int)p.Y >> 3 << 5 | (int)p.Z >> 3 << 10 | (int)p.W >> 4 << 15;
            bins.TryGetValue(key, out var bin);
            bins[key] = (bin.Sum + p, bin.Count + 1);
        }

        // The power keeps large plain areas from taking all colours.
        return [.. bins.OrderBy(bin => bin.Key).Select(bin =>
            new Shade(bin.Value.Sum / bin.Value.Count, MathF.Pow(bin.Value.Count, 0.7f)))];
    }

    /// <summary>
    /// The spread is a weighted sum, not an average, so of two boxes with equally varied colours
    /// the heavier is split first.
    /// </summary>
    private static (List<Shade> Shades, float Spread, int Axis) Box(List<Shade> shades)
    {
        Vector4 mean = Mean(shades), spread = default;
        foreach (Shade s in shades)
            spread += (s.Color - mean) * (s.Color - mean) * s.Weight;
        int axis = 0;
        for (int i = 1; i < 4; i++)
            if (spread[i] > spread[axis])
                axis = i;
        return (shades, spread[axis], axis);
    }

    private static Vector4 Mean(List<Shade> shades)
    {
        Vector4 sum = default;
        float weight = 0;
        foreach (Shade s in shades)
        {
            sum += s.Color * s.Weight;
            weight += s.Weight;
        }

        return sum / weight;
    }

    /// <summary>
    /// Moves each colour to the weighted mean of the shades nearest to it. A colour that attracts
    /// none stays where it is, which also avoids dividing by zero.
    /// </summary>
    private static void Settle(Vector4[] palette, List<Shade> shades)
    {
        Vector4[] sums = new Vector4[palette.Length];
        float[] weights = new float[palette.Length];
        foreach (Shade s in shades)
        {
            int i = Nearest(palette, s.Color);
            sums[i] += s.Color * s.Weight;
            weights[i] += s.Weight;
        }

        for (int i = 0; i < palette.Length; i++)
            if (weights[i] > 0)
                palette[i] = sums[i] / weights[i];
    }

    /// <summary>
    /// Alpha counts like a colour in the distance. In a tie the lower index wins.
    /// </summary>
    private static int Nearest(Vector4[] palette, Vector4 color)
    {
        int best = 0;
        float nearest = float.MaxValue;
        for (int i = 0; i < palette.Length; i++)
        {
            float distance = Vector4.DistanceSquared(palette[i], color);
            if (distance < nearest)
                (nearest, best) = (distance, i);
        }

        return best;
    }
}
