using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Makes some of the files in content/. It runs again when one of its sources has changed.</summary>
/// <param name="Name">What stands before a slash is the group: "horses/12" and "horses/13" are remembered in one file.</param>
/// <param name="Sources">All files and folders that the results depend on, from the root of the project: code and data.</param>
/// <param name="Make">Writes the results. It runs beside other jobs; the same sources must give the same bytes.</param>
public sealed record Job(string Name, string[] Sources, Action<Results> Make)
{
    /// <summary>Anything else the results depend on, such as this job's own line of a table.</summary>
    public string Data { get; init; } = "";

    /// <summary>Runs after all others, because it uses what they have made. Those results are among its sources.</summary>
    public bool Late { get; init; }
}

/// <summary>A picture to look at, written by <c>sheets DIR</c>.</summary>
public sealed record Sheet(string Name, Func<SKBitmap> Draw);
