using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Rosette.Desktop;

/// <summary>An X display for machines without a screen, such as build servers.</summary>
public static partial class VirtualDisplay
{
    /// <summary>Starts Xvfb, unless there is a real display. It ends with the window.</summary>
    public static void StartIfNeeded()
    {
        bool hasDisplay = Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }
            || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 };
        if (hasDisplay || !OperatingSystem.IsLinux())
            return;

        // Xvfb picks a free display number and prints it.
        using Process display = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -terminate -nolisten tcp -screen 0 1280x2160x24")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        string number = display.StandardOutput.ReadLine()
            ?? throw new InvalidOperationException("Xvfb did not start: " + display.StandardError.ReadToEnd());

        Set("DISPLAY", ":" + number);

        // Such a machine has no speakers either.
        Set("ALSOFT_DRIVERS", "null");
    }

    // Native libraries don't see the variables that .NET sets, and child processes see no others.
    private static void Set(string name, string value)
    {
        Environment.SetEnvironmentVariable(name, value);
        _ = SetVariable(name, value, 1);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
