namespace Rosette.Rules;

/// <summary>The rival only has its say: the description with which every skill is announced.</summary>
internal sealed class ShowMessageSkill : InstantSkill
{
    public override void Act() { }
}

/// <summary>Uses another skill, and first ends the rivals' skills that are in its way.</summary>
internal sealed class EnemyForcedSkill : InstantSkill
{
    /// <summary>The skill's first effect names it, also when this is the second.</summary>
    private int Called => (int)Skill.Effects[0].Value(1);

    public override void Act()
    {
        EnemySkillUse.ForcedInvalidate(Race, Called);
        Race.Tell(new EnemySkillCalled());
        EnemySkillUse.Use(Race, Enemy!, Called);
    }
}

/// <summary>Uses one of up to seven skills, drawn from those of whose kind none is running.</summary>
internal sealed class EnemyRandomSkill : InstantSkill
{
    public override void Act()
    {
        int[] candidates = [.. Effect.Values.Select(id => (int)id).Where(IsCandidate)];
        if (candidates.Length == 0)
        {
            Race.Tell(new EnemySkillFailed(Skill.Description, EnemySkillFailure.NoCandidate));
            return;
        }

        Race.Tell(new EnemySkillCalled());
        EnemySkillUse.Use(Race, Enemy!, candidates[Race.Random.Skills.Range(0, candidates.Length)]);
    }

    private bool IsCandidate(int id) => id != -1 && !Enemy!.SkillsInUse.Contains(id) && !EnemySkillUse.IsSameSkill(Race, id);
}
