namespace Rosette.Rules;

/// <summary>
/// One leader skill in a race. It lists every question that the race asks, with a neutral answer. Answers that never
/// change are set in <see cref="LeaderSkillTable"/>; the others are overridden by the skill's kind.
/// </summary>
public class LeaderSkillParameter
{
    /// <summary>A value of a leader skill that isn't set.</summary>
    public const int ParameterInvalidateNumber = -1;

    /// <summary>The leader or the helper, whichever brings the skill.</summary>
    public PuzzlePlayerHorse Owner { get; private set; } = null!;

    /// <summary>It switches off all leader skills of the other of the two.</summary>
    public bool InvalidatesOtherLeader { get; init; }

    // The horses.

    /// <summary>Whether its bonus counts at this stamina.</summary>
    public virtual bool Holds(StaminaLevel stamina) => true;
    public virtual AdditionalParam GetBonus(PuzzlePlayerHorse horse, StaminaLevel stamina) => AdditionalParam.None;
    public int DecreaseSkillTurnOnStart { get; init; }

    // The board.
    public virtual IEnumerable<(int Block, float Rate)> AddedBlockRates => [];
    public bool HasStoneBlocks { get; init; }

    /// <summary>The shortest run that it lets count.</summary>
    public int MatchCount { get; init; }
    public float AddedDragSeconds { get; init; }
    public float ShowNavigatePuzzlePercent { get; init; }

    // The cascade.

    /// <summary>The colour that a combo counts as; null leaves the question to the next skill.</summary>
    public virtual PieceColor? ConvertBlockEffect(PieceColor color) => null;

    /// <summary>Whether so many combos bring the special block; null leaves the question to the next skill.</summary>
    public virtual bool? ExistRequestSpecialBlock(int combos) => null;
    public virtual int GetAdditionalCombo(IReadOnlyList<ComboData> combos) => 0;
    public int ReducePoisonPercent { get; init; }
    public float AllClearPercent { get; init; }
    public virtual float GetElementSkillAdditional(IReadOnlyList<HorseElement> attacking, IReadOnlyList<ComboData> combos) => 1;
    public virtual float GetElementSkillAdditionalSpecific(IReadOnlyList<HorseElement> attacking) => 1;
    public virtual float GetComboSkillAdditional(int combos) => 1;
    public virtual float GetOneComboBlockCountAdditional(IReadOnlyList<ComboData> combos) => 1;

    /// <summary>The percent that so many combos take off the damage of the next turn; null when they raise no shield.</summary>
    public virtual int? GetComboShieldPercent(int combos) => null;

    // The team's attack.

    /// <summary>Percent more damage to rivals of this element; below 0, less.</summary>
    public virtual float GetGiveDamagePercent(HorseElement enemy) => 0;
    public bool IgnoresDefense { get; init; }
    public bool IsElementReverse { get; init; }
    public bool IsInvalidateAttackAbsorbByCombo { get; init; }
    public virtual bool IsInvalidateAttackAbsorbByElement(HorseElement attack) => false;
    public virtual int RecoveryAfterMatch => 0;

    /// <summary>The points with which its owner strikes once more.</summary>
    public virtual int AdditionalAttackPoint => 0;
    public int RegenerationPercent { get; init; }

    // A hit on the team.

    /// <summary>Percent more damage from rivals of this element; below 0, less.</summary>
    public virtual float GetTakeDamagePercent(HorseElement enemy) => 0;
    public virtual bool DrawAvoidAttack() => false;
    public virtual float GetElementDamageRate(HorseElement attack) => 1;
    public virtual int Soften(int damage) => damage;
    public virtual void OnDamage(int damage) { }

    // Moments. The first two reach a skill that isn't active, too.
    public virtual void OnBind() { }
    public virtual void ProcessAtRoundStart(bool isActive) { }
    public virtual void ProcessAtTurnStart() { }
    public virtual void OnComboClear(int combos) { }
    public virtual void OnTurnEnd() { }
    public virtual void ChangeBlockOnTurnEnd() { }
    public virtual void OnNextStep() { }

    /// <summary>What it has counted so far: turns or damage. This is all that is saved of it.</summary>
    protected internal float Count { get; set; }

    protected Race Race { get; private set; } = null!;

    /// <summary>The skill for this record; null when its pattern is unknown.</summary>
    internal static LeaderSkillParameter? Create(Race race, PuzzlePlayerHorse owner, MasterLSkillData data)
    {
        if (MasterSkillParamManager.GetLParamData(data.SkillPatternId) is not { } pattern)
            return null;

        LeaderSkillParameter skill = LeaderSkillTable.Create(pattern, new(data), race.Team);
        skill.Race = race;
        skill.Owner = owner;
        return skill;
    }

    /// <summary>How many whole steps fit into an amount; none when the step is 0.</summary>
    protected static int Steps(float amount, int step) => step == 0 ? 0 : (int)MathF.Floor(amount / step);
}
