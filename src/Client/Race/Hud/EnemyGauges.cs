namespace Rosette.Client.Racing;

/// <summary>The gauges of the step's rivals, and the marker over the rival that the player has aimed at.</summary>
public sealed class EnemyGauges : Node
{
    private const float InTime = 0.3f, SignFadeTime = 0.15f;

    private readonly IRaceCourse course;
    private readonly List<EnemyGauge> gauges = [];
    private readonly TargetMarker marker;

    public EnemyGauges(IRaceCourse course)
    {
        this.course = course;
        Add(marker = new TargetMarker());
    }

    /// <summary>Told of the slot of a rival whose gauge is tapped.</summary>
    public event Action<int>? GaugeTapped;

    public Action<PuzzleSkillIconCondition>? IconTapped { get; set; }

    /// <summary>The gauge of a rival of this step, also of a beaten one.</summary>
    public EnemyGauge this[int slot] => gauges[slot];

    /// <summary>The gauges of a step slide in. Those of beaten rivals stay out of sight.</summary>
    public async Routine In(IReadOnlyList<EnemySnapshot> enemies)
    {
        EndStep();
        foreach ((int slot, EnemySnapshot enemy) in enemies.Index())
            gauges.Add(Enter(slot, enemy, isAlone: enemies.Count == 1));
        await Seconds(InTime);
    }

    public void Show(IReadOnlyList<EnemySnapshot> enemies, int target)
    {
        if (enemies.Count != gauges.Count)
            _ = Run(In(enemies));

        foreach ((int slot, EnemySnapshot enemy) in enemies.Index())
        {
            if (enemy.Stamina > 0 && gauges[slot].Enemy.Stamina < 1)
            {
                gauges[slot].Destroy();
                gauges[slot] = Enter(slot, enemy, isAlone: enemies.Count == 1);
            }

            gauges[slot].Show(enemy);
            if (enemy.Stamina < 1)
                Unmark(slot);
        }

        ShowTarget(target);
    }

    /// <summary>Marks a rival. Aiming at the marked one takes the marker away, and it stays the target.</summary>
    public void ChangeTarget(int slot)
    {
        marker.Rival = marker.Rival == slot ? null : slot;
        ShowTarget(slot);
    }

    public void Unmark(int slot)
    {
        if (marker.Rival == slot)
            marker.Rival = null;
    }

    /// <summary>After a continue the countdowns catch the eye again.</summary>
    public void Retry() => gauges.ForEach(gauge => gauge.ReDrawAttackCount());

    // What follows a horse is placed from here: it is seen before its own first update.
    protected override void LateUpdate()
    {
        if (marker.Rival is { } aimed)
            marker.BobOver(course.GetMarkerPoint(aimed));

        float fade = (ShowsNumbers() ? -1 : 1) * Clock.Step / SignFadeTime;
        for (int slot = 0; slot < gauges.Count; slot++)
        {
            // A new sign starts unseen: the countdowns change while the numbers still stand there.
            DangerSign sign = gauges[slot].Danger;
            sign.Alpha = sign.Active ? Math.Clamp(sign.Alpha + fade, 0, 1) : 0;
            if (sign.Active)
                sign.At = gauges[slot].FromStage(course.GetDangerPoint(slot));
        }
    }

    // They appear where the signs of a strike stand, which make way for them.
    private bool ShowsNumbers()
    {
        for (int i = 0; i < Children.Count; i++)
        {
            if (Children[i] is AddDamageEffect)
                return true;
        }

        return false;
    }

    // A rival who is alone needs no arrow.
    private void ShowTarget(int target)
    {
        bool isInDoubt = gauges.Count(gauge => gauge.Enemy.Stamina > 0) > 1;
        foreach ((int slot, EnemyGauge gauge) in gauges.Index())
            gauge.IsTarget = isInDoubt && slot == target;
    }

    private EnemyGauge Enter(int slot, EnemySnapshot enemy, bool isAlone)
    {
        RaceParamPosition place = course.GetGagePosition(slot);
        var gauge = new EnemyGauge(enemy, place, isAlone) { Tapped = () => GaugeTapped?.Invoke(slot) };
        gauge.SkillBoard.IconTapped = icon => IconTapped?.Invoke(icon);
        Add(gauge);
        if (enemy.Stamina > 0)
            gauge.MoveTo(place.ToPos, InTime, Ease.CubicOut);
        else
            gauge.Active = false;
        return gauge;
    }

    private void EndStep()
    {
        gauges.ForEach(gauge => gauge.Destroy());
        gauges.Clear();
        marker.Rival = null;
    }
}
