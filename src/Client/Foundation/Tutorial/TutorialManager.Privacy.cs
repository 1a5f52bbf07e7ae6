namespace Rosette.Client;

/// <summary>The privacy policy and the player's consent.</summary>
public static partial class TutorialManager
{
    private const string PrivacyPolicyName = "TutorialManager_PrivacyPolicyVersion";

    /// <summary>Raise this to ask all players for their consent again.</summary>
    private const int PrivacyPolicyVersion = 1;

    /// <summary>The policy's text. It names the folder that all players of this machine share.</summary>
    public static string PrivacyPolicy =>
        TextManager.Format("PrivacyPolicyConfirm/detail", TextType.CommonWindow, Path.GetDirectoryName(App.Current.Storage.Folder));

    public static bool NeedsShowingPrivacyPolicy() => App.Current.Preferences.GetInt(PrivacyPolicyName) != PrivacyPolicyVersion;

    /// <summary>Asks for the player's consent and stores it.</summary>
    public static async Routine<bool> OpenPrivacyPolicyConfirmWindow()
    {
        if (await CommonWindow.Ask("PrivacyPolicyConfirm", PrivacyPolicy) != 0)
            return false;

        App.Current.Preferences.Set(PrivacyPolicyName, PrivacyPolicyVersion);
        return true;
    }

    /// <summary>Shows the privacy policy without asking for consent.</summary>
    public static Routine<int> OpenPrivacyPolicyViewWindow() => CommonWindow.Ask("PrivacyPolicyView", PrivacyPolicy);
}
