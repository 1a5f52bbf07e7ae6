namespace Rosette.Client.Racing;

/// <summary>The star that marks the player's horse.</summary>
internal sealed class HorseCursor : Sprite
{
    private readonly CourseView view;
    private readonly RaceHorse horse;

    public HorseCursor(CourseView view, RaceHorse horse) : base("star")
    {
        (this.view, this.horse) = (view, horse);
        (Z, Zoom) = (CourseView.BeforeHorsesZ, 0.65f);
    }

    protected override void LateUpdate()
    {
        Alpha = horse.Active ? 1 : 0;
        At = horse.CapInView + new Vector2(0, 5 + 1.5f * MathF.Sin(view.Time * 5));
    }
}
