namespace Rosette.Client.Horses;

/// <summary>A horse's name plate: element block, title, name, level and the leader's crown.</summary>
public sealed class NameFrame : Sprite
{
    public const float GaugesHeight = 64;

    private const float NameWidth = 138;

    private readonly ElementBlock element = new() { X = -88, Zoom = 0.58f };
    private readonly Label eponym = new(Styles.FineValue.OnCloth().In(Colors.GoldLight)) { At = new(-1, 9.5f), MaxWidth = NameWidth };
    private readonly Label name = new(Styles.Name.OnCloth()) { X = -1, MaxWidth = NameWidth };
    private readonly Label level = new(Styles.SmallValue.OnCloth().In(Colors.GoldLight)) { X = 87, MaxWidth = 36 };
    private readonly Sprite leaderBadge = new("crown") { At = new(-100, 19), Angle = 24 };
    private NwDataUserHorse? shown;
    private Sprite? gauges;

    public NameFrame() : base("name-plate")
    {
        Size = new(224, 36);
        Add(new Sprite("glow") { X = element.X, Size = new(46), Color = Colors.GoldLight }, element, eponym, name, level, leaderBadge);
    }

    public void SetData(NwDataUserHorse horse, bool showLeaderBadge = false)
    {
        shown = horse;
        element.SetData(horse.Master);
        eponym.Text = horse.Master.EponymName;
        name.Text = horse.Master.Name;
        name.Y = eponym.Text.Length > 0 ? -4 : 0;
        level.Text = TextManager.Format("common/horse/level", horse.Level);
        leaderBadge.Active = showLeaderBadge;
    }

    /// <summary>Shows the values of the plate's horse on a dark panel.</summary>
    /// <param name="y">The middle of the panel, from that of the plate.</param>
    public void SetDataHorseParamGauge(float y, bool visiblePlusText, ShowGaugeType showType = ShowGaugeType.SwitchView)
    {
        if (shown == null)
            return;

        var values = new HomeHorseParameter(Width, onPaper: false);
        values.SetData(shown, visiblePlusText, showType);
        gauges?.Destroy();
        Add(gauges = new("panel-night") { Y = y, Size = new(Width + 22, GaugesHeight), Nodes = [values] });
    }
}

/// <summary>
/// The block of a horse's element in the design that the player has chosen, with a small one for a second element. Horses that are
/// only fed to others show the heart.
/// </summary>
public sealed class ElementBlock : Sprite
{
    private readonly Sprite sub = new() { At = new(15, -14), Size = new(26) };

    public ElementBlock() => Add(sub);

    public void SetData(MasterHorseData card)
    {
        string design = $"block-{SaveData.BlockId}";
        Show(design, card.IsTeacher ? 0 : (int)card.Element);
        sub.Show(design, (int)card.SubElement);
        sub.Active = card.HasSecondElement;
    }
}
