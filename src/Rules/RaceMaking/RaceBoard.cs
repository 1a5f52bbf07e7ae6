/*
 * Turns the season's own records into the data objects that describe a race and its stages, by
 * copying and converting fields without changing the records or keeping any state.
 */
namespace Rosette.Rules;

/// <summary>Races and stages as the lists show them. What depends on the player is left for the server to add.</summary>
public static class RaceBoard
{
    /// <summary>
    /// The sort number is the id itself, so renumbering a race also moves it wherever lists sort by
    /// that number. Stages keep the order they have in the race.
    /// </summary>
    public static NwDataRaceData Show(SeasonRace race) => new()
    {
        Id = race.Id,
        SortId = race.Id,
        Name = race.Name,
        SubTitle = race.Subtitle,
        StageElement = (int)race.Element,
        IsRankingRace = race.Ranking != RankingKind.None,
        IsSuperadvent = race.IsOfLegends,
        IsAptRace = race.AsksAptitude,
        RaceTicketId = race.TicketId,
        StageList = [.. race.Stages.Select(stage => Show(race, stage))],
    };

    /// <summary>
    /// Needs the race as well, because subtitle, grade, element, course name and music are held
    /// there and come out the same for each of its stages.
    /// </summary>
    private static NwDataStageData Show(SeasonRace race, SeasonStage stage)
    {
        // Gives -1 for a place past the end of the lent team: with four cards, places 4 and 5 give
        // -1, and with an empty team all six do.
        int Lent(int place) => place < stage.LentTeam.Length ? stage.LentTeam[place] : -1;
        // The battle count is the number of encounters, not of rivals: three encounters give 3,
        // however many horses each one brings.
        return new()
        {
            Id = stage.Id,
            Name = stage.Name,
            SubTitle = race.Subtitle,
            Grade = (int)race.Grade,
            Difficulty = stage.Difficulty,
            DifficultyClassId = stage.ClassId,
            UseEntryPoint = stage.EntryPoints,
            MaxBattleNum = stage.Encounters.Length,
            StageElement = (int)race.Element,
            UnuseBlock = stage.UnuseBlock,
            IsFemaleOnly = stage.Entry == NwDataStageData.Category.Sex,
            ConditionCategory = stage.Entry,
            ConditionType = stage.IsEntryForTeam ? RaceCondition.ForTeam : RaceCondition.ForLeader,
            ConditionValue = stage.EntryValues,
            SpecialTermsId = stage.Terms,
            SpecialTermsValue = stage.TermsValue,
            Distance = stage.Distance,
            GroundId = stage.Ground,
            GroundConditionId = stage.Condition,
            CourseName = race.CourseName,
            RaceDetailId = stage.Id,
            SingleplaySoundId = race.MusicId,
            MultiplaySoundId = race.MusicId,
            IsNaviRace = stage.HasRouteHint,
            FixHorseCardId1 = Lent(0),
            FixHorseCardId2 = Lent(1),
            FixHorseCardId3 = Lent(2),
            FixHorseCardId4 = Lent(3),
            FixHorseCardId5 = Lent(4),
            FixHorseCardId6 = Lent(5),
        };
    }
}
