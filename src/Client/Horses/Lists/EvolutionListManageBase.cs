using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>A list of the player's Leis, in the order saved for its category, and with blanks up to the size of their box.</summary>
public abstract class EvolutionListManageBase : CardListScreen<NwDataUserLei>
{
    private readonly LeiSortCategory category;

    protected EvolutionListManageBase(LeiSortCategory category)
    {
        this.category = category;
        Sort = new(category);
        ShowsChecks = true;
        List.Blank = static () => Zoomed(EvolutionItemSprite.EmptyPlace());
        TextLines = 0;
    }

    protected override LeiListSort Sort { get; }

    protected override IEnumerable<NwDataUserLei> Items => UserDataManager.GetLeiList();

    protected override int Capacity => category == LeiSortCategory.None ? 0 : UserDataManager.GetMaxLeiNum();

    protected override string EmptyText => "common/horse/noLeis";

    protected override Func<Button> EmptyWay => static () =>
        new("common/list/toRaces", "button-turf") { Size = new(170, 44), Tapped = MainMenuLogic.TouchRace };

    protected override EvolutionItemSprite MakeCard(NwDataUserLei lei) => new(lei);

    protected override Routine ShowDetail(NwDataUserLei lei) => MenuLeiDetail.Show(lei);
}
