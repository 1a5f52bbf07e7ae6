using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>A code or a link to send to friends, with a button that copies it.</summary>
public sealed class CopyField : Sprite
{
    /// <param name="caption">Its path in the texts.</param>
    /// <param name="dialog">The dialog that tells that it is copied.</param>
    /// <param name="shown">What stands for a value that nobody would read.</param>
    public CopyField(string caption, string value, TextStyle style, string dialog, string? shown = null) : base("panel-inset")
    {
        Size = new(TitledPanel.PaperWidth, 54);
        Add(
            new Label(TextManager.GetText(caption), Styles.Small.In(Colors.Quiet)) { At = new(-122, 14), Anchor = Anchor.Left },
            new Label(style) { IsPlain = true, Text = shown ?? value, At = new(-122, -7), Anchor = Anchor.Left, MaxWidth = 165 },
            new Button("friend/invite/copy", "button-cream") { X = 90, Size = new(74, 34), Tapped = () => Run(TouchCopy(value, dialog)) });
    }

    /// <summary>The player's own code.</summary>
    public static CopyField OwnCode() => new("friend/invite/myId", SaveData.AliasCd ?? "", Styles.Large, "SelfIdCopy");

    private static async Routine TouchCopy(string value, string dialog)
    {
        PluginManager.SetClipBoard(value);
        await CommonWindow.Ask(dialog, $"{TextManager.GetText($"{dialog}/detail", TextType.CommonWindow)}\n{Reach()}");
    }

    /// <summary>Who can use it: it doesn't say itself on which server it counts.</summary>
    private static string Reach() =>
        App.Current.IsAtHome ? TextManager.GetText("friend/invite/countsAtHome")
        : new Uri(NwConfig.Host).IsLoopback ? TextManager.GetText("friend/invite/countsOnOwnServer")
        : TextManager.Format("friend/invite/countsOnServer", NwConfig.Server);
}
