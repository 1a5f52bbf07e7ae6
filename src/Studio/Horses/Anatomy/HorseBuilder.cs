using System.Numerics;

namespace Rosette.Studio;

/// <summary>Assembles the horse from its parts. All numbers are metres in the rest pose.</summary>
public sealed partial class HorseBuilder(HorseLook look, Rig rig)
{
    private readonly List<Shape> shapes = [];
    private readonly CoatPaint coat = new(look, rig.Build);

    public static List<Shape> Build(HorseLook look, Rig rig)
    {
        HorseBuilder builder = new(look, rig);
        builder.Trunk();
        builder.Neck();
        builder.Head();
        for (int leg = 0; leg < 4; leg++)
            builder.UpperLeg(leg);
        builder.Muscles();
        for (int leg = 0; leg < 4; leg++)
            builder.LowerLeg(leg);
        builder.Hair();
        builder.Tack();
        return [.. builder.shapes, .. look.Charms.SelectMany(charm => CharmBuilder.Build(charm, rig, look.Rendition))];
    }

    private void Flesh(float blend, float cap, params Station[] stations) =>
        shapes.Add(new Tube(rig, Vector3.UnitZ, cap, stations) { Paint = coat, Blend = blend });

    private void Hollow(float blend, Bone bone, Vector3 center, Vector3 radii, float tilt) =>
        shapes.Add(new Ellipsoid(rig, bone, center, radii, Matrix4x4.CreateRotationZ(tilt * MathF.PI / 180))
        { Paint = null, Blend = blend, Carves = true });

    /// <summary>A station given by the outline: where its top and bottom lie in the side view.</summary>
    private static Station Profile(Bone bone, float x, float top, float bottom, float halfWidth) =>
        new(bone, new Vector3(x, (top + bottom) / 2, 0), (top - bottom) / 2, halfWidth);

    private void Trunk()
    {
        Flesh(0.05f, 0.62f,
            Profile(Bone.Chest, 0.50f, 1.43f, 1.00f, 0.165f),
            Profile(Bone.Chest, 0.32f, 1.55f, 0.87f, 0.215f),
            Profile(Bone.Chest, 0.06f, 1.495f, 0.85f, 0.250f),
            Profile(Bone.Hips, -0.22f, 1.49f, 0.90f, 0.250f),
            Profile(Bone.Hips, -0.45f, 1.53f, 0.99f, 0.240f),
            Profile(Bone.Hips, -0.65f, 1.46f, 1.07f, 0.190f));
        // The withers stand out as a ridge in front of the back.
        Flesh(
            0.10f, 1,
            new Station(Bone.Chest, new(0.40f, 1.50f, 0), 0.070f, 0.05f),
            new Station(Bone.Chest, new(0.12f, 1.47f, 0), 0.045f, 0.05f));
    }

    private static readonly Station[] NeckStations =
    [
        new(Bone.Chest, new(0.36f, 1.26f, 0), 0.270f, 0.155f),
        new(Bone.NeckLow, new(0.56f, 1.465f, 0), 0.220f, 0.124f),
        new(Bone.NeckHigh, new(0.72f, 1.675f, 0), 0.176f, 0.098f),
        new(Bone.Head, new(0.925f, 1.915f, 0), 0.146f, 0.084f),
    ];

    private void Neck() => Flesh(0.10f, 0.6f, NeckStations);

    private void UpperLeg(int leg)
    {
        float side = leg % 2 == 0 ? -1 : 1;
        if (leg < 2)
        {
            // Shoulder blade, then the upper arm back to the elbow.
            Flesh(0.05f, 1,
                new Station(Bone.Chest, new(0.33f, 1.41f, side * 0.115f), 0.12f, 0.072f),
                new Station(Bones.Leg(leg, 0), new(0.50f, 1.17f, side * 0.132f), 0.120f, 0.080f));
            Flesh(0.07f, 1,
                new Station(Bones.Leg(leg, 0), new(0.48f, 1.13f, side * 0.13f), 0.105f, 0.07f),
                new Station(Bones.Leg(leg, 1), new(0.385f, 0.98f, side * 0.13f), 0.09f, 0.06f));
            return;
        }
        // Buttock, then the thigh; two pieces, because they fold sharply in the gallop.
        Flesh(0.12f, 0.9f,
            new Station(Bone.Hips, new(-0.55f, 1.32f, side * 0.11f), 0.20f, 0.10f),
            new Station(Bones.Leg(leg, 0), new(-0.565f, 1.14f, side * 0.135f), 0.197f, 0.092f));
        Flesh(0.10f, 0.9f,
            new Station(Bones.Leg(leg, 0), new(-0.565f, 1.13f, side * 0.133f), 0.193f, 0.088f),
            new Station(Bones.Leg(leg, 1), new(-0.540f, 0.97f, side * 0.125f), 0.150f, 0.066f));
    }

