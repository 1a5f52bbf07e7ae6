namespace Rosette.Studio;

/// <summary>A loop of horse and jockey on the course.</summary>
/// <param name="Name">What the game calls it.</param>
/// <param name="Seconds">Length of the loop.</param>
/// <param name="Frames">Moments that are stored; the game glides between them.</param>
/// <param name="At">The pose at a share of the loop from 0 to 1.</param>
public sealed record Motion(string Name, float Seconds, int Frames, Func<float, Pose> At)
{
    private const float Stride = 0.46f;

    public static IReadOnlyList<Motion> All { get; } =
    [
        new("base", 3.2f, 32, Wait),
        new("gallop", Stride, 24, Gallop.At),
        new("rush", Stride * 0.85f, 24, time => Riding.Push(Gallop.Horse(time, -5, 1.12f), time)),
        new("encountBoss", Stride * 1.2f, 24, time => Riding.Crouch(Gallop.Horse(time, 24, 0.86f, 5), time, 14)),
        new("winningRunLeftArmUp", Stride * 1.15f, 24, time => Riding.Salute(Gallop.Horse(time, 14, 0.9f), time, -1)),
        new("winningRunRightArmUp", Stride * 1.15f, 24, time => Riding.Salute(Gallop.Horse(time, 14, 0.9f), time, 1)),
        new("spurt", Stride * 0.92f, 24, time => Riding.Push(Gallop.Horse(time, -2, 1.06f), time)),
        new("whip", Stride * 2, 48, time => Riding.Whip(Gallop.Horse(time * 2, -2, 1.04f), time)),
    ];

    /// <summary>In the gate: the horse breathes, nods, shifts a hind leg and flicks its tail.</summary>
    private static Pose Wait(float time)
    {
        float breath = MathF.Sin(time * MathF.Tau * 2), look = MathF.Sin(time * MathF.Tau);
        float nod = Paint.Smooth(0.55f, 0.62f, time) * Paint.Smooth(0.75f, 0.66f, time),
            flick = Paint.Smooth(0.15f, 0.25f, time) * Paint.Smooth(0.45f, 0.32f, time);
        Pose pose = new() { Wind = 0.1f };
        pose.Turn(Bone.Chest, 0.5f * breath).Turn(Bone.NeckLow, 2 + breath - 5 * nod, 3 * look).Turn(Bone.NeckHigh, 4 + breath - 8 * nod,
            6 * look).Turn(Bone.Head, 2 - 12 * nod, 9 * look);
        pose.Turn(Bone.TailRoot, -6, 8 * flick)
            .Turn(Bone.TailMiddle, -4 - 10 * flick, 30 * flick)
            .Turn(Bone.TailTip, 4 - 16 * flick, 46 * flick);
        pose.Turn(Bones.Leg(2, 0), 8).Turn(Bones.Leg(2, 1), 12).Turn(Bones.Leg(2, 2), 2).Turn(Bones.Leg(2, 3), -14);
        return Riding.Sit(pose, breath);
    }
}
