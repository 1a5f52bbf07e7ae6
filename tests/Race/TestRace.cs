namespace Rosette.Tests;

/// <summary>A small race for testing a rule. It rests at its first turn, and each move returns what it told.</summary>
public sealed class TestRace
{
    public TestRace(NwDataUserHorse horse, params TestRival[] rivals) : this([horse], rivals) { }

    public TestRace(NwDataUserHorse?[] team, params TestRival[] rivals) : this(Setup(team, [rivals.Length > 0 ? rivals : [Rival()]])) { }

    public TestRace(RaceSetup setup, int seed = 1)
    {
        Race = new(setup, seed);
        Race.Play(new Move.StartGame());
        Opening = Play(new Move.StartBattle());
    }

    public Race Race { get; private set; }

    /// <summary>What the start of the first battle told.</summary>
    public Told Opening { get; }

    public int Stamina => Race.Team.Stamina.Current;

    /// <summary>A race of these steps. Its tables know the skills of the horses and rivals, and <paramref name="skills"/>.</summary>
    public static RaceSetup Setup(NwDataUserHorse?[] team, TestRival[][] steps, params MasterSkillData[] skills)
    {
        TestRival[] rivals = [.. steps.SelectMany(step => step)];
        foreach ((int index, TestRival rival) in rivals.Index())
            rival.Param.HorseId = index + 1;

        var reply = new NwDataRaceAction
        {
            Horses =
            [
                .. rivals.Select(rival => new NwDataRaceHorse { HorseId = rival.Param.HorseId, Name = "Rival", Element = rival.Element }),
                new() { HorseId = NwDataRaceHorse.PlayerId, FootType = HorseFootType.Senko },
            ],
            Steps = [.. steps.Select(step => new NwDataRaceStep { Money = 100, Parameters = [.. step.Select(rival => rival.Param)] })],
        };
        IEnumerable<MasterSkillData> own = team.SelectMany(horse => horse?.Master.Skills ?? []).OfType<MasterSkillData>();
        return new(reply, team, new MasterTables([.. skills, .. own, .. rivals.SelectMany(rival => rival.Skills)]));
    }

    /// <summary>A fire horse, unless told otherwise. Its skills are ready from the start.</summary>
    public static NwDataUserHorse Horse(
        int speed = 1000, MasterSkillData? skill = null, int stamina = 2000, int recovery = 100,
        HorseElement element = HorseElement.Fire, HorseElement subElement = HorseElement.None, HorseType type = HorseType.Balance,
        MasterSkillData? skill2 = null, MasterLSkillData? leaderSkill = null) => new()
        {
            Master = new()
            {
                Element = element,
                SubElement = subElement,
                MainType = type,
                Rarity = 8,
                Skills = [skill, skill2],
                LeaderSkills = [leaderSkill, null, null],
            },
            Speed = speed,
            Stamina = stamina,
            Recovery = recovery,
            SkillLevelList = [skill == null ? -1 : 1, skill2 == null ? -1 : 1],
        };

    /// <summary>A fire rival, unless told otherwise. It uses its skills one after the other, or else attacks.</summary>
    public static TestRival Rival(
        int stamina = 1_000_000, int defence = 0, int attack = 0, int countdown = 1, HorseElement element = HorseElement.Fire,
        params MasterSkillData[] skills)
    {
        var param = new NwDataRaceParamater
        {
            Stamina = stamina,
            MaxStamina = stamina,
            DefensePoint = defence,
            Speed = attack,
            AttackCount = countdown,
            AtkPattern = [.. skills.Select(skill => skill.Id)],
        };
        return new(param, element, skills);
    }

    /// <summary>A skill of one effect.</summary>
    public static MasterSkillData Skill(int pattern, int turns = 0, params float[] values) => Skill(Effect(pattern, turns, values));

    /// <summary>A skill whose id follows from its effects, so that equal skills are the same one.</summary>
    public static MasterSkillData Skill(params SkillEffect[] effects)
    {
        IEnumerable<float> numbers = effects.SelectMany(effect => effect.Values.Append(effect.PatternId).Append(effect.ActiveTurn));
        int id = 100_000 + numbers.Aggregate(0, (hash, number) => (hash * 131 + (int)Math.Abs(number * 10 % 99_991)) % 9_000_011);
        return new() { Id = id, Description = $"Skill {id}", UseTurn = 1, Effects = effects };
    }

