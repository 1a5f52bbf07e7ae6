using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Mouse, keyboard and clipboard, straight from SDL's events: polling their state once a frame would miss short clicks.</summary>
public sealed unsafe class Sdl
{
    // Event types.
    private const uint WindowEvent = 0x200, KeyDown = 0x300, TextEditing = 0x302, TextInput = 0x303;
    private const uint MouseMotion = 0x400, MouseButtonDown = 0x401, MouseButtonUp = 0x402, MouseWheel = 0x403;
    private const uint DropFile = 0x1000;

    private const byte LeftButton = 1;

    private static readonly nint Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
        typeof(Microsoft.Xna.Framework.Game).Assembly,
        DllImportSearchPath.AssemblyDirectory);

    private readonly Stage stage;
    private readonly Func<int, int, System.Numerics.Vector2> toStage;

    // Keeps the delegate alive while native code calls it.
    private readonly EventWatch watch;
    private volatile bool fullScreenToggled;
    private volatile bool minimised;
    private Area textInputArea;

    /// <param name="toStage">From a pixel of the window to the virtual screen.</param>
    public Sdl(Stage stage, Func<int, int, System.Numerics.Vector2> toStage)
    {
        this.stage = stage;
        this.toStage = toStage;
        AllowHighResolution();
        watch = OnEvent;
        ((delegate* unmanaged[Cdecl]<nint, nint, void>)Function("SDL_AddEventWatch"))(Marshal.GetFunctionPointerForDelegate(watch), 0);
        stage.Keyboard.Clipboard = new DesktopClipboard();

        // A full-screen window stays up when it loses the focus. A click that brings the focus back is a tap like any other.
        SetHint("SDL_VIDEO_MINIMIZE_ON_FOCUS_LOSS\0"u8, "0\0"u8);
        SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH\0"u8, "1\0"u8);

        // Otherwise Windows only lets the task bar blink when the player has clicked an invitation.
        SetHint("SDL_FORCE_RAISEWINDOW\0"u8, "1\0"u8);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int EventWatch(nint user, byte* data);

    public bool IsMinimised => minimised;

    /// <summary>Called with a link that the system has brought, or that was dropped on the window.</summary>
    public Action<string>? LinkOpened { get; set; }

    /// <summary>Whether F11, or Alt and Enter, have been pressed since the last call.</summary>
    public bool TakeFullScreenToggle()
    {
        bool toggled = fullScreenToggled;
        fullScreenToggled = false;
        return toggled;
    }

    public void Raise(nint window)
    {
        if (minimised)
            ((delegate* unmanaged[Cdecl]<nint, void>)Function("SDL_RestoreWindow"))(window);
        ((delegate* unmanaged[Cdecl]<nint, void>)Function("SDL_RaiseWindow"))(window);
    }

    public static void Hide(nint window) => ((delegate* unmanaged[Cdecl]<nint, void>)Function("SDL_HideWindow"))(window);

    /// <summary>Tells input methods where the text field is, so that their suggestions appear beside it.</summary>
    public void SetTextInputArea(int x, int y, int width, int height)
    {
        Area area = new(x, y, width, height);
        if (area == textInputArea)
            return;

        textInputArea = area;
        ((delegate* unmanaged[Cdecl]<Area*, void>)Function("SDL_SetTextInputRect"))(&area);
    }

    /// <summary>The size in pixels of what is drawn in a window. On macOS the window itself is measured in points.</summary>
    public static (int Width, int Height) DrawableSize(nint window) => Size(window, "SDL_GL_GetDrawableSize");

    /// <summary>The size of a window. A maximised or tiled one keeps it, whatever size MonoGame has asked for and believes in.</summary>
    public static (int Width, int Height) WindowSize(nint window) => Size(window, "SDL_GetWindowSize");

    public static bool IsMaximised(nint window)
    {
        const uint Maximised = 0x80;
        return (((delegate* unmanaged[Cdecl]<nint, uint>)Function("SDL_GetWindowFlags"))(window) & Maximised) != 0;
    }

    /// <summary>Keeps the player from making a window so small that nothing can be read.</summary>
    public static void SetMinimumSize(nint window, int width, int height) =>
        ((delegate* unmanaged[Cdecl]<nint, int, int, void>)Function("SDL_SetWindowMinimumSize"))(window, width, height);

    /// <summary>False where SDL draws into memory only, as in a terminal on another machine.</summary>
    public static bool HasScreen() =>
        Marshal.PtrToStringUTF8(((delegate* unmanaged[Cdecl]<nint>)Function("SDL_GetCurrentVideoDriver"))()) != "offscreen";

    /// <summary>How wide a window's frame is on each side: nothing in full screen, and on Linux until the window is shown.</summary>
    public static (int Left, int Top, int Right, int Bottom) FrameOf(nint window)
    {
        int top, left, bottom, right;
        _ = ((delegate* unmanaged[Cdecl]<nint, int*, int*, int*, int*, int>)Function("SDL_GetWindowBordersSize"))(
            window, &top, &left, &bottom, &right);
        return (left, top, right, bottom);
    }

    /// <summary>The screens without their bars and docks, the main one first.</summary>
    /// <param name="window">The room for its frame is left out too.</param>
    public static List<Area> Screens(nint window = 0)
    {
        (int left, int top, int right, int bottom) = FrameOf(window);
        var count = (delegate* unmanaged[Cdecl]<int>)Function("SDL_GetNumVideoDisplays");
        var bounds = (delegate* unmanaged[Cdecl]<int, Area*, int>)Function("SDL_GetDisplayUsableBounds");
        List<Area> screens = [];
        for (int i = 0; i < count(); i++)
        {
            Area area;
            if (bounds(i, &area) == 0)
                screens.Add(area with { Width = area.Width - left - right, Height = area.Height - top - bottom });
        }

        return screens.Count > 0 ? screens : [new(0, 0, 1920, 1080)];
    }

    /// <summary>The address of one of SDL's functions.</summary>
    internal static nint Function(string name) => NativeLibrary.GetExport(Library, name);

    /// <summary>
    /// Lets the window have the screen's own resolution on macOS, which otherwise blows up half of it. MonoGame doesn't ask for that, so
    /// its call gets the flag on the way.
    /// </summary>
    private static void AllowHighResolution()
    {
        const int AllowHighDpi = 0x2000;
        Type window = typeof(Microsoft.Xna.Framework.Game).Assembly.GetType("Sdl+Window", throwOnError: true)!;
        FieldInfo creator = window.GetField("SDL_CreateWindow", BindingFlags.Static | BindingFlags.NonPublic)!;
        var create = (Delegate)creator.GetValue(null)!;
        Func<string, int, int, int, int, int, nint> createSharp = (title, x, y, width, height, flags) =>
            (nint)create.DynamicInvoke(title, x, y, width, height, flags | AllowHighDpi)!;
        creator.SetValue(null, Delegate.CreateDelegate(creator.FieldType, createSharp.Target, createSharp.Method));
    }

    private static (int Width, int Height) Size(nint window, string function)
    {
        int width, height;
        ((delegate* unmanaged[Cdecl]<nint, int*, int*, void>)Function(function))(window, &width, &height);
        return (width, height);
    }

    private static void SetHint(ReadOnlySpan<byte> name, ReadOnlySpan<byte> value)
    {
        fixed (byte* nameText = name, valueText = value)
            _ = ((delegate* unmanaged[Cdecl]<byte*, byte*, int>)Function("SDL_SetHint"))(nameText, valueText);
    }

    // The offsets are those of the fields of SDL_Event.
    private int OnEvent(nint user, byte* data)
    {
        switch (*(uint*)data)
        {
            // Minimised (7), or back by any way: maximised, restored, in use.
            case WindowEvent when data[12] is 7 or 8 or 9 or 12:
                minimised = data[12] == 7;
                break;
            case KeyDown:
                Press(*(int*)(data + 20), *(ushort*)(data + 24));
                break;
            case TextEditing:
                stage.Keyboard.Compose(Marshal.PtrToStringUTF8((nint)(data + 12)) ?? "");
                break;
            case TextInput:
                stage.Keyboard.Type(Marshal.PtrToStringUTF8((nint)(data + 12)) ?? "");
                break;
            case MouseMotion:
                stage.Touches.Move(Place(data));
                break;
            case MouseButtonDown when data[16] == LeftButton:
                stage.Touches.Down(Place(data));
                break;
            case MouseButtonUp when data[16] == LeftButton:
                stage.Touches.Up(Place(data));
                break;
            case DropFile:
                LinkOpened?.Invoke(Marshal.PtrToStringUTF8(*(nint*)(data + 8)) ?? "");
                break;
            case MouseWheel:
                stage.Touches.Wheel(*(int*)(data + 20));
                break;
        }

        return 1;
    }

    private System.Numerics.Vector2 Place(byte* data) => toStage(*(int*)(data + 20), *(int*)(data + 24));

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
            fullScreenToggled = true;
        else if (key is { } known)
            stage.Keyboard.Press(known);
    }

    /// <summary>A part of the desktop or of the window, in pixels.</summary>
    public readonly record struct Area(int X, int Y, int Width, int Height);

    private sealed class DesktopClipboard : Clipboard
    {
        public override string Text
        {
            get
            {
                nint text = ((delegate* unmanaged[Cdecl]<nint>)Function("SDL_GetClipboardText"))();
                string copy = Marshal.PtrToStringUTF8(text) ?? "";
                ((delegate* unmanaged[Cdecl]<nint, void>)Function("SDL_free"))(text);
                return copy;
            }
            set
            {
                fixed (byte* bytes = Encoding.UTF8.GetBytes(value + '\0'))
                    _ = ((delegate* unmanaged[Cdecl]<byte*, int>)Function("SDL_SetClipboardText"))(bytes);
            }
        }
    }
}
