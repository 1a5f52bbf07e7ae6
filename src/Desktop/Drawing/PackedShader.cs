using System.Text;
using System.Text.RegularExpressions;
using Microsoft.Xna.Framework.Graphics;

namespace Rosette.Desktop;

/// <summary>
/// Makes an effect from plain GLSL 1.20, without a compiler. Names and sizes of the parameters are read from the source:
/// <c>vec4 View[4]</c> is a matrix, every other array a list of vectors.
/// </summary>
public static partial class PackedShader
{
    private static readonly byte[] Mark = [.. "MGFX"u8];

    private static readonly Dictionary<string, (VertexElementUsage Usage, int Index)> Inputs = new()
    {
        ["inPlace"] = (VertexElementUsage.Position, 0),
        ["inNormal"] = (VertexElementUsage.Normal, 0),
        ["inPicture"] = (VertexElementUsage.TextureCoordinate, 0),
        ["inSpread"] = (VertexElementUsage.TextureCoordinate, 1),
        ["inTone"] = (VertexElementUsage.Color, 0),
        ["inEdge"] = (VertexElementUsage.Color, 1),
        ["inBones"] = (VertexElementUsage.BlendIndices, 0),
        ["inWeights"] = (VertexElementUsage.BlendWeight, 0),
    };

    public static Effect Build(GraphicsDevice device, string name, string vertex, string pixel)
    {
        string all = vertex + pixel;
        Uniform[] uniforms =
        [
            .. UniformLine().Matches(all)
                .Select(static line => new Uniform(line.Groups[1].Value, line.Groups[2].Success ? int.Parse(line.Groups[2].Value) : 1))
                .Where(static uniform => uniform.Name != "posFixup")
                .Distinct(),
        ];
        string[] pictures = [.. PictureLine().Matches(pixel).Select(static line => line.Groups[1].Value)];

        using MemoryStream bytes = new();
        using BinaryWriter file = new(bytes, Encoding.ASCII);
        Write(file, Mark, (byte)11, (byte)0, Key(name + all));

        // Each uniform lies in a buffer of its own, at its start.
        Write(file, uniforms.Length);
        for (int i = 0; i < uniforms.Length; i++)
            Write(file, uniforms[i].Name, (short)(uniforms[i].Rows * 16), 1, i, (ushort)0);

        Write(file, 2);
        WriteVertexStage(file, name, vertex, uniforms);
        WritePixelStage(file, name, pixel, uniforms, pictures);

        Write(file, uniforms.Length + pictures.Length);
        foreach (Uniform uniform in uniforms)
            WriteParameter(file, uniform);
        foreach (string picture in pictures)
        {
            WriteHead(file, EffectParameterClass.Object, EffectParameterType.Texture2D, picture, 0, 0);
            Write(file, 0, 0);
        }

        // One technique with one pass: the first shader, the second, and no states of its own.
        Write(file, 1, "Draw", 0, 1, "Pass", 0, 0, 1, false, false, false, Mark);
        return new Effect(device, bytes.ToArray());
    }

    private static void WriteVertexStage(BinaryWriter file, string name, string source, Uniform[] uniforms)
    {
        Write(file, true, name, "vertex", source.Length, Encoding.ASCII.GetBytes(source), (byte)0);
        WriteUsed(file, source, uniforms);

        string[] attributes = [.. InputLine().Matches(source).Select(static line => line.Groups[1].Value)];
        Write(file, (byte)attributes.Length);
        foreach (string attribute in attributes)
            Write(file, attribute, (byte)Inputs[attribute].Usage, (byte)Inputs[attribute].Index, (short)0);
    }

    private static void WritePixelStage(BinaryWriter file, string name, string source, Uniform[] uniforms, string[] pictures)
    {
        Write(file, false, name, "pixel", source.Length, Encoding.ASCII.GetBytes(source), (byte)pictures.Length);
        for (int i = 0; i < pictures.Length; i++)
            Write(file, (byte)0, (byte)i, (byte)i, false, pictures[i], (byte)(uniforms.Length + i));
        WriteUsed(file, source, uniforms);
        Write(file, (byte)0);
    }

    private static void WriteUsed(BinaryWriter file, string source, Uniform[] uniforms)
    {
        byte[] used =
        [
            .. Enumerable.Range(0, uniforms.Length)
                .Where(i => Regex.IsMatch(source, $@"\b{uniforms[i].Name}\b")).Select(static i => (byte)i),
        ];
        Write(file, (byte)used.Length, used);
    }

    private static void WriteParameter(BinaryWriter file, Uniform uniform)
    {
        EffectParameterClass kind = uniform.IsMatrix ? EffectParameterClass.Matrix : EffectParameterClass.Vector;
        int rows = uniform.IsMatrix ? 4 : 1;
        int elements = uniform.IsMatrix || uniform.Rows == 1 ? 0 : uniform.Rows;
        WriteHead(file, kind, EffectParameterType.Single, uniform.Name, rows, 4);
        Write(file, elements);
        for (int i = 0; i < elements; i++)
        {
            WriteHead(file, kind, EffectParameterType.Single, "", rows, 4);
            Write(file, 0, 0, new byte[16]);
        }

        Write(file, 0);
        if (elements == 0)
            Write(file, new byte[rows * 16]);
    }

    private static void WriteHead(
        BinaryWriter file, EffectParameterClass kind, EffectParameterType type, string name, int rows, int columns) =>
        Write(file, (byte)kind, (byte)type, name, "", 0, (byte)rows, (byte)columns);

    private static void Write(BinaryWriter file, params ReadOnlySpan<object> values)
    {
        foreach (object value in values)
        {
            switch (value)
            {
                case bool yes: file.Write(yes); break;
                case byte one: file.Write(one); break;
                case short number: file.Write(number); break;
                case ushort number: file.Write(number); break;
                case int number: file.Write(number); break;
                case string text: file.Write(text); break;
                case byte[] many: file.Write(many); break;
            }
        }
    }

    // Effects with the same key would share one shader program.
    private static int Key(string text) => text.Aggregate(unchecked((int)2166136261), (key, c) => unchecked((key ^ c) * 16777619));

    [GeneratedRegex(@"uniform\s+vec4\s+(\w+)(?:\[(\d+)\])?;")]
    private static partial Regex UniformLine();

    [GeneratedRegex(@"uniform\s+sampler2D\s+(\w+);")]
    private static partial Regex PictureLine();

    [GeneratedRegex(@"attribute\s+\w+\s+(\w+);")]
    private static partial Regex InputLine();

    /// <param name="Rows">How many vectors it has.</param>
    private sealed record Uniform(string Name, int Rows)
    {
        public bool IsMatrix => Rows == 4;
    }
}
