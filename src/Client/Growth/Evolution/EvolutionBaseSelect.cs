using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The cards of all horses that have a route. Those that can take one now shine, the others are pale and tell why.</summary>
public sealed class EvolutionBaseSelect() : HorseListManageBase(HorseSortCategory.Evolution)
{
    protected override IEnumerable<NwDataUserHorse> Items => UserDataManager.GetHorseListWithoutImpossibleEvollution();

    protected override HelpMessageType? Help => HelpMessageType.Evolution;

    protected override string EmptyText => "farm/evolution/noHorses";

    private EvolutionMain Hub => Above<EvolutionMain>()!;

    protected override void ShowCount(NumPanel panel, int all)
    {
        panel.SetEvolutionableHorseNumText(Listed.Count);
        panel.ShowChangeBtn(Hub.TouchChange);
    }

    protected override HorseCardSprite MakeCard(NwDataUserHorse horse) => new(horse) { Text = horse.GetEvolutionText(Sort.Param) };

    protected override CardMarks Marks(NwDataUserHorse horse)
    {
        CardLabelType[] lacks =
            horse.IsAnyReincarnationCompleted() ? [] : GrowthRoute.LabelsFor(horse.IsShortOfMaterial(), horse.IsShortOfLevel());
        return lacks.Length == 0 ? new() { Shines = true } : new(CardStatus.Unavailable, lacks);
    }

    protected override async Routine Tap(NwDataUserHorse horse) => await Hub.ShowRoutes(horse);
}
