/*
 * Turns the beats of the team's attack into effects on the HUD and the course, with RacePlayback
 * calling one public method per beat. Damage shows in two stages: Hit reports each amount to the
 * rival's gauge, and Commit later hands over the numbers together with the snapshot they lead to.
 * Nothing is remembered between calls, so the sequence rests on the order of the beats.
 */
namespace Rosette.Client.Racing;

/// <summary>
/// Plays the team's attack: the player's horse surges, each horse's light flies at the target, the gauges drain, and
/// whoever is beaten falls back and drops its capsules.
/// </summary>
internal sealed class AttackPlayback(RaceHud hud, IRaceCourse course) : Node
{
    private const float HitInterval = 0.15f;

    public async Routine Charge(TeamAttacked attacked)
    {
        await course.StopSpeedLines();
        await course.WaitForFlames();
        foreach (HorsePanel panel in hud.Team.Panels)
            panel.HidePowerEffect();
        await course.StartPlayerAttackEffect(attacked.Elements, attacked.Combos - 1);
    }

    public async Routine Hit(EnemyHit hit)
    {
        hud.Team[hit.Horse].Strike();
        hud.Enemies[hit.Enemy].AddDamage(hit.Amount);
        // Not awaited, so the lights of several hits overlap; the last hit alone holds the beat,
        // for 0.15 seconds.
        _ = Run(Fly(hit));
        if (hit.IsLast)
            await Seconds(HitInterval);
        if (!hit.WillDie)
            course.DamageRun(hit.Aim);
    }

    public void Fall(EnemyFell fell)
    {
        hud.Enemies.Unmark(fell.Enemy);
        hud.Treasures.AddTreasures(fell.Capsules, hud.Enemies[fell.Enemy].ArrowPosition);
        course.LoseRun(fell.Enemy);
    }

    public async Routine End()
    {
        _ = course.StopSpeedLines();
        await Seconds(0.1f);
        course.ChangeGroundColor(0);
    }

    public void Commit(DamageCommitted committed, RaceSnapshot after)
    {
        if (!committed.IsDown && committed.Numbers.Any(number => number > 0))
            course.PlayDamageEffect(committed.Enemy);

        // Absorbed points go in negated, as healing does in EnemyPlayback.Heal: 120 and 80 with 50
        // absorbed become 120, 80, -50.
        IEnumerable<int> numbers = committed.Absorbed > 0 ? committed.Numbers.Append(-committed.Absorbed) : committed.Numbers;
        hud.Enemies[committed.Enemy].CommitDamage(numbers, after.Enemies[committed.Enemy]);
    }

    private async Routine Fly(EnemyHit hit)
    {
        EnemyGauge gauge = hud.Enemies[hit.Enemy];
        Vector2 target = course.GetHorseScreenPoint(hit.Aim);
        await hud.Effects.StartAttackEffect(hud.Team.GetTargetPos(hit.Horse), target, PuzzleConfig.GetPieceColor(hit.Element));
        gauge.Flinch(hit.WillDie);
        // Checked after the flight, so the sign appears as the light lands, and Find keeps a
        // second one from telling the same.
        bool counts = hit.Enemy == hit.Aim && hit.Rate != 1 && hit.Amount > 0;
        if (counts && hud.Effects.Find<ElementRateSign>(sign => sign.Tells(hit)) == null)
            hud.Effects.Add(new ElementRateSign(hit, target with { Y = course.GetMarkerPoint(hit.Aim).Y }));
    }
}
