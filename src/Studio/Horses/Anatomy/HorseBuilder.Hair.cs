using System.Numerics;

namespace Rosette.Studio;

public sealed partial class HorseBuilder
{
    private float Random(int n) => Noise.Hash(n, look.Seed, 91);

    private void Hair()
    {
        HairPaint paint = new(look.Coat.Mane, look.Coat.ManeTips, look.ManeGlow);
        if (look.Mane != ManeStyle.Hogged)
        {
            Mane(paint);
            Forelock(paint);
        }

        if (look.Rendition.HasTail)
            Tail(paint);
    }

    private Tube Lock(HairPaint paint, int number, Vector3 side, params Station[] stations)
    {
        Tube hair = new(rig, side, 1, stations) { Paint = paint, Layer = Layer.Hair, Blend = 0.012f, Seed = Random(number) };
        shapes.Add(hair);
        return hair;
    }

    /// <summary>Follows the neck from the withers (0) and runs out on the skull between the ears (1). In the pose, not at rest.</summary>
    private (Vector3 Point, Vector3 Out, Bone Bone) CrestAt(Tube neckTube, float t)
    {
        const float Nape = 0.84f;
        if (t < Nape)
            return neckTube.Crest(float.Lerp(0.75f, 2.9f, t / Nape));
        Vector3 poll = rig.ToPose(Bone.Head, HeadSpace.At(-0.005f, 0.100f, 0));
        return (
            Vector3.Lerp(neckTube.Crest(3).Point, poll, (t - Nape) / (1 - Nape)),
            rig.TurnToPose(Bone.Head, new(-0.35f, 0.94f, 0)),
            Bone.Head);
    }

    /// <summary>Locks roll over the crest and lie on the side of the neck; the wind lays them back along the crest instead.</summary>
    private void Mane(HairPaint paint)
    {
        const int Count = 18;
        Tube neckTube = new(rig, Vector3.UnitZ, 1, NeckStations) { Paint = paint };
        float length = look.Mane switch { ManeStyle.Short => 0.16f, ManeStyle.Flowing => 0.32f, _ => 0.46f };
        float full = look.Mane == ManeStyle.Wild ? 1.25f : 1;
        float wind = rig.Wind, calm = 1 - wind;
        Sculpture skin = new(shapes.Where(shape => shape.Layer == Layer.Flesh));

        // While the forehand is low, the short locks behind a scarf would lie on the back as a lump: the mane begins above it.
        bool isLow = rig.TurnToPose(Bone.Chest, Vector3.UnitX).Y < -0.1f;
        int first = isLow && look.Charms.Any(static charm => charm.Kind == CharmKind.Scarf) ? 11 : 0;
        for (int i = first; i < Count; i++)
        {
            float t = (i + 0.4f) / Count;
            (Vector3 root, Vector3 outward, Bone bone) = CrestAt(neckTube, t);
            Vector3 side = rig.TurnToPose(bone, Vector3.UnitZ), back = Vector3.Normalize(Vector3.Cross(side, outward));

            int way = look.Rendition.HasManeOnBothSides && i % 2 == 0 ? -1 : 1;
            side *= way;
            float l = length * (0.8f + 0.4f * Random(i)) * (0.65f + 0.35f * MathF.Sin(t * MathF.PI))
                * (0.45f + 0.55f * Paint.Smooth(0, 0.25f, t));
            Vector3 hanging = Vector3.Normalize(-outward * 0.7f - Vector3.UnitY * 0.6f + back * (0.1f + 0.25f * Random(i + 40)));
            Vector3 blown = Vector3.Normalize(back + outward * (0.70f - 0.55f * Random(i + 60)));
            Vector3 fall = Vector3.Normalize(Vector3.Lerp(hanging, blown, wind)) * l;
            // Towards the poll the locks have to clear the skull.
            float drape = calm * (0.112f + 0.034f * Paint.Smooth(0.55f, 0.85f, t));
            Vector3 sway = side * (0.02f * (Random(i + 20) - 0.5f));
            Station S(Vector3 posed, float h, float w, bool free = false)
            {
                Bone carrier = free ? Bone.Mane : bone;
                return new(carrier, rig.ToRest(carrier, posed), h * full, w * full);
            }

            Tube hair = Lock(paint, i, Vector3.Normalize(new Vector3(0, 0.25f, way)),
                S(root - outward * 0.030f, 0.036f, 0.024f),
                S(root + outward * 0.022f + side * (0.4f * drape) + fall * 0.12f, 0.040f, 0.025f),
                S(root + outward * (0.02f + 0.02f * wind) + side * drape + fall * 0.5f + sway, 0.037f, 0.021f, free: true),
                S(root + side * (1.12f * drape) + fall + sway * 2, 0.003f, 0.003f, free: true));
            hair.EndUnder(skin);
        }
    }

    private void Forelock(HairPaint paint)
    {
        for (int i = 0; i < 6; i++)
        {
            float z = (i - 2.5f) * 0.014f;
            float l = 0.12f + 0.07f * Random(i + 70);
            Station S(float x, float y, float side, float h, float w) => new(Bone.Head, HeadSpace.At(x, y, side), h * K, w * K);
            Lock(paint, 70 + i, Vector3.UnitZ,
                S(-0.040f, 0.090f, z * 0.6f, 0.016f, 0.018f),
                S(0.010f, 0.122f, z, 0.016f, 0.018f),
                S(0.015f + l * 0.55f, 0.119f, z * 1.9f + 0.008f, 0.012f, 0.016f),
                S(0.015f + l, 0.108f, z * 2.4f + 0.022f, 0.002f, 0.002f));
        }
    }

    /// <summary>The tail hangs in the rest pose; its bones lift it when the horse runs.</summary>
    private void Tail(HairPaint paint)
    {
        for (int i = 0; i < 9; i++)
        {
            float a = i * 2.4f, spread = 0.045f * MathF.Sqrt(i / 8f);
            Vector3 off = new(MathF.Cos(a) * spread, 0, MathF.Sin(a) * spread);
            float tip = 0.46f - 0.26f * Random(i + 80);
            Lock(paint, 80 + i, Vector3.UnitZ,
                new Station(Bone.Hips, new Vector3(-0.75f, 1.42f, 0) + off * 0.3f, 0.030f, 0.030f),
                new Station(Bone.TailRoot, new Vector3(-0.875f, 1.35f, 0) + off * 0.8f, 0.040f, 0.036f),
                new Station(Bone.TailMiddle, new Vector3(-0.935f, 1.10f, 0) + off * 1.5f, 0.050f, 0.042f),
                new Station(Bone.TailTip, new Vector3(-0.945f, 0.84f, 0) + off * 1.7f, 0.042f, 0.036f),
                new Station(Bone.TailTip, new Vector3(-0.90f, tip, 0) + off * 0.5f, 0.003f, 0.003f));
        }
    }
}
