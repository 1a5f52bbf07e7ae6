/*
 * Shows the long explanation of invitations in a scrolling list, with a button that enters
 * SNSInviteMain.
 */
using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>Explains invitations at length, and leads on to sending one.</summary>
public sealed class InviteMain : MenuBase
{
    private const float TextHeight = 170;
    private const float BarRoom = 18;

    public InviteMain()
    {
        // Narrower than the paper by BarRoom, so that the bar, centred on the paper's right edge,
        // stays clear of the text.
        var text = new KZScrollList { Size = new(TitledPanel.PaperWidth - BarRoom, TextHeight) };
        text.AddItem(new SpriteTextItem(TextManager.GetText("friend/invite/explanation"), text.Width, Styles.Text.Size));
        var bar = new ScrollBar { At = new(TitledPanel.PaperWidth / 2, TextHeight / 2), Area = text };
        var invite = new Button("friend/invite/btn") { Size = new(200, 40), Tapped = () => Run(Enter<SNSInviteMain>()) };
        var window = new TitledPanel("friend/invite/title", new Node { Size = text.Size, Nodes = [text, bar] }, invite);
        Add(window, new LayoutAdjuster(() => window.At = Area.Middle));
    }
}
