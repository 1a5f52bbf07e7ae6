namespace Rosette.Client;

/// <summary>The tutorial's messages.</summary>
public static partial class TutorialManager
{
    private const string HelpStatusName = "TutorialManager_HelpStatus";

    /// <summary>The next of the messages that lead through the first races.</summary>
    public static string GetTutorialMenuMessage() => Message("message", Current.Message++);

    /// <summary>Shows that message.</summary>
    /// <inheritdoc cref="TutorialWindow.Say"/>
    public static async Routine ShowMenuMessage(float floor = MenuFrame.FooterHeight, Func<bool>? until = null) =>
        await TutorialWindow.Say(GetTutorialMenuMessage(), floor: floor, until: until);

    /// <summary>Whether a screen's help message has been shown.</summary>
    public static bool IsAlreadyReadHelpMessage(HelpMessageType type) => ReadHelp()[(int)type];

    /// <summary>Returns a screen's help message and marks it as read.</summary>
    public static string GetHelpMessage(HelpMessageType type)
    {
        UpdateHelpMessage(type);
        return Message("help", (int)type);
    }

    public static void UpdateHelpMessage(HelpMessageType type)
    {
        bool[] read = ReadHelp();
        read[(int)type] = true;
        App.Current.Preferences.Set(HelpStatusName, string.Join(',', read.Select(static one => one ? "true" : "false")));
    }

    private static bool[] ReadHelp()
    {
        bool[] read = new bool[(int)HelpMessageType.MaxNum];
        string[] stored = App.Current.Preferences.GetText(HelpStatusName)?.Split(',') ?? [];
        for (int i = 0; i < Math.Min(read.Length, stored.Length); i++)
            read[i] = stored[i] == "true";
        return read;
    }

    private static string Message(string list, int index) =>
        TextManager.GetTexts(list, TextType.TutorialMenu).ElementAtOrDefault(index) ?? "";
}

/// <summary>Screens that explain themselves at the first visit, in the order of the list <c>help</c> in <c>tutorial.json</c>.</summary>
public enum HelpMessageType
{
    Farm,
    Team,
    Enhance,
    Evolution,
    Sell,
    Shop,
    Friend,
    MaxNum,
}