    public static SkillEffect Effect(int pattern, int turns = 0, params float[] values) =>
        new(pattern, turns, [.. values, .. Enumerable.Repeat(-1f, 7 - values.Length)]);

    public static MasterLSkillData LeaderSkill(int pattern, params int[] values) =>
        new() { Id = pattern, SkillPatternId = pattern, Values = [.. values, .. Enumerable.Repeat(-1, 8 - values.Length)] };

    public Told Play(Move move) => new(Race.Watch(move));

    public Told UseSkill(int horse = 0, int skill = 0) => Play(new Move.UseSkill(horse, skill));

    public SkillNoUsePattern NoUsePattern(int horse = 0, int skill = 0) =>
        SkillUse.GetNoUsePattern(Race, Race.Team.GetHorse(horse)!, skill);

    /// <summary>A turn without a combo.</summary>
    public Told Pass() => Drag("");

    /// <summary>Lays the picture over blocks that make no combos, and lets blocks fall that make none either.</summary>
    /// <remarks>The fillers take four colours that the picture lacks. Where it has more than four, draw the whole board.</remarks>
    public Told Drag(string picture)
    {
        Board board = Board.Parse(picture);
        Cell[] cleared = [.. board.FindCombos(Race.GetPuzzleMatchCount()).SelectMany(combo => combo.Cells)];
        PieceColor[][] fillers =
            [.. Enumerable.Range(0, 8).Select(color => PieceColor.Poison - color).OrderBy(color => board.GetColorCount(color)).Chunk(2)];
        List<PieceColor> falls = [];
        int[] gaps = new int[Board.Width];
        foreach (Cell cell in Board.Cells)
        {
            // Neighbouring columns share no colour, so that no fall lines three blocks up.
            if (cleared.Contains(cell))
                falls.Add(fillers[cell.X % 2][gaps[cell.X]++ % 2]);
            else if (board[cell] == PieceColor.None)
                board[cell] = fillers[cell.X % 2][cell.Y % 2];
        }

        Race.Board.Field = board.Field;
        return Play(new Move.Drag(board.Field, falls));
    }

    /// <summary>Goes on with a copy of the race that was saved, written as text and read again.</summary>
    public void SaveAndResume()
    {
        var saved = new RaceSaveData();
        Race.Save(saved);
        Race = Race.Resume(Race.Setup, Wire.Read<RaceSaveData>(Wire.Write(saved), Race.Setup.Tables), Race.Random.Seed);
    }
}

public sealed record TestRival(NwDataRaceParamater Param, HorseElement Element, MasterSkillData[] Skills)
{
    /// <summary>Lets it use this skill as its first strike.</summary>
    public TestRival Opening(MasterSkillData skill)
    {
        Param.FastAtk = FirstStrikeKind.Skill;
        Param.FastAtkSkillId = skill.Id;
        return this with { Skills = [.. Skills, skill] };
    }

    /// <summary>Lets it take these actions in turn; null is the normal attack.</summary>
    public TestRival Doing(params MasterSkillData?[] actions)
    {
        Param.AtkPattern = [.. actions.Select(skill => skill?.Id ?? 0)];
        return this with { Skills = [.. Skills, .. actions.OfType<MasterSkillData>()] };
    }
}

/// <summary>The beats of one move.</summary>
public sealed record Told(IReadOnlyList<Beat> Beats)
{
    /// <summary>The race as it rests after the move.</summary>
    public RaceSnapshot After => Beats[^1].After;

    /// <summary>What all rivals together were dealt.</summary>
    public int Damage => All<DamageCommitted>().Sum(commit => commit.Numbers.Sum());

    /// <summary>What the team was dealt.</summary>
    public int Taken => All<TeamHit>().Sum(hit => hit.Damage);

    /// <summary>What skills and leader skills have healed.</summary>
    public int Healed => All<TeamHealed>().Sum(heal => heal.Amount);

    public IEnumerable<T> All<T>() => Beats.Select(beat => beat.Event).OfType<T>();
}
