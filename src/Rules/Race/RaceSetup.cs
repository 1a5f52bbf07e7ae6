namespace Rosette.Rules;

/// <summary>What a race starts from. Nothing ever writes into it, and all players of a race have the same.</summary>
/// <param name="Reply">The race as the server has made it.</param>
/// <param name="Horses">The team by its slots, null for an empty one; see <see cref="Deck"/>.</param>
public sealed record RaceSetup(NwDataRaceAction Reply, IReadOnlyList<NwDataUserHorse?> Horses, MasterTables Tables)
{
    /// <summary>The slot whose horse brings the helper's leader skills.</summary>
    public int HelperSlot { get; init; } = Deck.HelperSlot;

    /// <summary>The race as campaigns name it.</summary>
    public int RaceId { get; init; } = HorsePower.AnyRace;

    public RaceGroundID GroundID { get; init; }

    /// <summary>The distance and the going, and whether they count.</summary>
    public GroundParameterAdjustment Ground { get; init; }

    public SpecialTermsIdType Terms { get; init; }

    /// <summary>The seconds or turns that the terms allow.</summary>
    public int TermsValue { get; init; }

    public bool IsMultiplay { get; init; }

    /// <summary>In a tutorial nobody strikes first and no route is suggested.</summary>
    public bool IsTutorial { get; init; }

    /// <summary>The first board, in the form of a saved one; null deals one.</summary>
    public int[]? Blocks { get; init; }

    public bool HasTimeLimit =>
        Terms is SpecialTermsIdType.LimitedTimeAndNoContinue or SpecialTermsIdType.NoReloadGameAndLimitedTimeAndNoContinue;

    public bool HasTurnLimit =>
        Terms is SpecialTermsIdType.LimitedTurnAndNoContinue or SpecialTermsIdType.NoReloadGameAndLImitedTurnAndNoContinue;

    public bool AllowsContinue => Terms.AllowsContinue();

    /// <summary>The race that the race menu has written into the record.</summary>
    public static RaceSetup FromRecord(
        RaceSaveData record, NwDataRaceAction reply, IReadOnlyList<NwDataUserHorse?> horses, MasterTables tables) =>
        new(reply, horses, tables)
        {
            RaceId = record.RaceId,
            GroundID = record.GroundID,
            Ground = new(record.EnableAptitude, record.GroundDistance, record.GroundConditionID),
            Terms = record.SpecialTermsId,
            TermsValue = record.SpecialTermsValue,
            IsMultiplay = record.IsMultiplay,
        };

    /// <summary>A stage of the season as the server would make it from this seed. A team that the stage lends runs instead.</summary>
    public static RaceSetup FromStage(
        RaceSeason season, SeasonRace race, SeasonStage stage, IReadOnlyList<NwDataUserHorse?> horses, MasterTables tables, int seed = 1)
    {
        if (stage.LentTeam.Length > 0)
            horses = Deck.ForFix(stage.LentTeam, tables);

        MasterHorseData leader = horses[Deck.LeaderSlot]!.Master;
        NwDataRaceAction reply = new RaceMaker(season).Make(race, stage, leader, PrizeRates.Usual, new(seed));
        return new(reply, horses, tables)
        {
            RaceId = race.Id,
            GroundID = stage.Ground,
            Ground = new(race.AsksAptitude, stage.Distance, stage.Condition),
            Terms = stage.Terms,
            TermsValue = stage.TermsValue,
        };
    }
}
