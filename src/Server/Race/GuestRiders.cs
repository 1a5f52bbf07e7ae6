using Category = Rosette.Shared.NwDataStageData.Category;

namespace Rosette.Server;

/// <summary>
/// A rule for the whole team binds the helper too, and the leaders of other players seldom meet it. So each such stage has a
/// guest rider, the groom of a horse that may run.
/// </summary>
public static class GuestRiders
{
    // Between the invented players and the real ones. The stage's id is added.
    private const int FirstId = 1_000_000;
    private const int Plates = 3;

    public static IEnumerable<int> IdsFor(int raceId, World world) => StagesOf(raceId, world).Select(stage => FirstId + stage.Id);

    /// <summary>Null when no guest of this race has the id.</summary>
    public static NwDataUserData? Find(int id, int raceId, World world)
    {
        if (StagesOf(raceId, world).FirstOrDefault(stage => FirstId + stage.Id == id) is not { } stage)
            return null;

        // Tested six times over, the horse takes no more than its share of a limit on the cost.
        var rule = new RaceCondition(stage.Entry, RaceCondition.ForTeam, stage.EntryValues);
        NwDataUserHorse? leader = world.Season.Tables.Horses
            .Where(card => card.CanRace)
            .OrderByDescending(card => (card.LeaderSkills[0] != null, card.Cost))
            .Select(card => new NwDataUserHorse(card, card.MaxLevel))
            .FirstOrDefault(horse => rule.Admits([.. Enumerable.Repeat(horse, Deck.MemberMax)]));
        return leader == null ? null : new()
        {
            Id = id,
            UserId = id,
            Nickname = $"{leader.Master.Name}'s groom",
            IsEventUser = true,
            PlateNo = 1 + stage.Id % Plates,
            TeamId = 1,
            LeaderHorse = leader,
        };
    }

    private static IEnumerable<SeasonStage> StagesOf(int raceId, World world) =>
        world.Season.Races.Races.Where(race => race.Id == raceId).SelectMany(race => race.Stages).Where(NeedsOne);

    private static bool NeedsOne(SeasonStage stage) =>
        stage.IsEntryForTeam && stage.Entry is >= Category.Sex and <= Category.HorseRankEquals and not Category.Same;
}
