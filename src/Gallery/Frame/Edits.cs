using System.Reflection.Metadata;
using Rosette.Gallery;

[assembly: MetadataUpdateHandler(typeof(Edits))]

namespace Rosette.Gallery;

/// <summary>Notices hot reloads while the gallery runs under "dotnet watch".</summary>
internal static class Edits
{
    private static volatile bool reloaded;

    /// <summary>Whether there have been any since the last call.</summary>
    public static bool Take()
    {
        bool any = reloaded;
        reloaded = false;
        return any;
    }

    internal static void UpdateApplication(Type[]? types) => reloaded = true;
}
