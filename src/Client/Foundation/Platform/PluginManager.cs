namespace Rosette.Client;

/// <summary>What the game leaves for other programs.</summary>
public static class PluginManager
{
    public static void SetClipBoard(string text) => App.Current.Keyboard.Clipboard.Text = text;
}
