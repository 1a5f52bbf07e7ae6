namespace Rosette.Rules;

/// <summary>A rival of the current step: its stamina, its countdown to the next attack, and what chooses that attack.</summary>
public sealed class RaceHorseParam
{
    /// <summary>A delay stops here: the countdown has one digit.</summary>
    private const int MaxAttackCount = 9;

    private readonly Race race;
    private IEnemyActionSelector selector;

    /// <summary>The turns that the last delay has added to the countdown.</summary>
    private int addedAttackCount;

    internal RaceHorseParam(Race race, NwDataRaceParamater param, int index)
    {
        this.race = race;
        Param = param;
        Index = index;
        CourseIndex = race.Setup.Reply.GetHorseIndex(param.HorseId);
        Name = race.Setup.Reply.Horses[CourseIndex].Name;
        Stamina = param.Stamina;
        AttackCount = param.AttackCount;
        selector = IEnemyActionSelector.For(param);
    }

    public NwDataRaceParamater Param { get; }

    /// <summary>Its slot in the step.</summary>
    public int Index { get; }

    /// <summary>Its index in the race's list of horses.</summary>
    public int CourseIndex { get; }

    public string Name { get; }
    public HorseElement Element => race.Enemies.GetElement(CourseIndex);
    public int MaxStamina => Param.MaxStamina;
    public int Stamina { get; private set; }
    public bool IsDie => Stamina < 1;

    /// <summary>It has taken enough to fall when the attack is committed.</summary>
    public bool WillDie => !Pending.IsZombie && (long)Stamina + Pending.Absorbed - Pending.Damage < 1;

    /// <summary>It was beaten in this step and has come back.</summary>
    public bool IsRebirth { get; private set; }

    /// <summary>Turns until it attacks.</summary>
    public int AttackCount { get; private set; }
    public bool IsAttack => AttackCount < 1;

    /// <summary>Turns for which its countdown stands still and most skills that protect it don't work.</summary>
    public int BindTurn { get; private set; }
    public bool IsBind => BindTurn > 0;

    /// <summary>The damage that it has taken in this turn while its counter ran.</summary>
    internal int CounterDamage { get; set; }

    internal PendingDamage Pending { get; private set; } = new();
    internal AccumulatedStatus Accumulated { get; private set; } = new();

    /// <summary>The skill that it is using, and those that this one has called.</summary>
    internal Stack<int> SkillsInUse { get; } = new();

    /// <summary>Its stamina with what it has absorbed of the present attack.</summary>
    public int GetCurStamina() => Math.Min(Stamina.AddClampMax(Pending.Absorbed), MaxStamina);

    public int GetDefense() => IsBind
        ? Param.DefensePoint
        : race.Skills.Running.Aggregate(Param.DefensePoint, (defence, skill) => skill.RaiseDefence(this, defence));

    /// <summary>Its force, from which its attacks and most of its skills start.</summary>
    public int GetAttackDamage() => Param.Speed + race.Skills.Running.Sum(skill => skill.GetAdditionalEnemyAttackDamage(this, Param.Speed));

    /// <summary>Whether the element beats its own, by the chart as it stands against this rival now.</summary>
    public bool IsWeak(HorseElement attack) =>
        ElementAdaptationRule.GetDamageRate(attack, Element, race.Enemies.IsElementReverse(this)) > 1;

    /// <summary>Takes the pending damage, and then heals what it has absorbed unless it has fallen.</summary>
    internal void CommitDamage()
    {
        bool falls = WillDie;
        PendingDamage taken = Pending;
        Pending = new();
        if (taken is { Damage: 0, Absorbed: 0 })
            return;

        if (falls)
        {
            Stamina = 0;
            BindTurn = 0;
        }
        else
        {
            int left = taken.IsZombie ? Math.Max(1, Stamina - taken.Damage) : Stamina - taken.Damage;
            Stamina = Math.Min(left.AddClampMax(taken.Absorbed), MaxStamina);
        }

        race.Tell(new DamageCommitted(Index, taken.Damage == 0 ? [] : [.. taken.Numbers], falls ? 0 : taken.Absorbed, falls));
    }

    /// <summary>Heals it, unless it is beaten.</summary>
    internal void Recovery(int points)
    {
        if (IsDie || points < 1)
            return;

        Stamina = Math.Min(Stamina.AddClampMax(points), MaxStamina);
        race.Tell(new EnemyHealed(Index, points));
    }

    /// <summary>A turn has passed. A bound rival only comes nearer to the end of its bind.</summary>
    internal void CountDown()
    {
        if (IsBind)
            BindTurn--;
        else
            AttackCount--;
    }

    /// <summary>Delays its attack, unless it is bound.</summary>
    internal void AddAttackCount(int turns)
    {
        if (IsBind)
            return;

        int delayed = Math.Clamp(AttackCount + turns, 0, MaxAttackCount);
        addedAttackCount = delayed - AttackCount;
        AttackCount = delayed;
    }

    /// <summary>Takes the last delay back.</summary>
    internal void InvalidateAddAttackCount()
    {
        if (addedAttackCount <= 0)
            return;

        AttackCount = Math.Clamp(AttackCount - addedAttackCount, 0, MaxAttackCount);
        addedAttackCount = 0;
    }

    internal void ResetAttackCount()
    {
        AttackCount = Param.AttackCount;
        addedAttackCount = 0;
    }

    /// <summary>Binds it for so many more turns.</summary>
    internal void SetBindTurn(int turns) => BindTurn += Math.Max(0, turns);

    /// <summary>Its next action: the id of a skill, or the normal attack. What it has noted so far is forgotten.</summary>
    internal int ChooseNextEnemySkill()
    {
        int action = selector.SelectNextAction(race, this);
        Accumulated = new();
        return action;
    }

    /// <summary>Comes back after it was beaten, and starts its countdown and its tactic afresh.</summary>
    internal void Rebirth(int stamina)
    {
        Stamina = stamina;
        IsRebirth = true;
        CounterDamage = 0;
        ResetAttackCount();
        selector = IEnemyActionSelector.For(Param);
        Accumulated = new();
        race.Random.RestartList(Index);
        race.Tell(new EnemyRevived(Index));
    }

    internal GameStatusParam Save() => new()
    {
        Stamina = Stamina,
        IsRebirth = IsRebirth,
        AttackCount = AttackCount,
        AddAttackCount = addedAttackCount,
        BindTurn = BindTurn,
        CounterDamage = CounterDamage,
        AiData = selector.SaveToString(),
        AiAccumulatedData = Accumulated.SaveToString(),
    };

    internal void Load(GameStatusParam saved)
    {
        Stamina = saved.Stamina;
        IsRebirth = saved.IsRebirth;
        AttackCount = saved.AttackCount;
        addedAttackCount = saved.AddAttackCount;
        BindTurn = saved.BindTurn;
        CounterDamage = saved.CounterDamage;
        selector.LoadFromString(saved.AiData);
        Accumulated = AccumulatedStatus.LoadFromString(saved.AiAccumulatedData);
    }
}
