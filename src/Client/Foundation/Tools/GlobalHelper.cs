namespace Rosette.Client;

public static class GlobalHelper
{
    /// <summary>Whether a name contains a forbidden word.</summary>
    public static bool CheckNgWord(string word) =>
        PlayerName.Hurts(word, TextManager.GetTexts("words", TextType.NgWord));
}
