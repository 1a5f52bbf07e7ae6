using System.ComponentModel;
using System.Diagnostics;
using System.Text.RegularExpressions;
using Microsoft.Win32;
using Rosette.Client;
using Rosette.Server;
using Rosette.Shared;

namespace Rosette.Desktop;

/// <summary>
/// Lets the system open invitations with this game, for this user only. Each start does it again, since the folder may have moved.
/// On macOS the bundle's Info.plist does it.
/// </summary>
internal static class LinkHandler
{
    private const string Entry = "rosette.desktop";

    public static void Register()
    {
        try
        {
            if (OperatingSystem.IsWindows())
                WriteRegistry(Environment.ProcessPath!);
            else if (OperatingSystem.IsLinux())
                WriteEntry(Environment.ProcessPath!);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or Win32Exception)
        {
            // The game itself can do without.
            Trace.WriteLine($"Invitations won't open the game. {error.Message}");
        }
    }

    [System.Runtime.Versioning.SupportedOSPlatform("windows")]
    private static void WriteRegistry(string program)
    {
        // Wine 8 looks only among what all users open.
        string key = $@"{(Wine.IsHere ? "HKEY_LOCAL_MACHINE" : "HKEY_CURRENT_USER")}\Software\Classes\{Invitation.Scheme}";
        Registry.SetValue(key, "", "URL:Invitation to Rosette");
        Registry.SetValue(key, "URL Protocol", "");
        Registry.SetValue(key + @"\DefaultIcon", "", $"\"{program}\"");
        Registry.SetValue(key + @"\shell\open\command", "", $"\"{program}\" {Options.OpenLink} \"%1\"");
    }

    private static void WriteEntry(string program)
    {
        string folder = Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "applications");
        string file = Path.Combine(folder, Entry);

        // Some programs that read entries know no quotes, and the game's folder may have a space in its name.
        string starter = Path.Combine(ServerOptions.DefaultDataFolder, "start");
        Directory.CreateDirectory(ServerOptions.DefaultDataFolder);
        File.Delete(starter);
        File.CreateSymbolicLink(starter, program);

        string entry = $"""
            [Desktop Entry]
            Type=Application
            Name=Rosette
            Comment=A horse-racing puzzle game
            Exec={Quote(starter)} %u
            Icon={GameContent.Path("icon.png")}
            Categories=Game;
            MimeType=x-scheme-handler/{Invitation.Scheme};

            """;
        if (!File.Exists(file) || File.ReadAllText(file) != entry)
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(file, entry);
        }

        // The program may have been missing so far.
        Process.Start("xdg-mime", ["default", Entry, $"x-scheme-handler/{Invitation.Scheme}"]).WaitForExit();
    }

    /// <summary>A word of a command line as desktop entries write it.</summary>
    private static string Quote(string word) => word.All(static letter => char.IsLetterOrDigit(letter) || "/.-_".Contains(letter))
        ? word
        : '"' + Regex.Replace(word, @"[""`$\\]", @"\$0").Replace(@"\", @"\\").Replace("%", "%%") + '"';
}
