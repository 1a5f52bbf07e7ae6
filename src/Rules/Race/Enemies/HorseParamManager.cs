namespace Rosette.Rules;

/// <summary>The rivals of the current step, and which of them the player aims at.</summary>
public sealed class HorseParamManager(Race race)
{
    private RaceHorseParam[] all = [];

    /// <summary>The beaten ones too; none between two steps.</summary>
    public IReadOnlyList<RaceHorseParam> All => all;

    public IEnumerable<RaceHorseParam> Standing => all.Where(enemy => !enemy.IsDie);
    public bool AllDown => Array.TrueForAll(all, enemy => enemy.IsDie);

    /// <summary>The rival whom single attacks hit; null when all are down or falling.</summary>
    public RaceHorseParam? Target { get; internal set; }

    /// <summary>The slot of the rival who fell last.</summary>
    internal int LastFallen { get; set; }

    internal void SetParams()
    {
        all = [.. race.Step.Parameters.Select((param, index) => new RaceHorseParam(race, param, index))];
        ChangeCurTarget();
    }

    internal void EndStep()
    {
        all = [];
        Target = null;
    }

    /// <summary>Aims at the first rival that is neither down nor falling.</summary>
    internal RaceHorseParam? ChangeCurTarget() => Target = Array.Find(all, enemy => !enemy.IsDie && !enemy.WillDie);

    /// <summary>Books one hit. Returns what it does, and what its element was worth.</summary>
    internal (int Amount, float Rate) AddDamage(RaceHorseParam enemy, DamageData hit)
    {
        float rate = hit.IsIgnoreElement || hit.IsPercent ? 1 : enemy.GetDamageRate(hit.Element);
        int defence = hit.IsIgnoreDefense || hit.IsPercent ? 0 : enemy.Param.DefensePoint;
        int amount = Math.Max(1, (int)(hit.GetDamage(enemy) * rate) - defence);
        enemy.Damage += amount;
        return (amount, rate);
    }

    internal void CommitDamage(RaceHorseParam enemy)
    {
        int damage = enemy.Damage;
        if (damage == 0)
            return;

        enemy.Stamina = Math.Max(0, enemy.Stamina - damage);
        enemy.Damage = 0;
        race.Tell(new DamageCommitted(enemy.Index, [damage], Absorbed: 0, enemy.IsDie));
    }

    public bool ExistsBind => Standing.Any(enemy => enemy.IsBind);

    internal void NotifyUseNavi() { }

    internal void NotifyUsePlayerSkill(int pattern) { }

    internal void NotifyComboCount(int combos) { }

    internal void NotifyFinishPlayerAttack() { }

    internal void Save(RaceSaveData saved)
    {
        saved.Target = Target?.Index ?? -1;
        saved.HorseParams = all.Length == 0
            ? null
            : [.. all.Select(enemy => new GameStatusParam { Stamina = enemy.Stamina, AttackCount = enemy.AttackCount, BindTurn = enemy.BindTurn })];
    }

    internal void Load(RaceSaveData saved)
    {
        if (saved.HorseParams is not { } enemies)
            return;

        SetParams();
        Target = all.ElementAtOrDefault(saved.Target);
        foreach (RaceHorseParam enemy in all)
        {
            enemy.Stamina = enemies[enemy.Index].Stamina;
            enemy.AttackCount = enemies[enemy.Index].AttackCount;
            enemy.SetBindTurn(enemies[enemy.Index].BindTurn);
        }
    }
}
