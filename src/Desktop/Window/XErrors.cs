using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Rosette.Desktop;

/// <summary>
/// Xlib ends the program at the first request that the X server refuses, such as one for OpenGL on a machine without a driver. With these
/// errors only logged, the caller finds out itself, and the game can tell the player.
/// </summary>
internal static unsafe class XErrors
{
    /// <summary>Does nothing on systems without Xlib.</summary>
    public static void Survive()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libX11.so.6", out nint xlib))
            return;

        delegate* unmanaged[Cdecl]<nint, byte*, int> handler = &Log;
        _ = ((delegate* unmanaged[Cdecl]<nint, nint>)NativeLibrary.GetExport(xlib, "XSetErrorHandler"))((nint)handler);
    }

    // The offsets are those of the fields of XErrorEvent.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Log(nint display, byte* error)
    {
        Trace.WriteLine($"The X server has refused request {error[33]}.{error[34]}: error {error[32]}.");
        return 0;
    }
}
