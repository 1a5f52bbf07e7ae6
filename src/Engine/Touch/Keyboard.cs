using System.Collections.Concurrent;

namespace Rosette.Engine;

public enum Key
{
    Enter, Escape, Backspace, Delete, Tab, Space,
    Left, Right, Up, Down, Home, End,
    Copy, Cut, Paste, SelectAll,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>What is typed. It goes to the control that has the focus, and keys that nobody wants to <see cref="Unused"/>.</summary>
public sealed class Keyboard
{
    private readonly ConcurrentQueue<(string? Text, Key Key)> inbox = new();

    public TextField? Focus
    {
        get;
        set
        {
            if (field == value)
                return;

            TextField? before = field;
            field = value;
            before?.FocusChanged();
            value?.FocusChanged();
        }
    }

    /// <summary>What the input method shows before it is decided.</summary>
    public string Composition { get; set; } = "";

    /// <summary>The desktop's clipboard, or one of the game's own where there is none.</summary>
    public Clipboard Clipboard { get; set; } = new();

    public event Action<Key>? Unused;

    public void Type(string text) => inbox.Enqueue((text, default));

    public void Press(Key key) => inbox.Enqueue((null, key));

    internal void Deliver()
    {
        if (Focus is { ActiveInTree: false })
            Focus = null;

        while (inbox.TryDequeue(out (string? Text, Key Key) report))
        {
            if (report.Text != null)
                Focus?.Type(report.Text);
            else if (Focus == null || !Focus.Press(report.Key))
                Unused?.Invoke(report.Key);
        }
    }
}

public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