    /// <summary>Shallow hollows behind the shoulder, in front of the hip and along the neck: an athlete, not a balloon.</summary>
    private void Muscles()
    {
        foreach (int side in new[] { -1, 1 })
        {
            Hollow(0.07f, Bone.Chest, new(0.205f, 1.20f, side * 0.325f), new(0.045f, 0.20f, 0.085f), 18);
            Hollow(0.08f, Bone.Hips, new(-0.27f, 1.32f, side * 0.325f), new(0.075f, 0.13f, 0.080f), -22);
            Hollow(0.08f, Bone.NeckLow, new(0.62f, 1.37f, side * 0.233f), new(0.19f, 0.045f, 0.085f), 52);
            Hollow(0.08f, Bone.Hips, new(-0.70f, 1.07f, side * 0.292f), new(0.040f, 0.20f, 0.08f), 14);
        }
    }

    private void LowerLeg(int leg)
    {
        bool front = leg < 2;
        float z = (leg % 2 == 0 ? -1 : 1) * (front ? Skeleton.FrontTrack : Skeleton.HindTrack);
        Bone upper = Bones.Leg(leg, 1), cannon = Bones.Leg(leg, 2), foot = Bones.Leg(leg, 3);
        float ankle;
        if (front)
        {
            ankle = 0.42f;
            Flesh(0.05f, 1,
                new Station(upper, new(0.385f, 0.97f, z), 0.092f, 0.062f),
                new Station(upper, new(0.405f, 0.80f, z), 0.070f, 0.052f),
                new Station(upper, new(0.42f, 0.60f, z), 0.046f, 0.042f));
            Flesh(
                0.03f, 1,
                new Station(upper, new(0.425f, 0.565f, z), 0.049f, 0.046f),
                new Station(cannon, new(0.424f, 0.51f, z), 0.045f, 0.043f));
            Flesh(
                0.03f, 1,
                new Station(cannon, new(0.418f, 0.50f, z), 0.039f, 0.033f),
                new Station(cannon, new(0.418f, 0.24f, z), 0.037f, 0.032f));
        }
        else
        {
            ankle = -0.69f;
            Flesh(0.06f, 1,
                new Station(upper, new(-0.53f, 0.95f, z), 0.138f, 0.066f),
                new Station(upper, new(-0.615f, 0.79f, z), 0.090f, 0.055f),
                new Station(upper, new(-0.705f, 0.635f, z), 0.052f, 0.042f));
            // The point of the hock, with its tendon running up the back of the leg.
            Flesh(0.035f, 1, new Station(upper, new(-0.695f, 0.78f, z), 0.018f, 0.018f),
                new Station(cannon, new(-0.768f, 0.650f, z), 0.026f, 0.025f));
            Flesh(0.04f, 1, new Station(cannon, new(-0.722f, 0.615f, z), 0.055f, 0.045f),
                new Station(cannon, new(-0.715f, 0.53f, z), 0.046f, 0.039f));
            Flesh(
                0.03f, 1,
                new Station(cannon, new(-0.712f, 0.52f, z), 0.043f, 0.035f),
                new Station(cannon, new(-0.693f, 0.24f, z), 0.038f, 0.033f));
        }
        Flesh(0.025f, 1, new Station(cannon, new(ankle - 0.004f, 0.222f, z), 0.046f, 0.041f),
            new Station(foot, new(ankle - 0.002f, 0.205f, z), 0.045f, 0.041f));
        Flesh(0.03f, 1, new Station(foot, new(ankle + 0.005f, 0.20f, z), 0.038f, 0.036f),
            new Station(foot, new(ankle + 0.05f, 0.105f, z), 0.042f, 0.041f));
        Hoof(foot, new Vector3(ankle + 0.055f, 0, z));
    }

    private void Hoof(Bone foot, Vector3 at)
    {
        shapes.Add(new HoofSolid(rig, foot, at, 0.092f, 0.049f, 0.066f) { Paint = new HoofPaint(), Layer = Layer.Hoof, Blend = 0.004f });
    }
}
