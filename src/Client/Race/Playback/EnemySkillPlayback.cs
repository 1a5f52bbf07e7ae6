/*
 * Stages a rival's skill as a series of beats that RacePlayback passes in: Begin opens the band,
 * StartSkill or Fail shows the outcome, further methods show particular effects, and End closes
 * the band after the last effect. Begin also decides whether the outcome is still open and leaves
 * that in a flag, which StartSkill reads to make up the reading pause. Start effects and the
 * notice of an invalidated skill are borrowed from SkillPlayback. The band may stay open from one
 * beat to the next, so the waits here are what keeps its texts readable.
 */
using static Rosette.Shared.SkillEffectType;

namespace Rosette.Client.Racing;

/// <summary>Plays a rival's skill. The band announces it, each effect follows after a pause for reading, and the band closes.</summary>
internal sealed class EnemySkillPlayback(RaceHud hud, IRaceCourse course, SkillPlayback skills) : Node
{
    private const float ReadingTime = 1.1f;
    private const float BandTime = 0.8f;

    /// <summary>The effect that has begun may still fail, so its pause for reading waits for the outcome.</summary>
    private bool isUndecided;

    private BroadCastSkill Band => hud.SkillBand;

    public async Routine Begin(EnemyEffectBegan began, RaceSnapshot after)
    {
        SoundManager.PlaySe(SeType.RaceSkill);
        course.PlayAttackEffect(began.Enemy);
        hud.Enemies[began.Enemy].StartPanelEffect();
        hud.Enemies[began.Enemy].NameEffect.BlinkStart();
        if (began.Description != null)
            Band.Open(began.Description, speaker: after.Enemies[began.Enemy]);

        // Set anew by each Begin and cleared nowhere else, so StartSkill must follow the Begin of
        // its own effect.
        isUndecided = MayFail(began.Pattern);
        if (PauseBefore(began.Pattern) is > 0 and var seconds)
            await Seconds(seconds);
    }

    public async Routine StartSkill(EnemySkillStarted started, RaceSnapshot after)
    {
        // Makes up the pause that Begin left out. Fail has waits of its own and doesn't look at
        // the flag.
        if (isUndecided)
            await Seconds(ReadingTime);
        if (started.HasStartEffect)
            skills.PlayEffect(started.Category, started.OnEnemies, after);
    }

    public async Routine Fail(EnemySkillFailed failed)
    {
        string sameKind = TextManager.GetText("ingame/enemyskill/sameSkill");
        switch (failed.Cause)
        {
            case EnemySkillFailure.SameKind:
                await Band.Say(failed.Description, BandTime);
                await Seconds(BandTime);
                // Opened rather than said, so this text stays up until End closes the band.
                Band.Open(sameKind);
                break;

            case EnemySkillFailure.NoCandidate:
                await Seconds(BandTime);
                Band.Close();
                await Seconds(BandTime);
                await Band.Say(sameKind, ReadingTime);
                await Seconds(BandTime);
                break;

            case EnemySkillFailure.BindInvalidated:
                Band.Close();
                await Seconds(BandTime);
                Band.Open(TextManager.GetText("ingame/enemyskill/skillInvalidate"));
                await Seconds(BandTime);
                break;
            case EnemySkillFailure.Banned:
                await Band.Say(failed.Description, ReadingTime);
                await skills.ShowInvalidateSkill();
                break;
        }
    }

    /// <summary>The band makes way for the skill that is called.</summary>
    public async Routine Call()
    {
        // Lets a text that is still running finish, then leaves 1.6 seconds before the band
        // closes.
        await Until(Band.IsIdle);
        await Seconds(2 * BandTime);
        Band.Close();
    }

    public async Routine Darken(RaceSnapshot after)
    {
        await FadeControl.FadeStart(FadeType.Out, Color.Black, 0.5f).Done;
        // The board is rebuilt between the two fades, while the screen is black, so the exchange
        // of blocks isn't seen.
        hud.Board.Init(after.Blocks);
        await FadeControl.FadeStart(FadeType.In, Color.Black, 0.8f).Done;
    }

    public async Routine BindHorses(HorsesBound bound, RaceSnapshot after)
    {
        // The throws run side by side and the beat waits a fixed 0.5 seconds, however many horses
        // are bound.
        foreach (BindAttempt attempt in bound.Attempts)
            _ = Run(Throw(bound.Enemy, attempt, after));
        await Seconds(0.5f);
    }

    public void Revive(EnemyRevived revived) => _ = course.RebirthRun(revived.Enemy);

    /// <summary>The words stay for a second effect, since they describe both.</summary>
    public async Routine End(EnemyEffectEnded ended)
    {
        MasterSkillParamData pattern = ended.Pattern;
        if (pattern.Type == SkillType.Other)
            await Until(Band.IsIdle);
        // An effect of type Weaken holds for 1.6 seconds and one of type EnemyAttack for 0.8,
        // while a forced or random skill adds no wait.
        if (pattern.EffectType is not (ForcedUseSkill or UseRandomSkill))
            await Seconds(pattern.Type == SkillType.Other || MayFail(pattern) ? 2 * BandTime : BandTime);
        hud.Enemies[ended.Enemy].NameEffect.Hide();
        if (ended.IsLast)
            Band.Close();
    }

    public Routine AnnounceCounter() => Band.Say(TextManager.GetText("ingame/enemyskill/skillCounter"), BandTime);

    private static bool MayFail(MasterSkillParamData pattern) => pattern.Type
        is SkillType.EnemyDefense or SkillType.EnemyAbsorb or SkillType.EnemyEnhance or SkillType.Weaken or SkillType.DropBlockRate;

    /// <summary>
    /// The arms are tried from the top, so the skill type wins over the effect: an EnemyAttack with
    /// Bind pauses 1.1 seconds, not 1. Zero makes Begin go on without waiting.
    /// </summary>
    private static float PauseBefore(MasterSkillParamData pattern) => (pattern.Type, pattern.EffectType) switch
    {
        (SkillType.EnemyAttack or SkillType.EnemyRecovery, _) or (_, ComboAttackInvalidate) => ReadingTime,
        (_, Darkness or Bind or ChangePlayerHorsePosition or ChangeEnemyElement or RandomChangeEnemyElement or ChangeMaxStamina) => 1,
        (_, RebirthEnemy) => 0.5f,
        _ => 0,
    };

    /// <summary>
    /// The outcome shows when the light arrives: a shield for an avoided bind, otherwise a shake
    /// and the horse's new state. An empty slot in the snapshot shows neither.
    /// </summary>
    private async Routine Throw(int rival, BindAttempt attempt, RaceSnapshot after)
    {
        Vector2 target = hud.Team.GetTargetPos(attempt.Horse);
        await hud.Effects.StartBindEffect(course.GetHorseScreenPoint(rival), target);
        if (attempt.IsAvoided)
        {
            SkillStartEffect shield = SkillStartEffect.Shield();
            shield.At = target;
            hud.Effects.Add(shield);
        }
        else if (after.Horses[attempt.Horse] is { } horse)
        {
            hud.Team[attempt.Horse].Shake();
            hud.Team[attempt.Horse].Show(horse);
        }
    }
}
