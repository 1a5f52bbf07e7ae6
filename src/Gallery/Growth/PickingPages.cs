/*
 * Opens three lists with some things picked from the start. Routes uses a screen class of its own
 * for horses, Leis hands a filled Selection to the base of its list, and LeiGrid works with the
 * bare grid, so it has to carry each change of the Selection back to the grid itself. In Routes
 * and LeiGrid a tap toggles the thing in the Selection, which holds the picks.
 */
using Rosette.Client.Growth;
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Gallery;

/// <summary>The growth lists in the forms in which the player picks several things.</summary>
public static class PickingPages
{
    /// <summary>
    /// FirstLeis picks one fewer, so the lei pages open with 2 of 3 places filled and one free to
    /// try.
    /// </summary>
    private const int Places = 3;

    [Gallery("Growth/Picking/Routes")]
    public static Node Routes() => Samples.Veteran.Opens<RoutePicker>();

    [Gallery("Growth/Picking/Leis")]
    public static Node Leis() => Samples.Veteran.Opens(static () => new LeiPicker(FirstLeis()));

    [Gallery("Growth/Picking/Leis without pages")]
    public static Node LeiGrid() => Samples.Veteran.Opens(static () =>
    {
        List<NwDataUserLei> leis = [.. UserDataManager.GetLeiList()];
        Selection<NwDataUserLei> picks = FirstLeis();
        var grid = new ReincarnationItemList
        {
            Size = new(296, 360),
            TapCallBack = card => picks.Toggle(card.Lei!),
            HoldCallBack = static card => card.Run(MenuLeiDetail.Show(card.Lei!)),
        };
        grid.Create(leis, UserDataManager.GetMaxLeiNum());
        // The last two leis are marked, so the player needs at least two.
        grid.SetItemStatus(leis[^2..], ReincarnationItemSprite.Status.Unavailable);
        picks.Changed += ShowPicks;
        // FirstLeis made its picks before the handler was added, so this first call is needed to
        // show them.
        ShowPicks();
        return grid;

        // Passes one entry per place, with null for an empty one: at first two leis and a null.
        void ShowPicks() => grid.SetItemSelected([.. Enumerable.Range(0, Places).Select(place => picks[place]?.Thing)]);
    });

    private static Selection<NwDataUserLei> FirstLeis()
    {
        var picks = new Selection<NwDataUserLei>(Places, static lei => lei.Id);
        foreach (NwDataUserLei lei in UserDataManager.GetLeiList().Take(Places - 1))
            picks.Toggle(lei);
        return picks;
    }

    private sealed class LeiPicker(Selection<NwDataUserLei> picks) : ReincarnationListManageBase(picks)
    {
        protected override (string? Name, string Value) SelectTexts => ("Leis", $"{Selection!.Count} / {Places}");
    }

    /// <summary>Two horses are picked, and that fills its places.</summary>
    private sealed class RoutePicker : HorseItemListManageBase
    {
        /// <summary>
        /// C# runs field initializers before the base constructor, so the overrides that read this
        /// field find it set even if they are called from there.
        /// </summary>
        private readonly Selection<NwDataUserHorse> picks = new(places: 2, static horse => horse.HorseId);

        public RoutePicker() : base(new(HorseSortCategory.Evolution_Old))
        {
            Panel = new SelectPanel("Horses", TouchClear, TouchSelect);
            // Picks in the sorted order, so the first two horses are marked. With fewer than two
            // that have branches, a place stays free.
            foreach (NwDataUserHorse horse in Sort.Apply(Items).Take(picks.Places))
                picks.Toggle(horse);
            Selection = picks;
        }

        protected override IEnumerable<NwDataUserHorse> Items =>
            UserDataManager.GetHorseList().Where(static horse => horse.Master.HasBranches());

        protected override string EmptyText => "farm/evolution/noHorses";

        protected override (string? Name, string Value) SelectTexts => (null, $"{picks.Count} / {picks.Places}");

        protected override Node Cell(NwDataUserHorse horse)
        {
            // The board below takes over the card's tap, so that a touch on either toggles the
            // same horse.
            Card card = CardOf(horse, CardMarks.None, () => picks.Toggle(horse));
            var branches = new EvolutionPanelSprite(horse.Master);
            branches.SetStatus(card.Marks.IsFree ? EvolutionPanelSprite.Status.Ultimate : EvolutionPanelSprite.Status.Parallel);
            return new RouteBoard(GrowthKind.Ultimate, RouteBoard.FlagText(GrowthKind.Ultimate), horse.Master.Name, card, branches)
            {
                Tapped = card.Tapped,
            };
        }
    }
}
