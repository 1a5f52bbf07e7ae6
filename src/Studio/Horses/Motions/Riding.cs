namespace Rosette.Studio;

/// <summary>What the jockey does on a galloping horse. Each way of riding is laid over the pose of the horse.</summary>
public static class Riding
{
    /// <summary>He folds and opens against the horse, so his head stays level.</summary>
    /// <param name="lean">Degrees that he is more upright, and carries his hands higher.</param>
    public static Pose Crouch(Pose pose, float time, float lean = 0)
    {
        float wave = Gallop.Wave(time, 0.05f), late = Gallop.Wave(time, 0.2f);
        pose.Turn(Bone.RiderHips, -1 * wave).Turn(Bone.RiderChest, lean - 4 + 3 * late).Turn(Bone.RiderHead, 2 - 2 * late);
        foreach (int side in new[] { -1, 1 })
            Arm(pose, side, lean + 4 - 7 * late, lean - 16 + 6 * late);
        for (int right = 0; right < 2; right++)
            pose.Turn(Bone.RiderLeftThigh + 2 * right, 3 * wave).Turn(Bone.RiderLeftShin + 2 * right, 2 * wave);
        return pose;
    }

    /// <summary>Lower, and pushing with both arms in the rhythm of the neck.</summary>
    public static Pose Push(Pose pose, float time)
    {
        float late = Gallop.Wave(time, 0.2f);
        Crouch(pose, time, -7);
        pose.Turn(Bone.RiderHead, 8 - 3 * late);
        foreach (int side in new[] { -1, 1 })
            Arm(pose, side, 20 - 20 * late, -10 + 18 * late);
        return pose;
    }

    /// <summary>The right arm swings back, up, and strikes once in two strides.</summary>
    public static Pose Whip(Pose pose, float time)
    {
        Push(pose, time * 2);
        float t = time - MathF.Floor(time);
        float raised = Paint.Smooth(0.10f, 0.42f, t) * Paint.Smooth(0.60f, 0.50f, t),
            struck = Paint.Smooth(0.48f, 0.58f, t) * Paint.Smooth(0.85f, 0.62f, t);
        pose.Turn(Bone.RiderChest, -8, 0, 10 * raised).Turn(Bone.RiderHead, 8, -8 * raised);
        return Arm(pose, 1, -128 * raised - 58 * struck, -212 * raised - 118 * struck, -26 * raised - 16 * struck);
    }

    /// <summary>Upright in the stirrups, one arm in the air, its fingers turned to the crowd.</summary>
    public static Pose Salute(Pose pose, float time, int side)
    {
        float wave = Gallop.Wave(time, 0.05f), cheer = MathF.Sin(time * MathF.Tau * 2);
        Crouch(pose, time);
        pose.Turn(Bone.RiderHips, 12 - wave).Turn(Bone.RiderChest, 40, 0, side * 5).Turn(Bone.RiderHead, 12, -side * 12);
        Arm(pose, -side, 48, 2);
        return Arm(pose, side, 178 + 5 * cheer, 74 + 14 * cheer, -side * 10, side * 28);
    }

    /// <summary>Waiting, reins in both hands.</summary>
    public static Pose Sit(Pose pose, float breath)
    {
        pose.Turn(Bone.RiderHips, 4).Turn(Bone.RiderChest, 20 + 1.5f * breath).Turn(Bone.RiderHead, 6);
        foreach (int side in new[] { -1, 1 })
            Arm(pose, side, 22, -8);
        return pose;
    }

    private static Pose Arm(Pose pose, int side, float upper, float lower, float aside = 0, float handYaw = 0)
    {
        Bone arm = side < 0 ? Bone.RiderLeftArm : Bone.RiderRightArm;
        return pose.Turn(arm, upper, 0, aside).Turn(arm + 1, lower, handYaw, aside);
    }
}
