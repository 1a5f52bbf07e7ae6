/*
 * One endless routine launches two sprites in alternation and each fades by its own tween, so
 * stopping the routine ends new launches but not a fade under way.
 */
namespace Rosette.Client.Racing;

/// <summary>Two hearts that swell and fade in turns while recovery is gathered.</summary>
public sealed class HeartMarkEmitter : Node
{
    private const float MarkTime = 0.8f;
    private const float HandOverTime = 0.3f;
    private const float Scatter = 9;

    private readonly Sprite[] marks = [Mark(), Mark()];
    private Routine? launching;

    public HeartMarkEmitter() => Add(marks);

    public void Show()
    {
        // A second loop would compete for the same two marks, so a running one is kept.
        if (launching is not { IsCompleted: false })
            launching = Run(Launch());
    }

    /// <summary>The hearts that are seen end by themselves.</summary>
    public void Hide() => launching?.Stop();

    private static Sprite Mark() => new("favourite") { Alpha = 0 };

    private async Routine Launch()
    {
        Engine.Range scatter = new(-Scatter, Scatter);
        for (int next = 0; ; next = 1 - next)
        {
            Sprite mark = marks[next];
            // Alpha 0 means free: launches fall at about 0, 0.3, 0.8 and 1.1 seconds, since a mark
            // takes 0.8 to fade.
            await Until(() => mark.Alpha == 0);
            mark.At = new(scatter.Pick(App.Current.Random), scatter.Pick(App.Current.Random));
            mark.Tween(MarkTime, t => (mark.Alpha, mark.Zoom) = (0.75f * (1 - t), 1 + 2 * t), Ease.Linear);
            await Seconds(HandOverTime);
        }
    }
}
