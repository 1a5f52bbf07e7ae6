namespace Rosette.Client.Startup;

/// <summary>The small items around the title: version, player code, terms, privacy and the settings button.</summary>
public sealed class TitleEdge : Node
{
    private readonly Label playerCode;

    public TitleEdge()
    {
        float line = 11 - App.Current.Height;
        Add(
            playerCode = Small("", new(8, line), Anchor.Left),
            Small(TextManager.Format("title/version", GlobalConfig.BuildVersion), new(312, line), Anchor.Right),
            Link("title/terms", new(126, line), static () => PublicPage.Open(static () => GlobalConfig.PolicyUrl)),
            Link("title/privacy", new(190, line), TutorialManager.OpenPrivacyPolicyViewWindow),
            new Button { Look = "icon-settings", At = new(298, -24), Size = new(32, 32), Tapped = () => Run(SettingWindow.Open()) });
    }

    public void ShowPlayerCode() => playerCode.Text = SaveData.AliasCd is { } code ? TextManager.Format("title/id", code) : "";

    private static Label Small(string text, Vector2 at, Anchor anchor = Anchor.Center) =>
        new(text, Styles.Fine.OnCloth()) { At = at, Anchor = anchor };

    private Button Link(string caption, Vector2 at, Func<RoutineBase> open)
    {
        var link = new Button { At = at, Size = new(54, 20), Tapped = () => Run(open()) };
        link.Add(Small(TextManager.GetText(caption), default));
        return link;
    }
}
