/*
 * Builds one team's page in a single pass: the constructor lays out heading, cards and leader
 * panels, then goes over the cards to add race figures and marks. Nothing is redrawn later, so a
 * changed team needs a new item. Taps on cards and helper alike reach ShowSelectWindow, which
 * reads the same horses by place.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.RaceEntry;

/// <summary>One team on the confirm screen: six cards with how the race suits them, their stamina and the two leader skills.</summary>
public sealed class RaceConfirmItem : Node
{
    public const float HeadingY = 87;

    private const float ContentWidth = 304;
    private const string HelperMark = "icon-friends";

    private readonly NwDataUserHorse?[] horses;
    private readonly Action<int>? changeMember;

    /// <param name="changeMember">Null for a team that can't be changed.</param>
    public RaceConfirmItem(StageEntry entry, NwDataUserHorse?[] horses, string name, Action<int>? changeMember)
    {
        this.horses = horses;
        this.changeMember = changeMember;
        var cards = new TeamCards(horses, ContentWidth, Tap, Tap) { Y = 44, OnCloth = true };
        Add(
            new TeamHeading(name, horses, entry.Race.Id) { Y = HeadingY },
            cards,
            new LeaderPanel(horses[Deck.LeaderSlot], ContentWidth) { Y = -22 },
            new LeaderPanel(horses[Deck.HelperSlot], ContentWidth, HelperMark) { Y = -75 });
        cards.Cards[Deck.HelperSlot].Add(new Sprite(HelperMark) { At = new(-17, 25), Size = new(15) });

        // Ground and distance come from RaceData, not from the entry, so they must already be
        // those of this stage.
        var harness = new AbilityManager(horses, RaceData.GroundID, RaceData.GroundDistance);
        var check = new CheckCondition(entry.Stage.Condition, horses);
        foreach ((int place, Card card) in cards.Cards.Index())
        {
            // Places whose card is of another kind get no race figures, but can still be marked
            // below.
            if (card is HorseCardSprite shown)
                shown.ShowForRace(entry.Race.Id, harness.GetAdditionalParameters(new(shown.Horse)), isChangeable: changeMember != null);
            if (!check.IsRunnableHorse[place])
                card.Marks = CardMarks.NoRace;
        }
    }

    public static Vector2 PageSize => new(App.Width, 204);

    private void Tap(int place) => Run(ShowSelectWindow(place));

    private async Routine ShowSelectWindow(int place)
    {
        // An empty place asks for a horse at once, without a window; where changeMember is null,
        // the tap does nothing.
        if (horses[place] is not { } horse)
            changeMember?.Invoke(place);
        else if (changeMember == null)
            await MenuHorseDetail.Show(horse);
        else if (await HorseSelectWindow.Ask(horse, ButtonSetType.ConfirmOn))
            changeMember(place);
    }
}
