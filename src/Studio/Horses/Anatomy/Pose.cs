using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// A pose turns every bone away from its rest direction, measured against the world and not against its parent.
/// A leg can so be authored like a side-view drawing, whatever the trunk does.
/// </summary>
public sealed class Pose
{
    private readonly Vector3[] turns = new Vector3[Bones.Count];

    /// <summary>Height of the lowest hoof above the ground.</summary>
    public float Hop { get; init; }

    /// <summary>0 lets mane and tail hang, 1 streams them backwards.</summary>
    public float Wind { get; init; }

    /// <summary>Degrees. Pitch lifts what lies in front of the joint, yaw turns it to the horse's left, roll leans right.</summary>
    public Pose Turn(Bone bone, float pitch, float yaw = 0, float roll = 0)
    {
        turns[(int)bone] = new Vector3(pitch, yaw, roll);
        return this;
    }

    /// <summary>The right legs do what the left ones did, and the other way round.</summary>
    public Pose ChangeLead()
    {
        for (int part = 0; part < 4; part++)
        {
            foreach (int left in new[] { 0, 2 })
            {
                int one = (int)Bones.Leg(left, part), other = (int)Bones.Leg(left + 1, part);
                (turns[one], turns[other]) = (turns[other], turns[one]);
            }
        }

        return this;
    }

    internal Quaternion Rotation(Bone bone)
    {
        Vector3 t = turns[(int)bone] * (MathF.PI / 180);
        // The mane alone turns against the bone it grows on.
        Quaternion carrier = bone == Bone.Mane ? Rotation(Bone.NeckHigh) : Quaternion.Identity;
        return carrier * Quaternion.CreateFromAxisAngle(Vector3.UnitY, t.Y)
             * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, t.X)
             * Quaternion.CreateFromAxisAngle(Vector3.UnitX, t.Z);
    }
}
