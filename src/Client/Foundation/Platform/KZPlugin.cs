namespace Rosette.Client;

/// <summary>Information about the player's device.</summary>
public static class KZPlugin
{
    private const string DeviceName = "DeviceId";

    /// <summary>A random id that is stored on first use. It reveals nothing about the machine or its owner.</summary>
    public static string GetDeviceIdentifier()
    {
        Preferences preferences = App.Current.Preferences;
        if (preferences.GetText(DeviceName) is not { Length: > 0 } id)
            preferences.Set(DeviceName, id = Guid.NewGuid().ToString("N"));
        return id;
    }

    /// <summary>Lets new settings count as the ones that they replace.</summary>
    public static void SetDeviceIdentifier(string id) => App.Current.Preferences.Set(DeviceName, id);
}
