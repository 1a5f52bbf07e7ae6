namespace Rosette.Rules;

/// <summary>The factors by which a leader skill raises a horse's values.</summary>
public readonly record struct AdditionalParam(float Speed, float Stamina, float Recovery)
{
    public static readonly AdditionalParam None = new(1, 1, 1);

    public static AdditionalParam operator *(AdditionalParam a, AdditionalParam b) =>
        new(a.Speed * b.Speed, a.Stamina * b.Stamina, a.Recovery * b.Recovery);
}

/// <summary>Who brings a leader skill: the leader and the helper have up to three each.</summary>
public enum LeaderSkillUser
{
    Leader,
    Helper,
    LeaderSub,
    HelperSub,
    LeaderSub1,
    HelperSub1,
}

/// <summary>One leader skill in a race. It lists every question that the race asks, with a neutral answer; a kind overrides its own.</summary>
public abstract class LeaderSkillParameter
{
    public Race Race { get; private set; } = null!;
    public PuzzlePlayerHorse Owner { get; private set; } = null!;
    public LeaderSkillUser User { get; private set; }
    public MasterLSkillData Data { get; private set; } = null!;

    // The horses' values.

    /// <summary>Whether its bonus counts at this stamina.</summary>
    public virtual bool Holds(StaminaLevel stamina) => true;
    public virtual AdditionalParam GetBonus(PuzzlePlayerHorse horse, StaminaLevel stamina) => AdditionalParam.None;
    public virtual int DecreaseSkillTurnOnStart => 0;

    // The board.
    public virtual IEnumerable<(int Block, float Rate)> AddedBlockRates => [];
    public virtual bool HasStoneBlocks => false;

    /// <summary>The shortest run that it lets count.</summary>
    public virtual int MatchCount => 0;
    public virtual float AddedDragSeconds => 0;
    public virtual float ShowNavigatePuzzlePercent => 0;

    // The cascade.

    /// <summary>The colour that a combo counts as; null leaves the question to the next skill.</summary>
    public virtual PieceColor? ConvertBlockEffect(PieceColor color) => null;

    /// <summary>Whether so many combos bring the special block; null leaves the question to the next skill.</summary>
    public virtual bool? ExistRequestSpecialBlock(int combos) => null;
    public virtual int GetAdditionalCombo(IReadOnlyList<ComboData> combos) => 0;
    public virtual int ReducePoisonPercent => 0;
    public virtual float AllClearPercent => 0;
    public virtual float GetElementSkillAdditional(IReadOnlyList<HorseElement> attacking, IReadOnlyList<ComboData> combos) => 1;
    public virtual float GetElementSkillAdditionalSpecific(IReadOnlyList<HorseElement> attacking) => 1;
    public virtual float GetComboSkillAdditional(int combos) => 1;
    public virtual float GetOneComboBlockCountAdditional(IReadOnlyList<ComboData> combos) => 1;

    // The team's attack.

    /// <summary>Percent more damage to rivals of this element; below 0, less.</summary>
    public virtual float GetGiveDamagePercent(HorseElement enemy) => 0;
    public virtual bool IgnoresDefense => false;
    public virtual bool IsElementReverse => false;
    public virtual bool IsInvalidateAttackAbsorbByCombo => false;
    public virtual bool IsInvalidateAttackAbsorbByElement(HorseElement attack) => false;
    public virtual int RecoveryAfterMatch => 0;

    /// <summary>The points with which its owner strikes once more.</summary>
    public virtual int AdditionalAttackPoint => 0;
    public virtual int RegenerationPercent => 0;

    // A hit on the team.

    /// <summary>Percent more damage from rivals of this element; below 0, less.</summary>
    public virtual float GetTakeDamagePercent(HorseElement enemy) => 0;
    public virtual bool DrawAvoidAttack() => false;
    public virtual float GetElementDamageRate(HorseElement attack) => 1;
    public virtual int Soften(int damage) => damage;
    public virtual void OnDamage(int damage) { }

    // Moments. The first two reach a skill that isn't active, too.
    public virtual void ProcessAtRoundStart(bool isActive) { }
    public virtual void ProcessAtTurnStart(bool isActive) { }
    public virtual void OnComboClear(int combos) { }
    public virtual void OnTurnEnd() { }
    public virtual void ChangeBlockOnTurnEnd() { }
    public virtual void OnNextStep() { }
    public virtual void OnBind() { }

    /// <summary>What it has counted so far, as it is saved.</summary>
    public virtual float[] Memory
    {
        get => [];
        set { }
    }

    /// <summary>The skill for this record; null when its pattern means nothing.</summary>
    internal static LeaderSkillParameter? Create(Race race, PuzzlePlayerHorse owner, LeaderSkillUser user, MasterLSkillData data)
    {
        if (MasterSkillParamManager.GetLParamData(data.SkillPatternId) is not { } pattern || LeaderSkillTable.Create(pattern) is not { } skill)
            return null;

        skill.Race = race;
        skill.Owner = owner;
        skill.User = user;
        skill.Data = data;
        return skill;
    }

    protected int Value(int number) => Data.GetValue(number);
}
