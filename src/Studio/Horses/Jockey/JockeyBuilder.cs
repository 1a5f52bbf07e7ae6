using System.Numerics;

namespace Rosette.Studio;

/// <summary>A jockey crouching over the withers, with a large toy head under the cap.</summary>
public sealed class JockeyBuilder(JockeyLook look, Rig rig)
{
    private static readonly Vector3 HeadCenter = new(0.47f, 2.09f, 0);
    private readonly List<Shape> shapes = [];
    private readonly PlainPaint boot = new(Paint.Rgb(0x1B1718), 0.25f, 0.8f);
    private readonly PlainPaint skin = new(look.Skin, 0.5f, 0.35f);

    public static List<Shape> Build(JockeyLook look, Rig rig) =>
        [.. Trunk(look, rig), .. Limbs(look, rig), .. Gloves.Build(rig, -1), .. Gloves.Build(rig, 1)];

    public static List<Shape> Trunk(JockeyLook look, Rig rig)
    {
        JockeyBuilder builder = new(look, rig);
        builder.Head();
        return [.. builder.shapes, Shirt.Body(look, rig)];
    }

    /// <summary>Boots, sleeves and breeches.</summary>
    public static List<Shape> Limbs(JockeyLook look, Rig rig)
    {
        JockeyBuilder builder = new(look, rig);
        builder.Boot(-1);
        builder.Boot(1);
        return [.. builder.shapes, .. Shirt.Sleeves(look, rig), .. Breeches.Build(look.Breeches, rig)];
    }

    /// <summary>Reins and stirrups. They are too thin for the race model, so they are a part of their own.</summary>
    public static IEnumerable<Shape> Straps(Rig rig, Paint leather)
    {
        PlainPaint iron = new(Paint.Rgb(0xC8CCD8), 0.15f, 1.3f);

        // A thick neck pushes the reins apart.
        float bow = 0.05f + 0.25f * MathF.Max(0, rig.Build.Neck - 1.05f);
        foreach (int side in new[] { -1, 1 })
        {
            Bone hand = side < 0 ? Bone.RiderLeftHand : Bone.RiderRightHand;
            Vector3 bit = HeadSpace.At(0.474f, -0.060f, side * 0.066f), grip = new(0.60f, 1.775f, side * 0.065f);
            Vector3 middle = Vector3.Lerp(rig.ToPose(Bone.Head, bit), rig.ToPose(hand, grip), 0.5f) + new Vector3(0, -0.035f, side * bow);
            yield return new Tube(rig, Vector3.UnitZ, 1,
                new Station(Bone.Head, bit, 0.006f),
                new Station(Bone.NeckHigh, rig.ToRest(Bone.NeckHigh, middle), 0.006f),
                new Station(hand, grip, 0.006f))
            { Paint = leather, Layer = Layer.RiderGear, Blend = 0.002f };

            Bone shin = side < 0 ? Bone.RiderLeftShin : Bone.RiderRightShin;
            yield return new Tube(rig, Vector3.UnitZ, 1, new Station(Bone.Chest, new(0.13f, 1.47f, side * 0.235f), 0.010f),
                new Station(shin, new(0.075f, 1.265f, side * 0.315f), 0.010f))
            { Paint = leather, Layer = Layer.RiderGear, Blend = 0.002f };
            yield return new Ring(rig, shin, new(0.070f, 1.205f, side * 0.310f), 0.058f, 0.009f, Matrix4x4.CreateRotationY(MathF.PI / 2))
            { Paint = iron, Layer = Layer.RiderGear, Blend = 0.002f };
        }
    }

    private void Add(Paint paint, Layer layer, float blend, params Station[] stations) =>
        shapes.Add(new Tube(rig, Vector3.UnitZ, 1, stations) { Paint = paint, Layer = layer, Blend = blend });

    private void Boot(int side)
    {
        Bone shin = side < 0 ? Bone.RiderLeftShin : Bone.RiderRightShin;
        Add(boot, Layer.RiderGear, 0.012f,
            new Station(shin, new(0.205f, 1.495f, side * 0.30f), 0.061f),
            new Station(shin, new(0.10f, 1.34f, side * 0.305f), 0.054f),
            new Station(shin, new(0.015f, 1.225f, side * 0.305f), 0.042f));
        Add(boot, Layer.RiderGear, 0.015f,
            new Station(shin, new(0.005f, 1.205f, side * 0.305f), 0.043f),
            new Station(shin, new(0.125f, 1.195f, side * 0.312f), 0.036f));
    }

    private void Head()
    {
        Add(skin, Layer.Rider, 0.01f, new Station(Bone.RiderChest, new(0.34f, 2.00f, 0), 0.05f),
            new Station(Bone.RiderHead, new(0.43f, 2.05f, 0), 0.05f));
        Solid(new FacePaint(look.Skin, HeadCenter), Layer.Rider, HeadCenter, new(0.112f, 0.122f, 0.108f), 0);
        Solid(skin, Layer.Rider, HeadCenter + new Vector3(0.112f, -0.030f, 0), new(0.020f, 0.018f, 0.018f), 0);
        PlainPaint cap = new(look.Cap, 0.22f, 0.9f);
        shapes.Add(new HelmetSolid(rig, Bone.RiderHead, HeadCenter + new Vector3(-0.006f, 0.012f, 0), 0.136f)
        { Paint = cap, Layer = Layer.RiderGear, Blend = 0.012f });
        Solid(cap, Layer.RiderGear, HeadCenter + new Vector3(0.135f, 0.040f, 0), new(0.075f, 0.013f, 0.085f), -12);
        // Goggles: one dark glossy band across the eyes, with a strap.
        Solid(new PlainPaint(Paint.Rgb(0x1E2A3C), 0.12f, 1.3f), Layer.RiderGear, HeadCenter + new Vector3(0.082f, 0.000f, 0),
            new(0.042f, 0.034f, 0.088f), 0);
    }

    private void Solid(Paint paint, Layer layer, Vector3 center, Vector3 radii, float pitch) =>
        shapes.Add(new Ellipsoid(rig, Bone.RiderHead, center, radii, Matrix4x4.CreateRotationZ(pitch * MathF.PI / 180))
        { Paint = paint, Layer = layer, Blend = 0.01f });
}
