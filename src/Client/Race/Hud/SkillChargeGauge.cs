/*
 * Shows how near the more advanced of a horse's two skills is to being ready. Show turns both
 * charges into shares and sends the larger one to the bar. It also counts the ready skills: a rise
 * in that count starts the glow, and a fall to zero ends it.
 */
namespace Rosette.Client.Racing;

/// <summary>
/// The bar under a horse's card that fills as its next skill charges. When one is ready, a plate takes the bar's place and
/// a panel glows behind the card.
/// </summary>
public sealed class SkillChargeGauge : Node
{
    private const float BarY = -30.8f;
    private const float PanelTime = 0.5f;
    private const float FarZoom = 2.5f;

    private static readonly Clip<SkillChargeGauge> Blink = new(1.05, Wrap.Loop)
    {
        { (gauge, light) => gauge.plate.Tint = gauge.panel.Tint = Color.White.WithAlpha(light), (0.35, 0), (0.7, 0.25), (1.05, 0) },
        { (gauge, zoom) => gauge.plate.Zoom = zoom, (0.35, 1), (0.7, 1.08), (1.05, 1) },
    };

    private readonly GaugeBar bar = new("gauge-experience", new(44, 8)) { Y = BarY, Z = -0.1f, Share = 0 };
    private readonly Sprite panel = new() { Y = -4, Z = 0.1f, Size = new(56, 65), Alpha = 0 };
    private readonly Sprite plate = new() { Y = BarY + 0.5f, Z = -0.1f, Size = new(47, 13), Alpha = 0 };
    private float share;
    private int ready;

    public SkillChargeGauge(HorseElement element)
    {
        panel.Show("skill-panel", element - HorseElement.Fire);
        plate.Show("skill-ready", element - HorseElement.Fire);
        Add(panel, bar, plate);
    }

    public bool IsReady => ready > 0;

    public void Show(SkillCharge first, SkillCharge second)
    {
        bar.Active = first.Turn >= 0 || second.Turn >= 0;
        Fill(MathF.Max(ShareOf(first), ShareOf(second)));

        int before = ready;
        ready = (first.IsReady ? 1 : 0) + (second.IsReady ? 1 : 0);
        // Going from two ready skills to one meets neither case, so the glow stays.
        if (ready > before)
            StartReadySkillAnim();
        else if (ready == 0 && before > 0)
            HideSkillPanel();
    }

    /// <summary>
    /// With 2 of 5 turns left the share is 1 - 2/5 = 0.6. A negative Turn counts as empty, and the
    /// divisor is at least 1, so an InitialTurn of 0 can't divide by zero.
    /// </summary>
    private static float ShareOf(SkillCharge skill) =>
        skill.Turn < 0 ? 0 : Math.Clamp(1 - (float)skill.Turn / Math.Max(1, skill.InitialTurn), 0, 1);

    private void Fill(float to)
    {
        // Compared with the last goal and not with bar.Share, so that a repeated call leaves a
        // running tween alone.
        if (to == share)
            return;

        float from = bar.Share;
        share = to;
        bar.StopTweens();
        bar.Tween(0.3f, t => bar.Share = float.Lerp(from, to, t), Ease.QuadOut);
    }

    private void StartReadySkillAnim()
    {
        SoundManager.PlaySe(SeType.RaceSkillCharge);
        StopTweens();
        Tween(PanelTime, ShowPanel, Ease.Linear).Ended = () => this.Play(Blink);
    }

    private void HideSkillPanel()
    {
        StopTweens();
        this.Stop(Blink);
        Tween(PanelTime, t => ShowPanel(1 - t), Ease.Linear);
    }

    /// <summary>
    /// At 0.5 the panel is half opaque and 1.75 times its size. HideSkillPanel runs the same curve
    /// backwards.
    /// </summary>
    private void ShowPanel(float shown)
    {
        panel.Alpha = plate.Alpha = shown;
        panel.Zoom = float.Lerp(FarZoom, 1, shown);
    }
}
