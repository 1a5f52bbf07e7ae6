namespace Rosette.Client.Racing;

/// <summary>Plays the rivals' side: their countdowns tick, and whoever has run out charges and hits the team's stamina.</summary>
internal sealed class EnemyPlayback(RaceHud hud, IRaceCourse course) : Node
{
    /// <summary>A charge takes half a second, and its light flies for the second half of that.</summary>
    private const float WindUpTime = 0.25f;

    private const float HitInterval = 0.3f;

    /// <summary>Between the announcement of a first strike and its charge. A skill follows at once.</summary>
    public const float FirstStrikePause = 1;

    /// <summary>The rival that has wound up, until the next beat tells where its light goes.</summary>
    private (int Slot, HorseElement Element)? charging;
    private int hitsToCome;

    public async Routine CountDown(RaceSnapshot after)
    {
        await hud.Stamina.Settled();
        hud.Show(after);
        await Seconds(AttackCountEffect.RedrawTime);
    }

    public Routine AnnounceFirstStrike(EnemySnapshot enemy) =>
        hud.SkillBand.Say(TextManager.Format("ingame/enemyskill/fastattack", enemy.Name), seconds: 0.8f);

    public async Routine Attack(EnemyAttacked attacked, RaceSnapshot after)
    {
        int rival = attacked.Enemy;
        charging = (rival, after.Enemies[rival].Element);
        hitsToCome = attacked.Hits;
        await course.WaitForDamage();

        course.StartAttackEffect(rival, charging.Value.Element);
        hud.Enemies[rival].StartPanelEffect();
        await Seconds(WindUpTime);

        // The light of an attack that hurts flies with its first hit.
        if (attacked.Hits == 0)
            await Release(hud.Stamina.GetPointPosition());
        if (attacked.Hits == 0 || attacked.MeetsShield)
            hud.Stamina.ShowGuard();
    }

    public async Routine HitTeam(TeamHit hit, RaceSnapshot after)
    {
        if (charging != null)
        {
            await Release(hud.Stamina.GetPointPosition());
            course.StartHorseDamageEffect();
        }

        SoundManager.PlaySe(hit.Damage < 0 ? SeType.PuzzleRecovery : SeType.PuzzleFall2);
        hud.Flush(hit.Damage > 0 ? Colors.Claret : Colors.GoldLight);
        foreach (HorsePanel panel in hud.Team.Panels)
            panel.Shake();

        Routine drain = hud.Stamina.CommitDamage(hit.Damage, after.Stamina);
        hitsToCome = Math.Max(0, hitsToCome - 1);
        if (hitsToCome > 0)
            await Seconds(HitInterval);
        else
            await drain;
    }

    /// <summary>The light of a confused rival turns round and falls on its own back.</summary>
    public async Routine HitItself(EnemyConfused confused)
    {
        hitsToCome = 0;
        await Release(course.GetHorseScreenPoint(confused.Enemy), from: hud.Enemies[confused.Enemy].StageAt);
        course.DamageRun(confused.Enemy);
        await Seconds(0.15f);
    }

    public async Routine EndCounter() => await Seconds(HitInterval);

    public void Heal(EnemyHealed healed, RaceSnapshot after) =>
        hud.Enemies[healed.Enemy].CommitDamage([-healed.Amount], after.Enemies[healed.Enemy]);

    private Routine Release(Vector2 to, Vector2? from = null)
    {
        (int rival, HorseElement element) = charging!.Value;
        charging = null;
        return hud.Effects.StartAttackEffect(from ?? course.GetHorseScreenPoint(rival), to, PuzzleConfig.GetPieceColor(element));
    }
}
