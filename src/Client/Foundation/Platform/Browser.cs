using System.ComponentModel;
using System.Diagnostics;

namespace Rosette.Client;

/// <summary>Opens URLs in the system's browser or mail program. Only well-formed http, https and mailto addresses are allowed.</summary>
public class Browser
{
    /// <summary>Null for an address that isn't allowed.</summary>
    public static Uri? Allowed(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https" or "mailto" ? uri : null;

    /// <summary>Opens an address; false if it isn't allowed or there is no browser.</summary>
    public bool Open(string address)
    {
        if (Allowed(address) is not { } uri)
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

    protected virtual void Show(Uri address) =>
        Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
}
