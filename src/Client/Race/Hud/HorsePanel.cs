using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>
/// A horse of the team: its card, its points, the charge of its skills and its chains. It rises a little while a skill is
/// ready, and more while it holds points.
/// </summary>
public sealed class HorsePanel : Button
{
    public const float CardSide = 48;

    private const float AttackUpper = 8;
    private const float SkillUpper = 4;

    private static readonly Clip<HorsePanel> PanelShake = new(0.4)
    {
        { (panel, x) => panel.body.X = x, Ease.Linear, (0, 0), (0.04, -4), (0.11, 3.5), (0.18, -2.5), (0.26, 1.5), (0.4, 0) },
        { (panel, red) => panel.card.Tint = Colors.Claret.WithAlpha(red), Ease.Linear, (0, 0.55), (0.4, 0) },
    };

    private static readonly Clip<HorsePanel> Bounce = new(0.25)
    {
        { (panel, zoom) => panel.body.Zoom = zoom, Ease.QuadOut, (0, 1), (0.06, 1.14), (0.25, 1) },
        { (panel, light) => panel.card.Tint = Color.White.WithAlpha(light), Ease.QuadOut, (0, 0.35), (0.25, 0) },
    };

    private readonly Node body = new();
    private readonly AssetSprite card = new() { Size = new(CardSide) };
    private readonly Sprite leaderFrame = new("leader-frame") { Alpha = 0 };
    private readonly Sprite element = new() { At = new(17, -17), Size = new(14), Active = false };
    private readonly PowerEffect power = new() { Z = 0.2f };
    private readonly SkillChargeGauge charge;
    private readonly BindEffect bind = new();

    private readonly AttackPointText points = new(Styles.Name) { Y = 15, Z = -1, Liveliness = RaceLayout.Current.PointsJump };

    /// <summary>Its plate covers the letters of the rank.</summary>
    private readonly AttackPointText subPoints = new(Styles.SmallValue)
    {
        Y = -17.5f, Z = -1, Liveliness = 0.3f, LeastPlate = new(CardSide - 4, 15),
    };

    private float height;

    public HorsePanel(HorseSnapshot horse)
    {
        Horse = horse;
        Size = new(CardSide + 4, CardSide + 18);
        Silent = true;
        charge = new(horse.Data.Master.Element);
        body.Add(power, charge, card, leaderFrame, element, bind, points, subPoints);
        Add(body);
        card.ShowHorse(AssetType.HorseCard, horse.Data.Master.HorseCardId);
    }

    /// <summary>The horse as the panel shows it.</summary>
    public HorseSnapshot Horse { get; private set; }

    public bool IsLeader { get; private set; }

    public bool IsPointAnim => points.IsAnim || subPoints.IsAnim;

    public void Show(HorseSnapshot horse, float countSeconds = Piece.BanishSpeed)
    {
        if (horse.Points > points.Points || horse.SubPoints > subPoints.Points)
            ShowPower(horse);
        else if (horse is { Points: 0, SubPoints: 0 })
            power.Hide();

        Horse = horse;
        points.Show(horse.Points, horse.Element, countSeconds);
        subPoints.Show(horse.SubPoints, horse.SubElement, countSeconds);
        charge.Show(horse.Skill, horse.Skill2);
        bind.SetTurn(horse.BindTurn);

        // The card shows the horse's own element; one that a skill has given it gets a badge.
        element.Active = horse.Element != horse.Data.Master.Element;
        if (element.Active)
            element.Show($"element-{horse.Element}");

        MovePanel(horse.Points > 0 || horse.SubPoints > 0 ? AttackUpper : charge.IsReady ? SkillUpper : 0);
    }

    public void ShowLeaderFrame(bool isLeader, float seconds)
    {
        if (isLeader != IsLeader)
            leaderFrame.FadeTo(isLeader ? 1 : 0, seconds, Ease.Linear);
        IsLeader = isLeader;
    }

    /// <summary>Pins a badge to the upper right corner of the card, over the plate of its points.</summary>
    public void Pin(Sprite badge)
    {
        badge.At = new(17, 29);
        body.Add(badge);
    }

    /// <summary>A combo's light has arrived.</summary>
    public void Spark(PieceColor color)
    {
        this.Play(Bounce);
        body.Add(new Flash("twinkle", Piece.BanishSpeed) { Size = new(56), Color = PieceLook.GetColor(color), Glows = true });
    }

    public void Strike() => this.Play(Bounce);

    public void Shake() => this.Play(PanelShake);

    public void HidePowerEffect() => power.Hide();

    private void ShowPower(HorseSnapshot horse) => power.Show(
        horse.Points > 0 ? horse.Element : HorseElement.None,
        horse.SubPoints > 0 ? horse.SubElement : HorseElement.None,
        points.Points,
        IsLeader);

    private void MovePanel(float to)
    {
        if (to == height)
            return;

        float from = body.Y;
        height = to;
        body.StopTweens();
        body.Tween(0.3f, t => body.Y = float.Lerp(from, to, t), Ease.BackOut);
    }
}
