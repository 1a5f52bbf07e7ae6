using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Rosette.Desktop;

/// <summary>Gives windows a place on machines without a screen, such as build servers.</summary>
public static partial class VirtualDisplay
{
    /// <summary>Starts a display that nobody sees, unless there is a real one. It ends with the window.</summary>
    public static void StartIfNeeded()
    {
        bool hasDisplay = Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 } || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 };
        if (hasDisplay || !OperatingSystem.IsLinux())
            return;

        // It looks for a free number itself and tells it on its output.
        using Process display = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -terminate -nolisten tcp -screen 0 1280x2160x24")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        string number = display.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb did not start: " + display.StandardError.ReadToEnd());

        Set("DISPLAY", ":" + number);

        // Such a machine has no speakers either.
        Set("ALSOFT_DRIVERS", "null");
    }

    // The window system's libraries do not see what .NET sets, and programs started by .NET see nothing else.
    private static void Set(string name, string value)
    {
        Environment.SetEnvironmentVariable(name, value);
        _ = SetVariable(name, value, 1);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
