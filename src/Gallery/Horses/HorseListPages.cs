using Rosette.Client.Farm;
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Gallery;

public static class HorseListPages
{
    [Gallery("Farm/Your horses")]
    public static Node Horses() => Samples.Veteran.Opens<FarmMain>();

    [Gallery("Farm/Your horses, a newcomer")]
    public static Node FewHorses() => Samples.Newcomer.Opens<FarmMain>();

    [Gallery("Farm/Your Leis")]
    public static Node Leis() => Samples.Veteran.Opens<EvolutionItemBox>();

    [Gallery("Farm/Your Leis, none")]
    public static Node NoLeis() => Samples.Newcomer.With(static (player, _) => player.Leis.Clear()).Opens<EvolutionItemBox>();

    [Gallery("Farm/Your power-up horses")]
    public static Node Shelf() => Samples.Veteran.Opens<PowerupHorseMain>();

    [Gallery("Lists/Sort window", Frames = [90])]
    public static Node Sort() => Over(static async _ => await SortWindow.Ask(new HorseListSort(HorseSortCategory.Farm)));

    [Gallery("Lists/Sort window for a race", Frames = [90])]
    public static Node SortForRace() => Over(static async _ =>
    {
        var sort = new HorseListSort(HorseSortCategory.SetTeamInRaceConfirm);
        sort.SetInitializeForAptitude();
        await SortWindow.Ask(sort);
    });

    [Gallery("Lists/Orders of horses", Frames = [90])]
    public static Node Orders() =>
        Over(static async _ => await OrderMenu.Ask(new HorseListSort(HorseSortCategory.Farm), (int)HorseSortType.Favorite));

    [Gallery("Lists/Orders of Leis", Frames = [90])]
    public static Node LeiOrders() => Over(static async _ => await SortWindow.Ask(new LeiListSort(LeiSortCategory.Box)));

    private static Scene Over(Func<FarmMain, Routine> open) => Script.Opens<FarmMain>(Samples.Veteran, open);
}
