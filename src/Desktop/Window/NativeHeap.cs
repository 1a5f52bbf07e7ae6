using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Rosette.Desktop;

/// <summary>Settings of the C library's allocator, which holds decoded pixels and a software renderer's textures.</summary>
public static partial class NativeHeap
{
    private const int TrimThreshold = -1, MmapThreshold = -3;
    private const string Tunables = "GLIBC_TUNABLES";

    /// <summary>
    /// A software renderer clears each new texture at once: that takes several times as long in small pages of memory as in
    /// huge ones. Few arenas keep the waste of those low. Linux reads this setting only when a program starts, so call this first: it
    /// starts the program again, unless the user has settings of their own.
    /// </summary>
    public static void UseHugePages()
    {
        if (!OperatingSystem.IsLinux() || Debugger.IsAttached || Environment.GetEnvironmentVariable(Tunables) != null)
            return;

        NativeEnvironment.Set(Tunables, "glibc.malloc.hugetlb=1:glibc.malloc.arena_max=2");
        NativeEnvironment.Restart();
    }

    /// <summary>
    /// Has blocks from the size of a card on returned to the system when they are freed. By default Linux keeps them for each thread
    /// that has ever decoded a texture, some 200 MB in all.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;

        _ = SetOption(MmapThreshold, 192 << 10);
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
