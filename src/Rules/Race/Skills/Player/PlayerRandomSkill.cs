namespace Rosette.Rules;

/// <summary>
/// Draws one of the skills that its values name, and plays the effect that stands in its own place there. When running
/// skills block all that could be used, one of those is drawn and ends what is in its way.
/// </summary>
internal sealed class PlayerRandomSkill : InstantSkill
{
    /// <summary>The random skills that have led to this one, and that can't be drawn again.</summary>
    private int[] callers = [];

    public override void Act()
    {
        MasterSkillData[] candidates = Candidates(SkillNoUsePattern.Use);
        bool isForced = candidates.Length == 0;
        if (isForced)
            candidates = Candidates(SkillNoUsePattern.SameSkill, SkillNoUsePattern.RemainEffect);
        if (candidates.Length == 0)
            return;

        MasterSkillData drawn = candidates[Race.Random.Skills.Range(0, candidates.Length)];
        if (isForced)
        {
            SkillCategory[] needed = [.. SkillUse.EffectsOf(Race, Horse, drawn).Select(effect => effect.Category)];
            Race.Skills.Close(running => running.Enemy == null && needed.Contains(running.Category));
        }

        Race.Tell(new RandomSkillDrawn(drawn.Description));
        if (SkillUse.EffectsOf(Race, Horse, drawn).FirstOrDefault(effect => effect.EffectIndex == EffectIndex) is not { } next)
            return;

        (next as PlayerRandomSkill)?.callers = [.. callers, Skill.Id];
        SkillUse.Play(next);
    }

    private MasterSkillData[] Candidates(params SkillNoUsePattern[] reasons) =>
    [
        .. from value in Effect.Values
           let skill = Race.Setup.Tables.GetSkillData((int)value)
           where skill != null && skill.Id != Skill.Id && !callers.Contains(skill.Id)
           where reasons.Contains(SkillUse.GetNoUsePattern(Race, Horse!, skill))
           select skill,
    ];
}
