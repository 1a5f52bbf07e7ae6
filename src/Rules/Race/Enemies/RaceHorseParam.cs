namespace Rosette.Rules;

/// <summary>A rival of the current step.</summary>
public sealed class RaceHorseParam
{
    private readonly NwDataRaceHorse horse;

    internal RaceHorseParam(Race race, NwDataRaceParamater param, int index)
    {
        CourseIndex = race.Setup.Reply.GetHorseIndex(param.HorseId);
        horse = race.Setup.Reply.Horses[CourseIndex];
        Param = param;
        Index = index;
        Stamina = param.Stamina;
        AttackCount = param.AttackCount;
    }

    public NwDataRaceParamater Param { get; }

    /// <summary>Its slot in the step.</summary>
    public int Index { get; }

    /// <summary>Its index in the race's list of horses.</summary>
    public int CourseIndex { get; }

    public string Name => horse.Name;
    public HorseElement Element => horse.Element;
    public int MaxStamina => Param.MaxStamina;
    public int Stamina { get; internal set; }

    /// <summary>Turns until it attacks.</summary>
    public int AttackCount { get; internal set; }

    /// <summary>It was beaten in this step and has come back.</summary>
    public bool IsRebirth { get; internal set; }

    /// <summary>The damage of an attack that is not committed yet.</summary>
    public int Damage { get; internal set; }

    public bool WillDie => Stamina - Damage < 1;
    public bool IsDie => Stamina < 1;

    public int BindTurn { get; private set; }
    public bool IsBind => BindTurn > 0;

    internal void SetBindTurn(int turns) => BindTurn += turns;

    internal void AddAttackCount(int turns) => AttackCount = Math.Clamp(AttackCount + turns, 0, 9);

    public int GetCurStamina() => Stamina;

    public bool IsWeak(HorseElement attack) => GetDamageRate(attack) > 1;

    public float GetDamageRate(HorseElement attack) => (attack, Element) switch
    {
        (HorseElement.Fire, HorseElement.Wind) or (HorseElement.Wind, HorseElement.Water) or (HorseElement.Water, HorseElement.Fire) => 2,
        (HorseElement.Wind, HorseElement.Fire) or (HorseElement.Water, HorseElement.Wind) or (HorseElement.Fire, HorseElement.Water) => 0.5f,
        (HorseElement.Light, HorseElement.Earth) or (HorseElement.Earth, HorseElement.Light) => 2,
        _ => 1,
    };
}
