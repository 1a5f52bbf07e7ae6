namespace Rosette.Rules;

/// <summary>The rivals of the current step, and which of them the player aims at.</summary>
public sealed class HorseParamManager(Race race)
{
    /// <summary>The elements of all horses of the course. A rival that changes its own keeps it for later steps.</summary>
    private readonly HorseElement[] elements = [.. race.Setup.Reply.Horses.Select(horse => horse.Element)];

    private RaceHorseParam[] all = [];

    /// <summary>The beaten ones too; none between two steps.</summary>
    public IReadOnlyList<RaceHorseParam> All => all;

    public IEnumerable<RaceHorseParam> Standing => all.Where(enemy => !enemy.IsDie);
    public IEnumerable<RaceHorseParam> Beaten => all.Where(enemy => enemy.IsDie);

    /// <summary>Those who act before the player's first turn of the step. A ban on their skills keeps them from that altogether.</summary>
    public IEnumerable<RaceHorseParam> FirstStrikers =>
        race.Turns.TurnInStep > 0 || race.Skills.IsSkillInvokeInvalidate(SkillTargetType.Enemy)
            ? []
            : Standing.Where(enemy => enemy.Param.FastAtk != FirstStrikeKind.None);

    public bool AllDown => Array.TrueForAll(all, enemy => enemy.IsDie);
    public bool ExistsBind => Standing.Any(enemy => enemy.IsBind);

    /// <summary>The rival whom single attacks hit; null when all are down or falling.</summary>
    public RaceHorseParam? Target { get; internal set; }

    /// <summary>The slot of the rival who fell last.</summary>
    internal int LastFallen { get; set; }

    /// <summary>
    /// Whether the triangle of fire, wind and water turns the other way against a rival. A rival's skill and a leader skill can
    /// each turn it; together they cancel out.
    /// </summary>
    public bool IsElementReverse(RaceHorseParam? enemy) =>
        race.Leaders.Any(skill => skill.IsElementReverse) != (enemy != null && race.Skills.Any(skill => skill.IsElementReverse(enemy)));

    public bool IsExistWeakHorse(HorseElement attack) => Standing.Any(enemy => enemy.IsWeak(attack));

    internal HorseElement GetElement(int courseIndex) => elements[courseIndex];

    /// <summary>The rivals of the step come alongside.</summary>
    internal void SetParams()
    {
        all = [.. race.Step.Parameters.Select((param, index) => new RaceHorseParam(race, param, index))];
        race.Random.RestartLists(withNewSeed: !race.Setup.IsMultiplay);
        ChangeCurTarget();
    }

    internal void EndStep()
    {
        all = [];
        Target = null;
    }

    /// <summary>Aims at the first rival that is neither down nor falling.</summary>
    internal RaceHorseParam? ChangeCurTarget() => Target = Array.Find(all, enemy => !enemy.IsDie && !enemy.WillDie);

    /// <summary>Books one hit. Returns what it does, below 0 when it is absorbed, and what its element was worth.</summary>
    internal (int Amount, float Rate) AddDamage(RaceHorseParam enemy, DamageData hit) => EnemyDamage.Add(race, enemy, hit);

    internal void ChangeElement(RaceHorseParam enemy, HorseElement element)
    {
        elements[enemy.CourseIndex] = element;
        race.Tell(new EnemyElementChanged());
    }

    // What the player does, for the rivals to note.
    internal void NotifyUseNavi() => Notify(status => status.UsingNaviCount++);
    internal void NotifyUsePlayerSkill(int patternId) => Notify(status => status.UsingPlayerSkillPatternIDs.Add(patternId));
    internal void NotifyComboCount(int combos) => Notify(status => status.ComboCounts.Add(combos));
    internal void NotifyFinishPlayerAttack() => Notify(status => status.OnFinishPlayerAttack());

    internal void Save(RaceSaveData saved)
    {
        saved.Elements = [.. elements];
        saved.Target = Target?.Index ?? -1;
        saved.HorseParams = all.Length == 0 ? null : [.. all.Select(enemy => enemy.Save())];
    }

    internal void Load(RaceSaveData saved)
    {
        saved.Elements.CopyTo(elements, 0);
        if (saved.HorseParams is not { } enemies)
            return;

        SetParams();
        Target = all.ElementAtOrDefault(saved.Target);
        foreach (RaceHorseParam enemy in all)
            enemy.Load(enemies[enemy.Index]);
    }

    private void Notify(Action<AccumulatedStatus> note)
    {
        foreach (RaceHorseParam enemy in Standing)
            note(enemy.Accumulated);
    }
}
