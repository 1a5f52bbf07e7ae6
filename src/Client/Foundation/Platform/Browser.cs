using System.ComponentModel;
using System.Diagnostics;

namespace Rosette.Client;

/// <summary>Opens pages outside the game. The only way out: well-formed http and https addresses, and nothing else.</summary>
public class Browser
{
    /// <summary>Opens an address in the player's browser. False if that can't be, or may not be.</summary>
    public bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
            return false;

        try
        {
            Show(uri);
            return true;
        }
        catch (Win32Exception)
        {
            // There is no browser on this machine.
            return false;
        }
    }

    protected virtual void Show(Uri address) => Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
}
