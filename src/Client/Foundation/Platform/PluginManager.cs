namespace Rosette.Client;

/// <summary>Access to the system's clipboard.</summary>
public static class PluginManager
{
    public static void SetClipBoard(string text) => App.Current.Keyboard.Clipboard.Text = text;
}
