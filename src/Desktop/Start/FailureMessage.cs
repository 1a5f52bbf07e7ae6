using System.ComponentModel;
using System.Diagnostics;
using System.Text;

namespace Rosette.Desktop;

/// <summary>
/// Tells the player why the game can't start or go on, in a message box of the system and in the terminal. The texts stand here, since the
/// text files may be what is missing: first the cause, then what to do. Not every system wraps the lines of its boxes.
/// </summary>
internal static class FailureMessage
{
    private const string BoxOption = "--message";
    private const uint ErrorIcon = 0x10;

    public const string AlreadyOpen = """
        Rosette is open already.

        Look for its window. To play beside it as somebody else,
        start Rosette with --profile NAME.
        """;

    public const string BrokenInvitation = """
        Rosette can't read this invitation: its link is not whole.

        Copy it once more from your friend's message, or ask for a new one.
        """;

    public const string NoOpenSsl = """
        Rosette can't encrypt your key: this computer has no OpenSSL.

        Install the package "openssl" and start Rosette again.
        """;

    /// <summary>When a script takes a picture, nobody is there to close a box.</summary>
    public static bool IsOnlyPrinted { get; set; }

    public static string WrongOptions(string[] args) => $"""
        Rosette doesn't know how to start with
        {string.Join(' ', args)}

        Start it without, or with what --help shows.
        """;

    public static string WrongServer(string address) => $"""
        Rosette can't read the address of your friend's server:
        {address}

        Correct it in the file server.txt beside Rosette.
        To play at home, write the word home there instead.
        """;

    public static string UnusableFolder(string reason) => $"""
        Rosette can't write in the folder where it keeps your stable.
        {reason}

        Is the disk full, or does the folder belong to somebody else?
        Mend that, or choose another folder with --data FOLDER.
        """;

    public static string Incomplete(string reason) => $"""
        A part of Rosette is missing.
        {reason}

        Unpack or build the game again, and start it in its own folder.
        """;

    public static string NoGraphics(string report) => $"""
        Rosette can't draw: it finds no screen, or no graphics driver with OpenGL.

        Start it on a desktop with an up-to-date driver for its graphics card.
        A report for those who can mend this lies in
        {report}
        """;

    public static string Crash(string report) => $"""
        Rosette has stopped because of an error. Sorry!

        Start it again: your stable is safe, and a race goes on from its last turn.
        A report for those who can mend this lies in
        {report}
        """;

    /// <summary>
    /// Tells why the game doesn't start: in the terminal to whoever has started it there, in a box to anybody else. Returns the exit code
    /// of a program that has failed.
    /// </summary>
    /// <param name="more">Only for the box: in a terminal the player can ask for it.</param>
    public static int Show(string text, string more = "")
    {
        Print(text);
        bool isInTerminal = !Console.IsInputRedirected || !Console.IsErrorRedirected;
        if (!IsOnlyPrinted && !isInTerminal)
            OpenBox($"{text}\n\n{more}".TrimEnd());
        return 1;
    }

    /// <summary>
    /// Shows a message that outlives this process, whatever state its threads and its window are in. It needs its box also in a terminal,
    /// which nobody may have looked at since the game began.
    /// </summary>
    public static void Leave(string text)
    {
        Print(text);
        if (IsOnlyPrinted)
            return;

        try
        {
            Process.Start(Environment.ProcessPath!, [BoxOption, text]);
        }
        catch (Win32Exception)
        {
            // The program has been moved or built anew since it started.
            OpenBox(text);
        }
    }

    /// <summary>Shows what another process has left. False if these arguments come from somebody else.</summary>
    public static bool ShowLeft(string[] args)
    {
        if (args is not [BoxOption, string text])
            return false;

        OpenBox(text);
        return true;
    }

    // In the terminal each paragraph is a line.
    private static void Print(string text) =>
        Console.Error.WriteLine(text.ReplaceLineEndings("\n").Replace("\n\n", "\r").Replace('\n', ' ').Replace("\r", Environment.NewLine));

    private static unsafe void OpenBox(string text)
    {
        try
        {
            var show = (delegate* unmanaged[Cdecl]<uint, byte*, byte*, nint, int>)Sdl.Function("SDL_ShowSimpleMessageBox");
            fixed (byte* title = "Rosette\0"u8, message = Encoding.UTF8.GetBytes(text + '\0'))
                _ = show(ErrorIcon, title, message, 0);
        }
        catch (TypeInitializationException)
        {
            // Without SDL there are no boxes. The terminal has the message.
        }
    }
}
