using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>The choice of the horse that is to be enhanced. Horses that are only there to be fed can't be.</summary>
public sealed class EnhanceMain() : HorseListManageBase(HorseSortCategory.EnhanceBase), IGrowthScreen
{
    protected override HelpMessageType? Help => TutorialManager.IsExecutingTutorialType() ? null : HelpMessageType.Enhance;

    public async Routine OpenFor(NwDataUserHorse horse) => await Enter<EnhanceConfirm>(confirm => confirm.SetBaseHorse(horse));

    protected override CardMarks Marks(NwDataUserHorse horse) => horse switch
    {
        { Master.IsTeacher: true } => new(CardStatus.Unavailable, CardLabelType.NoSelect),
        { IsOrganized: true } => new(CardStatus.Default, CardLabelType.Used),

        // A lesson lends the pupil first, and then its teacher.
        _ when TutorialManager.IsExecutingTutorialType() && horse != Listed[0] => new(CardStatus.Unavailable),
        _ => CardMarks.None,
    };

    protected override async Routine Tap(NwDataUserHorse horse)
    {
        if (horse.Master.IsTeacher)
            await ShowDetail(horse);
        else if (await HorseSelectWindow.Ask(horse))
            await OpenFor(horse);
    }
}
