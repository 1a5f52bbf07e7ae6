/*
 * Walks through the beats of a move and hands each event to the playback that can show it. Every
 * beat pairs an event with the snapshot that holds after it: the event's routine is awaited first,
 * then the HUD and the board are set to the snapshot. The five child playbacks share the HUD and
 * the course, and this class alone decides their order and the pauses between certain neighbouring
 * events. A new kind of event needs a line in the switch only if it has an animation.
 */
namespace Rosette.Client.Racing;

/// <summary>
/// Plays the beats of a move, one after the other. The rules are ahead meanwhile, so it knows nothing of the race but what
/// the beats tell.
/// </summary>
internal sealed class RacePlayback : Node
{
    private readonly RaceHud hud;
    private readonly PuzzleTurn turn;
    private readonly AttackPlayback attack;
    private readonly EnemyPlayback enemies;
    private readonly SkillPlayback skills;
    private readonly EnemySkillPlayback enemySkills;

    /// <summary>
    /// The order of creation matters: enemySkills takes skills as an argument, so skills must be
    /// assigned before it.
    /// </summary>
    public RacePlayback(RaceHud hud, IRaceCourse course)
    {
        this.hud = hud;
        Add(turn = new(hud, course), attack = new(hud, course), enemies = new(hud, course));
        Add(skills = new(hud, course), enemySkills = new(hud, course, skills));
    }

    /// <param name="turnEnded">Runs when a turn has been shown to its end, before anything that follows from it.</param>
    public async Routine Play(IReadOnlyList<Beat> beats, Func<Routine> turnEnded)
    {
        // Aiming may happen in the middle of a drag, which the rules know nothing of yet.
        if (beats[0].Event is TargetChanged aimed)
        {
            // Aiming is handled apart from the loop: it returns without applying the snapshot or
            // repainting, which would disturb the blocks of a drag in progress. The list must hold
            // at least one beat, since the first is read unchecked.
            SoundManager.PlaySe(SeType.ButtonTap);
            hud.Enemies.ChangeTarget(aimed.Enemy);
            return;
        }

        RaceEvent? before = null;
        // Strictly one beat at a time: the next event isn't started until the awaited routine of
        // this one is done. Effects that a playback starts without awaiting them may run on into
        // later beats.
        foreach ((RaceEvent what, RaceSnapshot after) in beats)
        {
            // What follows a skill's attack waits until the course has calmed down.
            if (before is DamageCommitted && what is SkillActed or SkillStarted or SkillCountered or Rested)
                await skills.WaitAttackEnd();
            // Depends on the event just before, so a charge that doesn't directly follow a first
            // strike starts without this second of delay.
            if (before is FirstStrike && what is EnemyAttacked)
                await Seconds(EnemyPlayback.FirstStrikePause);
            // Must come after the checks above, which compare this event with the one before it.
            before = what;

            if (what is BlocksChanged { IsByLeader: true } or TeamHealed { Cause: HealCause.LeaderSkill } or ComboAdded { Number: 1 })
                hud.CreditLeader();
            // The end of a turn goes to the caller's routine instead of the switch, and the beats
            // behind it wait until that routine is done.
            await (what is TurnEnded ? turnEnded() : Play(what, after));
            // Comes after the animation, since showing the final values earlier would give away
            // the result. It also covers events that have no animation.
            hud.Show(after);
            hud.Board.Repaint(after.Blocks);
        }
    }

