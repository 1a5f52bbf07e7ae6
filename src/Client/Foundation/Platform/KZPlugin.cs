namespace Rosette.Client;

/// <summary>What the game knows about the player's machine.</summary>
public static class KZPlugin
{
    private const string DeviceName = "DeviceId", LocationName = "Location";

    /// <summary>
    /// The same at every start, but only here: it is made by chance and tells nothing about the machine or its owner.
    /// </summary>
    public static string GetDeviceIdentifier()
    {
        Preferences preferences = App.Current.Preferences;
        if (preferences.GetText(DeviceName) is not { Length: > 0 } id)
            preferences.Set(DeviceName, id = Guid.NewGuid().ToString("N"));
        return id;
    }

    /// <summary>
    /// Latitude and longitude, joined by a comma. A desktop doesn't know where it stands: it is what the player has written
    /// into the settings file, or null.
    /// </summary>
    public static string? GetLocation()
    {
        string[] parts = App.Current.Preferences.GetText(LocationName)?.Split(',') ?? [];
        return parts.Length == 2
            && float.TryParse(parts[0], out float latitude) && Math.Abs(latitude) <= 90
            && float.TryParse(parts[1], out float longitude) && Math.Abs(longitude) <= 180
                ? $"{latitude},{longitude}"
                : null;
    }
}
