namespace Rosette.Client.Multiplayer;

/// <summary>Where the player is, for finding lobbies nearby. A desktop can't tell, so it is a setting: "latitude,longitude".</summary>
public sealed class PlayerLocation
{
    public const string Setting = "Location";

    private const string Default = "0,0";
    private const string Unknown = "-999,-999";

    private string? place;

    public bool IsUsing => place != null;

    public string Latlon => place ?? Unknown;

    public async Routine Start()
    {
        place ??= Parse(App.Current.Preferences.GetText(Setting) ?? Default);
        if (place == null)
            await AssertManager.Tell("GpsFailed");
    }

    public void Stop() => place = null;

    private static string? Parse(string setting) => Place.Read(setting) is { } set && set.IsOnGlobe() ? $"{set}" : null;
}
