using System.Runtime.InteropServices;

namespace Rosette.Desktop;

/// <summary>Settings of the C library's allocator, which holds decoded pixels and a software renderer's textures.</summary>
internal static partial class NativeHeap
{
    private const int TrimThreshold = -1, MmapThreshold = -3;

    /// <summary>
    /// Has large blocks returned to the system when they are freed. By default Linux keeps them for each thread that has ever
    /// decoded a texture, some 200 MB in all.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;

        _ = SetOption(MmapThreshold, 1 << 20);
        _ = SetOption(TrimThreshold, 4 << 20);
    }

    /// <summary>Returns the gaps between small blocks to the system, on another thread.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux())
            Task.Run(static () => ReturnFreePages(0));
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int ReturnFreePages(nuint spare);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
