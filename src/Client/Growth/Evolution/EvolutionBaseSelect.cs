using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The cards of all horses that have a route. Those that can take one now shine, the others are pale and tell why.</summary>
public sealed class EvolutionBaseSelect() : HorseListManageBase(HorseSortCategory.Evolution)
{
    /// <summary>The list has been scrolled to it. After that it stays where the player leaves it.</summary>
    private NwDataUserHorse? firstReady;

    protected override IEnumerable<NwDataUserHorse> Items => UserDataManager.GetHorseListWithoutImpossibleEvollution();

    protected override HelpMessageType? Help => HelpMessageType.Evolution;

    protected override string EmptyText => "farm/evolution/noHorses";

    private EvolutionMain Hub => Above<EvolutionMain>()!;

    public override void In()
    {
        base.In();
        if (Listed.FirstOrDefault(static horse => LacksOf(horse).Length == 0) is { } ready && ready != firstReady)
            List.JumpTo(firstReady = ready);
    }

    protected override void ShowCount(NumPanel panel, int all)
    {
        panel.SetEvolutionableHorseNumText(Listed.Count);
        panel.ShowChangeBtn(Hub.TouchChange);
    }

    protected override HorseCardSprite MakeCard(NwDataUserHorse horse) => new(horse) { Text = horse.GetEvolutionText(Sort.Param) };

    protected override CardMarks Marks(NwDataUserHorse horse) =>
        LacksOf(horse) is { Length: > 0 } lacks ? new(CardStatus.Unavailable, lacks) : new() { Shines = true };

    protected override async Routine Tap(NwDataUserHorse horse) => await Hub.ShowRoutes(horse);

    private static CardLabelType[] LacksOf(NwDataUserHorse horse) =>
        horse.HasFriendsToReincarnate() ? [] : GrowthRoute.LabelsFor(horse.IsShortOfMaterial(), horse.IsShortOfLevel());
}
