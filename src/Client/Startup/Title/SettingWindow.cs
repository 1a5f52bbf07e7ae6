using Rosette.Client.Social;

namespace Rosette.Client.Startup;

/// <summary>The settings dialog of the title scene.</summary>
public sealed class SettingWindow : CommonWindow
{
    private const float RowHeight = 46;

    private SettingWindow(IReadOnlyList<string> captions) : base(new("Setting", "", new(274, captions.Count * RowHeight + 112)))
    {
        Panel.Buttons[0].Look = "button-cream";
        for (int i = 0; i < captions.Count; i++)
        {
            // Answer 0 is the dialog's own close button.
            int answer = i + 1;
            Panel.Add(new Button(captions[i], "button-claret")
            {
                At = Panel.Paper.Middle + new Vector2(0, ((captions.Count - 1) / 2f - i) * RowHeight),
                Size = new(226, 38),
                Tapped = () => Panel.Chosen?.Invoke(answer),
            });
        }
    }

    public static async Routine Open()
    {
        // The last row is the login, which goes once it has succeeded.
        bool offersLogin = App.Current.Facebook.HasLogin && GlobalConfig.FacebookFriendIds == null;
        IEnumerable<string> rows = TextManager.GetTexts("title/settings").SkipLast(offersLogin ? 0 : 1);
        switch (await new SettingWindow([.. rows]).Ask())
        {
            case 1:
                await PublicPage.WaitForServer();
                await PageWindow.Browse(GlobalConfig.RoomUrl);
                break;
            case 2:
                await PublicPage.Open(static () => GlobalConfig.PrivacyProtectionBasicPolicyUrl);
                break;
            case 3 when await Ask("ChacheClear") == 0:
                AssetBundleManager.ClearCache();
                await App.Current.FadeTo(BootLogic.First, 0.2f);
                break;
            case 4:
                await FacebookController.Instance.Connect();
                break;
        }
    }
}
