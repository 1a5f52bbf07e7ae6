namespace Rosette.Gallery;

/// <summary>Races of the season for the gallery, the tests and the benchmarks. A <see cref="RaceBot"/> can ride them.</summary>
public static class SampleRaces
{
    /// <summary>All stages of the season with their races.</summary>
    public static IEnumerable<(SeasonRace Race, SeasonStage Stage)> Stages =>
        from race in Samples.Season.Races.Races
        from stage in race.Stages
        select (race, stage);

    /// <summary>The last stage of the season's road in this grade.</summary>
    public static RaceSetup LastOf(RaceGrade grade, NwDataUserHorse?[] team) =>
        Setup(Stages.Last(stage => stage.Race.Kind == RaceKind.Season && stage.Race.Grade == grade), team);

    public static RaceSetup Setup((SeasonRace Race, SeasonStage Stage) stage, NwDataUserHorse?[] team, int seed = 1) =>
        RaceSetup.FromStage(Samples.Season.Races, stage.Race, stage.Stage, team, Samples.Season.Tables, seed);

    /// <summary>Six horses of at least this rank, drawn by the seed: fully grown, with trained skills and a full harness.</summary>
    public static NwDataUserHorse?[] Team(HorseRank least, int seed = 1)
    {
        var random = new SeededRandom(seed);
        MasterHorseData[] cards = [.. Samples.Season.Tables.Horses.Where(card => card.Rank >= least && !card.IsTeacher)];
        MasterHarnessData[] harness = [.. Samples.Season.Tables.Harnesses];

        return [.. Enumerable.Range(0, Deck.MemberMax).Select(slot => Grown(Any(cards), slot))];

        NwDataUserHorse Grown(MasterHorseData card, int slot) => new(card, card.MaxLevel)
        {
            HorseId = slot + 1,
            SkillLevelList = [.. card.Skills.Select(skill => skill?.MaxLevel ?? -1)],
            Harness = Enumerable.Range(0, card.Rarity).Select(_ => Any(harness)),
        };

        T Any<T>(T[] choice) => choice[random.Range(0, choice.Length)];
    }
}
