namespace Rosette.Client.Horses;

/// <summary>
/// The upper part of the detail window, placed by the middle of its top edge: the horse on a podium, with rank and stars on the
/// right. Whatever there is to tell about it stands beside its card at the foot of the podium, so that nothing hides its wings.
/// </summary>
internal sealed class HorseStage : Node
{
    private const float Margin = 6;
    private const float Left = -160 + Margin;

    private const float RankX = 124;
    private const float StarsY = -41;

    // How far the podium stands above the lower edge, behind the plate.
    private const float Foot = 26;

    // From the tip of the ears to the foot of the podium, at the figure's own size.
    private const float FigureHeight = 226;
    private const float LargestZoom = 1.2f;

    public HorseStage(NwDataUserHorse horse, float height)
    {
        MasterHorseData card = horse.Master;
        var (aura, figure) = (new HorseEffect(), new HorseFigureSprite());
        var rank = new RankLabel { At = new(RankX, -22) };
        var stars = new HomeStars { Anchor = Anchor.Left, Angle = -90, At = new(RankX, StarsY) };
        aura.ChangeEffect(card);
        figure.SetData(card);
        rank.SetData(horse);
        stars.SetHomeRarity(card);
        foreach (Node star in stars)
            star.Angle = 90;

        // The short screen has no room for eight of them above the plate.
        stars.Zoom = MathF.Min(1, (height + StarsY - Card.Side - Margin) / stars.Width);

        Add(
            new Node
            {
                Y = FocusOf(height),
                Zoom = ZoomOf(height),
                Nodes = [HorseFigureSprite.Podium(), aura, figure],
            },
            rank,
            stars,
            new Node
            {
                Y = -height + 3 + Card.Side / 2,
                Nodes = [HorseCardSprite.ForWindow(horse, new(Left + 2 + Card.Side / 2, 0)), new HorsePlate(horse) { X = 17 }],
            });
    }

    /// <summary>Where the horse's middle is on a stage of this height.</summary>
    public static float FocusOf(float height) => -height + Foot + (FigureHeight - 100) * ZoomOf(height);

    private static float ZoomOf(float height) => MathF.Min(LargestZoom, (height - Foot) / FigureHeight);
}
