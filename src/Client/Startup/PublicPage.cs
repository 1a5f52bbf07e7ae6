namespace Rosette.Client.Startup;

/// <summary>Shows a public page of the server, such as the terms, in a dialog. Needs no login.</summary>
internal static class PublicPage
{
    /// <param name="url">Evaluated once the server's address is known.</param>
    public static async Routine Open(Func<string> url)
    {
        await WaitForServer();
        await PageWindow.Read(url());
    }

    /// <summary>Waits behind the loading sign until the server's address, and with it the address of each page, is known.</summary>
    public static async Routine WaitForServer()
    {
        LoadingManager.Play();
        await GameController.FindServer();
        LoadingManager.Pause();
    }
}
