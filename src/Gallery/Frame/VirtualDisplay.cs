using System.ComponentModel;
using System.Diagnostics;
using Rosette.Desktop;

namespace Rosette.Gallery;

/// <summary>An X display for machines without a screen, such as build servers. It ends with its last window.</summary>
public static class VirtualDisplay
{
    /// <summary>Gives this process a display, unless it has one.</summary>
    public static void StartIfNeeded()
    {
        foreach ((string name, string value) in Start())
            NativeEnvironment.Set(name, value);
    }

    /// <summary>Gives a program that is about to start a display of its own, unless there is one.</summary>
    public static void StartIfNeeded(ProcessStartInfo program)
    {
        foreach ((string name, string value) in Start())
            program.Environment[name] = value;
    }

    /// <summary>Starts Xvfb, and returns the environment variables that lead to it.</summary>
    /// <exception cref="PlatformNotSupportedException">It isn't installed.</exception>
    private static (string Name, string Value)[] Start()
    {
        bool hasDisplay = Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }
            || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 };
        if (hasDisplay || !OperatingSystem.IsLinux())
            return [];

        using Process display = StartXvfb();
        string number = display.StandardOutput.ReadLine()
            ?? throw new InvalidOperationException("Xvfb did not start: " + display.StandardError.ReadToEnd());

        // Such a machine has no speakers either. A message bus would be launched for the window, and hold the display open for ever.
        return [("DISPLAY", ":" + number), ("SDL_AUDIODRIVER", "dummy"), ("DBUS_SESSION_BUS_ADDRESS", "disabled:")];
    }

    /// <summary>It picks a free display number and prints it.</summary>
    private static Process StartXvfb()
    {
        try
        {
            return Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -terminate -nolisten tcp -screen 0 1280x2160x24")
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
        }
        catch (Win32Exception)
        {
            throw new PlatformNotSupportedException("Without a screen, a window needs the package \"xvfb\".");
        }
    }
}
