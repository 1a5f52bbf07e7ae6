namespace Rosette.Client;

/// <summary>What the game keeps about its player, and whether the player agrees.</summary>
public static partial class TutorialManager
{
    private const string PrivacyPolicyName = "TutorialManager_PrivacyPolicyVersion";

    /// <summary>Goes up with each change that players should hear of.</summary>
    private const int PrivacyPolicyVersion = 1;

    public static bool NeedsShowingPrivacyPolicy() => App.Current.Preferences.GetInt(PrivacyPolicyName) != PrivacyPolicyVersion;

    /// <summary>Asks whether the player agrees, and remembers a yes.</summary>
    public static async Routine<bool> OpenPrivacyPolicyConfirmWindow()
    {
        if (await CommonWindow.Ask("PrivacyPolicyConfirm") != 0)
            return false;

        App.Current.Preferences.Set(PrivacyPolicyName, PrivacyPolicyVersion);
        return true;
    }

    /// <summary>Shows the same text to read again.</summary>
    public static Routine<int> OpenPrivacyPolicyViewWindow() =>
        CommonWindow.Ask("PrivacyPolicyView", TextManager.GetText("PrivacyPolicyConfirm/detail", TextType.CommonWindow));
}
