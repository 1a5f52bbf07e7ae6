using System.Collections.Concurrent;

namespace Rosette.Engine;

public enum Key
{
    Enter, Escape, Backspace, Delete, Tab, Space,
    Left, Right, Up, Down, Home, End,
    Copy, Cut, Paste,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>What is typed. It goes to the control that has the focus, and keys that nobody wants to <see cref="Unused"/>.</summary>
public sealed class Keyboard
{
    private readonly ConcurrentQueue<(Kind Kind, string Text, Key Key)> inbox = new();

    private enum Kind { Text, Draft, Key }

    public TextField? Focus
    {
        get;
        set
        {
            if (field == value)
                return;

            TextField? before = field;
            (field, Draft) = (value, "");
            before?.FocusChanged();
            value?.FocusChanged();
        }
    }

    /// <summary>What an input method has in mind, as for Japanese: it may still change and is no part of the text yet.</summary>
    public string Draft { get; private set; } = "";

    /// <summary>The desktop's clipboard, or one of the game's own where there is none.</summary>
    public Clipboard Clipboard { get; set; } = new();

    public event Action<Key>? Unused;

    public void Type(string text) => inbox.Enqueue((Kind.Text, text, default));

    public void Compose(string draft) => inbox.Enqueue((Kind.Draft, draft, default));

    public void Press(Key key) => inbox.Enqueue((Kind.Key, "", key));

    internal void Deliver()
    {
        if (Focus is { ActiveInTree: false })
            Focus = null;

        while (inbox.TryDequeue(out (Kind Kind, string Text, Key Key) report))
        {
            switch (report.Kind)
            {
                case Kind.Text:
                    Draft = "";
                    Focus?.Type(report.Text);
                    break;
                case Kind.Draft when Focus != null:
                    Draft = report.Text;
                    Focus.ShowText();
                    break;

                // While there is a draft, keys are for the input method.
                case Kind.Key when Draft.Length == 0 && (Focus == null || !Focus.Press(report.Key)):
                    Unused?.Invoke(report.Key);
                    break;
            }
        }
    }
}

public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
