/*
 * Builds two stacked rows from a LobbyRoom; LobbyView calls SetData at every refresh, and the rows
 * are replaced only when a horse's id or the marker has changed.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Multiplayer;

/// <summary>The two leader skills of a lobby. A blinking line takes the place of the sub-captain's until the server has one.</summary>
public sealed class LobbySkills : Node
{
    private const float Shrink = 0.86f;
    /// <summary>
    /// Divided by the zoom, so that a row is 304 wide once shrunk.
    /// </summary>
    private const float PanelWidth = 304 / Shrink;
    private const float PanelHeight = 50;
    private const float Gap = 3;

    /// <summary>
    /// Its marker starts as null, which SetData never produces, so the first call always draws.
    /// </summary>
    private (long? Leader, long? SubCaptain, string Marker) shown;

    public LobbySkills()
    {
        Size = new(PanelWidth, 2 * PanelHeight + Gap);
        Zoom = Shrink;
    }

    public void SetData(LobbyRoom room)
    {
        // A choice still being sent counts as none, even if the room already finds its horse.
        NwDataUserHorse? subCaptain = room.IsSending ? null : room.SubCaptain;
        string marker = room.IsSending ? "sendingText" : room.IsHost ? "hostText" : "guestText";
        // Without this, each poll would build new rows and start the blinking afresh.
        if (shown == (room.Leader?.HorseId, subCaptain?.HorseId, marker))
            return;

        shown = (room.Leader?.HorseId, subCaptain?.HorseId, marker);
        Node upper = room.Leader is { } leader ? new LeaderSkillViewSelector(leader.Master, PanelWidth, "row") : Blank();
        Node lower = subCaptain == null ? Marker(marker) : new LeaderSkillViewSelector(subCaptain.Master, PanelWidth, "row", "star");
        // Centres the pair on this node: 53 / 2 gives 26.5 and -26.5.
        upper.Y = (PanelHeight + Gap) / 2;
        lower.Y = -upper.Y;
        Clear();
        Add(upper, lower);
    }

    private static Sprite Blank() => new("panel-inset") { Size = new(PanelWidth, PanelHeight) };

    private static Sprite Marker(string text)
    {
        var words = new Label(TextManager.GetText($"multi/lobby/{text}"), Styles.Value.In(Colors.Claret));
        words.Play(AlphaAnimatorForSubCaptainNotFound.Pulse);
        Sprite panel = Blank();
        panel.Add(new Row(new Sprite("star") { Size = new(22) }, words));
        return panel;
    }
}
