namespace Rosette.Rules;

/// <summary>The player's side of a race: up to six horses and the stamina that they share.</summary>
public sealed partial class PuzzleTeamManager
{
    private readonly Race race;
    private readonly PuzzlePlayerHorse?[] slots = new PuzzlePlayerHorse?[Deck.MemberMax];
    private PuzzlePlayerHorse[] horses;

    /// <summary>The change of element and type that harness goes by. It is renewed only with the abilities.</summary>
    private TeamChange harnessChange;

    internal PuzzleTeamManager(Race race)
    {
        this.race = race;
        foreach ((int slot, NwDataUserHorse? data) in race.Setup.Horses.Take(Deck.MemberMax).Index())
            slots[slot] = data == null ? null : new(race, data, slot);

        horses = [.. slots.OfType<PuzzlePlayerHorse>()];
    }

    /// <summary>All six slots, null for an empty one.</summary>
    public IReadOnlyList<PuzzlePlayerHorse?> Slots => slots;

    /// <summary>The horses in the order of their slots.</summary>
    public IReadOnlyList<PuzzlePlayerHorse> Horses => horses;

    public PuzzlePlayerHorse? Leader => slots[Deck.LeaderSlot];
    public PuzzlePlayerHorse? Helper => slots[race.Setup.HelperSlot];

    public StaminaPool Stamina { get; } = new();
    public bool IsDie => Stamina.Current < 1;

    /// <summary>The harness of the horses that are not bound.</summary>
    public AbilityManager Abilities { get; private set; } = AbilityManager.None;

    /// <summary>What the special block heals: the team's recovery as it was at the start, without leader skills.</summary>
    public int RecoveryPoint { get; private set; }

    /// <summary>The element and the type that running skills give the horses.</summary>
    public TeamChange Change => new(race.Skills.First(skill => skill.TeamElement), race.Skills.First(skill => skill.TeamType));

    /// <summary>The two slots that have changed places; null when all stand at home.</summary>
    public (int First, int Second)? Exchange =>
        Array.Find(horses, horse => horse.Index != horse.Home) is { } moved ? (moved.Index, moved.Home) : null;

    /// <summary>The horse in a slot; null for an empty slot or none at all.</summary>
    public PuzzlePlayerHorse? GetHorse(int slot) => slots.ElementAtOrDefault(slot);

    /// <summary>Whether some horse has this colour's element as its main one.</summary>
    public bool HasElement(PieceColor color) =>
        color is >= PieceColor.Red and <= PieceColor.Brown && horses.Any(horse => horse.Element == PuzzleConfig.GetElement(color));

    /// <summary>The hits of the horses' points: for each horse that of its main element, then that of its sub element.</summary>
    public DamageData[] GetDamageData(int combos = 0)
    {
        List<DamageData> hits = [];
        foreach (PuzzlePlayerHorse horse in horses)
        {
            Add(horse, horse.Element, horse.Attack);
            Add(horse, horse.SubElement, horse.SubAttack);
        }

        return [.. hits];

        void Add(PuzzlePlayerHorse horse, HorseElement element, PlayerAttackPoint attack)
        {
            AttackTargetType target = attack.HitsAll ? AttackTargetType.All : AttackTargetType.Single;
            if (attack.Points > 0)
                hits.Add(new(horse.Index, element, attack.Points) { TargetType = target, Combos = combos });
        }
    }

    /// <summary>The elements that have points, each once.</summary>
    public HorseElement[] GetAttackingElements() => [.. GetDamageData().Select(hit => hit.Element).Distinct()];

    internal void SetUp()
    {
        UpdateAbilities();
        RecoveryPoint = horses.Sum(horse => horse.GetRevisionRecoveryForRace());
        UpdateMaxStamina();
        Stamina.Change(Stamina.Max);
    }

    internal void ResetAttack()
    {
        foreach (PuzzlePlayerHorse horse in horses)
        {
            horse.Attack.Reset();
            horse.SubAttack.Reset();
        }
    }

    /// <summary>After a turn with a combo the skills charge and the binds wear off.</summary>
    internal void EndTurn()
    {
        foreach (PuzzlePlayerHorse horse in horses)
        {
            horse.AddSkillTurns(-1);
            ChangeBind(horse, horse.BindTurn - 1);
        }

        Stamina.Settle();
    }

    internal void SetSkillTurns(int turn)
    {
        foreach (PuzzlePlayerHorse horse in horses)
        {
            for (int skill = 0; skill < PuzzlePlayerHorse.SkillCount; skill++)
                horse.SetSkillTurn(skill, turn);
        }
    }

    /// <summary>Binds a horse for so many more turns or, below 0, for so many fewer.</summary>
    internal void SetBind(PuzzlePlayerHorse horse, int turns)
    {
        ChangeBind(horse, horse.BindTurn + turns);
        if (turns > 0)
            race.Leaders.OnBind(horse);

        Stamina.Settle();
    }

    /// <summary>Lets two horses change places. A new leader brings its own leader skills.</summary>
    internal void ExchangeHorse(int first, int second, float seconds)
    {
        (slots[first], slots[second]) = (slots[second], slots[first]);
        NumberSlots();

        if (first == Deck.LeaderSlot || second == Deck.LeaderSlot)
        {
            race.Leaders.ChangeLeader();
            Stamina.Settle();
            UpdateAbilities();
            UpdateMaxStamina();
        }

        race.Tell(new HorsesExchanged(first, second, seconds));
    }

    internal void Retry()
    {
        foreach (PuzzlePlayerHorse horse in horses)
            ChangeBind(horse, 0);

        Stamina.Change(Stamina.Max);
    }

    private void ChangeBind(PuzzlePlayerHorse horse, int turns)
    {
        bool wasBind = horse.IsBind;
        horse.BindTurn = Math.Max(0, turns);
        if (horse.IsBind == wasBind)
            return;

        UpdateAbilities();
        UpdateMaxStamina();
    }

    private void UpdateAbilities() => UpdateAbilities(Change);

    private void UpdateAbilities(TeamChange change)
    {
        harnessChange = change;
        Abilities = new(horses.Where(horse => !horse.IsBind).Select(horse => horse.Data), race.Setup.GroundID, race.Setup.Ground.Distance);
        foreach (PuzzlePlayerHorse horse in horses)
            horse.Harness = Abilities.GetAdditionalParameters(new(horse.Data, change));
    }

    private void NumberSlots()
    {
        for (int slot = 0; slot < slots.Length; slot++)
            slots[slot]?.Index = slot;

        horses = [.. slots.OfType<PuzzlePlayerHorse>()];
    }
}
