/*
 * Builds one row of the lobby list, all of it in the constructor: nothing is refreshed later, so a
 * change of team or lobby shows only in a new row. Whether the player's team is admitted is
 * settled first, because the background, the leader's card and the paleness of the text depend on
 * it. Lines supplies the texts, and Strip is the shared base of the invitation and the comment, of
 * which a row shows just one.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>The row of a lobby: host, leader, race and comment. It is pale if the player's team may not run.</summary>
public sealed class MultiLobbySelectItem : Button
{
    public const float RowHeight = 80;

    private const float Left = -84;
    private const float Right = 141;
    private const float FadedAlpha = 0.6f;

    /// <param name="isInvited">The player has been invited there, and needs no key.</param>
    public MultiLobbySelectItem(NwDataMultiLobbyData lobby, bool isInvited, Action tapped)
    {
        IsBarred = !lobby.Stage.Condition.InLobby().Admits(LobbyTeam.Horses);
        Size = new(302, RowHeight);
        if (IsBarred)
            Add(new Sprite("row-closed") { Size = Size, Color = Colors.Paled, Tint = Colors.PaleLight });
        else
            Look = lobby.IsNeighborMulti ? "row-allies" : "row-normal";
        // Set for a barred row as well, so the receiver has to look at IsBarred itself if such a
        // tap is to be treated differently.
        Tapped = tapped;
        Sprite word = isInvited ? Invitation() : Comment(lobby);
        Add(Leader(lobby, IsBarred), new Node { Alpha = IsBarred ? FadedAlpha : 1, Nodes = [.. Lines(lobby), word] });
        if (lobby.IsNeighborMulti)
            Add(new Label(TextManager.GetText("multi/search/nearby"), Styles.FineValue.OnCloth()) { At = new(-120, 32) });
    }

    /// <summary>The player's team may not run there.</summary>
    public bool IsBarred { get; }

    private static Card Leader(NwDataMultiLobbyData lobby, bool isBarred)
    {
        // A lobby without a leader shows the first horse of the player's own team 1 instead; if
        // that place is empty too, the card is blank and opens no detail.
        NwDataUserHorse? horse = lobby.Leader ?? UserDataManager.GetSelectTeamHorses(teamId: 1)[0];
        Card card = HorseCardSprite.OrBlank(horse);
        card.At = new(-120, 3);
        card.Zoom = 0.92f;
        card.OnCloth = true;
        if (isBarred)
            card.Marks = new(CardStatus.Unavailable);

        // The routine is the screen's: the list may drop this row while the detail is open.
        else if (horse != null)
            card.Tapped = card.Held = () => MainMenuLogic.Instance!.Run(MenuHorseDetail.Show(horse));
        return card;
    }

    private static IEnumerable<Node> Lines(NwDataMultiLobbyData lobby)
    {
        var host = new Label(Styles.Name) { IsPlain = true, Text = lobby.Nickname, Anchor = Anchor.Left, MaxWidth = 124 };
        host.At = new(Left, 26);
        yield return host;
        if (lobby.IsFriendLobby)
            yield return new Sprite("icon-friends") { At = new(Left + host.TextExtent.X + 12, 27), Size = new(18) };

        // Without a subtitle the race name stands alone, so that no empty brackets appear.
        string race = string.IsNullOrEmpty(lobby.SubTitle) ? lobby.RaceName : $"{lobby.RaceName} ({lobby.SubTitle})";
        string stage = GameContent.StageWords.NameOf(lobby.Stage);
        yield return new Label(stage, Styles.Value.In(Colors.Claret)) { At = new(Left, 9), Anchor = Anchor.Left, MaxWidth = 224 };
        yield return new Label(race, Styles.Small.In(Colors.Quiet)) { At = new(Left, -5), Anchor = Anchor.Left, MaxWidth = 224 };
        yield return new Row(
            new Label(TextManager.GetText("race/difficulty"), Styles.Fine.In(Colors.Quiet)),
            new Label($"{lobby.Difficulty}", Styles.Value))
        {
            At = new(Right, 26),
            Anchor = Anchor.Right,
            Gap = 2,
        };
    }

    private static Sprite Invitation() => Strip("button-turf", height: 19, TextManager.GetText("multi/search/invited"));

    private static Sprite Comment(NwDataMultiLobbyData lobby)
    {
        int index = LobbyComments.IndexOf(lobby);
        // An index outside the texts leaves the strip without words rather than failing.
        Sprite strip = Strip("purse", height: 17, LobbyComments.Texts.ElementAtOrDefault(index) ?? "");
        if (LobbyComments.HasKey(index))
            strip.Add(new Sprite("lock") { At = new(strip.Width / 2 - 13, 2) });
        return strip;
    }

    private static Sprite Strip(string look, float height, string words)
    {
        // Spans the text column with one unit to spare on each side: centre 28.5 and width 227, so
        // from -85 to 142. The label is placed from the strip's centre, which is why it starts at
        // 9 - 113.5 = -104.5.
        var strip = new Sprite(look) { At = new((Left + Right) / 2, -23), Size = new(Right - Left + 2, height) };
        strip.Add(new Label(words, Styles.SmallValue.In(Color.White)) { X = 9 - strip.Width / 2, Anchor = Anchor.Left, MaxWidth = 190 });
        return strip;
    }
}
