using System.Reflection.Metadata;
using Rosette.Gallery;

[assembly: MetadataUpdateHandler(typeof(Edits))]

namespace Rosette.Gallery;

/// <summary>Hears of edits to the source while the gallery runs under "dotnet watch".</summary>
internal static class Edits
{
    private static volatile bool came;

    /// <summary>Whether there have been any since the last call.</summary>
    public static bool Take()
    {
        bool any = came;
        came = false;
        return any;
    }

    internal static void UpdateApplication(Type[]? types) => came = true;
}
