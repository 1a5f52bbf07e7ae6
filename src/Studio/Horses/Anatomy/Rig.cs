using System.Numerics;

namespace Rosette.Studio;

/// <summary>The skeleton in one pose: moves points from the rest pose to the pose and back.</summary>
public sealed class Rig
{
    private readonly Matrix4x4[] toPose = new Matrix4x4[Bones.Count];
    private readonly Matrix4x4[] toRest = new Matrix4x4[Bones.Count];

    public Rig(Pose pose, Build? build = null)
    {
        Build = build ?? Build.Thoroughbred;
        Wind = pose.Wind;
        Set(pose, 0);
        Set(pose, pose.Hop - LowestHoof());
    }

    public Build Build { get; }
    public float Wind { get; }
    public Matrix4x4 PoseMatrix(Bone bone) => toPose[(int)bone];
    public Vector3 ToPose(Bone bone, Vector3 rest) => Vector3.Transform(rest, toPose[(int)bone]);
    public Vector3 ToRest(Bone bone, Vector3 posed) => Vector3.Transform(posed, toRest[(int)bone]);
    public Vector3 TurnToPose(Bone bone, Vector3 direction) => Vector3.Normalize(Vector3.TransformNormal(direction, toPose[(int)bone]));

    private void Set(Pose pose, float height)
    {
        for (int i = 0; i < Bones.Count; i++)
        {
            Bone bone = (Bone)i;
            Vector3 rest = Skeleton.Joint(bone);
            Vector3 joint = Skeleton.Parent(bone) is { } parent ? ToPose(parent, rest) : rest + new Vector3(0, height, 0);
            toPose[i] = Matrix4x4.CreateTranslation(-rest)
                      * Matrix4x4.CreateScale(Build.Scale(bone))
                      * Matrix4x4.CreateFromQuaternion(pose.Rotation(bone))
                      * Matrix4x4.CreateTranslation(joint);
            Matrix4x4.Invert(toPose[i], out toRest[i]);
        }
    }

    private float LowestHoof()
    {
        float lowest = float.MaxValue;
        for (int leg = 0; leg < 4; leg++)
        {
            Bone foot = Bones.Leg(leg, 3);
            Vector3 joint = Skeleton.Joint(foot);
            foreach (float along in new[] { 0.0f, 0.12f })
                lowest = MathF.Min(lowest, ToPose(foot, new Vector3(joint.X + along, 0.005f, joint.Z)).Y);
        }

        return lowest;
    }
}
