using Rosette.Client.Horses;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>One team on the way to a lobby: the three horses that run, the two that stay behind, and the leader's skill.</summary>
public sealed class MultiConfirmItem : Node
{
    public const float HeadingY = 72;

    private const float ContentWidth = 304;
    private const int Runners = Deck.LobbyMemberMax;

    /// <param name="entry">The stage by which the cards are marked; null while there is none.</param>
    /// <param name="tapped">Gets the horse of a card, or null for an empty one.</param>
    public MultiConfirmItem(int teamId, StageEntry? entry, Action<NwDataUserHorse?> tapped)
    {
        NwDataUserHorse?[] horses = UserDataManager.CollectFrontSortTeam(UserDataManager.GetSelectTeamHorses(teamId));
        var cards = new TeamCards(horses, ContentWidth - 4, Tap, Tap) { Y = 24, OnCloth = true };
        Add(
            new TeamHeading(TeamPages.NameOf(teamId), horses, entry?.Race.Id ?? HorsePower.EveryRace) { Y = HeadingY },
            Bracket("running", left: -ContentWidth / 2, width: 181),
            Bracket("resting", left: 31, width: 121),
            cards,
            new LeaderPanel(horses[0], ContentWidth) { Y = -60 });

        bool[]? isRunnable = entry?.Stage.Condition.InLobby().FindRunnable(horses);
        foreach ((int place, Card card) in cards.Cards.Index())
        {
            if (card is not HorseCardSprite shown)
                continue;

            if (place >= Runners)
                shown.Marks = new(CardStatus.Unavailable);
            else if (entry != null)
                shown.ShowForRace(entry.Race.Id, shown.Horse.HarnessForRace(), isChangeable: true);
            if (place < Runners && isRunnable?[place] == false)
                shown.Marks = CardMarks.NoRace;
        }

        void Tap(int place) => tapped(horses[place]);
    }

    public static Vector2 PageSize => new(App.Width, 174);

    private static Sprite Bracket(string caption, float left, float width) => new("panel-night")
    {
        At = new(left + width / 2, 12),
        Size = new(width, 86),
        Alpha = caption == "running" ? 1 : 0.6f,
        Nodes = [new Label(TextManager.GetText($"multi/confirm/{caption}"), Styles.SmallValue.In(Colors.Gold)) { Y = -33 }],
    };
}
