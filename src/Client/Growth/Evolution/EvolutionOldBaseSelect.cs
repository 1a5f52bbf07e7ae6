/*
 * Turns each horse with branches or a normal evolution into a board, and the branch check alone
 * decides which of the two kinds it gets. On either board one local callback serves the card and
 * the board around it, and Hub takes over from there: a normal evolution goes straight to its
 * confirm screen, a horse with branches first to the choice among them.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>The horses that can evolve, each with its Leis. Those with ultimate evolutions come first and show their branches.</summary>
public sealed class EvolutionOldBaseSelect() : HorseItemListManageBase(new(HorseSortCategory.Evolution_Old) { BranchesFirst = true })
{
    protected override IEnumerable<NwDataUserHorse> Items => UserDataManager.GetHorseList()
        .Where(static horse => horse.Master.HasBranches() || MasterDataManager.Instance.IsAbleToNormalEvolution(horse.Master));

    protected override string EmptyText => "farm/evolution/noHorses";

    protected override Node Cell(NwDataUserHorse horse) => horse.Master.HasBranches() ? UltimateBoard(horse) : NormalBoard(horse);

    private RouteBoard NormalBoard(NwDataUserHorse horse)
    {
        // Worked out once per cell and kept by Choose; the confirm screen renews it before showing
        // it.
        var route = GrowthRoute.Normal(horse);
        var leis = new MaterialRow(route);
        foreach (Card lei in leis.Cards)
            lei.Tapped = lei.Held = Choose;

        Card card = CardOf(horse, new(route.IsShortOfMaterial ? CardStatus.Unavailable : CardStatus.Default, route.Lacks), Choose);
        return new(route.Kind, RouteBoard.FlagText(route), horse.Master.Name, card, leis) { Tapped = Choose };

        void Choose() => Hub.Confirm(route);
    }

    private RouteBoard UltimateBoard(NwDataUserHorse horse)
    {
        // No branch is chosen yet, so only the level can add a label, and the card stays Default
        // even then.
        CardLabelType[] lacks = GrowthRoute.LabelsFor(shortOfMaterial: false, shortOfLevel: !horse.IsMaxLevel());
        Card card = CardOf(horse, new(CardStatus.Default, lacks), Choose);
        var branches = new EvolutionPanelSprite(horse.Master);
        return new(GrowthKind.Ultimate, RouteBoard.FlagText(GrowthKind.Ultimate), horse.Master.Name, card, branches) { Tapped = Choose };

        void Choose() => Hub.ShowBranches(horse);
    }
}
