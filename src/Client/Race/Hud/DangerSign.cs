namespace Rosette.Client.Racing;

/// <summary>The exclamation mark that throbs behind the jockey of a rival who strikes after this turn.</summary>
public sealed class DangerSign : Node
{
    private static readonly Clip<DangerSign> Throb = new(1, Wrap.Loop)
    {
        { (sign, zoom) => sign.Zoom = zoom, Ease.QuadOut, (0, 1), (0.1, 1.35), (0.25, 1), (0.35, 1.2), (0.6, 1) },
        { (sign, angle) => sign.Angle = angle, (0, -8), (0.1, 6), (0.25, -12), (0.35, 0), (0.6, -8) },
    };

    public DangerSign()
    {
        Active = false;
        Add(new Sprite("danger") { Zoom = 0.75f });
    }

    /// <summary>Far enough behind the jockey for the target marker, and clear of the head of the horse that follows.</summary>
    public static Vector2 PlaceBehind(Vector2 cap, Vector2 croup) => cap + new Vector2(cap.X < croup.X ? 18 : -18, 1);

    protected override void Start() => this.Play(Throb);
}
