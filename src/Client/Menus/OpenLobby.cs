namespace Rosette.Client.Menus;

/// <summary>What the main menu has to undo when the player walks away from a multiplayer lobby.</summary>
public sealed class OpenLobby
{
    public static OpenLobby Current => App.Current.Service<OpenLobby>();

    /// <summary>Takes the player's own lobby off the server. Set while there is one.</summary>
    public Action? Cancel { get; set; }

    /// <summary>Ends the connection to the other players.</summary>
    public Action? Finish { get; set; }

    internal static void Delete()
    {
        if (Current.Cancel is not { } cancel)
            return;

        Current.Cancel = null;
        cancel();
        Disconnect();
    }

    internal static void Disconnect() => Current.Finish?.Invoke();
}
