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
        CardLabelType[] lacks = GrowthRoute.LabelsFor(shortOfMaterial: false, shortOfLevel: !horse.IsMaxLevel());
        Card card = CardOf(horse, new(CardStatus.Default, lacks), Choose);
        var branches = new EvolutionPanelSprite(horse.Master);
        return new(GrowthKind.Ultimate, RouteBoard.FlagText(GrowthKind.Ultimate), horse.Master.Name, card, branches) { Tapped = Choose };

        void Choose() => Hub.ShowBranches(horse);
    }
}

/// <summary>Stands for the ultimate evolutions of a card in place of its Leis: the cards that they lead to.</summary>
internal sealed class EvolutionPanelSprite : Row
{
    public EvolutionPanelSprite(MasterHorseData card)
    {
        Gap = 4;
        foreach (HorseRoute branch in card.Evolutions.Where(static route => route.Exists))
            Add(new HorseCardSprite(MasterDataManager.Instance.GetHorseData(branch.TargetId)));

        var invitation = new Label(TextManager.GetText("farm/evolution/chooseBranch"), Styles.Name.In(Colors.Claret)) { X = -9 };
        Add(new Node { Size = new(104, Card.Side), Nodes = [invitation, new Sprite("button-arrow") { X = 42 }] });
    }
}
