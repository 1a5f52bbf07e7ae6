using System.Numerics;

namespace Rosette.Studio;

public sealed partial class HorseBuilder
{
    private void Tack()
    {
        Tack tack = look.Tack;
        if (tack.Hood is { } hood)
            Hood(hood);
        if (tack.Ears is { } ears)
            EarCovers(ears);
        if (tack.Bridle is { } leather)
            Bridle(leather);
        if (tack.BrowBand is { } band)
            BrowBand(band);
        if (tack.CheekPieces is { } cheeks)
            CheekPieces(cheeks);
        if (tack.ShadowRoll is { } wool)
            ShadowRoll(wool);
        if (tack.Blinkers is { } cups)
            Blinkers(cups);
        if (tack.Pacifier is { } mesh)
            Pacifier(mesh);
        if (tack.Rug is { } rug)
            Rug(rug);
        if (tack.Collar is { } collar)
            Collar(collar);
        if (tack.SaddleCloth is { } cloth)
            SaddleCloth(cloth);
        if (tack.Saddle is { } saddle)
            Saddle(saddle);
        if (tack.Bandages is { } bandage)
            for (int leg = 0; leg < 4; leg++)
                if (tack.BandagedLegs[leg])
                    Bandage(leg, bandage);
    }

    /// <summary>It leaves out what the forelock covers, which would only show as a fleck between two locks.</summary>
    private void BrowBand(Paint band) => Strap(band, (0.082f, 0.17f), (0.052f, 0.00f), 0.020f, 0.012f, new Ellipsoid(
        rig, Bone.Head, HeadSpace.At(0.075f, 0.12f, 0.008f), new Vector3(0.04f, 0.05f, 0.05f) * K, HeadSpace.Axes())
    { Paint = band });

    private void EarCovers(Paint cloth)
    {
        foreach (int side in new[] { -1, 1 })
            shapes.Add(new Wrap(rig, Bone.Head, HeadSpace.At(-0.050f, 0.205f, side * 0.09f), new Vector3(0.13f, 0.105f, 0.088f) * K,
                HeadSpace.Axes(), 0.005f)
            { Paint = cloth, Layer = Layer.Tack, Blend = 0.003f });
    }

    /// <summary>Only horses of the course wear them, painted on the cheek behind the eye: so they lie flat.</summary>
    private void Blinkers(Paint leather)
    {
        foreach (int side in new[] { -1, 1 })
            shapes.Add(new BlinkerSolid(rig, HeadSpace.At(0.090f, 0.006f, side * 0.114f), 0.052f * K, HeadSpace.Axes(24, side * -65))
            { Paint = leather, Layer = Layer.Tack, Blend = 0.010f });
    }

    /// <summary>Domes of fine mesh over the eyes.</summary>
    private void Pacifier(Paint mesh)
    {
        foreach (int side in new[] { -1, 1 })
            shapes.Add(new Ellipsoid(rig, Bone.Head, OnFace(0.187f, 0.020f, side * 0.076f), new Vector3(0.076f, 0.070f, 0.058f) * K,
                HeadSpace.Axes(0, side * 12))
            { Paint = mesh, Layer = Layer.Tack, Blend = 0.003f });
    }

    private void HeadBand(
        Paint paint, float thickness, float soft, (float X, float Y) at, (float X, float Y) half, float pitch, Shape? opening = null) =>
        shapes.Add(new Wrap(rig, Bone.Head, OnFace(at.X, at.Y, 0), new Vector3(half.X, half.Y, 0.16f) * K, HeadSpace.Axes(pitch), thickness)
        { Paint = paint, Layer = Layer.Tack, Blend = 0.004f, Soft = soft, Opening = opening });

    private void Bridle(Paint leather)
    {
        // Noseband, brow band, then the cheek strap in two pieces that leave the eye free.
        Strap(leather, (0.385f, 0.16f), (0.385f, -0.16f));
        if (look.Rendition.HasBrowStrap)
            Strap(leather, (0.075f, 0.15f), (0.050f, 0.01f));
        Strap(leather, look.Rendition.CheekStrap, (0.100f, -0.058f));
        Strap(leather, (0.097f, -0.056f), (0.462f, -0.036f));
        foreach (int side in new[] { -1, 1 })
            shapes.Add(new Ring(
                rig, Bone.Head, OnFace(0.474f, -0.040f, side * 0.062f), 0.020f * K, 0.0055f * K, HeadSpace.Axes(0, side * 12))
            { Paint = new PlainPaint(Paint.Rgb(0xE6D9A8), 0.15f, 1.2f), Layer = Layer.Tack, Blend = 0.003f });
    }

    /// <summary>A leather strap around the head between two points of its side view.</summary>
    private void Strap(
        Paint leather, (float X, float Y) from, (float X, float Y) to, float width = 0.0095f, float thickness = 0.007f,
        Shape? opening = null)
    {
        float dx = to.X - from.X, dy = to.Y - from.Y;
        HeadBand(leather, thickness, 0.004f, ((from.X + to.X) / 2, (from.Y + to.Y) / 2), (MathF.Sqrt(dx * dx + dy * dy) / 2, width),
            MathF.Atan2(dy, dx) * 180 / MathF.PI, opening);
    }

