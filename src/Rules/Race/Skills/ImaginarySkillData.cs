namespace Rosette.Rules;

/// <summary>The skills that belong to no horse. The race starts them itself, each for one turn.</summary>
public static class ImaginarySkillData
{
    public const int AllClearBonus = 20001;

    /// <summary>The price of a suggested route: the attack is halved.</summary>
    public const int NaviFunction = 20002;
    public const int NaviFunctionNoPenalty = 20003;

    /// <summary>The shield that a leader skill gives for enough combos, and a second one beside it.</summary>
    public const int ComboReduceEffect1 = 20004;
    public const int ComboReduceEffect2 = 20005;

    /// <summary>Null for any other id.</summary>
    public static MasterSkillData? GetImaginarySkillData(int id) => id switch
    {
        AllClearBonus => Skill(id, "All-clear bonus", pattern: 72, value6: 20),
        NaviFunction => Skill(id, "Suggested route", pattern: 73, value1: 0.5f),
        NaviFunctionNoPenalty => Skill(id, "Suggested route", pattern: 73, value1: 1),
        ComboReduceEffect1 or ComboReduceEffect2 => Skill(id, "Combo shield", pattern: 127),
        _ => null,
    };

    private static MasterSkillData Skill(int id, string name, int pattern, float value1 = -1, float value6 = -1) =>
        new() { Id = id, Name = name, Effects = [new(pattern, ActiveTurn: 1, [value1, -1, -1, -1, -1, value6, -1])] };
}
