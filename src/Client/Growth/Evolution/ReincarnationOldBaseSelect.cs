/*
 * Lists one entry for each pair of horse and existing reincarnation, so a horse with two routes
 * appears twice. EntryOf writes the route number into an entry, and Cell reads it back to build
 * the route that a tap hands to Hub.Confirm.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>All reincarnations of the player's horses, each with the horses that it takes.</summary>
public sealed class ReincarnationOldBaseSelect()
    : HorseItemListManageBase(new(HorseSortCategory.Reincarnation_Old) { KeepsRoutesTogether = true })
{
    protected override IEnumerable<NwDataUserHorse> Items =>
        from horse in UserDataManager.GetHorseList()
        from number in GrowthRoute.Numbers(horse.Master.Reincarnations)
        select EntryOf(horse, number);

    protected override string EmptyText => "farm/evolution/noReincarnations";

    protected override Node Cell(NwDataUserHorse entry)
    {
        // The entry is only a clone, so the horse is looked up again by its id; the entry stands
        // in if that finds nothing.
        NwDataUserHorse horse = UserDataManager.GetHorse(entry.HorseId) ?? entry;
        var route = GrowthRoute.Reincarnation(horse, entry.ReincarnationRoute);
        bool isShort = horse.IsShortOfFriends() && !TutorialManager.IsExecutingTutorialType();
        CardMarks marks = isShort ? new(CardStatus.Unavailable, CardLabelType.ShortItem) : CardMarks.None;
        Card card = CardOf(horse, marks, Choose);
        return new RouteBoard(route.Kind, RouteBoard.FlagText(route), horse.Master.Name, card, new MaterialRow(route))
        {
            Tapped = Choose,
            Held = card.Held,
        };

        void Choose() => Hub.Confirm(route);
    }

    private static NwDataUserHorse EntryOf(NwDataUserHorse horse, int route)
    {
        // Without the clone, the second route's number would overwrite the first on the same
        // horse.
        NwDataUserHorse entry = horse.Clone();
        entry.ReincarnationRoute = route;
        return entry;
    }
}
