using System.Text;
using Rosette.Client.Multiplayer;
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>Games that ride together must agree on every move, or the guests lose the race that their host is paid for.</summary>
public sealed class RaceEditionTests
{
    private const int Races = 200;
    private const int MostMoves = 40;
    private const int DragLength = 20;

    /// <summary>Some name a kind of horse, others count or are percentages.</summary>
    private static readonly float[] Values = [1, 2, 3, 4, 5, 6, 20, 50, 150];

    /// <summary>
    /// The same moves in races full of random skills, whose numbers no season has a say in. It also fails for a new skill pattern,
    /// which an older game wouldn't know.
    /// </summary>
    [Fact]
    public void Rules_that_lead_a_race_elsewhere_come_with_a_new_race_edition()
    {
        var story = new StringBuilder(string.Join(' ', Enum.GetNames<RelayCall>()));
        for (int seed = 0; seed < Races; seed++)
            Ride(new(seed), seed, story);

        string known = $"{Protocol.RaceEdition}: {Checks.Md5($"{story}")}";
        Assert.True(known == "2: e30e1dc68b602fa2275136d7fc3ac5a9", $"Raise Protocol.RaceEdition, and then write here: {known}");
    }

    private static void Ride(SeededRandom random, int seed, StringBuilder story)
    {
        int[] players = [.. Enumerable.Range(1, 2 + seed % 2)];
        var turns = new TurnOrder(players);
        var race = new Race(Setup(random, players.Length), seed);
        for (int played = 0; played < MostMoves && NextMove(race, random) is { } move; played++)
        {
            if (race.Phase == GamePhase.Puzzle)
                turns.StartTurn();
            race.Play(move);
            if (move is Move.Drag)
                turns.NoteDrag();
            if (played == MostMoves / 2)
                turns.Remove(players[^1]);

            story.Append($"\n{seed} {move.GetType().Name} {race.Phase} {turns.Seat} {race.Team.Stamina.Current} {race.Team.Stamina.Max}");
            story.Append($" {race.GetDragIntervalSeconds()} {string.Join(' ', race.Board.GetColors(addDarkInformation: true))}");
            foreach (RaceHorseParam rival in race.Enemies.All)
                story.Append($" {rival.Stamina} {rival.Element}");
            foreach (PuzzlePlayerHorse horse in race.Team.Horses)
                story.Append($" {horse.Home} {horse.GetSkillTurn(0)} {horse.GetSkillTurn(1)}");
        }
    }

    private static Move? NextMove(Race race, SeededRandom random)
    {
        switch (race.Phase)
        {
            case GamePhase.Start:
                return new Move.StartGame();
            case GamePhase.EncountReady:
                return new Move.StartBattle();
            case GamePhase.Lose:
                return new Move.Retry();
            case GamePhase.Goal:
                return null;
        }

        Move[] others =
        [
            .. race.Team.Horses.Select(static horse => new Move.UseSkill(horse.Index)),
            .. race.Team.Horses.Select(static horse => new Move.UseSkill(horse.Index, Skill: 1)),
            .. race.Enemies.Standing.Select(static rival => new Move.ChangeTarget(rival.Index)),
        ];
        others = Array.FindAll(others, race.Takes);
        return others.Length > 0 && random.Range(0, 2) == 0 ? Any(others, random) : new Move.Drag(Dragged(race.Blocks, random));
    }

    private static PieceField Dragged(PieceField blocks, SeededRandom random)
    {
        Cell hand = Any([.. Board.Cells], random);
        for (int i = 0; i < DragLength; i++)
        {
            Cell next = hand + Any([Cell.Left, Cell.Up, Cell.Right, Cell.Down], random);
            if (!next.IsOnBoard)
                continue;

            blocks.Swap(hand, next);
            hand = next;
        }

        return blocks;
    }

