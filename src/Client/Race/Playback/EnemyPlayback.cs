namespace Rosette.Client.Racing;

/// <summary>Plays the rivals' side: their countdowns tick, and whoever has run out charges and hits the team's stamina.</summary>
internal sealed class EnemyPlayback(RaceHud hud, IRaceCourse course) : Node
{
    private const float ChargeTime = 0.5f;

    public async Routine CountDown(RaceSnapshot after)
    {
        await hud.Stamina.Settled();
        hud.Show(after);
        await Seconds(AttackCount.RedrawTime);
    }

    public async Routine AnnounceFirstStrike(EnemySnapshot enemy)
    {
        hud.SkillBand.Open(TextManager.Format("ingame/enemyskill/fastattack", enemy.Name));
        await Seconds(0.8f);
        hud.SkillBand.Close();
        await Seconds(1);
    }

    /// <summary>The rival charges, and its light reaches the stamina when the charge ends.</summary>
    public async Routine Attack(EnemyAttacked attacked, RaceSnapshot after)
    {
        int rival = attacked.Enemy;
        HorseElement element = after.Enemies[rival].Element;
        await course.WaitForDamage();
        course.StartAttackEffect(rival, element);
        hud.Enemies[rival].StartPanelEffect();
        await Seconds(ChargeTime / 2);

        _ = hud.Effects.StartAttackEffect(course.GetHorseScreenPoint(rival), hud.Stamina.GetPointPosition(), PuzzleConfig.GetPieceColor(element));
        await Seconds(ChargeTime / 2);
    }

    public Routine HitTeam(TeamHit hit, RaceSnapshot after)
    {
        course.StartHorseDamageEffect();
        hud.Flush(hit.Damage > 0 ? Colors.Claret : Colors.GoldLight);
        foreach (HorsePanel panel in hud.Team.Panels)
            panel.Shake();
        return hud.Stamina.CommitDamage(hit.Damage, after.Stamina);
    }
}
