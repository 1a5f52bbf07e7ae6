using System.Security.Cryptography;

namespace Rosette.Client;

/// <summary>
/// The player's persistent data: credentials, settings and the race in progress. The keys are the format of the settings file:
/// they stay when a property is renamed.
/// </summary>
public static partial class SaveData
{
    /// <summary>The player's id on the server, or -1 when there is no account on this machine yet.</summary>
    /// <exception cref="FormatException">
    /// There is an id, but it can't be read. That is not "no account": a new one would write over it. Ask
    /// <see cref="IsAccountReadable"/> first.
    /// </exception>
    public static int UserId
    {
        get => ReadUserId() ?? throw new FormatException("The saved user id can't be read.");
        set
        {
            if (ReadUserId() == value)
                return;

            // Race and news are those of the stable that was here before.
            Set("UserId", $"{value}");
            UntoldNews = "";
            ClosedRaces = HorsesToldReady = LeisToldOf = [];
            GuidedCombo = GuidedComboSum = GuidedSkills = 0;
            ResetGameStatus();
            ResetActionCmd();

            // With nothing stored, this clears the one in memory too.
            RaceData.LoadStatus();
        }
    }

    /// <summary>Whether <see cref="UserId"/> is readable. If not, the player must be told before anything else happens.</summary>
    public static bool IsAccountReadable => ReadUserId() != null;

    /// <summary>The code by which other players find this one.</summary>
    public static string? AliasCd { get => Text("AliasCd"); set => Set("AliasCd", value); }

    /// <summary>The account's secret credential. Encrypted on disk, never logged or shown.</summary>
    public static string? SecureCode
    {
        get => Store.GetSecret("SecureCode");
        set => Store.SetSecret("SecureCode", value);
    }

    /// <summary>
    /// Whether there is an account, and the server hasn't rejected its credentials, as it does when the account was transferred away.
    /// Those are kept until new ones replace them.
    /// </summary>
    public static bool HasAccount => UserId != -1 && App.Current.Service<RejectedCredentials>().Key != Key;

    /// <summary>A link or transfer of the account may have reached the server although its answer was lost.</summary>
    public static bool AccountRetry { get => Flag("AccountRetry", false); set => Set("AccountRetry", value); }

    /// <summary>The player has been told that another horse may lead the team.</summary>
    public static bool HasHeardOfLeaders { get => Flag("HasHeardOfLeaders", false); set => Set("HasHeardOfLeaders", value); }

    /// <summary>The horses of which the player has heard that they can evolve, each with its card.</summary>
    public static string[] HorsesToldReady { get => Texts("HorsesToldReady"); set => Set("HorsesToldReady", string.Join(',', value)); }

    /// <summary>The new Leis by which horses could evolve then. They bring no word of a second horse.</summary>
    public static string[] LeisToldOf { get => Texts("LeisToldOf"); set => Set("LeisToldOf", string.Join(',', value)); }

    /// <summary>The player has been shown the button that draws a route.</summary>
    public static bool HasHeardOfRoutes { get => Flag("HasHeardOfRoutes", false); set => Set("HasHeardOfRoutes", value); }

    /// <summary>What the player has been told after defeats, the latest last.</summary>
    public static string[] AdviceTold { get => Texts("AdviceTold"); set => Set("AdviceTold", string.Join(',', value)); }

    /// <summary>How many of the handbook's tips the player got after races before the game noted which.</summary>
    public static int TipsCounted => Number("TipsTold", 0);

    /// <summary>The combos of the best drag in the guided races, which the server hears of at their end.</summary>
    public static int GuidedCombo { get => Number("GuidedCombo", 0); set => Set("GuidedCombo", value); }

    /// <summary>All combos of the guided races, which the server hears of with <see cref="GuidedCombo"/>.</summary>
    public static int GuidedComboSum { get => Number("GuidedComboSum", 0); set => Set("GuidedComboSum", value); }

    /// <summary>The skills used in the guided races, which the server hears of with <see cref="GuidedCombo"/>.</summary>
    public static int GuidedSkills { get => Number("GuidedSkills", 0); set => Set("GuidedSkills", value); }

    /// <summary>The network to which the account was linked last.</summary>
    public static int FindSnsId { get => Number("FindSnsId", -1); set => Set("FindSnsId", value); }

    /// <summary>What <see cref="LoginNews"/> keeps for this account, or an empty string.</summary>
    public static string UntoldNews { get => Text("UntoldNews") ?? ""; set => Set("UntoldNews", value); }

    private static Preferences Store => App.Current.Preferences;

    private static string Key => SecureCode ?? "";

    /// <summary>Whether the player has been told of something that came up in a race, by its name in the texts.</summary>
    public static bool HasHeardOf(string lesson) => Flag($"HasHeardOf{lesson}", false);

    public static void NoteHeardOf(string lesson, bool hasHeard = true) => Set($"HasHeardOf{lesson}", hasHeard);

    /// <summary>Whether the player has got this tip after a race.</summary>
    public static bool HasReadTip(string title) => Flag($"Tip/{title}", false);

    public static void NoteReadTip(string title) => Set($"Tip/{title}", true);

    /// <summary>
    /// Proves that a repeated request for the secure code comes from the machine that asked first; null before the first
    /// request.
    /// </summary>
    public static string? GetRetryCode() => string.IsNullOrEmpty(Text("IsRetry")) ? null : MakeRetryCode();

    /// <summary>Records permanently that the secure code has been requested.</summary>
    public static void SetRetryFlag(bool isRetry)
    {
        if (isRetry)
            Set("IsRetry", MakeRetryCode());
        Store.Flush();
    }

    public static void NoteRefusedKey() => App.Current.Service<RejectedCredentials>().Key = Key;

    /// <summary>The MD5 digest of a text in lower-case hexadecimal. For checksums, not for secrets.</summary>
    public static string Md5(string text) => Checks.Md5(text);

    /// <summary>A random secret of this machine, generated on first use.</summary>
    internal static string PrivateKey(string name)
    {
        if (Store.GetSecret(name) is { } known)
            return known;

        string key = RandomNumberGenerator.GetHexString(22);
        Store.SetSecret(name, key);
        return key;
    }

    internal static bool HasPrivateKey(string name) => Store.GetSecret(name) != null;

    private static string MakeRetryCode() => Md5($"{UserId}::{PrivateKey("RetryKey")}");

    private static int? ReadUserId()
    {
        if (Store.Damaged)
            return null;

        return Text("UserId") is not { } text ? -1 : int.TryParse(text, out int id) ? id : null;
    }

    private static string? Text(string key) => Store.GetText(key);

    private static string[] Texts(string key) => (Text(key) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static int Number(string key, int otherwise) => Store.GetInt(key, otherwise);

    private static bool Flag(string key, bool otherwise) => Store.GetInt(key, otherwise ? 1 : 0) == 1;

    private static void Set(string key, string? value) => Store.Set(key, value);

    private static void Set(string key, int value) => Store.Set(key, value);

    private static void Set(string key, bool value) => Store.Set(key, value ? 1 : 0);

    private sealed class RejectedCredentials
    {
        public string? Key { get; set; }
    }
}
