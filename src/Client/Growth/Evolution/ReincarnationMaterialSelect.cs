using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>The player's horses of the card that one place of a reincarnation takes. The pick goes into the route.</summary>
public sealed class ReincarnationMaterialSelect : HorseListManageBase
{
    public ReincarnationMaterialSelect() : base(HorseSortCategory.ReincarnationMaterial) => Remove = () => Pick(null);

    /// <summary>The place, from 0.</summary>
    public int Slot { get; set; }

    protected override IEnumerable<NwDataUserHorse> Items => UserDataManager.GetDataFromCardId(Route.Materials[Slot].KindId);

    protected override string EmptyText => "farm/evolution/noMaterial";

    // Without blanks the line for an empty list has the page to itself.
    protected override int Capacity => Items.Any() ? base.Capacity : 0;

    private GrowthRoute Route => Above<GrowthConfirm>()!.Route;

    /// <summary>The marks of a team member or a favourite, which are never used up. Null for any other horse.</summary>
    internal static CardMarks? StaysAtHome(NwDataUserHorse horse) =>
        horse.IsOrganized ? new(CardStatus.Used, CardLabelType.Used)
        : horse.IsFavorite ? new(CardStatus.Used, CardLabelType.Favorite)
        : null;

    protected override CardMarks Marks(NwDataUserHorse horse)
    {
        CardMarks marks = StaysAtHome(horse) ?? CardMarks.None;
        return marks with
        {
            Status = horse.HorseId == Route.Horse.HorseId ? CardStatus.Unavailable : marks.Status,
            Number = Route.Materials.Select(static material => material.OwnedId).ToList().IndexOf(horse.HorseId) + 1,
        };
    }

    protected override async Routine Tap(NwDataUserHorse horse)
    {
        if (Marks(horse) is not { IsFree: true, Number: 0 })
            await ShowDetail(horse);
        else if (await HorseSelectWindow.Ask(horse))
            Pick(horse);
    }

    private void Pick(NwDataUserHorse? horse)
    {
        Route.Pick(Slot, horse);
        TitleBoardManager.Instance.TouchBack();
    }
}
