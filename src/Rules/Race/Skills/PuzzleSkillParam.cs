namespace Rosette.Rules;

/// <summary>
/// One effect of a skill in use, by either side. It lists every question that the race asks of running skills, each with
/// a neutral answer; an effect overrides its own.
/// </summary>
public abstract class PuzzleSkillParam
{
    public Race Race { get; private set; } = null!;
    public MasterSkillData Skill { get; private set; } = null!;
    public int EffectIndex { get; private set; }
    public MasterSkillParamData Pattern { get; private set; } = null!;

    /// <summary>The horse that used it; null for a rival's skill and for a built-in one.</summary>
    public PuzzlePlayerHorse? Horse { get; private set; }

    /// <summary>The rival that used it; null on the player's side.</summary>
    public RaceHorseParam? Enemy { get; private set; }

    /// <summary>The turns that it still runs.</summary>
    public int Turn { get; internal set; }

    /// <summary>Its countdown has not begun; see <see cref="WaitsFor"/>.</summary>
    public bool IsWaiting { get; internal set; }

    public SkillEffect Effect => Skill.Effects[EffectIndex];
    public virtual SkillCategory Category => Pattern.ConvertToSkillCategory(onEnemy: Enemy != null);

    /// <summary>The side that it works on, and with which its icons stand.</summary>
    public SkillTargetType Side => Pattern.GetSide(onEnemy: Enemy != null);

    public bool IsBuff => Pattern.IsBuff;
    public bool IsDebuff => Pattern.IsDebuff;

    /// <summary>Whether it runs for a while instead of acting at once.</summary>
    public virtual bool IsDurationSkill => Effect.ActiveTurn != 0;
    public virtual SkillMoment CountsDown => Enemy == null ? SkillMoment.AfterEnemies : SkillMoment.AfterPlayer;

    /// <summary>A moment that must pass once before it counts down.</summary>
    public virtual SkillMoment? WaitsFor => null;

    /// <summary>What it has counted since it started, as it is saved. An icon that shows a count shows the first.</summary>
    public virtual int[] Parameters
    {
        get => [];
        set { }
    }

    /// <summary>What speaks against the player using it now.</summary>
    public virtual SkillNoUsePattern NoUsePattern => IsDurationSkill ? UnlessRunning(Category) : SkillNoUsePattern.Use;

    /// <summary>Whether it finds anything to work on now. If not, the player may still use it for what comes.</summary>
    public virtual bool HelpsNow => true;

    /// <summary>Whether using it ends this running skill instead of starting anything.</summary>
    public virtual bool SwitchesOff(PuzzleSkillParam running) => false;

    // Moments.

    /// <summary>What an effect without turns does at once.</summary>
    public virtual void Act() { }
    public virtual void Started() { }
    public virtual void Ended() { }

    /// <summary>Its countdown has reached 0, and it is about to end.</summary>
    public virtual void RanOut() { }
    public virtual void AtTurnStart() { }

    /// <summary>The attack of a turn with combos is committed, and the horses still hold their points.</summary>
    public virtual void AfterTeamAttack() { }

    /// <summary>The player's side of a turn ends, and rivals are left.</summary>
    public virtual void AtTurnEnd() { }

    /// <summary>The rivals have counted down, and none has acted yet.</summary>
    public virtual void AtEnemyTurnStart() { }
    public virtual void AtEnemyTurnEnd() { }

    /// <summary>The team's stamina is gone, and the race is lost unless this brings some back.</summary>
    public virtual void Revive() { }

    // The player's skills.

    /// <summary>Lets it void a horse's whole skill, and returns whether it did.</summary>
    public virtual bool SwallowSkill() => false;
    public virtual bool InvalidatesDebuffs => false;

    /// <summary>A horse has used a skill, and all its effects are through.</summary>
    public virtual void AfterPlayerSkill() { }

    // The team.
    public virtual bool InvalidatesBinds => false;
    public virtual HorseElement? TeamElement => null;
    public virtual HorseType? TeamType => null;
    public virtual bool InvalidatesLeaderSkills => false;
    public virtual float MaxStaminaRate => 1;
    public virtual int RaiseMaxStamina(int max) => max;

    // The board.
    public virtual IEnumerable<(int Block, float Rate)> AddedBlockRates => [];
    public virtual IEnumerable<int> SwitchedOffBlocks => [];
    public virtual PieceColor? InterferenceColor => null;
    public virtual int? MatchCount => null;

    /// <summary>The seconds of a drag, whatever else would change them.</summary>
    public virtual float? DragSeconds => null;
    public virtual float AddedDragSeconds => 0;

