using System.ComponentModel;
using System.Diagnostics;

namespace Rosette.Client;

/// <summary>Opens URLs in the system's browser or mail program. Only well-formed http, https and mailto addresses are allowed.</summary>
public class Browser
{
    /// <summary>How long the system may look for a browser. After that, one is running.</summary>
    private static readonly TimeSpan LongestSearch = TimeSpan.FromSeconds(5);

    /// <summary>Null for an address that isn't allowed.</summary>
    public static Uri? Allowed(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https" or "mailto" ? uri : null;

    /// <summary>Opens an address; false if it isn't allowed or there is no browser.</summary>
    public async Routine<bool> Open(string address)
    {
        if (Allowed(address) is not { } uri)
            return false;

        App.Current.Touches.EndDoubleClick();
        return await Routine.From(Show(uri));
    }

    /// <summary>Tells whether there is a browser.</summary>
    protected virtual async Task<bool> Show(Uri address)
    {
        try
        {
            using Process? opener = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
            if (opener == null || OperatingSystem.IsWindows())
                return true;

            // On Linux and macOS it is a program that looks for the browser, and tells only by its exit code that there is none.
            using var limit = new CancellationTokenSource(LongestSearch);
            await opener.WaitForExitAsync(limit.Token);
            return opener.ExitCode == 0;
        }
        catch (OperationCanceledException)
        {
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
