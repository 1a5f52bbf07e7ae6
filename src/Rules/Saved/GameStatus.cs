namespace Rosette.Rules;

/// <summary>A rival as it stood when the race was stored.</summary>
public sealed class GameStatusParam
{
    /// <summary>Turns until it attacks.</summary>
    public int AttackCount { get; set; }
    public int AddAttackCount { get; set; }
    public int Stamina { get; set; }
    public bool IsRebirth { get; set; }
    public int BindTurn { get; set; }

    /// <summary>The damage that its counter still has to answer.</summary>
    public int CounterDamage { get; set; }

    /// <summary>What chooses its next action, in its own words.</summary>
    public string AiData { get; set; } = "";
    public string AiAccumulatedData { get; set; } = "";
}

/// <summary>A skill that was running when the race was stored.</summary>
public sealed class GameStatusPassiveSkill
{
    /// <summary>The slot of the horse whose skill it is.</summary>
    public int HorseIndex { get; set; }
    public int SkillId { get; set; }

    /// <summary>Turns it still runs.</summary>
    public int Turn { get; set; }
    public bool IsEnemy { get; set; }
    public int EnemyIndex { get; set; }

    /// <summary>Which of the skill's two effects it is.</summary>
    public int CurSkillEffectIndex { get; set; }

    /// <summary>It is one of the race's built-in skills.</summary>
    public bool IsNotHorseSkill { get; set; }

    /// <summary>Its countdown has not begun.</summary>
    public bool IsWaiting { get; set; }
    public int[] Parameters { get; set; } = [];
}