    /// <summary>An event without a line here shows only as the change of its snapshot.</summary>
    private Routine Play(RaceEvent what, RaceSnapshot after) => what switch
    {
        EnemiesEntered => Enter(after),
        TurnStarted => StartTurn(),
        Retried => AtOnce(() => Retry(after)),
        StepWon won => Pay(won, after),

        ComboCleared cleared => turn.Clear(cleared, after),
        SpecialBlockCreated special => turn.CreateSpecialBlock(special.Cell),
        AllCleared => turn.AllClear(after),
        BlocksFell fell => hud.Board.FallLogic(fell.Falls, after.Blocks),
        ComboAdded added => turn.AddCombo(added),
        PointsMultiplied multiplied => turn.Multiply(multiplied, after),
        SpecialBlockExploded special => turn.Explode(special),
        SpecialAttacked => turn.SpecialAttack(after),
        RecoveryCommitted => turn.CommitRecovery(after),
        CombosRanked ranked => AtOnce(() => turn.Praise(ranked)),

        TeamAttacked attacked => attack.Charge(attacked),
        EnemyHit hit => attack.Hit(hit),
        EnemyFell fell => AtOnce(() => attack.Fall(fell)),
        AttackEnded => attack.End(),
        DamageCommitted committed => AtOnce(() => attack.Commit(committed, after)),
        TeamHealed healed => Heal(healed, after),
        HorsesExchanged exchanged => hud.Team.Exchange(exchanged, after.Horses),

        EnemiesCounted => enemies.CountDown(after),
        FirstStrike first => enemies.AnnounceFirstStrike(after.Enemies[first.Enemy]),
        EnemyAttacked attacked => enemies.Attack(attacked, after),
        TeamHit hit => enemies.HitTeam(hit, after),
        EnemyConfused confused => enemies.HitItself(confused),
        EnemyCountered => enemies.EndCounter(),
        EnemyHealed healed => AtOnce(() => enemies.Heal(healed, after)),

        SkillActed => AtOnce(() => SoundManager.PlaySe(SeType.RaceSkill)),
        SkillStarted started => AtOnce(() => skills.StartSkill(started, after)),
        SkillVoided => skills.ShowInvalidateSkill(),
        RandomSkillDrawn drawn => skills.RevealRandomSkill(drawn),
        BlocksChanged changed => AtOnce(() => skills.ChangeBlocks(changed, after)),
        MultipleDragStarted => skills.StartMultipleDrag(),
        RouteShown shown => skills.ShowBlockRouteNavi(shown, after),
        RaceLost => AtOnce(hud.Route.Clear),

        EnemyEffectBegan began => enemySkills.Begin(began, after),
        EnemySkillStarted started => enemySkills.StartSkill(started, after),
        EnemySkillFailed failed => enemySkills.Fail(failed),
        EnemySkillCalled => enemySkills.Call(),
        BlocksDarkened => enemySkills.Darken(after),
        HorsesBound bound => enemySkills.BindHorses(bound, after),
        EnemyRevived revived => AtOnce(() => enemySkills.Revive(revived)),
        EnemyEffectEnded ended => enemySkills.End(ended),
        SkillCountered => enemySkills.AnnounceCounter(),

        _ => Routine.All(),
    };

    /// <summary>
    /// Lets a plain method stand in the switch beside the routines: the action runs at once, and an
    /// empty Routine.All leaves nothing to wait for.
    /// </summary>
    private static Routine AtOnce(Action show)
    {
        show();
        return Routine.All();
    }

    /// <summary>
    /// The veil and the ticker stay until the rivals have come in.
    /// </summary>
    private async Routine Enter(RaceSnapshot after)
    {
        await hud.Enemies.In(after.Enemies);
        hud.Ticker.Hide();
        hud.Veil.GreyPanelHide();
    }

    private async Routine StartTurn()
    {
        // The veil lifts only once the stamina gauge has come to rest.
        await hud.Stamina.Settled();
        hud.Veil.GreyPanelHide();
    }

    private void Retry(RaceSnapshot after)
    {
        hud.Enemies.Retry();
        // The whole maximum is passed as the amount healed. The refill isn't awaited, so the next
        // beat may begin while it runs.
        _ = hud.Stamina.SkillRecovery(after.Stamina.Max, after.Stamina);
    }

    private async Routine Pay(StepWon won, RaceSnapshot after)
    {
        hud.Team.Show(after.Horses);
        // The money sets out from the arrow of the rival beaten last, and the total comes from the
        // snapshot. The stamina gauge must settle too before the next beat.
        await hud.Treasures.AddMoney(after.Treasures.Money, hud.Enemies[won.LastEnemy].ArrowPosition);
        await hud.Stamina.Settled();
    }

    private async Routine Heal(TeamHealed healed, RaceSnapshot after)
    {
        // An earlier change of the gauge has to finish first, or two animations would run on it
        // together. A leader's skill gets another half second, as Play has just credited the
        // leader.
        await hud.Stamina.Settled();
        if (healed.Cause == HealCause.LeaderSkill)
            await Seconds(0.5f);
        await hud.Stamina.SkillRecovery(healed.Amount, after.Stamina);
    }
}