    private static RaceSetup Setup(SeededRandom random, int players)
    {
        NwDataUserHorse?[] team = Deck.ForPlayers([.. Enumerable.Range(0, players).Select(_ => Many(3, Horse))]);
        return TestRace.Setup(team, [Many(3, Rival), Many(2, Rival)]) with
        {
            IsMultiplay = true,
            HelperSlot = random.Range(2, 6),
            GroundID = Kind<RaceGroundID>(),
            Ground = new(random.Range(0, 2) == 0, random.Range(1000, 3000), Kind<RaceGroundConditionID>()),
        };

        NwDataUserHorse Horse()
        {
            var card = new MasterHorseData
            {
                HorseCardId = random.Range(1, 7), Element = Element(), SubElement = Element(),
                MainType = Kind<HorseType>(), SubType = Kind<HorseType>(), Sex = Kind<HorseSex>(), Rank = Kind<HorseRank>(), Rarity = 3,
                Cost = random.Range(1, 50), MaxLevel = 50,
                Speed = Curve(), Stamina = Curve(), Recovery = Curve(),
                MinDistance = 1000, BestDistance = random.Range(1000, 3000), MaxDistance = 2400,
                TurfAptitude = Kind<GroundAptitude>(), DirtAptitude = Kind<GroundAptitude>(),
                HeavyGroundAptitude = Kind<GroundConditionAptitude>(),
                Skills = [Skill(onEnemy: false), Skill(onEnemy: false)],
                LeaderSkills = [Leader(), Leader(), null],
            };
            return new(card, random.Range(1, 51))
            {
                HorseId = random.Range(1, int.MaxValue),
                HorseCardGroupId = random.Range(1, 7),
                SpeedPlus = random.Range(0, 100),
                Harness = Many(3, () => new MasterHarnessData { PatternId = random.Range(1, 30), PatternParameters = Many(7, Value) }),
            };
        }

        TestRival Rival()
        {
            MasterSkillData[] skills = Many(3, () => Skill(onEnemy: true));
            TestRival rival = TestRace.Rival(stamina: random.Range(500, 30_000), defence: random.Range(0, 100), skills: skills);
            return rival with { Element = Element(), Param = Fighting(rival.Param, skills) };
        }

        NwDataRaceParamater Fighting(NwDataRaceParamater rival, MasterSkillData[] skills)
        {
            int[] actions = [0, .. skills.Select(skill => skill.Id)];
            rival.Speed = random.Range(10, 400);
            rival.AttackCount = random.Range(1, 4);
            rival.FastAtk = (FirstStrikeKind)random.Range(0, 3);
            rival.FastAtkSkillId = actions[^1];
            rival.AtkSelect = Kind<AIAttackSelect>();
            rival.AtkPattern2 = Many(4, () => new ActionElement(new(Value(), Kind<ConditionType>(), Many(2, Value)), actions));
            return rival;
        }

        MasterSkillData Skill(bool onEnemy)
        {
            int[] patterns = [.. MasterSkillParamManager.PatternIds.Where(id => MasterSkillParamManager.GetParamData(id)!.Works(onEnemy))];
            SkillEffect[] effects = Many(2, () =>
            {
                int pattern = Any(patterns, random);
                SkillType type = MasterSkillParamManager.GetParamData(pattern)!.Type;
                return Effect(pattern, random.Range(0, 4), ValuesOf(type is SkillType.Other or SkillType.DropBlockRate));
            });
            return TestRace.Skill(effects) with { UseTurn = random.Range(1, 5) };
        }

        MasterLSkillData Leader()
        {
            int pattern = Any([.. MasterSkillParamManager.LeaderPatternIds], random);
            float[] values = ValuesOf($"{MasterSkillParamManager.GetLParamData(pattern)!.EffectType}".Contains("Block"));
            return LeaderSkill(pattern, Array.ConvertAll(values, static value => (int)value));
        }

        float[] ValuesOf(bool mayNameColors) => Many(7, () => mayNameColors ? random.Range(1, 7) : Value());

        GrowthCurve Curve() => new(random.Range(50, 200), random.Range(300, 900), random.Range(0.5f, 1.5f));

        float Value() => Any(Values, random);

        HorseElement Element() => (HorseElement)random.Range(1, 6);

        T Kind<T>() where T : struct, Enum => Any(Enum.GetValues<T>(), random);

        T[] Many<T>(int count, Func<T> make) => [.. Enumerable.Range(0, count).Select(_ => make())];
    }

    private static T Any<T>(T[] choice, SeededRandom random) => choice[random.Range(0, choice.Length)];
}
