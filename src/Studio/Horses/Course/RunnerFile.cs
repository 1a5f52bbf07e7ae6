using System.IO.Compression;
using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Writes content/course/runner.bin, all that the game needs to show a field of horses. Little endian, packed by zlib:
/// <code>
/// corners     count; each: place, normal, picture (8 floats), two bones, share of the first bone of 255, 0 (4 bytes)
/// triangles   count of indices (ushorts)
/// motions     count, bones; each: name, seconds, frames; for every frame and bone the first three columns of its matrix (12 floats)
/// eyes        their bone (int), and the place of the right one
/// coats       colours in linear light: count; each: body, belly, points, mane, tips of the mane, iris (18 floats),
///             strength of dapples and patches
/// gear        count of colours (3 floats each)
/// skin        width, height, count of layers; each: name, count of rectangles; each: left, top, width, height, a byte for every pixel
///             (200 is full strength)
/// charms      count of kinds; each: corners and triangles, count of colours; each: length and bytes of a PNG, count and names of the
///             horses that wear it
/// </code>
/// </summary>
public static class RunnerFile
{
    public static byte[] Write(RaceModel model)
    {
        using MemoryStream bytes = new();
        using (BinaryWriter file = new(new ZLibStream(bytes, CompressionLevel.SmallestSize)))
        {
            Write(file, model.Horse + model.Jockey, model.Skin);
            WriteMotions(file);
            file.Write((int)Bone.Head);
            Write(file, HorseBuilder.RightEye);
            WriteColors(file);
            SkinLayers layers = new(model);
            WriteSkin(file, model.Skin, [.. layers.Horse(), .. layers.Jockey()]);
            WriteCharms(file);
        }

        return bytes.ToArray();
    }

    private static void Write(BinaryWriter file, RaceMesh mesh, Skin skin)
    {
        file.Write(mesh.Vertices.Length);
        foreach (RaceVertex v in mesh.Vertices)
        {
            Write(file, v.Position);
            Write(file, v.Normal);
            Vector2 texture = skin.Find(v.Texture);
            file.Write(texture.X);
            file.Write(texture.Y);
            file.Write([(byte)v.First, (byte)v.Second, (byte)(v.Share * 255 + 0.5f), 0]);
        }

        file.Write(mesh.Indices.Length);
        foreach (ushort index in mesh.Indices)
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

    private static void WriteSkin(BinaryWriter file, Skin skin, List<SkinLayer> layers)
    {
        file.Write(skin.Width);
        file.Write(skin.Height);
        file.Write(layers.Count);
        foreach (SkinLayer layer in layers)
        {
            file.Write(layer.Name);
            file.Write(layer.Patches.Length);
            foreach (SkinPatch patch in layer.Patches)
            {
                foreach (int number in new[] { patch.Left, patch.Top, patch.Width, patch.Height })
                    file.Write(number);
                file.Write(patch.Weights);
            }
        }
    }

    private static void WriteCharms(BinaryWriter file)
    {
        var charms = HorseCatalog.All.Where(horse => !horse.IsTeacher)
            .SelectMany(horse => horse.Look.Charms, (horse, charm) => (horse.Name, Charm: charm))
            .GroupBy(worn => worn.Charm, worn => worn.Name).ToLookup(wearers => wearers.Key.Kind);
        file.Write(charms.Count);
        foreach (var kind in charms)
        {
            RaceCharm shape = new(kind.First().Key);
            Write(file, shape.Mesh, shape.Skin);
            file.Write(kind.Count());
            foreach (var wearers in kind)
            {
                byte[] picture = shape.Paint(wearers.Key);
                file.Write(picture.Length);
                file.Write(picture);
                file.Write(wearers.Count());
                foreach (string horse in wearers)
                    file.Write(horse);
            }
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
