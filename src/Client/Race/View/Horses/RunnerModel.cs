using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Rosette.Client.Racing;

/// <summary>
/// The horse with its jockey that all runners on the course share, read from course/runner.bin. They differ by their skins and by
/// what they are doing.
/// </summary>
public sealed class RunnerModel
{
    private static readonly Lazy<Task<RunnerModel>> Loading =
        new(static () => Task.Run(static () => Load(GameContent.Path("course/runner.bin"))));

    private RunnerModel(BinaryReader file)
    {
        Mesh = ReadMesh(file);
        ReadMotions(file);
        Eye = (file.ReadInt32(), ReadVector(file));
        Skins = new RunnerSkins(file);
        Charms = new RunnerCharms(file, Mesh.BoneCount);
        Limbs = [.. Mesh.Vertices.GroupBy(static vertex => (byte)vertex.Bones, static vertex => vertex.Place).Select(Limb.Around)];
    }

    /// <summary>The one model of all races, read on another thread when it is first asked for.</summary>
    public static Task<RunnerModel> Shared => Loading.Value;

    public Mesh Mesh { get; }

    /// <summary>By the names of the horse's states: "gallop", "whip" ...</summary>
    public Dictionary<string, Motion> Motions { get; } = [];

    /// <summary>The bone of the eyes, and the place of the right one. The left one is its reflection.</summary>
    public (int Bone, Vector3 Right) Eye { get; }

    public RunnerSkins Skins { get; }

    public RunnerCharms Charms { get; }

    internal Limb[] Limbs { get; }

    public static RunnerModel Load(string path)
    {
        using FileStream packed = File.OpenRead(path);
        using ZLibStream unpacked = new(packed, CompressionMode.Decompress);
        return new RunnerModel(new BinaryReader(new BufferedStream(unpacked)));
    }

    internal static Mesh ReadMesh(BinaryReader file)
    {
        Mesh mesh = new();
        for (int count = file.ReadInt32(); count > 0; count--)
        {
            Vector3 place = ReadVector(file), normal = ReadVector(file);
            Vector2 picture = new(file.ReadSingle(), file.ReadSingle());
            uint bones = file.ReadUInt16(), share = file.ReadUInt16();
            mesh.Vertices.Add(new(place, normal, picture, default, uint.MaxValue, bones, share / 255f));
        }

        int indices = file.ReadInt32();
        mesh.Triangles.AddRange(MemoryMarshal.Cast<byte, ushort>(file.ReadBytes(indices * 2)));
        mesh.Changed();
        return mesh;
    }

    private void ReadMotions(BinaryReader file)
    {
        int motions = file.ReadInt32();
        Mesh.BoneCount = file.ReadInt32();
        for (; motions > 0; motions--)
        {
            string name = file.ReadString();
            float seconds = file.ReadSingle();
            Matrix4x4[][] frames = new Matrix4x4[file.ReadInt32()][];
            for (int i = 0; i < frames.Length; i++)
                frames[i] = ReadBones(MemoryMarshal.Cast<byte, Vector4>(file.ReadBytes(Mesh.BoneCount * 48)));
            Motions[name] = new Motion(frames, seconds);
        }
    }

    private static Matrix4x4[] ReadBones(ReadOnlySpan<Vector4> columns)
    {
        Matrix4x4[] bones = new Matrix4x4[columns.Length / 3];
        for (int i = 0; i < bones.Length; i++)
        {
            (Vector4 x, Vector4 y, Vector4 z) = (columns[i * 3], columns[i * 3 + 1], columns[i * 3 + 2]);
            bones[i] = new(x.X, y.X, z.X, 0, x.Y, y.Y, z.Y, 0, x.Z, y.Z, z.Z, 0, x.W, y.W, z.W, 1);
        }

        return bones;
    }

    internal static Vector3 ReadVector(BinaryReader file) => new(file.ReadSingle(), file.ReadSingle(), file.ReadSingle());
}
