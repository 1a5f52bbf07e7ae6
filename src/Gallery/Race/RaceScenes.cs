using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>Puts sample races on the screen. No server knows of them, so any stage can be run.</summary>
public static class RaceScenes
{
    /// <summary>One swap at the lower left clears the whole board.</summary>
    public const string AlmostClear = """
        R R R R R R R
        G G G G G G G
        P P P P P P P
        N N N N N N N
        Y B B B B B B
        B Y Y Y Y Y Y
        """;

    /// <summary>One swap at the lower left joins twelve blocks, and that brings the special block.</summary>
    public const string AlmostSpecial = """
        R Y B R G B Y
        G G R B P Y G
        P B P G P N N
        N R R R N G R
        R G R R R R R
        B R B P Y B Y
        """;

    /// <summary>No single swap makes a combo.</summary>
    public const string NoRuns = """
        R G B Y N P R
        B Y N P R G B
        N P R G B Y N
        R G B Y N P R
        B Y N P R G B
        N P R G B Y N
        """;

    /// <summary>What the way into a race would have noted.</summary>
    public static RaceSaveData Record => new() { RaceName = "Sunhallow Fete", StageName = "Sunrise Handicap" };

    /// <summary>A strong team with a horse of each element.</summary>
    public static NwDataUserHorse?[] Team
    {
        get
        {
            MasterTables tables = Samples.Season.Tables;
            MasterHorseData[] best = [.. tables.Horses.Where(card => card.Rank >= HorseRank.SS && !card.IsTeacher)];
            return Deck.ForFix(best.DistinctBy(card => card.Element).Append(best[^1]).Select(card => card.HorseCardId), tables);
        }
    }

    /// <summary>A race of two steps. The first has four rivals, who strike after one to four turns and use no skills.</summary>
    public static RaceSetup FourRivals(int stamina = 30_000, int speed = 1500)
    {
        RaceSetup setup = SampleRaces.Stages.Select(stage => SampleRaces.Setup(stage, Team)).First(race => EarlyRivals(race).Length == 4);
        NwDataRaceStep first = setup.Reply.Steps[0];
        first.Parameters = EarlyRivals(setup);
        setup.Reply.Steps = [first, setup.Reply.Steps[^1]];
        foreach ((int slot, NwDataRaceParamater rival) in first.Parameters.Index())
            MakePlain(rival, stamina, speed, attackCount: slot + 1);

        return setup;

        static NwDataRaceParamater[] EarlyRivals(RaceSetup race) =>
            [.. race.Reply.Steps[..^1].SelectMany(step => step.Parameters).DistinctBy(rival => rival.HorseId).Take(4)];
    }

    public static RaceSetup OnBoard(this RaceSetup setup, string board) => setup with { Blocks = Board.Parse(board).GetColors(false) };

    /// <summary>The race in the gate.</summary>
    public static GameLogic InGate(this RaceSetup setup)
    {
        RaceData.Begin(Record);
        return new(new(setup, seed: 1));
    }

    /// <summary>The race beside its first rivals, as after a resume.</summary>
    public static GameLogic InBattle(this RaceSetup setup)
    {
        var race = new Race(setup, seed: 1);
        race.Play(new Move.StartGame());
        RaceData.Begin(Record);
        return new(race);
    }

    /// <summary>Enters the player's next race on the server, and gives it rivals who win with their first blow.</summary>
    public static async Routine EnterHopelessRace()
    {
        await StageEntry.EnterNext();
        NwDataRaceAction race = NetworkManager.GetCmd<NwCmdRaceAction>().GetData();
        foreach (NwDataRaceParamater rival in race.Steps[0].Parameters)
            MakePlain(rival, stamina: 5_000_000, speed: 999_999, attackCount: 1);
        SaveData.RaceActionCmd = Wire.Write(race);
    }

    /// <summary>Lets a <see cref="SampleRider"/> play.</summary>
    public static GameLogic Ridden(this GameLogic race, int turns = int.MaxValue, IReadOnlyList<Cell>? way = null)
    {
        race.Add(new SampleRider(race) { Turns = turns, Route = way == null ? null : _ => way });
        return race;
    }

    private static void MakePlain(NwDataRaceParamater rival, int stamina, int speed, int attackCount)
    {
        rival.MaxStamina = rival.Stamina = stamina;
        rival.Speed = speed;
        rival.AttackCount = attackCount;
        rival.FastAtk = FirstStrikeKind.None;
        rival.AtkSelect = AIAttackSelect.AIType1_NoRandom;
        rival.AtkPattern = [0];
    }
}