    /// <summary>The colour that a combo counts as. Any answer but null silences the leader skills.</summary>
    public virtual PieceColor? ConvertBlockEffect(PieceColor color) => null;

    // The points.

    /// <summary>The factor on what each combo gives the horses.</summary>
    public virtual float ComboWorth => 1;
    public virtual float GetSpeedRate(PuzzlePlayerHorse horse) => 1;
    public virtual float GetAllClearPercent(PuzzlePlayerHorse horse) => 0;

    /// <summary>The share of the horse's speed that each combo loses.</summary>
    public virtual float GetWeaken(PuzzlePlayerHorse horse) => 0;

    // The team's attack.
    public virtual bool IgnoresElement => false;
    public virtual bool IsAllAttack => false;

    /// <summary>How often the attack of this turn is dealt; null for once.</summary>
    public virtual int? DrawAttackCount() => null;

    // A hit on a rival.
    public virtual float DefenceDown => 0;
    public virtual int RaiseDefence(RaceHorseParam enemy, int defence) => defence;
    public virtual bool IsInvincible(RaceHorseParam enemy) => false;
    public virtual bool IsAvoidAttack(RaceHorseParam enemy) => false;
    public virtual bool IsPlayerAttackInvalidate(RaceHorseParam enemy, DamageData hit) => false;
    public virtual bool IsPlayerAttackAbsorb(RaceHorseParam enemy, DamageData hit) => false;
    public virtual bool IsZombie(RaceHorseParam enemy) => false;
    public virtual bool IsElementReverse(RaceHorseParam enemy) => false;
    public virtual bool IsElementDamageRateIgnore(RaceHorseParam enemy) => false;
    public virtual bool IsEnemyCounterByAttack(RaceHorseParam enemy) => false;
    public virtual float GetDamageReduceRate(RaceHorseParam enemy, DamageData hit) => 1;
    public virtual int? GetCutOverDamage(RaceHorseParam enemy) => null;

    // A hit on the team.
    public virtual int GetAdditionalEnemyAttackDamage(RaceHorseParam enemy, int damage) => 0;
    public virtual int RaiseNormalAttack(int damage) => damage;
    public virtual int ReduceDamage(RaceHorseParam enemy, int damage, bool ignoreSpeedDown) => damage;

    /// <summary>Percent more damage from rivals of this element; below 0, less.</summary>
    public virtual float GetTakeDamagePercent(HorseElement enemy) => 0;
    public virtual bool IsConfuseEnemy(RaceHorseParam enemy) => false;
    public virtual bool IsEnemyAttackAbsorb(HorseElement attack) => false;

    /// <summary>Lets a barrier take its share of a hit, and returns that share.</summary>
    public virtual int TakeOnBarrier(int damage) => 0;

    /// <summary>One effect of a skill, not yet started; null when its pattern means nothing on this side.</summary>
    internal static PuzzleSkillParam? Create(Race race, MasterSkillData skill, int effect, PuzzlePlayerHorse? horse, RaceHorseParam? enemy)
    {
        if (MasterSkillParamManager.GetParamData(skill.Effects[effect].PatternId) is not { } pattern
            || (enemy == null ? PlayerSkills.Create(pattern) : EnemySkills.Create(pattern)) is not { } made)
            return null;

        made.Race = race;
        made.Skill = skill;
        made.EffectIndex = effect;
        made.Pattern = pattern;
        made.Horse = horse;
        made.Enemy = enemy;
        made.Turn = made.Effect.ActiveTurn;
        made.IsWaiting = made.WaitsFor != null;
        return made;
    }

    /// <summary>Whether the pattern's target means this rival. A single one is the user or, for the player's skills, the first.</summary>
    public bool Covers(RaceHorseParam enemy) => Pattern.Target switch
    {
        SkillTarget.Single => enemy.Index == (Enemy?.Index ?? 0),
        SkillTarget.All => !enemy.IsDie,
        SkillTarget.Random => enemy == Race.Enemies.Standing.FirstOrDefault(),
        _ => false,
    };

    protected float Value(int number) => Effect.Value(number);

    protected SkillNoUsePattern UnlessRunning(SkillCategory category) =>
        Race.Skills.Find(category) is not { } running || (Pattern.Type == SkillType.Enhance && running.Pattern.IsCanBeOverWritten)
            ? SkillNoUsePattern.Use
            : SkillNoUsePattern.SameSkill;
}

/// <summary>An effect that acts at once and never runs, whatever turns its record names.</summary>
internal abstract class InstantSkill : PuzzleSkillParam
{
    public sealed override bool IsDurationSkill => false;

    public abstract override void Act();
}
