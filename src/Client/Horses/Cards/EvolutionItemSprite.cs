namespace Rosette.Client.Horses;

/// <summary>The card of a Lei: one that the player owns, or its kind.</summary>
public class EvolutionItemSprite : Card
{
    private const string Tile = "panel-inset";

    public EvolutionItemSprite(NwDataUserLei lei) : this(lei.Master)
    {
        Lei = lei;
        if (lei.IsNew)
            ShowNew();
    }

    public EvolutionItemSprite(MasterLeiData kind) : base(Tile)
    {
        Master = kind;

        // The picture of a Lei has no ground of its own.
        Face.Insert(0, new Sprite(Tile) { Size = Size });
        ShowPicture(AssetType.EvolutionItem, kind.Id, kind.ImageVersion);
    }

    public MasterLeiData Master { get; }

    /// <summary>Null on the card of a kind.</summary>
    public NwDataUserLei? Lei { get; }

    /// <summary>A free place in the Lei box.</summary>
    public static Sprite EmptyPlace() => new(Tile) { Size = new(Side), Alpha = 0.45f };

    protected override void Noticed()
    {
        if (Lei == null)
            return;

        Lei.IsNew = false;
        BadgeManager.RemoveNewLeiId(Lei.Id);
    }
}
