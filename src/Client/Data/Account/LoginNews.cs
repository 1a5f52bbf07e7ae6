using System.Text.Json;

namespace Rosette.Client;

/// <summary>
/// What logins have brought and the player hasn't been told yet. Only the first login of a day says it, so it is stored until each
/// board has been read.
/// </summary>
public static class LoginNews
{
    public static bool IsDue => Untold.HasNews;

    public static NwDataAuth Untold
    {
        get => SaveData.UntoldNews.Length > 0 && Read(SaveData.UntoldNews) is { } untold ? untold : new();
        set => SaveData.UntoldNews = value.HasNews ? Wire.Write(value) : "";
    }

    /// <summary>Keeps the news of a login. Later logins of the same run bring the same again.</summary>
    public static void Note(NwDataAuth login)
    {
        NwDataAuth news = login with { AccessToken = "", AliasCd = "" };
        State state = App.Current.Service<State>();
        string text = Wire.Write(news);
        if (text == state.Noted)
            return;

        state.Noted = text;
        if (news.HasNews)
            Untold = news.After(Untold);
    }

    private static NwDataAuth? Read(string text)
    {
        try
        {
            return Wire.Read<NwDataAuth>(text, MasterDataManager.Instance);
        }
        catch (JsonException)
        {
            // Written by a later version of the game.
            return null;
        }
    }

    private sealed class State
    {
        public string Noted { get; set; } = "";
    }
}
