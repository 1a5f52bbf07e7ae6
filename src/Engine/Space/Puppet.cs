using System.Numerics;

namespace Rosette.Engine;

/// <summary>A body with a skeleton that plays motions and fades from one into the next.</summary>
public class Puppet : Body
{
    private readonly Matrix4x4[] before = new Matrix4x4[128];
    private Motion? motion;
    private (Motion? Motion, float Time) old;
    private float fade;
    private float faded;

    public float Time { get; set; }

    public float Speed { get; set; } = 1;

    public void Play(Motion next, float fadeSeconds = 0, float from = 0)
    {
        old = (motion, Time);
        (fade, faded) = (motion == null ? 0 : fadeSeconds, 0);
        (motion, Time) = (next, from);
    }

    public override void Pose(Span<Matrix4x4> bones)
    {
        if (motion == null)
        {
            base.Pose(bones);
            return;
        }

        motion.Pose(Time, bones);
        if (faded >= fade)
            return;

        // The old motion goes on while it fades, or the legs would hesitate.
        old.Motion!.Pose(old.Time + faded, before);
        for (int i = 0; i < bones.Length; i++)
            bones[i] = Matrix4x4.Lerp(before[i], bones[i], faded / fade);
    }

    protected override void LateUpdate()
    {
        Time += Stage.Current.Clock.Delta * Speed;
        faded += Stage.Current.Clock.Delta * Speed;
    }
}
