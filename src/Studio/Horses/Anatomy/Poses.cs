namespace Rosette.Studio;

public enum Stance { Standing, Proud, Trotting, Pawing, Kicking, Bowing, Rearing, Galloping }

/// <summary>
/// Still poses for cards. The painter stands before the horse on its right, so the left legs are the ones that reach ahead:
/// where the right ones did, two legs would look like one.
/// </summary>
public static class Poses
{
    public static Pose Of(Stance stance) => stance switch
    {
        Stance.Standing => Standing(),
        Stance.Proud => Proud(),
        Stance.Trotting => Trotting(),
        Stance.Pawing => Pawing(),
        Stance.Kicking => Kicking(),
        Stance.Bowing => Bowing(),
        Stance.Rearing => Rearing(),
        _ => Gallop.At(0.34f).ChangeLead(),
    };

    /// <summary>Head and neck for a portrait, turned a little towards the viewer.</summary>
    public static Pose Portrait(float turn = -14, float nod = 0, float wind = 0.25f) => new Pose { Wind = wind }
        .Turn(Bone.NeckLow, 4, turn * 0.3f).Turn(Bone.NeckHigh, 6 + nod * 0.5f, turn * 0.6f).Turn(Bone.Head, nod, turn);

    /// <summary>At ease, one hind leg rested, the head turned to whoever comes.</summary>
    public static Pose Standing()
    {
        Pose pose = new() { Wind = 0.1f };
        pose.Turn(Bone.NeckLow, 3, -8).Turn(Bone.NeckHigh, 4, -20).Turn(Bone.Head, 2, -34, 3);
        pose.Turn(Bone.TailRoot, -14).Turn(Bone.TailMiddle, -10).Turn(Bone.TailTip, -4);
        Leg(pose, 0, 8, 7, 7, 4);
        Leg(pose, 1, -5, -4, -4, -2);
        Leg(pose, 2, 10, 16, 2, -16);
        return Leg(pose, 3, -5, -5, -5, -4);
    }

    /// <summary>Diagonal legs together, the tail carried high.</summary>
    public static Pose Trotting()
    {
        Pose pose = new() { Wind = 0.45f, Hop = 0.04f };
        pose.Turn(Bone.Hips, 3).Turn(Bone.Chest, 4).Turn(Bone.NeckLow, 9).Turn(Bone.NeckHigh, 9, -6).Turn(Bone.Head, -4, -14);
        pose.Turn(Bone.TailRoot, -52).Turn(Bone.TailMiddle, -40).Turn(Bone.TailTip, -27);
        Leg(pose, 0, 46, 62, -12, -42);
        Leg(pose, 1, -20, -26, -34, -52);
        Leg(pose, 2, -24, -26, -40, -62);
        return Leg(pose, 3, 30, 6, 18, -16);
    }

    /// <summary>Full of play: the forehand low, a hoof scraping.</summary>
    public static Pose Pawing()
    {
        Pose pose = new() { Wind = 0.3f };
        pose.Turn(Bone.Hips, -4).Turn(Bone.Chest, -7).Turn(Bone.NeckLow, -14, -4).Turn(Bone.NeckHigh, -8, -12).Turn(Bone.Head, 10, -26, 8);
        pose.Turn(Bone.TailRoot, -54, 10).Turn(Bone.TailMiddle, -40, 12).Turn(Bone.TailTip, -25, 14);
        Leg(pose, 0, 40, 58, 10, -6);
        Leg(pose, 1, -10, -12, -12, 8);
        Leg(pose, 2, 12, 4, 6, 2);
        return Leg(pose, 3, -8, -12, -10, -8);
    }

    /// <summary>Both hind legs thrown into the air, for the fun of it.</summary>
    public static Pose Kicking()
    {
        Pose pose = new() { Wind = 0.5f };
        pose.Turn(Bone.Hips, -18).Turn(Bone.Chest, -30).Turn(Bone.NeckLow, -22).Turn(Bone.NeckHigh, -14, -8).Turn(Bone.Head, -4, -24, 5);
        pose.Turn(Bone.TailRoot, -78).Turn(Bone.TailMiddle, -60).Turn(Bone.TailTip, -42);
        Leg(pose, 0, 22, 24, 20, 12);
        Leg(pose, 1, -2, 0, -4, 0);
        Leg(pose, 2, -50, -66, -84, -110);
        return Leg(pose, 3, -38, -48, -74, -104);
    }

    /// <summary>One knee on the ground, the other foreleg stretched, the neck arched: a horse that thanks its audience.</summary>
    public static Pose Bowing()
    {
        Pose pose = new() { Wind = 0.2f };
        pose.Turn(Bone.Hips, -22).Turn(Bone.Chest, -40).Turn(Bone.NeckLow, -37).Turn(Bone.NeckHigh, -28, -8).Turn(Bone.Head, -32, -20);
        pose.Turn(Bone.TailRoot, -20).Turn(Bone.TailMiddle, -12).Turn(Bone.TailTip, -4);
        Leg(pose, 0, 50, 61, 61, 44);
        Leg(pose, 1, 10, 12, -92, -114);
        Leg(pose, 2, -12, -12, -14, -8);
        return Leg(pose, 3, -16, -16, -18, -10);
    }

    /// <summary>Arched neck and one lifted foreleg.</summary>
    public static Pose Proud() => Leg(Leg(new Pose { Wind = 0.15f }, 0, 38, 52, -38, -62), 3, -6, -8, -10, -8)
        .Turn(Bone.NeckLow, 10).Turn(Bone.NeckHigh, 12, -5).Turn(Bone.Head, -8, -12)
        .Turn(Bone.TailRoot, -26).Turn(Bone.TailMiddle, -18).Turn(Bone.TailTip, -6);

    /// <summary>Rising on the hind legs.</summary>
    public static Pose Rearing()
    {
        Pose pose = new() { Wind = 0.7f };
        pose.Turn(Bone.Hips, 34).Turn(Bone.Chest, 40).Turn(Bone.NeckLow, 26).Turn(Bone.NeckHigh, 14).Turn(Bone.Head, 2, -12);
        pose.Turn(Bone.TailRoot, -30).Turn(Bone.TailMiddle, -40).Turn(Bone.TailTip, -40);
        Leg(pose, 0, 78, 96, 8, -30);
        Leg(pose, 1, 62, 74, -28, -66);
        Leg(pose, 2, 28, -6, 18, 6);
        return Leg(pose, 3, 6, -20, -2, -8);
    }

    private static Pose Leg(Pose pose, int leg, params float[] pitch)
    {
        for (int part = 0; part < 4; part++)
            pose.Turn(Bones.Leg(leg, part), pitch[part]);
        return pose;
    }
}