    private void Hood(Paint cloth)
    {
        Ellipsoid Opening(int side) =>
            new(rig, Bone.Head, HeadSpace.At(0.187f, 0.022f, side * 0.09f), new Vector3(0.068f, 0.062f, 0.05f) * K, HeadSpace.Axes())
            { Paint = coat };
        foreach (int side in new[] { -1, 1 })
            shapes.Add(new Wrap(rig, Bone.Head, HeadSpace.At(0.15f, 0.09f, side * 0.1f), new Vector3(0.20f, 0.21f, 0.1f) * K,
                HeadSpace.Axes(), 0.005f)
            { Paint = cloth, Layer = Layer.Tack, Blend = 0.003f, Opening = Opening(side) });
    }

    private void Rug(Paint cloth) =>
        shapes.Add(new BackCloth(rig, new(-0.15f, 1.365f, 0), new(0.42f, 0.235f, 0.5f), 0.013f)
        { Paint = cloth, Layer = Layer.Tack, Blend = 0.010f, Soft = 0.008f });

    /// <summary>It ends under a rug or saddle; without them it runs on over the back like a sash.</summary>
    private void Collar(Paint leather)
    {
        void Strap(float x, float y, float length) =>
            shapes.Add(new Wrap(rig, Bone.Chest, new(x, y, 0), new(length, 0.030f, 0.3f), Matrix4x4.CreateRotationZ(-0.45f), 0.012f)
            { Paint = leather, Layer = Layer.Tack, Blend = 0.004f, Soft = 0.006f });

        PlainPaint gold = new(Paint.Rgb(0xF2B632), 0.16f, 1.3f);
        Strap(0.46f, 1.22f, 0.30f);
        if (look.Tack is { Rug: null, SaddleCloth: null })
            Strap(-0.026f, 1.455f, 0.25f);
        shapes.Add(new Ellipsoid(rig, Bone.Chest, new(0.655f, 1.135f, 0), new(0.035f, 0.058f, 0.058f), Matrix4x4.CreateRotationZ(0.25f))
        { Paint = gold, Layer = Layer.Tack, Blend = 0.004f });
    }

    private void SaddleCloth(Vector3 color)
    {
        Vector3 half = new(0.225f, 0.24f, 0.4f);
        shapes.Add(new Wrap(rig, Bone.Chest, new(0.055f, 1.40f, 0), half, Matrix4x4.CreateRotationZ(0.03f), 0.012f)
        { Paint = new ClothPaint(color, half), Layer = Layer.Tack, Blend = 0.003f, Soft = 0.008f });
    }

    /// <summary>A light racing saddle: a flap on each side, a seat that rises before and behind the rider, and the girth.</summary>
    private void Saddle(Paint leather)
    {
        void Pad(float x, float y, float length, float height, float thickness, float round, float tilt) =>
            shapes.Add(new Wrap(rig, Bone.Chest, new(x, y, 0), new(length, height, 0.4f), Matrix4x4.CreateRotationZ(tilt), thickness)
            { Paint = leather, Layer = Layer.Tack, Blend = 0.014f, Soft = 0.02f, Round = round });
        void Rise(float x, float y, float length, float height, float width) =>
            shapes.Add(new Ellipsoid(rig, Bone.Chest, new(x, y, 0), new(length, height, width), Matrix4x4.CreateRotationZ(0.1f))
            { Paint = leather, Layer = Layer.Tack, Blend = 0.04f });

        Pad(0.085f, 1.430f, 0.125f, 0.165f, 0.018f, 0.10f, 0.15f);
        Pad(0.055f, 1.540f, 0.150f, 0.070f, 0.026f, 0.06f, 0.05f);
        Rise(0.185f, 1.555f, 0.035f, 0.036f, 0.085f);
        Rise(-0.070f, 1.530f, 0.060f, 0.036f, 0.125f);
        shapes.Add(new Wrap(rig, Bone.Chest, new(0.11f, 1.175f, 0), new(0.028f, 0.335f, 0.4f), Matrix4x4.Identity, 0.016f)
        { Paint = leather, Layer = Layer.Tack, Blend = 0.004f, Soft = 0.006f });
    }

    private void Bandage(int leg, Paint cloth)
    {
        bool front = leg < 2;
        float z = (leg % 2 == 0 ? -1 : 1) * (front ? Skeleton.FrontTrack : Skeleton.HindTrack);
        shapes.Add(new Wrap(
            rig, Bones.Leg(leg, 2), new(front ? 0.418f : -0.70f, 0.355f, z), new(0.08f, 0.115f, 0.07f), Matrix4x4.Identity, 0.009f)
        { Paint = cloth, Layer = Layer.Tack, Blend = 0.003f, Soft = 0.008f });
    }
}
