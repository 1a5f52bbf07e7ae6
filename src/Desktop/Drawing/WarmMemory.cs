using System.Runtime.InteropServices;

namespace Rosette.Desktop;

/// <summary>
/// A software renderer clears each new texture at once, and in a virtual machine the first touch of memory is slow: up to 50 ms for an
/// atlas page. So another thread touches as much beforehand. The game's thread frees that just before it creates the texture, and the
/// system hands out the same pages again.
/// </summary>
internal sealed class WarmMemory : SafeHandle
{
    /// <summary>Up to so many bytes, creating a texture never holds up a frame.</summary>
    public const int SmallTexture = 4 << 20;

    // Both ends of a block lie in small pages, which can't stand in for a huge one.
    private const int HugePage = 2 << 20;

    private unsafe WarmMemory(int bytes) : base(0, ownsHandle: true)
    {
        SetHandle((nint)NativeMemory.Alloc((nuint)bytes));
        NativeMemory.Clear((void*)handle, (nuint)bytes);
    }

    public override bool IsInvalid => handle == 0;

    /// <summary>Null if a texture of this size needs none.</summary>
    public static Task<WarmMemory>? For(int bytes) =>
        OperatingSystem.IsLinux() && bytes > SmallTexture ? Task.Run(() => new WarmMemory(bytes + HugePage)) : null;

    protected override unsafe bool ReleaseHandle()
    {
        NativeMemory.Free((void*)handle);
        return true;
    }
}
