namespace Rosette.Client;

/// <summary>Information about the player's device.</summary>
public static class KZPlugin
{
    private const string DeviceName = "DeviceId", LocationName = "Location";

    /// <summary>A random id that is stored on first use. It reveals nothing about the machine or its owner.</summary>
    public static string GetDeviceIdentifier()
    {
        Preferences preferences = App.Current.Preferences;
        if (preferences.GetText(DeviceName) is not { Length: > 0 } id)
            preferences.Set(DeviceName, id = Guid.NewGuid().ToString("N"));
        return id;
    }

    /// <summary>
    /// "latitude,longitude" as the player has entered it in the settings file, or null. A desktop has no location service.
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
