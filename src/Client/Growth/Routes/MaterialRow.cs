using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>
/// What a route takes: each kind of Lei once, with its name and how many are needed, or the five places for horses. What is missing is
/// pale. The cards let touches through until somebody listens to them.
/// </summary>
public sealed class MaterialRow : Row
{
    private const int HorsePlaces = 5;
    private const float NameWidth = 63;
    private const float NameHeight = 24;

    /// <param name="showsPicks">The player's own horses stand in the places, with their levels.</param>
    public MaterialRow(GrowthRoute route, bool showsPicks = false)
    {
        Gap = 4;
        if (!route.IsReincarnation)
        {
            Cards = [.. route.Materials.GroupBy(static lei => lei.KindId).Select(static leis => LeiCard([.. leis]))];
            Add([.. Cards.Cast<EvolutionItemSprite>().Select(Named)]);
            return;
        }

        Cards = [.. route.Materials.Select(material => HorseCard(material, showsPicks))];
        Add([.. Cards]);
        for (int place = Cards.Count; place < HorsePlaces; place++)
            Add(EvolutionItemSprite.EmptyPlace());
    }

    public IReadOnlyList<Card> Cards { get; }

    /// <summary>Opens the detail window of a Lei's or a horse's card.</summary>
    public static Routine ShowDetail(Card card) =>
        card is EvolutionItemSprite lei ? MenuLeiDetail.Show(lei.Master) : MenuHorseDetail.Show(((HorseCardSprite)card).Horse);

    private static Card HorseCard(GrowthMaterial material, bool showsPicks)
    {
        if (showsPicks && material.OwnedId is { } id && UserDataManager.GetHorse(id) is { } pick)
            return new HorseCardSprite(pick);

        var card = new HorseCardSprite(MasterDataManager.Instance.GetHorseData(material.KindId))
        {
            Marks = material.OwnedId == null ? new(CardStatus.Unavailable, material.Labels) : CardMarks.None,
        };
        if (material.Labels.Contains(CardLabelType.Favorite))
            card.ShowHeart();
        return card;
    }

    private static EvolutionItemSprite LeiCard(GrowthMaterial[] leis)
    {
        int owned = leis.Count(static lei => lei.OwnedId != null);
        return new(MasterDataManager.Instance.GetLeiData(leis[0].KindId))
        {
            Marks = new(owned < leis.Length ? CardStatus.Unavailable : CardStatus.Default)
            {
                Amount = leis.Length == 1 ? "" : owned < leis.Length ? $"{owned}/{leis.Length}" : $"×{owned}",
            },
        };
    }

    private static Node Named(EvolutionItemSprite lei)
    {
        lei.Y = NameHeight / 2;
        return new()
        {
            Size = new(NameWidth, Card.Side + NameHeight),
            Nodes =
            [
                lei,
                new Label(string.Join('\n', lei.Master.Name.Split(' ', 2)), Styles.Small)
                {
                    Y = lei.Y - Card.Side / 2 - 1, Anchor = Anchor.Top, Align = Align.Center, MaxWidth = NameWidth, LineHeight = 0.84f,
                },
            ],
        };
    }
}
