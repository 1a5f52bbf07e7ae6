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
    private static readonly Dictionary<string, (VertexElementUsage Usage, int Index)> inputs = new()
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

    private sealed record Uniform(string Name, int Rows)
    {
        public bool IsMatrix => Rows == 4;
    }

    public static Effect Build(GraphicsDevice device, string name, string vertex, string pixel)
    {
        string all = vertex + pixel;
        Uniform[] uniforms = [.. UniformLine().Matches(all)
            .Select(m => new Uniform(m.Groups[1].Value, m.Groups[2].Success ? int.Parse(m.Groups[2].Value) : 1))
            .Where(u => u.Name != "posFixup").Distinct()];
        string[] pictures = [.. PictureLine().Matches(pixel).Select(m => m.Groups[1].Value)];
        string[] attributes = [.. InputLine().Matches(vertex).Select(m => m.Groups[1].Value)];

        using MemoryStream bytes = new();
        using BinaryWriter file = new(bytes, Encoding.ASCII);
        file.Write("MGFX"u8);
        file.Write((byte)11);
        file.Write((byte)0);
        file.Write(Key(name + all));

        file.Write(uniforms.Length);
        for (int i = 0; i < uniforms.Length; i++)
        {
            file.Write(uniforms[i].Name);
            file.Write((short)(uniforms[i].Rows * 16));
            file.Write(1);
            file.Write(i);
            file.Write((ushort)0);
        }

        file.Write(2);
        WriteStage(vertex, isVertex: true);
        WriteStage(pixel, isVertex: false);

        file.Write(uniforms.Length + pictures.Length);
        foreach (Uniform uniform in uniforms) WriteParameter(file, uniform);
        foreach (string picture in pictures)
        {
            WriteHead(file, EffectParameterClass.Object, EffectParameterType.Texture2D, picture, 0, 0);
            file.Write(0);
            file.Write(0);
        }

        file.Write(1);
        file.Write("Draw");
        file.Write(0);
        file.Write(1);
        file.Write("Pass");
        file.Write(0);
        file.Write(0);
        file.Write(1);
        for (int i = 0; i < 3; i++) file.Write(false);
        file.Write("MGFX"u8);
        return new Effect(device, bytes.ToArray());

        void WriteStage(string source, bool isVertex)
        {
            file.Write(isVertex);
            file.Write(name);
            file.Write(isVertex ? "vertex" : "pixel");
            file.Write(source.Length);
            file.Write(Encoding.ASCII.GetBytes(source));
            file.Write((byte)(isVertex ? 0 : pictures.Length));
            for (int i = 0; !isVertex && i < pictures.Length; i++)
            {
                file.Write((byte)0);
                file.Write((byte)i);
                file.Write((byte)i);
                file.Write(false);
                file.Write(pictures[i]);
                file.Write((byte)(uniforms.Length + i));
            }
            int[] used = [.. Enumerable.Range(0, uniforms.Length).Where(i => Regex.IsMatch(source, $@"\b{uniforms[i].Name}\b"))];
            file.Write((byte)used.Length);
            foreach (int i in used) file.Write((byte)i);
            file.Write((byte)(isVertex ? attributes.Length : 0));
            for (int i = 0; isVertex && i < attributes.Length; i++)
            {
                file.Write(attributes[i]);
                file.Write((byte)inputs[attributes[i]].Usage);
                file.Write((byte)inputs[attributes[i]].Index);
                file.Write((short)0);
            }
        }
    }

    private static void WriteParameter(BinaryWriter file, Uniform uniform)
    {
        EffectParameterClass kind = uniform.IsMatrix ? EffectParameterClass.Matrix : EffectParameterClass.Vector;
        int rows = uniform.IsMatrix ? 4 : 1;
        bool isList = !uniform.IsMatrix && uniform.Rows > 1;
        WriteHead(file, kind, EffectParameterType.Single, uniform.Name, rows, 4);
        file.Write(isList ? uniform.Rows : 0);
        for (int i = 0; isList && i < uniform.Rows; i++)
        {
            WriteHead(file, kind, EffectParameterType.Single, "", rows, 4);
            file.Write(0);
            file.Write(0);
            file.Write(new byte[16]);
        }
        file.Write(0);
        if (!isList) file.Write(new byte[rows * 16]);
    }

    private static void WriteHead(BinaryWriter file, EffectParameterClass kind, EffectParameterType type, string name, int rows, int columns)
    {
        file.Write((byte)kind);
        file.Write((byte)type);
        file.Write(name);
        file.Write("");
        file.Write(0);
        file.Write((byte)rows);
        file.Write((byte)columns);
    }

    // Effects with the same key would share one program.
    private static int Key(string text) => text.Aggregate(unchecked((int)2166136261), (key, c) => unchecked((key ^ c) * 16777619));

    [GeneratedRegex(@"uniform\s+vec4\s+(\w+)(?:\[(\d+)\])?;")]
    private static partial Regex UniformLine();

    [GeneratedRegex(@"uniform\s+sampler2D\s+(\w+);")]
    private static partial Regex PictureLine();

    [GeneratedRegex(@"attribute\s+\w+\s+(\w+);")]
    private static partial Regex InputLine();
}
