namespace Rosette.Shared;

public static class DiskRoom
{
    /// <summary>The free bytes where a folder lies. Null for a folder on another machine, of which Windows doesn't tell.</summary>
    public static long? FreeFor(string folder)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }
}
