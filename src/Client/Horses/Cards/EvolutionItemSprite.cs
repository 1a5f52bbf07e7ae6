namespace Rosette.Client.Horses;

/// <summary>The card of a Lei: one that the player owns, or its kind.</summary>
public sealed class EvolutionItemSprite : Card
{
    public EvolutionItemSprite(NwDataUserLei lei) : this(lei.Master)
    {
        Lei = lei;
        if (lei.IsNew)
            ShowNew();
    }

    public EvolutionItemSprite(MasterLeiData kind)
    {
        Master = kind;
        ShowPicture(AssetType.EvolutionItem, kind.Id, kind.ImageVersion);
    }

    public MasterLeiData Master { get; }

    /// <summary>Null on the card of a kind.</summary>
    public NwDataUserLei? Lei { get; }

    protected override void Noticed()
    {
        if (Lei == null)
            return;

        Lei.IsNew = false;
        BadgeManager.RemoveNewLeiId(Lei.Id);
    }
}
