namespace Rosette.Rules;

/// <summary>The player's side uses a skill: a horse's, or a built-in one.</summary>
public static class SkillUse
{
    public static bool IsUsable(Race race, PuzzlePlayerHorse horse, int skill) =>
        horse.HasSkill(skill) && horse.GetSkillTurn(skill) == 0 && !horse.IsBind;

    internal static void ByHorse(Race race, PuzzlePlayerHorse horse, int index)
    {
        MasterSkillData skill = horse.Data.Master.Skills[index]!;
        horse.UseSkill(index);
        for (int effect = 0; effect < skill.Effects.Length; effect++)
        {
            PuzzleSkillParam? made = PuzzleSkillParam.Create(race, skill, effect, horse, enemy: null);
            if (made?.Turn > 0)
                race.Skills.PlaySkill(made);
            else
                made?.Act();
        }
    }

    internal static bool CanStartAllClearBonus(Race race) => true;

    internal static void StartAllClearBonus(Race race) { }
}
