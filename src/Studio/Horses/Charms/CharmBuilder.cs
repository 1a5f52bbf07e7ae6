using System.Numerics;

namespace Rosette.Studio;

/// <summary>Makes charms from balls, cones and strands. Each sits on a seat of its own on the head: y leads away from it.</summary>
public sealed partial class CharmBuilder(Charm charm, Rig rig, Rendition rendition)
{
    private const float K = HeadSpace.Scale;
    private static readonly Vector3 Gold = Paint.Rgb(0xF2B632);

    private readonly List<Shape> parts = [];
    private readonly Paint cloth = new PlainPaint(charm.Color, 0.6f, 0.35f), trim = new PlainPaint(charm.Trim, 0.55f, 0.4f);
    private readonly Paint metal = new PlainPaint(Gold, 0.16f, 1.3f), gem = new PlainPaint(charm.Color, 0.08f, 1.8f);
    private Vector3 seat;
    private Matrix4x4 axes;

    public static List<Shape> Build(Charm charm, Rig rig, Rendition rendition)
    {
        CharmBuilder builder = new(charm, rig, rendition);
        builder.Make();
        return builder.parts;
    }

    private void Make()
    {
        Action make = charm.Kind switch
        {
            CharmKind.Scarf => Scarf,
            CharmKind.Bow => Bow,
            CharmKind.Bell => Bell,
            CharmKind.Pearls => Pearls,
            CharmKind.Flower => Flower,
            CharmKind.Wreath => Wreath,
            CharmKind.Feather => Feathers,
            CharmKind.Star => BrowStar,
            CharmKind.Moon => BrowMoon,
            CharmKind.Glasses => Glasses,
            CharmKind.PartyHat => PartyHat,
            CharmKind.TopHat => TopHat,
            CharmKind.Bowler => Bowler,
            CharmKind.StrawHat => StrawHat,
            CharmKind.SailorCap => SailorCap,
            CharmKind.RainHat => RainHat,
            CharmKind.BobbleHat => BobbleHat,
            CharmKind.Lamp => Lamp,
            CharmKind.Cavalier => Cavalier,
            CharmKind.Mortarboard => Mortarboard,
            CharmKind.WizardHat => WizardHat,
            CharmKind.Bonnet => Bonnet,
            CharmKind.Tiara => Tiara,
            CharmKind.Crown => Crown,
            CharmKind.Chanfron => Chanfron,
            CharmKind.Wings => Wings,
            CharmKind.Plume => Plume,
            _ => throw new ArgumentOutOfRangeException(nameof(charm), charm.Kind, "Nobody knows how to make this charm."),
        };
        make();
    }

    private void Sit(float x, float y, float z, float pitch = 0, float roll = 0, float yaw = 0) =>
        (seat, axes) = (HeadSpace.At(rig.Build.AlongFace(x), y, z), HeadSpace.Axes(pitch, yaw, roll));

    /// <summary>Hats sit before the ears, upright and a little to the side.</summary>
    private void SitAsHat() => Sit(0.030f, 0.118f, 0.012f, 24, 9);

    private Vector3 At(float x, float y, float z) => seat + Vector3.TransformNormal(new Vector3(x, y, z) * K, axes);

    private void Ball(
        Paint paint, float x, float y, float z, float rx, float ry, float rz, float pitch = 0, float yaw = 0, float blend = 0.004f)
    {
        Matrix4x4 turned = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateRotationZ(pitch * MathF.PI / 180) * axes;
        parts.Add(new Ellipsoid(rig, Bone.Head, At(x, y, z), new Vector3(rx, ry, rz) * K, turned)
        { Paint = paint, Layer = Layer.Charm, Blend = blend });
    }

    private void Cone(Paint paint, float y, float height, float bottom, float top, float rim = 0.004f, float x = 0, float z = 0,
        float blend = 0.004f) =>
        parts.Add(new ConeSolid(rig, Bone.Head, At(x, y, z), axes, height * K, bottom * K, top * K, rim * K)
        { Paint = paint, Layer = Layer.Charm, Blend = blend });

    /// <summary>A soft strand; its last number is the thickness, which ends in a point if it is small.</summary>
    private void Strand(Paint paint, float flat, params (float X, float Y, float Z, float Thick)[] way) =>
        parts.Add(new Tube(rig, Vector3.TransformNormal(Vector3.UnitZ, axes), 1,
            [.. way.Select(s => new Station(Bone.Head, At(s.X, s.Y, s.Z), s.Thick * K, s.Thick * K * flat))])
        { Paint = paint, Layer = Layer.Charm, Blend = 0.003f });

    /// <summary>A place on the skin of the neck.</summary>
    /// <param name="place">From 0 near the chest to 1 at the throat.</param>
    /// <param name="angle">0 is below the windpipe, half a turn further the crest.</param>
    public static Vector3 AroundNeck(float place, float angle)
    {
        Vector3 middle = Vector3.Lerp(new(0.56f, 1.465f, 0), new(0.80f, 1.77f, 0), place);
        Vector3 across = new(0.81f, -0.58f, 0);
        return middle + across * MathF.Cos(angle) * float.Lerp(0.215f, 0.170f, place)
            + Vector3.UnitZ * MathF.Sin(angle) * float.Lerp(0.126f, 0.098f, place);
    }

    /// <summary>A band around the neck, from 0 near the chest to 1 at the throat.</summary>
    private void NeckBand(Paint paint, float place, float width, float thickness)
    {
        Vector3 at = Vector3.Lerp(new(0.56f, 1.465f, 0), new(0.80f, 1.77f, 0), place);
        parts.Add(new Wrap(rig, Bone.NeckHigh, at, new(0.32f, width, 0.3f), Matrix4x4.CreateRotationZ(-0.62f), thickness)
        { Paint = paint, Layer = Layer.Charm, Blend = 0.006f, Soft = thickness * 0.8f });
    }
}
