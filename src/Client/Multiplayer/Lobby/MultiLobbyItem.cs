/*
 * Draws one seat of a lobby and keeps it in step with the room that is polled. SetData takes the
 * member at this seat's index through three steps that leave alone what has not changed: ShowRider
 * for the labels, ShowCards for the horses and ShowStar for the sub-captain's star. Their order
 * matters, since Marks reads the rider that ShowRider has stored, and the star is placed by the
 * ids and cards that ShowCards has left. Touches on the cards go out through Tapped and Held.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Multiplayer;

/// <summary>A seat of the lobby: a rider with their marks and the horses they bring, or the words that it is still free.</summary>
public sealed class MultiLobbyItem : Node
{
    public const float RowHeight = 54;

    private const float RowWidth = 304;
    private const float Left = -106;
    private const float CardPitch = 43;

    private readonly int seat;
    private readonly Node labels = new();
    private readonly Node cards = new();
    private readonly Sprite star = new("star") { Size = new(17), Z = -1, Active = false };
    private Rider? rider;
    /// <summary>
    /// Ids of the cards now shown, by place, with null for a blank card. SetData compares them to
    /// decide on a rebuild, and looks up the sub-captain's place in them.
    /// </summary>
    private long?[] horseIds = [];

    /// <param name="seat">From 0, which is the host's.</param>
    public MultiLobbyItem(int seat)
    {
        this.seat = seat;
        Preload("cards", "signs", "together");
        Size = new(RowWidth, RowHeight);
        Add(labels, cards, star);
        // Needed here because rider starts as null: a first SetData for an empty seat finds
        // nothing changed and draws nothing.
        ShowFreeSeat();
    }

    /// <summary>Called with the horse of a card, or with null for an empty one.</summary>
    public Action<NwDataUserHorse?>? Tapped { get; set; }

    /// <inheritdoc cref="Tapped"/>
    public Action<NwDataUserHorse?>? Held { get; set; }

    /// <summary>Whether the seat is the player's own.</summary>
    public bool IsOwn => rider?.UserId == SaveData.UserId;

    /// <summary>Makes anew only what has changed, so that a card under the finger outlives a poll.</summary>
    public void SetData(LobbyRoom room)
    {
        NwDataMultiUserData? member = room.Members.ElementAtOrDefault(seat);
        ShowRider(member);
        NwDataUserHorse?[] horses = member == null ? [] : room.HorsesOf(member);
        if (!horseIds.SequenceEqual(horses.Select(static horse => horse?.HorseId)))
            ShowCards(horses);
        // Runs on every call, because the sub-captain can change while the cards stay. A horse
        // that is not in this row gives -1, which hides the star.
        ShowStar(room.SubCaptain is { } chosen ? Array.IndexOf(horseIds, chosen.HorseId) : -1);
    }

    private void ShowFreeSeat()
    {
        var searching = new Label(TextManager.GetText("multi/lobby/searching"), Styles.Value.In(Colors.Cream)) { X = Left };
        searching.Anchor = Anchor.Left;
        searching.Play(AlphaAnimatorForSubCaptainNotFound.Pulse);
        labels.Add(new Sprite("panel-night") { Size = Size, Alpha = 0.7f }, Badge(alpha: 0.4f), searching);
    }

    private void ShowRider(NwDataMultiUserData? member)
    {
        Rider? before = rider;
        // Rider is a record, so the comparison below is by value: a changed nickname or friendship
        // alone does not redraw the row. The host, at seat 0, never counts as ready, whatever
        // IsTeamFixed says.
        rider = member == null ? null : new(member.UserId, IsReady: seat > 0 && member.IsTeamFixed, member.IsGeoCampaignIncentive);
        if (rider == before)
            return;

        labels.Clear();
        if (member == null)
        {
            ShowFreeSeat();
            return;
        }

        var name = new Label(Styles.Name) { IsPlain = true, Text = member.Nickname, At = new(Left, 11), Anchor = Anchor.Left };
        name.MaxWidth = 118;
        labels.Add(
            new Sprite(IsOwn ? "row-pressed" : "row") { Size = Size },
            Badge(alpha: 1),
            name,
            new Row(Marks(member)) { At = new(Left, -10), Anchor = Anchor.Left, Gap = 3 });
        if (member.IsFirstTimeEventUser)
            labels.Add(new Sprite("card-mark/1") { At = new(-144, 19) });

        // Somebody has come, or has become ready.
        if (seat > 0 && !IsOwn)
            SoundManager.PlaySe(SeType.ChangeCapsule);
        Zoom = 1.04f;
        ScaleTo(Vector2.One, GlobalConfig.MenuInTime, Ease.QuadOut);
    }

    private Node Badge(float alpha) =>
        new() { X = -129, Alpha = alpha, Nodes = [new Sprite($"player-jockey/{seat}") { Y = 5 }, new PlayerBadge(seat) { Y = -15 }] };

    private IEnumerable<Node> Marks(NwDataMultiUserData member)
    {
        (string look, string words) =
            seat == 0 ? ("mark-new", "host") : rider!.IsReady ? ("mark-clear", "ready") : ("mark-plain", "choosing");
        var caption = new Label(TextManager.GetText($"multi/lobby/marks/{words}"), Styles.FineValue.OnCloth()) { X = -3 };
        yield return new Sprite(look) { Size = new(caption.TextExtent.X + 18, 16), Nodes = [caption] };
        if (member.IsFriend)
            yield return new Sprite("icon-friends") { Size = new(18) };
        if (member.IsGeoCampaignIncentive)
            yield return new MultiAreaBonus();
    }

    private void ShowCards(NwDataUserHorse?[] horses)
    {
        horseIds = [.. horses.Select(static horse => horse?.HorseId)];
        cards.Clear();
        foreach ((int place, NwDataUserHorse? horse) in horses.Index())
        {
            Card card = HorseCardSprite.OrBlank(horse);
            // Places are counted back from the right edge, so a shorter row stays right-aligned.
            // With three horses the centres lie at 38.5, 81.5 and 124.5; place 0, for example, is
            // 152 - 6 - 2.5 * 43.
            card.At = new(RowWidth / 2 - 6 - (horses.Length - place - 0.5f) * CardPitch, 4);
            card.Zoom = 0.78f;
            card.Tapped = () => Tapped?.Invoke(horse);
            card.Held = () => Held?.Invoke(horse);
            if (card is HorseCardSprite shown)
                shown.ShowForRace(RaceData.RaceId, shown.Horse.HarnessForRace(), isChangeable: IsOwn);
            if (seat == 0 && place == 0)
                card.Add(TeamCards.Crown());
            cards.Add(card);
        }
    }

    /// <param name="place">Of the sub-captain's card; -1 if it is not in this row.</param>
    private void ShowStar(int place)
    {
        // Cards that are no longer alive are skipped, so that the place counts within the present
        // row only.
        Vector2? at = place < 0 ? null : cards.Children.Where(static card => card.Alive).ElementAt(place).At + new Vector2(-19, 18);
        // The shrinking entrance plays only when the star appears or moves; otherwise each SetData
        // with the same sub-captain would restart it.
        if (at != null && (!star.Active || star.At != at))
        {
            star.At = at.Value;
            star.Zoom = 2;
            star.ScaleTo(Vector2.One, GlobalConfig.MenuInTime, Ease.QuadOut);
        }

        star.Active = at != null;
    }

    private sealed record Rider(int UserId, bool IsReady, bool HasAreaBonus);
}
