/*
 * Shows the player's code on an inset strip and copies it to the clipboard on a tap, then confirms
 * with a dialog.
 */
using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>The player's own code, with a button that copies it.</summary>
public sealed class OwnCode : Sprite
{
    public OwnCode() : base("panel-inset")
    {
        Size = new(TitledPanel.PaperWidth, 54);
        string caption = TextManager.GetText("friend/invite/myId");
        Add(
            new Label(caption, Styles.Small.In(Colors.Quiet)) { At = new(-122, 14), Anchor = Anchor.Left },
            new Label(SaveData.AliasCd ?? "", Styles.Large) { At = new(-122, -7), Anchor = Anchor.Left, MaxWidth = 165 },
            new Button("friend/invite/copy", "button-cream") { X = 90, Size = new(74, 34), Tapped = () => Run(TouchCopy()) });
    }

    private static async Routine TouchCopy()
    {
        // Read again at the tap, not taken from the label; a missing code is copied as empty text,
        // not null.
        PluginManager.SetClipBoard(SaveData.AliasCd ?? "");
        await CommonWindow.Ask("SelfIdCopy");
    }
}
