namespace Rosette.Rules;

/// <summary>The player's side uses a skill: a horse's, or a built-in one.</summary>
public static class SkillUse
{
    /// <summary>Whether the skill is charged and nothing speaks against it.</summary>
    public static bool IsUsable(Race race, PuzzlePlayerHorse horse, int skill) =>
        horse.HasSkill(skill) && horse.GetSkillTurn(skill) == 0 && !horse.IsBind
        && GetNoUsePattern(race, horse, skill) == SkillNoUsePattern.Use;

    /// <summary>Whether any effect of the skill finds something to work on now. Nobody is advised to use one that doesn't.</summary>
    public static bool HelpsNow(Race race, PuzzlePlayerHorse horse, int skill) =>
        EffectsOf(race, horse, skill).Any(effect => effect.HelpsNow);

    /// <summary>The horses of the team with a skill that can be used now and helps, also those of other players.</summary>
    public static IEnumerable<PuzzlePlayerHorse> FindReady(Race race) =>
        race.Team.Horses.Where(horse =>
            Enumerable.Range(0, PuzzlePlayerHorse.SkillCount).Any(skill => IsUsable(race, horse, skill) && HelpsNow(race, horse, skill)));

    /// <summary>What speaks against a horse's skill, whether it is charged or not.</summary>
    public static SkillNoUsePattern GetNoUsePattern(Race race, PuzzlePlayerHorse horse, int skill) =>
        horse.HasSkill(skill) ? GetNoUsePattern(race, horse, horse.Data.Master.Skills[skill]!) : SkillNoUsePattern.Use;

    /// <summary>The turns for which a rival still forbids skills.</summary>
    public static int GetBanTurns(Race race) =>
        race.Skills.Find(SkillCategory.SkillInvokeInvalidate) is { Side: SkillTargetType.Player } ban ? ban.Turn : 0;

    internal static SkillNoUsePattern GetNoUsePattern(Race race, PuzzlePlayerHorse horse, MasterSkillData skill) =>
        race.Skills.IsSkillInvokeInvalidate(SkillTargetType.Player)
            ? SkillNoUsePattern.SkillInvokeInvalidate
            : EffectsOf(race, horse, skill)
                .Where(effect => !effect.Pattern.IsCanBeOverWrite)
                .Select(effect => effect.NoUsePattern)
                .FirstOrDefault(reason => reason != SkillNoUsePattern.Use, SkillNoUsePattern.Use);

    /// <summary>Spends the charge and plays the effects one after the other. A rival may swallow the skill, or counter it.</summary>
    internal static void ByHorse(Race race, PuzzlePlayerHorse horse, int skill)
    {
        horse.UseSkill(skill);
        if (race.Skills.Any(running => running.SwallowSkill()))
        {
            race.Tell(new SkillVoided());
            return;
        }

        PuzzleSkillParam? suggestion = race.Skills.Find(SkillCategory.BlockRouteNavi);
        foreach (PuzzleSkillParam effect in EffectsOf(race, horse, skill))
            Play(effect);

        race.Skills.ForEach(running => running.AfterPlayerSkill());

        // A suggestion that the skill has started comes last, when the board is final.
        if (race.Skills.Find(SkillCategory.BlockRouteNavi) is { } started && started != suggestion)
            RouteSuggestion.Announce(race, NaviActionType.FromSkill);
    }

    /// <summary>The bonus of one all-clear doesn't replace that of the last, nor a horse's skill of its kind.</summary>
    internal static bool CanStartAllClearBonus(Race race) =>
        race.Skills.Find(SkillCategory.AllClearEnhance) is null or { Pattern.IsCanBeOverWritten: true };

    internal static void StartAllClearBonus(Race race)
    {
        if (CanStartAllClearBonus(race))
            Play(BuiltIn(race, ImaginarySkillData.AllClearBonus));
    }

    /// <summary>Starts the shield that leader skills give for enough combos.</summary>
    internal static void StartComboShield(Race race, int percent)
    {
        bool isSecond = race.Skills.Runs(SkillCategory.ReduceDamageNextTurn1);
        int id = isSecond ? ImaginarySkillData.ComboReduceEffect2 : ImaginarySkillData.ComboReduceEffect1;
        var shield = (ComboShieldSkill)BuiltIn(race, id);
        shield.Percent = percent;
        Play(shield);
    }

    /// <summary>Lets one effect act or start to run, unless a rival's skill keeps it off.</summary>
    internal static void Play(PuzzleSkillParam effect)
    {
        Race race = effect.Race;
        if (effect.IsDebuff && race.Skills.Any(running => running.InvalidatesDebuffs))
        {
            race.Tell(new SkillVoided());
            return;
        }

        if (effect.Horse != null)
            race.Enemies.NotifyUsePlayerSkill(effect.Effect.PatternId);

        if (!effect.IsDurationSkill)
        {
            // A random skill leaves the sound to the skill that it draws.
            if (effect is not PlayerRandomSkill)
                race.Tell(new SkillActed());
            effect.Act();
        }
        else if (race.Skills.PlaySkill(effect))
        {
            race.Tell(new SkillStarted(effect.Category, OnEnemies: effect.Side == SkillTargetType.Enemy));
        }
    }

    internal static PuzzleSkillParam BuiltIn(Race race, int id) =>
        EffectsOf(race, horse: null, ImaginarySkillData.GetImaginarySkillData(id)!).Single();

    /// <summary>The effects of a horse's first or second skill; none when it lacks that.</summary>
    internal static IEnumerable<PuzzleSkillParam> EffectsOf(Race race, PuzzlePlayerHorse horse, int skill) =>
        horse.HasSkill(skill) ? EffectsOf(race, horse, horse.Data.Master.Skills[skill]!) : [];

    internal static IEnumerable<PuzzleSkillParam> EffectsOf(Race race, PuzzlePlayerHorse? horse, MasterSkillData skill) =>
        skill.Effects.Select((_, index) => PuzzleSkillParam.Create(race, skill, index, horse, enemy: null)).OfType<PuzzleSkillParam>();
}
