using System.Runtime.InteropServices;
using System.Text;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>
/// Mouse, keyboard and clipboard, straight from the window system: asking for their state once a frame would miss short clicks.
/// </summary>
public sealed unsafe class Sdl
{
    private static readonly nint Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
        typeof(Microsoft.Xna.Framework.Game).Assembly,
        DllImportSearchPath.AssemblyDirectory);

    private readonly Stage stage;
    private readonly Func<int, int, System.Numerics.Vector2> toStage;

    // Held here, or the collector would take it while the window system still calls it.
    private readonly EventWatch watch;
    private volatile bool fullScreenWished;
    private volatile bool minimised;
    private Area writing;

    /// <param name="toStage">From a pixel of the window to the virtual screen.</param>
    public Sdl(Stage stage, Func<int, int, System.Numerics.Vector2> toStage)
    {
        (this.stage, this.toStage, watch) = (stage, toStage, Report);
        ((delegate* unmanaged[Cdecl]<nint, nint, void>)NativeLibrary.GetExport(Library, "SDL_AddEventWatch"))(Marshal.GetFunctionPointerForDelegate(watch), 0);
        stage.Keyboard.Clipboard = new DesktopClipboard();

        // In full screen too, players look at other windows without leaving the game.
        fixed (byte* name = "SDL_VIDEO_MINIMIZE_ON_FOCUS_LOSS\0"u8, no = "0\0"u8)
            _ = ((delegate* unmanaged[Cdecl]<byte*, byte*, int>)NativeLibrary.GetExport(Library, "SDL_SetHint"))(name, no);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int EventWatch(nint user, byte* report);

    public bool IsMinimised => minimised;

    /// <summary>Whether F11, or Alt and Enter, have been pressed since the last call.</summary>
    public bool TakeFullScreenWish()
    {
        bool wished = fullScreenWished;
        fullScreenWished = false;
        return wished;
    }

    /// <summary>Tells input methods where the player writes: their suggestions appear beside it.</summary>
    public void WriteAt(int x, int y, int width, int height)
    {
        Area area = new(x, y, width, height);
        if (area == writing)
            return;

        writing = area;
        ((delegate* unmanaged[Cdecl]<Area*, void>)NativeLibrary.GetExport(Library, "SDL_SetTextInputRect"))(&area);
    }

    /// <summary>Keeps the player from making a window so small that nothing can be read.</summary>
    public static void SetSmallest(nint window, int width, int height) =>
        ((delegate* unmanaged[Cdecl]<nint, int, int, void>)NativeLibrary.GetExport(Library, "SDL_SetWindowMinimumSize"))(window, width, height);

    /// <summary>Whether a window would stand on one of the screens, at least with its upper part.</summary>
    public static bool Shows(WindowPlace place) =>
        Screens().Exists(screen => place.X + place.Width > screen.X + 100 && place.X < screen.X + screen.Width - 100 && place.Y >= screen.Y && place.Y < screen.Y + screen.Height - 100);

    /// <summary>As large as the main screen allows without its bars and docks, in the middle of it.</summary>
    /// <param name="shape">Width by height.</param>
    public static WindowPlace GoodPlace(float shape)
    {
        Area screen = Screens() is [Area first, ..] ? first : new(0, 0, 1920, 1080);

        // The title bar needs some room too.
        int height = Math.Max(640, screen.Height * 9 / 10);
        int width = (int)(height * shape);
        return new(screen.X + (screen.Width - width) / 2, screen.Y + (screen.Height - height) / 2 + 12, width, height);
    }

    private static List<Area> Screens()
    {
        var count = (delegate* unmanaged[Cdecl]<int>)NativeLibrary.GetExport(Library, "SDL_GetNumVideoDisplays");
        var bounds = (delegate* unmanaged[Cdecl]<int, Area*, int>)NativeLibrary.GetExport(Library, "SDL_GetDisplayUsableBounds");
        List<Area> screens = [];
        for (int i = 0; i < count(); i++)
        {
            Area area;
            if (bounds(i, &area) == 0)
                screens.Add(area);
        }

        return screens;
    }

    private int Report(nint user, byte* report)
    {
        switch (*(uint*)report)
        {
            // Minimised (7), or back by any way: maximised, restored, in use.
            case 0x200 when report[12] is 7 or 8 or 9 or 12:
                minimised = report[12] == 7;
                break;
            case 0x300:
                Press(*(int*)(report + 20), *(ushort*)(report + 24));
                break;
            case 0x302:
                stage.Keyboard.Compose(Marshal.PtrToStringUTF8((nint)(report + 12)) ?? "");
                break;
            case 0x303:
                stage.Keyboard.Type(Marshal.PtrToStringUTF8((nint)(report + 12)) ?? "");
                break;
            case 0x400:
                stage.Touches.Move(Place(report));
                break;
            case 0x401 when report[16] == 1:
                stage.Touches.Down(Place(report));
                break;
            case 0x402 when report[16] == 1:
                stage.Touches.Up(Place(report));
                break;
            case 0x403:
                stage.Touches.Wheel(stage.Touches.At, *(int*)(report + 20));
                break;
        }

        return 1;
    }

    private System.Numerics.Vector2 Place(byte* report) => toStage(*(int*)(report + 20), *(int*)(report + 24));

    private void Press(int symbol, int modifiers)
    {
        bool control = (modifiers & (OperatingSystem.IsMacOS() ? 0xC00 : 0xC0)) != 0;
        bool alt = (modifiers & 0x300) != 0;
        Key? key = symbol switch
        {
            'c' when control => Key.Copy,
            'x' when control => Key.Cut,
            'v' when control => Key.Paste,
            13 or 0x40000058 => Key.Enter,
            27 => Key.Escape,
            8 => Key.Backspace,
            9 => Key.Tab,
            ' ' => Key.Space,
            127 => Key.Delete,
            0x4000004A => Key.Home,
            0x4000004D => Key.End,
            0x4000004F => Key.Right,
            0x40000050 => Key.Left,
            0x40000051 => Key.Down,
            0x40000052 => Key.Up,
            >= 0x4000003A and <= 0x40000045 => Key.F1 + (symbol - 0x4000003A),
            _ => null,
        };

        if (key == Key.F11 || key == Key.Enter && alt)
            fullScreenWished = true;
        else if (key is { } known)
            stage.Keyboard.Press(known);
    }

    /// <summary>A part of the desktop or of the window, in pixels.</summary>
    private readonly record struct Area(int X, int Y, int Width, int Height);

    private sealed class DesktopClipboard : Clipboard
    {
        public override string Text
        {
            get
            {
                nint text = ((delegate* unmanaged[Cdecl]<nint>)NativeLibrary.GetExport(Library, "SDL_GetClipboardText"))();
                string copy = Marshal.PtrToStringUTF8(text) ?? "";
                ((delegate* unmanaged[Cdecl]<nint, void>)NativeLibrary.GetExport(Library, "SDL_free"))(text);
                return copy;
            }
            set
            {
                fixed (byte* bytes = Encoding.UTF8.GetBytes(value + '\0'))
                    _ = ((delegate* unmanaged[Cdecl]<byte*, int>)NativeLibrary.GetExport(Library, "SDL_SetClipboardText"))(bytes);
            }
        }
    }
}
