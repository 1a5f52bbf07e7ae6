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

    [Gallery("Lists/Picking horses")]
    public static Node Picking() => Samples.Veteran.Opens<SamplePicking>();

    [Gallery("Lists/Power-up shelf")]
    public static Node Shelf() => Samples.Veteran.Opens<SampleShelf>();

    [Gallery("Lists/Sort window", Frames = [90])]
    public static Node Sort() => Over(static () => SortWindow.Ask(new HorseListSort(HorseSortCategory.Farm)));

    [Gallery("Lists/Sort window for a race", Frames = [90])]
    public static Node SortForRace() => Over(static () =>
    {
        var sort = new HorseListSort(HorseSortCategory.SetTeamInRaceConfirm);
        sort.SetInitializeForAptitude();
        return SortWindow.Ask(sort);
    });

    [Gallery("Lists/Orders of horses", Frames = [90])]
    public static Node Orders() => Over(static () => OrderMenu.Ask(new HorseListSort(HorseSortCategory.Farm), (int)HorseSortType.Favorite));

    [Gallery("Lists/Orders of Leis", Frames = [90])]
    public static Node LeiOrders() => Over(static () => SortWindow.Ask(new LeiListSort(LeiSortCategory.Box)));

    private static Scene Over(Func<RoutineBase> open) => Samples.Veteran.Opens(() => new SampleShelf { Arrived = open });
}

/// <summary>Picks up to five horses that are neither in a team nor favourites.</summary>
public sealed class SamplePicking : HorseListManageBase
{
    private readonly Selection<NwDataUserHorse> picks;

    public SamplePicking() : base(HorseSortCategory.EnhanceMaterial)
    {
        Selection = picks = new(5, static horse => horse.HorseId);
        Panel = new SelectPanel("Chosen", TouchClear, TouchSelect);
        Remove = picks.RemoveLast;
    }

    protected override string SelectValueText => $"{Selection!.Count} horses";

    protected override CardMarks Marks(NwDataUserHorse horse) =>
        horse.IsOrganized ? new(CardStatus.Used, CardLabelType.Used)
        : horse.IsFavorite ? new(CardStatus.Used, CardLabelType.Favorite)
        : CardMarks.None;

    protected override async Routine Tap(NwDataUserHorse horse)
    {
        if (Marks(horse).IsFree)
            Selection!.Toggle(horse);
        else
            await ShowDetail(horse);
    }
}

public sealed class SampleShelf() : HorseListManageBase(HorseSortCategory.PowerupHorse)
{
    public Func<RoutineBase>? Arrived { get; init; }

    protected override void EndInAnim()
    {
        if (Arrived != null)
            Run(Arrived());
    }
}
