using System.IO.Compression;
using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Writes content/course/runner.bin, all that the game needs to show a field of horses. Little endian, packed by zlib:
/// <code>
/// corners     count; each: place, normal, picture (8 floats), two bones, share of the first bone of 255, 0 (4 bytes)
/// triangles   count of indices, how many of them are the horse; the rest is its jockey (ushorts)
/// motions     count, bones; each: name, seconds, frames; for every frame and bone the first three columns of its matrix (12 floats)
/// coats       colours in linear light: count; each: body, belly, points, mane, tips of the mane, iris (18 floats),
///             strength of dapples and patches
/// gear        count of colours (3 floats each)
/// skin        width, height, count of layers; each: name, left, top, width, height, a byte for every pixel (200 is full strength)
/// </code>
/// </summary>
public static class RunnerFile
{
    public static byte[] Write(RaceModel model)
    {
        using MemoryStream bytes = new();
        using (BinaryWriter file = new(new ZLibStream(bytes, CompressionLevel.SmallestSize)))
        {
            WriteMesh(file, model);
            WriteMotions(file);
            WriteColors(file);
            SkinLayers layers = new(model);
            WriteSkin(file, [.. layers.Horse(), .. layers.Jockey()]);
        }

        return bytes.ToArray();
    }

    private static void WriteMesh(BinaryWriter file, RaceModel model)
    {
        RaceMesh pair = model.Horse + model.Jockey;
        file.Write(pair.Vertices.Length);
        foreach (RaceVertex v in pair.Vertices)
        {
            Write(file, v.Position);
            Write(file, v.Normal);
            file.Write(v.Texture.X);
            file.Write(v.Texture.Y);
            file.Write([(byte)v.First, (byte)v.Second, (byte)(v.Share * 255 + 0.5f), 0]);
        }

        file.Write(pair.Indices.Length);
        file.Write(model.Horse.Indices.Length);
        foreach (ushort index in pair.Indices)
            file.Write(index);
    }

    private static void WriteMotions(BinaryWriter file)
    {
        file.Write(Motion.All.Count);
        file.Write(Bones.Count + Reins.Bones);
        foreach (Motion motion in Motion.All)
        {
            file.Write(motion.Name);
            file.Write(motion.Seconds);
            file.Write(motion.Frames);
            for (int frame = 0; frame < motion.Frames; frame++)
            {
                Rig rig = new(motion.At(frame / (float)motion.Frames));
                for (int bone = 0; bone < Bones.Count; bone++)
                    Write(file, rig.PoseMatrix((Bone)bone));
                foreach (int side in new[] { -1, 1 })
                    Write(file, Reins.PoseMatrix(rig, side));
            }
        }
    }

    private static void WriteColors(BinaryWriter file)
    {
        Coat[] coats = [.. Enchantment.AllCoats];
        file.Write(coats.Length);
        foreach (Coat coat in coats)
        {
            foreach (Vector3 color in new[] { coat.Body, coat.Belly, coat.Points, coat.Mane, coat.ManeTips, coat.Iris })
                Write(file, color);
            file.Write(coat.Dapples);
            file.Write(coat.Patches);
        }

        file.Write(GearColors.All.Count());
        foreach (Vector3 gear in GearColors.All)
            Write(file, gear);
    }

    private static void WriteSkin(BinaryWriter file, List<SkinLayer> layers)
    {
        file.Write((int)RaceModel.Skin.X);
        file.Write((int)RaceModel.Skin.Y);
        file.Write(layers.Count);
        foreach (SkinLayer layer in layers)
        {
            file.Write(layer.Name);
            foreach (int number in new[] { layer.Left, layer.Top, layer.Width, layer.Height })
                file.Write(number);
            file.Write(layer.Weights);
        }
    }

    private static void Write(BinaryWriter file, Matrix4x4 bone)
    {
        for (int column = 0; column < 3; column++)
            for (int row = 0; row < 4; row++)
                file.Write(bone[row, column]);
    }

    private static void Write(BinaryWriter file, Vector3 v)
    {
        file.Write(v.X);
        file.Write(v.Y);
        file.Write(v.Z);
    }
}
