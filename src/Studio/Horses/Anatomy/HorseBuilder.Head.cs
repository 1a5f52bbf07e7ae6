using System.Numerics;

namespace Rosette.Studio;

public sealed partial class HorseBuilder
{
    private const float K = HeadSpace.Scale;

    /// <summary>The middle of the right eye on the head, and how far the eye stands out from there.</summary>
    private const float EyeX = 0.187f, EyeY = 0.018f, EyeZ = 0.069f, EyeDepth = 0.038f;

    /// <summary>The front of the right eye.</summary>
    public static Vector3 RightEye => HeadSpace.At(EyeX, EyeY, EyeZ + EyeDepth);

    /// <summary>A place on the head, moved with the length of the muzzle.</summary>
    private Vector3 OnFace(float x, float y, float z) => HeadSpace.At(rig.Build.AlongFace(x), y, z);

    private Station Face(float x, float top, float bottom, float halfWidth) =>
        new(Bone.Head, OnFace(x, (top + bottom) / 2, 0), (top - bottom) / 2 * K, halfWidth * K);

    private void Head()
    {
        Flesh(0.05f, 0.8f,
            Face(0.00f, 0.100f, -0.10f, 0.086f),
            Face(0.10f, 0.115f, -0.11f, 0.102f),
            Face(0.20f, 0.105f, -0.105f, 0.098f),
            Face(0.33f, 0.080f, -0.092f, 0.074f),
            Face(0.45f, 0.064f, -0.076f, 0.060f),
            Face(0.545f, 0.050f, -0.066f, 0.055f));
        foreach (int side in new[] { -1, 1 })
        {
            // Round cheek, the line of the cheekbone, nostril and eye.
            HeadPart(0.03f, (0.125f, -0.090f, side * 0.046f), (0.130f, 0.108f, 0.048f), HeadSpace.Axes(-10));
            HeadPart(0.04f, (0.552f, 0.010f, side * 0.034f), (0.052f, 0.040f, 0.027f), HeadSpace.Axes());
            HeadPart(0.03f, (0.170f, 0.078f, side * 0.066f), (0.070f, 0.026f, 0.032f), HeadSpace.Axes(-10));
            Cut(0.014f, (0.572f, 0.016f, side * 0.062f), (0.012f, 0.024f, 0.018f), HeadSpace.Axes(-35, side * 25));
            Eye(side);
            Ear(side);
        }
        // Upper lip and chin.
        HeadPart(0.05f, (0.560f, -0.030f, 0), (0.052f, 0.036f, 0.042f), HeadSpace.Axes());
        HeadPart(0.03f, (0.525f, -0.076f, 0), (0.052f, 0.024f, 0.036f), HeadSpace.Axes());
    }

    private void HeadPart(float blend, (float X, float Y, float Z) at, (float X, float Y, float Z) radii, Matrix4x4 axes) =>
        shapes.Add(new Ellipsoid(rig, Bone.Head, OnFace(at.X, at.Y, at.Z), new Vector3(radii.X, radii.Y, radii.Z) * K, axes)
        { Paint = coat, Blend = blend });

    private void Cut(float blend, (float X, float Y, float Z) at, (float X, float Y, float Z) radii, Matrix4x4 axes) =>
        shapes.Add(new Ellipsoid(rig, Bone.Head, OnFace(at.X, at.Y, at.Z), new Vector3(radii.X, radii.Y, radii.Z) * K, axes)
        { Paint = new PlainPaint(Paint.Rgb(0x2A1715), 0.6f, 0.2f), Blend = blend, Carves = true });

