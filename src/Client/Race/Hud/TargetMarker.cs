namespace Rosette.Client.Racing;

/// <summary>The arrow that bobs over the rival whom the player has aimed at.</summary>
public sealed class TargetMarker : Sprite
{
    private static readonly Clip<TargetMarker> Land = new(0.25)
    {
        { (marker, zoom) => marker.Zoom = zoom, Ease.BackOut, (0, 2), (0.25, 1) },
    };

    public TargetMarker() : base("target")
    {
        Anchor = Anchor.Bottom;
        Size *= 0.8f;
        Z = -1;
        Active = false;
    }

    public int? Rival
    {
        get;
        set
        {
            field = value;
            Active = value != null;
            if (Active)
                this.Play(Land);
        }
    }

    /// <param name="cap">The top of the rival's jockey.</param>
    public void BobOver(Vector2 cap) => At = cap + new Vector2(0, 3 * MathF.Abs(MathF.Sin(5 * (float)App.Current.Clock.Time)));
}
