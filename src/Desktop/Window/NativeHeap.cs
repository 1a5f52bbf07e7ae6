using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Rosette.Desktop;

/// <summary>The C library's allocator, which holds decoded pixels and a software renderer's textures.</summary>
public static partial class NativeHeap
{
    private const string Tunables = "GLIBC_TUNABLES";

    // A software renderer clears each new texture at once: that takes several times as long in small pages of memory as in huge ones.
    private const string HugePages = "glibc.malloc.hugetlb=1";

    // Each arena leaves some of those half empty.
    private const string FewArenas = "glibc.malloc.arena_max=2";

    // Blocks from the size of a card on, 192 KB, go back to the system when they are freed. By default Linux keeps them for each thread
    // that has ever decoded a texture, some 200 MB in all.
    private const string ReturnedBlocks = "glibc.malloc.mmap_threshold=196608:glibc.malloc.trim_threshold=4194304";

    /// <summary>
    /// Linux reads these settings only when a program starts, so call this first: it starts the program again, unless the user has
    /// settings of their own.
    /// </summary>
    public static void Tune()
    {
        if (!OperatingSystem.IsLinux() || Debugger.IsAttached || Environment.GetEnvironmentVariable(Tunables) != null)
            return;

        NativeEnvironment.Set(Tunables, $"{HugePages}:{FewArenas}:{ReturnedBlocks}");
        NativeEnvironment.Restart();
    }

    /// <summary>Returns the gaps between small blocks to the system, on another thread.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux())
            Task.Run(static () => ReturnFreePages(0));
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int ReturnFreePages(nuint spare);
}
