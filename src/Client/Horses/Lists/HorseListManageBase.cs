using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>
/// A list of the player's horses, in the order and with the filters saved for its category, and with blanks up to the size of
/// the stable. In the category of the power-up horses it is their shelf: every stack in its fixed place, owned or not.
/// </summary>
public abstract class HorseListManageBase(HorseSortCategory category) : CardListScreen<NwDataUserHorse>
{
    private const int LessonCapacity = 10;

    protected override HorseListSort Sort { get; } = new(category);

    protected override IEnumerable<NwDataUserHorse> Items =>
        IsShelf ? UserDataManager.GetHorseListPowerup().OfType<NwDataUserHorse>() : UserDataManager.GetHorseListWithoutPowerup();

    protected override int Capacity =>
        IsShelf || category == HorseSortCategory.Tutorial ? 0
        : TutorialManager.IsExecutingTutorialType() ? LessonCapacity
        : UserDataManager.GetMaxHorseNum();

    /// <summary>Each stack of power-up horses takes a place in the stable too.</summary>
    protected override int TakenByOthers => UserDataManager.GetHorseList().Count(static horse => horse.Master.IsPowerupHorse);

    protected override bool CountsTaps => IsShelf;

    protected override string EmptyText => "common/horse/noHorses";

    private bool IsShelf => category == HorseSortCategory.PowerupHorse;

    protected override IReadOnlyList<NwDataUserHorse?> Arrange(IReadOnlyList<NwDataUserHorse> listed) => IsShelf
        ? [.. MasterHorseData.PowerupHorseCardIds.Select(card => listed.FirstOrDefault(horse => horse.Master.HorseCardId == card))]
        : base.Arrange(listed);

    /// <summary>A list of the whole stable tells how full it is, and what takes the places that aren't seen here.</summary>
    protected override void ShowCount(NumPanel panel, int all)
    {
        int owned = UserDataManager.GetHorseList().Count;
        bool isWhole = Capacity > 0 && List.Lead == null && Listed.Count + TakenByOthers == owned;
        if (isWhole)
            panel.SetHorseNumText(owned, Capacity);
        else
            base.ShowCount(panel, all);

        // The arrows of several pages need the room.
        bool tellsOthers = isWhole && TakenByOthers > 0 && List.Pages == 1;
        panel.Note = tellsOthers ? TextManager.Format("common/horse/teachersFormat", TakenByOthers) : "";
    }

    protected override HorseCardSprite MakeCard(NwDataUserHorse horse) => new(horse) { Param = Sort.Param };

    protected override Routine ShowDetail(NwDataUserHorse horse) => MenuHorseDetail.Show(horse);

    protected override int PickedCount(NwDataUserHorse horse) => horse.Master.IsPowerupHorse ? Selection!.CountOf(horse) : 0;
}
