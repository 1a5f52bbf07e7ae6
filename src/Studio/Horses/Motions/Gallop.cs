namespace Rosette.Studio;

/// <summary>The racing gallop as a loop from 0 to 1: left hind, right hind, left front, right front, then all feet in the air.</summary>
public static class Gallop
{
    // Time since the hoof landed, then the turn of the four leg bones in degrees; forward is positive.
    private static readonly float[][] Front =
    [
        [0.00f, 24, 34, 34, 22],
        [0.12f, 4, 4, 4, 34],
        [0.24f, -16, -30, -30, -22],
        [0.36f, -12, -28, -78, -112],
        [0.54f, 14, 18, -82, -120],
        [0.72f, 34, 60, -14, -50],
        [0.88f, 34, 54, 44, 20],
    ];
    private static readonly float[][] Hind =
    [
        [0.00f, 26, 36, 30, 18],
        [0.12f, 4, 10, 8, 28],
        [0.25f, -24, -24, -36, -34],
        [0.36f, -18, -36, -62, -95],
        [0.50f, 10, -32, -28, -80],
        [0.64f, 36, -18, 14, -45],
        [0.78f, 42, 18, 28, -16],
        [0.90f, 36, 46, 38, 14],
    ];
    private static readonly float[] Landing = [0.30f, 0.43f, 0.00f, 0.11f];

    public static Pose At(float time) => Riding.Crouch(Horse(time), time);

    /// <param name="neck">Degrees that the neck is carried higher than in the race.</param>
    /// <param name="reach">How far the legs swing.</param>
    /// <param name="lift">Degrees that the forehand is raised.</param>
    public static Pose Horse(float time, float neck = 0, float reach = 1, float lift = 0)
    {
        time -= MathF.Floor(time);
        float wave = Wave(time, 0.05f), late = Wave(time, 0.2f), trunk = lift - 3.5f * wave;
        float hop = 0.07f * reach * MathF.Max(0, MathF.Sin((time - 0.66f) / 0.36f * MathF.PI)) * (time > 0.66f || time < 0.02f ? 1 : 0);
        Pose pose = new() { Wind = 0.85f, Hop = hop };
        pose.Turn(Bone.Hips, trunk - 2 * late).Turn(Bone.Chest, trunk);
        pose.Turn(Bone.NeckLow, neck - 20 + 5 * late).Turn(Bone.NeckHigh, neck - 24 + 6 * late).Turn(Bone.Head, neck * 0.4f + 9 + 5 * late);
        pose.Turn(Bone.TailRoot, -48 + 6 * wave).Turn(Bone.TailMiddle, -66 + 9 * late, 7 * late).Turn(Bone.TailTip, -62 - 12 * wave,
            14 * Wave(time, 0.35f));
        // Up and down twice in a stride, always a little behind the neck.
        pose.Turn(Bone.Mane, -3 + 5 * late, 0, 7 * MathF.Sin((time - 0.3f) * 2 * MathF.Tau));
        for (int leg = 0; leg < 4; leg++)
        {
            float phase = time - Landing[leg];
            phase -= MathF.Floor(phase);
            for (int part = 0; part < 4; part++)
                pose.Turn(Bones.Leg(leg, part), reach * Read(leg < 2 ? Front : Hind, phase, part + 1));
        }

        return pose;
    }

    /// <summary>A swing from -1 to 1 once in a stride.</summary>
    public static float Wave(float time, float delay) => MathF.Sin((time - delay) * MathF.Tau);

    private static float Read(float[][] keys, float phase, int column)
    {
        int n = keys.Length, i = 0;
        while (i + 1 < n && keys[i + 1][0] <= phase)
            i++;
        (float Time, float Value) Key(int k) => (keys[(k + n) % n][0] + (k < 0 ? -1 : k >= n ? 1 : 0), keys[(k + n) % n][column]);
        var (a, b, c, d) = (Key(i - 1), Key(i), Key(i + 1), Key(i + 2));
        float span = c.Time - b.Time, t = (phase - b.Time) / span;
        float m0 = (c.Value - a.Value) / (c.Time - a.Time) * span, m1 = (d.Value - b.Value) / (d.Time - b.Time) * span;
        float k2 = 3 * (c.Value - b.Value) - 2 * m0 - m1, k3 = 2 * (b.Value - c.Value) + m0 + m1;
        return b.Value + t * (m0 + t * (k2 + t * k3));
    }
}
