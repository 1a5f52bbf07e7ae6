namespace Rosette.Server;

/// <summary>Tells from the season itself where a horse comes from: from other horses, draws, races or the exchange.</summary>
public static class HorseOrigins
{
    /// <summary>A sentence for each way to the horse.</summary>
    public static IEnumerable<string> Of(MasterHorseData horse, Season season)
    {
        int card = horse.HorseCardId;
        (string Format, IEnumerable<string> Names)[] ways =
        [
            ("It evolves from {0}.", Before(static other => other.Evolutions)),
            ("It is the rebirth of {0}.", Before(static other => other.Reincarnations)),
            ("You may draw it in {0}.", season.Draws.Where(draw => !draw.OneTime && Holds(draw, card)).Select(static draw => draw.Title)),
            ("Rivals may drop it in {0}.", from race in season.Races.Races
                                           where Drops(race, card, season.Races)
                                           select race.Name),
            ("The exchange has it for {0} horse points.", from good in season.Economy.HorsePointGoods
                                                          where Is(good.Gives, card)
                                                          select $"{good.Points:N0}"),
        ];
        return from way in ways
               let names = NameList.Write(way.Names)
               where names != ""
               select string.Format(way.Format, names);

        IEnumerable<string> Before(Func<MasterHorseData, HorseRoute[]> routes) =>
            season.Tables.Horses.Where(other => routes(other).Any(route => route.TargetId == card)).Select(static other => other.Name);
    }

    private static bool Is(Reward reward, int card) => reward.Type == PresentItemType.HorseCard && reward.Id == card;

    private static bool Holds(Draw draw, int card) =>
        draw.Pools.SelectMany(static pool => pool.Things).Concat(draw.BoxContents).Any(thing => Is(thing, card));

    private static bool Drops(SeasonRace race, int card, RaceSeason races) =>
        race.Kind != RaceKind.Tutorial && race.Stages.Any(stage => Drops(stage, card, races));

    /// <summary>Whether a rival of the stage may drop the horse.</summary>
    public static bool Drops(SeasonStage stage, int card, RaceSeason races)
    {
        bool isBoss = stage.Boss == card;
        bool follows = (isBoss || stage.Field.Contains(card)) && races.Rival(card).FollowsWinner;
        return races.Drops[stage.Drops].Any(prize =>
            prize.IsRival ? follows && (isBoss || !prize.IsFromBoss) : prize.Type == TreasureType.Horse && prize.Id == card);
    }
}
