namespace Rosette.Client;

public static class GlobalHelper
{
    /// <summary>Whether a name contains a word that would hurt others.</summary>
    public static bool CheckNgWord(string word) =>
        TextManager.GetTexts("words", TextType.NgWord).Any(bad => word.Contains(bad, StringComparison.OrdinalIgnoreCase));
}
