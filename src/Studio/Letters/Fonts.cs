using System.Diagnostics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// M PLUS Rounded 1c, under the Open Font License. Only the Studio needs the files, so it fetches them when it first draws a
/// letter; the game has the finished pages.
/// </summary>
public static class Fonts
{
    private const string Package = "@expo-google-fonts/m-plus-rounded-1c", Version = "0.4.4";

    private static readonly Lazy<string> Folder = new(Fetch);
    private static readonly Lazy<SKTypeface> LazyBlack = new(() => Load("900Black")), LazyExtraBold = new(() => Load("800ExtraBold"));

    /// <summary>For titles, names, numbers and buttons.</summary>
    public static SKTypeface Black => LazyBlack.Value;

    /// <summary>For everything else.</summary>
    public static SKTypeface ExtraBold => LazyExtraBold.Value;

    /// <summary>Has to go wherever the letters go.</summary>
    public static string License => File.ReadAllText(Path.Combine(Folder.Value, "LICENSE_FONT"));

    private static SKTypeface Load(string weight) =>
        SKTypeface.FromFile(Path.Combine(Folder.Value, weight, $"MPLUSRounded1c_{weight}.ttf"));

    private static string Fetch()
    {
        string packages = Path.Combine(Project.Scratch, "fonts");
        string fonts = Path.Combine(packages, "node_modules", Package);
        if (Directory.Exists(fonts))
            return fonts;

        Directory.CreateDirectory(packages);
        string npm = OperatingSystem.IsWindows() ? "npm.cmd" : "npm";
        using Process fetching = Process.Start(
            npm, ["install", "--prefix", packages, "--no-audit", "--no-fund", "--ignore-scripts", $"{Package}@{Version}"]);
        fetching.WaitForExit();
        return fetching.ExitCode == 0 ? fonts : throw new InvalidOperationException($"npm could not fetch the fonts ({Package}).");
    }
}
