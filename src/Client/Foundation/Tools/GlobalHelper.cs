namespace Rosette.Client;

public static class GlobalHelper
{
    /// <summary>Whether a name contains a word that would hurt others.</summary>
    public static bool CheckNgWord(string word) =>
        PlayerName.Hurts(word, TextManager.GetTexts("words", TextType.NgWord));
}