    private void Eye(int side)
    {
        float size = rig.Build.Eyes, radius = 0.055f * size;
        Matrix4x4 axes = HeadSpace.Axes(0, side * 12, side * -8);
        Vector3 radii = new Vector3(radius * 1.08f, radius, EyeDepth) * K;
        shapes.Add(new Ellipsoid(rig, Bone.Head, HeadSpace.At(EyeX, EyeY, side * EyeZ), radii, axes)
        { Paint = new EyePaint(look.Coat.Iris, radius * K), Layer = Layer.Eye, Blend = 0.001f });

        // Soft lids of skin. The upper one is highest towards the back: that looks friendly, the opposite looks angry.
        Station Lid(float angle, float reach, float z, float r)
        {
            float a = angle * MathF.PI / 180;
            reach *= size;
            return new(Bone.Head, HeadSpace.At(EyeX + MathF.Cos(a) * reach * 1.08f, EyeY + MathF.Sin(a) * reach, side * z), r * K);
        }
        Vector3 across = Vector3.UnitZ;
        shapes.Add(new Tube(
            rig, across, 1, Lid(15, 0.055f, 0.075f, 0.005f), Lid(65, 0.055f, 0.085f, 0.010f),
            Lid(115, 0.053f, 0.088f, 0.012f), Lid(160, 0.053f, 0.088f, 0.010f), Lid(205, 0.056f, 0.083f, 0.006f))
        { Paint = coat, Blend = 0.012f });
        shapes.Add(new Tube(
            rig, across, 1, Lid(205, 0.056f, 0.083f, 0.006f), Lid(245, 0.056f, 0.081f, 0.007f),
            Lid(285, 0.055f, 0.080f, 0.007f), Lid(325, 0.055f, 0.080f, 0.007f), Lid(375, 0.055f, 0.074f, 0.005f))
        { Paint = coat, Blend = 0.012f });
        // A lowered lid is a cap of skin over the eye, deeper at the back: gentle or dreamy, never cross. It ends below the brow, or it
        // would stand out beside the forehead like a lump.
        if (look.Lids > 0)
            shapes.Add(new Ellipsoid(rig, Bone.Head, OnFace(EyeX - 0.012f, EyeY + (0.054f - 0.034f * look.Lids) * size, side * 0.066f),
                new Vector3(0.066f * size, 0.024f * size, 0.040f) * K, HeadSpace.Axes(-16, side * 12, side * -8))
            { Paint = coat, Blend = 0.012f });
        // A dark lash line keeps the eye readable on small cards. A lowered lid covers its front end.
        PlainPaint lash = new(Paint.Rgb(0x120C0C), 0.5f, 0.3f);
        shapes.Add(new Tube(
            rig, across, 1, Lid(look.Lids > 0 ? 90 : 40, 0.046f, 0.090f, 0.002f), Lid(80, 0.043f, 0.097f, 0.004f),
            Lid(120, 0.042f, 0.099f, 0.0055f), Lid(160, 0.044f, 0.098f, 0.0055f), Lid(195, 0.062f, 0.092f, 0.002f))
        { Paint = lash, Layer = Layer.Hair, Blend = 0.002f });
    }

    private void Ear(int side)
    {
        // Leaf-shaped: narrow foot, widest in the middle, pointed tip; the hollow looks forward and outward.
        float back = (side < 0 ? look.Ears.X : look.Ears.Y) * MathF.PI / 180;
        Vector3 open = Vector3.Normalize(new Vector3(0.75f, 0, side * 0.65f)), across = new(open.Z, 0, -open.X);
        Vector3 foot = HeadSpace.At(0, 0.075f, side * 0.052f);
        Matrix4x4 turn = Matrix4x4.CreateRotationZ(back) * Matrix4x4.CreateRotationX(side * back * 0.35f);

        Station Leaf(float x, float y, float z, float depth, float width, float forward = 0)
        {
            Vector3 place = HeadSpace.At(x, y, side * z) + open * forward * K;
            return new(Bone.Head, foot + Vector3.Transform(place - foot, turn), depth * K, width * K);
        }

        shapes.Add(new Tube(rig, Vector3.TransformNormal(across, turn), 1, Leaf(0.000f, 0.075f, 0.052f, 0.026f, 0.028f),
            Leaf(-0.030f, 0.135f, 0.062f, 0.026f, 0.040f), Leaf(-0.062f, 0.195f, 0.066f, 0.018f, 0.033f),
            Leaf(-0.090f, 0.255f, 0.058f, 0.003f, 0.003f))
        { Paint = coat, Blend = 0.018f });
        shapes.Add(new Tube(rig, Vector3.TransformNormal(across, turn), 1, Leaf(-0.020f, 0.115f, 0.060f, 0.014f, 0.012f, 0.022f),
            Leaf(-0.042f, 0.155f, 0.066f, 0.020f, 0.024f, 0.022f), Leaf(-0.068f, 0.205f, 0.067f, 0.013f, 0.017f, 0.015f),
            Leaf(-0.080f, 0.232f, 0.064f, 0.004f, 0.005f, 0.008f))
        { Paint = new PlainPaint(Vector3.Lerp(look.Coat.Points, Paint.Rgb(0xC98F7C), 0.45f), 0.7f, 0.1f), Blend = 0.008f, Carves = true });
    }
}
