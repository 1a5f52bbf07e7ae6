using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>
/// The five places of a route with its Leis or horses. What is missing is shaded. The cards let touches through until
/// somebody listens to them.
/// </summary>
public sealed class MaterialRow : Row
{
    private const int Places = 5;

    /// <param name="showsPicks">The player's own horses stand in the places, with their levels.</param>
    public MaterialRow(GrowthRoute route, bool showsPicks = false)
    {
        Gap = 4;
        Cards = [.. route.Materials.Select(material => CardOf(route, material, showsPicks))];
        Add([.. Cards]);
        for (int place = Cards.Count; place < Places; place++)
            Add(EvolutionItemSprite.EmptyPlace());
    }

    public IReadOnlyList<Card> Cards { get; }

    /// <summary>Opens the detail window of a Lei's or a horse's card.</summary>
    public static Routine ShowDetail(Card card) =>
        card is EvolutionItemSprite lei ? MenuLeiDetail.Show(lei.Master) : MenuHorseDetail.Show(((HorseCardSprite)card).Horse);

    /// <summary>The plain picture of a material.</summary>
    public static Card PictureOf(GrowthRoute route, GrowthMaterial material) => route.IsReincarnation
        ? new HorseCardSprite(MasterDataManager.Instance.GetHorseData(material.KindId))
        : new EvolutionItemSprite(MasterDataManager.Instance.GetLeiData(material.KindId));

    private static Card CardOf(GrowthRoute route, GrowthMaterial material, bool showsPicks)
    {
        if (showsPicks && route.IsReincarnation && material.OwnedId is { } id && UserDataManager.GetHorse(id) is { } pick)
            return new HorseCardSprite(pick);

        Card card = PictureOf(route, material);
        card.Marks = material.OwnedId == null ? new(CardStatus.Unavailable, material.Labels) : CardMarks.None;
        if (material.Labels.Contains(CardLabelType.Favorite))
            card.ShowHeart();
        return card;
    }
}
