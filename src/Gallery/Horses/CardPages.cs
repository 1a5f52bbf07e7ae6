using Rosette.Client.Horses;

namespace Rosette.Gallery;

public static class CardPages
{
    [Gallery("Horses/Cards")]
    public static Node Cards() => Samples.Veteran.Opens(static () => Stack(
        Line(Enum.GetValues<HorseRank>().Select(rank => new HorseCardSprite(Samples.Horse(rank))).Concat([Card.Blank(), Remove()])),
        Line(Belongings()),
        Line(Marked()),
        Line(Leis())));

    [Gallery("Horses/Card texts")]
    public static Node Texts() => Samples.Veteran.Opens(static () =>
        Line(Enum.GetValues<ParamType>().Select(type => new HorseCardSprite(Samples.Horse(HorseRank.UL)) { Param = type })));

    private static Column Line(IEnumerable<Card> cards) => Stack(cards.Chunk(5).Select(row => new Row(row) { Gap = 8 }));

    private static Column Stack(params IEnumerable<Node> nodes) => new(nodes) { Gap = Card.TextHeight + 4 };

    private static Card Remove() => Card.Remove(static () => { });

    private static IEnumerable<Card> Belongings()
    {
        yield return Horse(horse => horse.IsFavorite = true);
        yield return Horse(horse => horse.IsNew = true);
        yield return Horse(horse => horse.Harness = Samples.Season.Tables.Harnesses.Take(3));
        yield return Horse(horse => horse.Breakthrough = Samples.Season.Tables.Breakthroughs.First());
        yield return Horse(horse => horse.Master = horse.Master with { Campaign = new(horse.Master.HorseCardId, 2) });
        foreach (bool noFit in (bool[])[false, true])
        {
            HorseCardSprite card = Horse();
            card.ShowFittingIfNeeded(noFit, bestDistance: true, isChangeable: true);
            yield return card;
        }

        yield return new HorseCardSprite(Samples.Horse(HorseRank.A).Master);
    }

    private static IEnumerable<Card> Marked() => new CardMarks[]
    {
        new() { Number = 3, Count = 12 },
        new() { Number = 1, ShowsCheck = true },
        new(CardStatus.Used, CardLabelType.Used),
        new(CardStatus.Impossible, CardLabelType.NoRace),
        new(CardStatus.Default, CardLabelType.GetSkillup, CardLabelType.GetExceed),
    }.Select(marks => new HorseCardSprite(Samples.Horse(HorseRank.SS)) { Marks = marks });

    private static IEnumerable<Card> Leis()
    {
        MasterLeiData[] kinds = [.. Samples.Season.Tables.Leis];
        yield return new EvolutionItemSprite(kinds[0]);
        yield return new EvolutionItemSprite(new NwDataUserLei { Master = kinds[4], IsNew = true });
        yield return new EvolutionItemSprite(kinds[8]) { Marks = new() { Number = 1, ShowsCheck = true } };
        yield return new EvolutionItemSprite(kinds[12]) { Marks = new(CardStatus.Unavailable) };
        yield return new EvolutionItemSprite(kinds[^1]) { Marks = new(CardStatus.Got) };
    }

    private static HorseCardSprite Horse(Action<NwDataUserHorse>? change = null)
    {
        NwDataUserHorse horse = Samples.Horse(HorseRank.L);
        change?.Invoke(horse);
        return new(horse);
    }
}
