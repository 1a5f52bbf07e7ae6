/*
 * Shows a count on a badge and replays the digit's entrance when the count changes. Show ignores a
 * count equal to the stored one, so a caller may repeat it on each refresh without restarting the
 * clips. ReDraw replays the entrance alone.
 */
namespace Rosette.Client.Racing;

/// <summary>The turns until a rival strikes. On the last one the badge turns red, throbs and sends out rings.</summary>
public sealed class AttackCountEffect : Node
{
    /// <summary>Seconds in which a new digit appears.</summary>
    public const float RedrawTime = 17f / 30;

    private static readonly Clip<AttackCountEffect> Appear = new(RedrawTime)
    {
        { (count, alpha) => count.digit.Alpha = alpha, Ease.CubicOut, (0, 0), (RedrawTime, 1) },
        { (count, zoom) => count.digit.Zoom = zoom, Ease.CubicOut, (0, 2.6), (RedrawTime, 1) },
    };

    private static readonly Clip<AttackCountEffect> Pulse = new(1, Wrap.Loop)
    {
        { (count, alpha) => count.ring.Alpha = alpha, Ease.Linear, (0, 1), (1, 0) },
        { (count, zoom) => count.ring.Zoom = zoom, Ease.Linear, (0, 0.5), (1, 1) },
        { (count, zoom) => count.badge.Zoom = zoom, Ease.QuadOut, (0, 1.1), (0.1, 1.3), (0.25, 1.1), (0.35, 1.22), (0.6, 1.1) },
    };

    private readonly Sprite ring = new("ring") { Size = new(36), Color = Colors.ClaretLight, Alpha = 0 };
    private readonly Sprite badge = new() { Size = new(15) };
    private readonly Label digit = new(Styles.Value.OnCloth());
    /// <summary>
    /// No real count equals this, so the first Show paints even for 0 or -1.
    /// </summary>
    private int turns = int.MinValue;

    public AttackCountEffect()
    {
        Size = badge.Size;
        Add(ring, badge, digit);
    }

    public void Show(int count)
    {
        if (count == turns)
            return;

        turns = count;
        // Below 0 the whole badge is hidden; 0 still shows.
        Active = count >= 0;
        digit.Text = $"{count}";
        // 0 and 1 share this picture, but only 1 goes on to pulse.
        badge.Show(count <= 1 ? "badge" : "count-calm");
        ReDraw();
        if (count == 1)
        {
            this.Play(Pulse);
            return;
        }

        // Pulse drives the ring and the badge, so both are set back to rest by hand.
        this.Stop(Pulse);
        ring.Alpha = 0;
        badge.Zoom = 1;
    }

    public void ReDraw() => this.Play(Appear);
}
