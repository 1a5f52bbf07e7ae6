using System.Runtime.CompilerServices;

namespace Rosette.Client.Racing;

/// <summary>
/// Paints the skin of a runner from the few numbers of its race record. Layers of the common skin add up to coat and silks, others
/// cover them with markings and gear.
/// </summary>
public sealed class RunnerSkins
{
    private const float WholeLayer = 200;
    private const int Faces = 4, SockHeights = 2, BodyDesigns = 21, SleeveDesigns = 18;

    private static readonly Vector3 White = new(0.94f, 0.90f, 0.84f);

    /// <summary>Linear light, from 0 to 1 in steps of a thousandth, as bytes for the screen.</summary>
    private static readonly byte[] Screen =
        [.. Enumerable.Range(0, 1001).Select(static i => (byte)(255 * MathF.Pow(i / 1000f, 1 / 2.2f) + 0.5f))];

    private readonly (Vector3[] Colors, float Dapples, float Patches)[] coats;
    private readonly Vector3[] gear;
    private readonly int width, height;
    private readonly Dictionary<string, Patch[]> layers = [];

    internal RunnerSkins(BinaryReader file)
    {
        coats = new (Vector3[], float, float)[file.ReadInt32()];
        for (int i = 0; i < coats.Length; i++)
            coats[i] = ([.. Enumerable.Range(0, 6).Select(_ => RunnerModel.ReadVector(file))], file.ReadSingle(), file.ReadSingle());
        gear = [.. Enumerable.Range(0, file.ReadInt32()).Select(_ => RunnerModel.ReadVector(file))];

        (width, height) = (file.ReadInt32(), file.ReadInt32());
        for (int count = file.ReadInt32(); count > 0; count--)
        {
            string name = file.ReadString();
            Patch[] patches = layers[name] = new Patch[file.ReadInt32()];
            for (int i = 0; i < patches.Length; i++)
            {
                (int left, int top, int across, int down) = (file.ReadInt32(), file.ReadInt32(), file.ReadInt32(), file.ReadInt32());
                patches[i] = new(left, top, across, down, file.ReadBytes(across * down));
            }
        }
    }

    /// <summary>A rectangle of the skin in which a layer is seen.</summary>
    private sealed record Patch(int Left, int Top, int Width, int Height, byte[] Weights);

    /// <summary>A patch in a colour. It keeps all of what lies under it (1) or covers it (0).</summary>
    private sealed record Stroke(Patch Patch, Vector3 Color, float Strength, float Keeps);

    /// <param name="horse">Colours of gear and silks count from 1; 0 stands for none or the first.</param>
    /// <param name="silks">The colours that jockeys may wear.</param>
    /// <param name="cap">The jockey's cap; it tells the gate.</param>
    /// <param name="isForCloseUps">Otherwise half the resolution is enough, which takes a quarter of the memory.</param>
    public Texture Paint(NwDataRaceHorse horse, IReadOnlyList<Color> silks, Color cap, bool isForCloseUps = true)
    {
        int shrink = isForCloseUps ? 1 : 2;
        return new(width / shrink, height / shrink, pixels => PaintRows(Strokes(horse, silks, cap), shrink, pixels));
    }

