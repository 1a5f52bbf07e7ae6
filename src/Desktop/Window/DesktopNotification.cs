using System.ComponentModel;
using System.Diagnostics;
using Rosette.Client;

namespace Rosette.Desktop;

/// <summary>Shows notifications with the program that each system brings for it. Where that is missing there are none.</summary>
internal static class DesktopNotification
{
    // The message goes when its icon in the notification area does.
    private const string WindowsScript = """
        Add-Type -AssemblyName System.Windows.Forms, System.Drawing;
        $icon = New-Object System.Windows.Forms.NotifyIcon;
        $icon.Icon = New-Object System.Drawing.Icon $env:NOTE_ICON;
        $icon.Visible = $true;
        $icon.ShowBalloonTip(10000, $env:NOTE_TITLE, $env:NOTE_DETAIL, 'None');
        Start-Sleep 12;
        $icon.Dispose()
        """;

    public static void Show(Notification note)
    {
        ProcessStartInfo program =
            OperatingSystem.IsWindows() ? ForWindows(note)
            : OperatingSystem.IsMacOS() ? ForMac(note)
            : ForLinux(note);
        program.CreateNoWindow = true;
        program.RedirectStandardOutput = true;
        try
        {
            Process.Start(program)?.Dispose();
        }
        catch (Win32Exception error)
        {
            Trace.WriteLine($"This desktop shows no notifications: {error.Message}");
        }
    }

    private static ProcessStartInfo ForWindows(Notification note) => new("powershell", ["-NoProfile", "-Command", WindowsScript])
    {
        Environment =
        {
            ["NOTE_ICON"] = GameContent.Path("icon.ico"),
            ["NOTE_TITLE"] = note.Title,
            ["NOTE_DETAIL"] = note.Detail,
        },
    };

    private static ProcessStartInfo ForMac(Notification note) => new(
        "osascript",
        [
            "-e", "on run {theTitle, theText}", "-e", "display notification theText with title theTitle", "-e", "end run",
            note.Title, note.Detail,
        ]);

    // gdbus comes with GLib, on which every Linux desktop stands. Its last parameters are those of the notification service: program, the
    // notification to replace, icon, title, text, buttons, hints, and for how long, which the desktop decides.
    private static ProcessStartInfo ForLinux(Notification note) => new(
        "gdbus",
        [
            "call", "--session",
            "--dest", "org.freedesktop.Notifications", "--object-path", "/org/freedesktop/Notifications",
            "--method", "org.freedesktop.Notifications.Notify",
            "Rosette", "0", GameContent.Path("icon.bmp"), note.Title, note.Detail, "[]", "{}", "int32 -1",
        ]);
}
