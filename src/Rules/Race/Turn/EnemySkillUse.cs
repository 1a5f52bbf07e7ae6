namespace Rosette.Rules;

/// <summary>A rival uses a skill in place of its attack.</summary>
public static class EnemySkillUse
{
    /// <summary>While a skill of such a category runs, of either side, rivals don't choose another of it.</summary>
    private static readonly SkillCategory[] NeverRenewed =
    [
        SkillCategory.DamageToPlayer, SkillCategory.EnemyRecovery, SkillCategory.EnemyShieldUp, SkillCategory.Absorb,
        SkillCategory.EnemyEnhance, SkillCategory.DropBlockRate, SkillCategory.Weaken, SkillCategory.AttackInvalidate,
        SkillCategory.SkillInvokeInvalidate, SkillCategory.SkillInvalidate, SkillCategory.LeaderSkillInvalidate,
        SkillCategory.ChangeHorsePosition, SkillCategory.DragInterval, SkillCategory.ChangeElement, SkillCategory.ChangeType,
        SkillCategory.ConfuseEnemy, SkillCategory.AvoidAttack, SkillCategory.Invincible, SkillCategory.Zombie,
        SkillCategory.ChangeMaxStamina, SkillCategory.ElementDamageReverse, SkillCategory.ElementDamageRateIgnore,
        SkillCategory.BlockInterference, SkillCategory.BlockLock,
    ];

    /// <summary>Whether it is a skill, none of its kind runs, and there is somebody to bring back if it does that.</summary>
    public static bool IsUsable(Race race, int id) =>
        Find(race, id) is { } skill
        && !IsSameSkill(race, id)
        && (race.Enemies.Beaten.Any() || PatternsOf(skill).All(pattern => pattern.EffectType != SkillEffectType.RebirthEnemy));

    /// <summary>Whether one of the skill's effects is of a kind that is running already.</summary>
    public static bool IsSameSkill(Race race, int id) => Find(race, id)?.Effects.Any(effect => IsSameSkill(race, effect)) ?? false;

    /// <summary>Ends the rivals' own skills that are in the way of this one.</summary>
    public static void ForcedInvalidate(Race race, int id)
    {
        if (!IsSameSkill(race, id))
            return;

        SkillCategory[] categories = [.. PatternsOf(Find(race, id)!).Select(pattern => pattern.ConvertToSkillCategory(onEnemy: true))];
        race.Skills.Close(skill => skill.Enemy != null && categories.Contains(skill.Category));
    }

    /// <summary>Plays the effects of a skill one after the other. A skill that calls itself, even through others, ends there.</summary>
    public static void Use(Race race, RaceHorseParam enemy, int id)
    {
        if (Find(race, id) is not { } skill || enemy.SkillsInUse.Contains(id))
            return;

        if (race.Skills.IsSkillInvokeInvalidate(SkillTargetType.Enemy))
        {
            race.Tell(new EnemySkillFailed(skill.Description, EnemySkillFailure.Banned));
            return;
        }

        enemy.SkillsInUse.Push(id);
        foreach ((int index, SkillEffect effect) in skill.Effects.Index())
        {
            if (MasterSkillParamManager.GetParamData(effect.PatternId) is not { } pattern)
                continue;

            enemy.Accumulated.UsingEnemySkillPatternIDs.Add(effect.PatternId);
            race.Tell(new EnemyEffectBegan(enemy.Index, pattern, index == 0 ? skill.Description : null));
            if (PuzzleSkillParam.Create(race, skill, index, horse: null, enemy) is { } made)
                Play(race, made);

            bool isLast = skill.Effects.Skip(index + 1).All(next => MasterSkillParamManager.GetParamData(next.PatternId) == null);
            race.Tell(new EnemyEffectEnded(enemy.Index, pattern, isLast));
        }

        enemy.SkillsInUse.Pop();
    }

    private static void Play(Race race, PuzzleSkillParam effect)
    {
        if (FailsBeside(effect) is { } category && race.Skills.Runs(category))
        {
            race.Tell(new EnemySkillFailed(effect.Skill.Description, EnemySkillFailure.SameKind));
        }
        else if (!effect.IsDurationSkill)
        {
            effect.Act();
        }
        else if (race.Skills.PlaySkill(effect))
        {
            bool hasStartEffect = effect.Pattern.Type is SkillType.EnemyAttack or SkillType.EnemyRecovery or SkillType.EnemyDefense;
            race.Tell(new EnemySkillStarted(effect.Category, OnEnemies: effect.Side == SkillTargetType.Enemy, hasStartEffect));
        }
    }

    /// <summary>The category whose running skill makes this effect fail even when it is under way.</summary>
    private static SkillCategory? FailsBeside(PuzzleSkillParam effect) => effect.Pattern.Type switch
    {
        SkillType.EnemyDefense or SkillType.EnemyAbsorb or SkillType.EnemyEnhance or SkillType.DropBlockRate => effect.Category,
        SkillType.Weaken => SkillCategory.EnemyEnhance,
        _ => null,
    };

    private static bool IsSameSkill(Race race, SkillEffect effect) => MasterSkillParamManager.GetParamData(effect.PatternId) switch
    {
        null => false,
        { Type: SkillType.EnemyAttack } when effect.ActiveTurn < 1 => false,
        { EffectType: SkillEffectType.AddTurn } => race.Enemies.ExistsBind,
        { EffectType: SkillEffectType.BindEnemy } => race.Enemies.ExistsBind || race.Skills.IsActiveAdditionalTurn,
        var pattern => race.Skills.Find(pattern.ConvertToSkillCategory(onEnemy: true)) is { } old && NeverRenewed.Contains(old.Category),
    };

    private static MasterSkillData? Find(Race race, int id) => id < 1 ? null : race.Setup.Tables.GetSkillData(id);

    private static IEnumerable<MasterSkillParamData> PatternsOf(MasterSkillData skill) =>
        skill.Effects.Select(effect => MasterSkillParamManager.GetParamData(effect.PatternId)).OfType<MasterSkillParamData>();
}