    private List<Stroke> Strokes(NwDataRaceHorse horse, IReadOnlyList<Color> silks, Color cap)
    {
        List<Stroke> skin = [];
        (Vector3[] coat, float dapples, float patches) = coats[Math.Clamp(horse.HairColor - 1, 0, coats.Length - 1)];
        Vector3 worn = gear[Math.Clamp(horse.PartsColor - 1, 0, gear.Length - 1)];
        Vector3 Silk(int number) => Linear(silks[Math.Clamp(number - 1, 0, silks.Count - 1)]);

        // Hooves, leather, boots and faces are the same on all.
        foreach (string figure in new[] { "horse", "jockey" })
        {
            Add(skin, figure + "/r", Vector3.UnitX);
            Add(skin, figure + "/g", Vector3.UnitY);
            Add(skin, figure + "/b", Vector3.UnitZ);
        }

        foreach ((string part, int i) in new[] { ("body", 0), ("belly", 1), ("points", 2), ("mane", 3), ("maneTips", 4), ("iris", 5) })
            Add(skin, "coat/" + part, coat[i]);
        Cover(skin, "dapples", coat[1], dapples);
        Cover(skin, "patches", White, patches);

        CoverWithDesign(skin, "face", horse.Star, Faces, White);
        for (int leg = 0; leg < 4; leg++)
        {
            CoverWithDesign(skin, $"sock/{leg}", horse.Socks[leg], SockHeights, White);
            Cover(skin, $"bandage/{leg}", worn, horse.Vantage[leg]);
        }

        Cover(skin, "hood", worn, horse.Menko);
        Cover(skin, "ears", worn, horse.Mimiate);
        Cover(skin, "browBand", worn, horse.BrowBand);
        Cover(skin, "cheekPieces", worn, horse.CheekPieces);
        Cover(skin, "shadowRoll", worn, horse.ShadowRoll);
        Cover(skin, "blinkers", worn, horse.Brinker);
        Cover(skin, "pacifier", worn, horse.Pacifier);

        Vector3 body = Silk(horse.JockeyBodyColorMain);
        Add(skin, "cloth", body);
        Add(skin, "silk/body", body);
        Add(skin, "silk/sleeve", Silk(horse.JockeySleeveColorMain));
        Add(skin, "silk/cap", Linear(cap));
        CoverWithDesign(skin, "silk/body", horse.JockeyBody - 1, BodyDesigns, Silk(horse.JockeyBodyColorSub));
        CoverWithDesign(skin, "silk/sleeve", horse.JockeySleeve - 1, SleeveDesigns, Silk(horse.JockeySleeveColorSub));
        return skin;
    }

    /// <summary>Design 0 is the plain one and needs no paint; a number beyond the last design means the last.</summary>
    private void CoverWithDesign(List<Stroke> skin, string name, int design, int last, Vector3 color)
    {
        if (design > 0)
            Cover(skin, $"{name}/{Math.Min(design, last)}", color, 1);
    }

    private void Add(List<Stroke> skin, string name, Vector3 color) =>
        skin.AddRange(layers[name].Select(patch => new Stroke(patch, color, 1, Keeps: 1)));

    private void Cover(List<Stroke> skin, string name, Vector3 color, float strength)
    {
        if (strength > 0)
            skin.AddRange(layers[name].Select(patch => new Stroke(patch, color, Math.Min(strength, 1), Keeps: 0)));
    }

    // Row by row: a whole skin in linear light would leave 7 MB of garbage.
    private void PaintRows(List<Stroke> strokes, int shrink, Span<byte> pixels)
    {
        Vector3[] row = new Vector3[width], shrunk = new Vector3[width / shrink];
        for (int y = 0; y < height; y++)
        {
            Array.Clear(row);
            foreach (Stroke stroke in strokes)
                Blend(row, y, stroke);
            AddToMean(row, shrink, shrunk);
            if ((y + 1) % shrink > 0)
                continue;

            ToScreen(shrunk, pixels[(y / shrink * shrunk.Length * 4)..]);
            Array.Clear(shrunk);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void AddToMean(Vector3[] row, int shrink, Vector3[] mean)
    {
        float share = 1f / (shrink * shrink);
        for (int x = 0; x < row.Length; x++)
            mean[x / shrink] += row[x] * share;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Blend(Span<Vector3> row, int y, Stroke stroke)
    {
        (Patch patch, Vector3 color, float strength, float keeps) = stroke;
        if (y < patch.Top || y >= patch.Top + patch.Height)
            return;

        ReadOnlySpan<byte> weights = patch.Weights.AsSpan((y - patch.Top) * patch.Width, patch.Width);
        row = row[patch.Left..];
        for (int x = 0; x < weights.Length; x++)
        {
            if (weights[x] == 0)
                continue;
            float weight = weights[x] * strength / WholeLayer;
            row[x] = row[x] * (1 - (1 - keeps) * MathF.Min(weight, 1)) + color * weight;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void ToScreen(Vector3[] row, Span<byte> pixels)
    {
        for (int i = 0; i < row.Length; i++)
        {
            Vector3 light = Vector3.Clamp(row[i], Vector3.Zero, Vector3.One) * 1000;
            pixels[i * 4] = Screen[(int)light.X];
            pixels[i * 4 + 1] = Screen[(int)light.Y];
            pixels[i * 4 + 2] = Screen[(int)light.Z];
            pixels[i * 4 + 3] = 255;
        }
    }

    private static Vector3 Linear(Color color)
    {
        static float Light(byte channel) => MathF.Pow(channel / 255f, 2.2f);
        return new(Light(color.R), Light(color.G), Light(color.B));
    }
}
