using System.Collections.Concurrent;
using System.Diagnostics;

namespace Rosette.Engine;

public enum Key
{
    Enter, Escape, Backspace, Delete, Tab, Space,
    Left, Right, Up, Down, Home, End,
    Copy, Cut, Paste,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>Keyboard input. It goes to the focused text field; keys that it doesn't use go to <see cref="Unused"/>.</summary>
public sealed class Keyboard
{
    private readonly ConcurrentQueue<Input> queue = new();

    private enum Kind { Text, Draft, Key }

    public TextField? Focus
    {
        get;
        set
        {
            if (field == value)
                return;

            TextField? before = field;
            field = value;
            Draft = "";
            before?.FocusChanged();
            value?.FocusChanged();
        }
    }

    /// <summary>The composition text of an input method, as for Japanese. It may still change and is not part of the text yet.</summary>
    public string Draft { get; private set; } = "";

    /// <summary>The desktop's clipboard, or one in memory for a headless game.</summary>
    public Clipboard Clipboard { get; set; } = new();

    public event Action<Key>? Unused;

    public void Type(string text) => queue.Enqueue(new(Kind.Text, text));

    public void Compose(string draft) => queue.Enqueue(new(Kind.Draft, draft));

    public void Press(Key key) => queue.Enqueue(new(Kind.Key, Key: key));

    /// <param name="until">What came later waits: a press may move the focus first.</param>
    internal void Deliver(long until = long.MaxValue)
    {
        if (Focus is { ActiveInTree: false })
            Focus = null;

        while (queue.TryPeek(out Input input) && input.Time <= until && queue.TryDequeue(out input))
        {
            switch (input.Kind)
            {
                case Kind.Text:
                    Draft = "";
                    Focus?.Type(input.Text);
                    break;
                case Kind.Draft when Focus != null:
                    Draft = input.Text;
                    Focus.ShowText();
                    break;

                // While there is a draft, keys are for the input method.
                case Kind.Key when Draft.Length == 0 && (Focus == null || !Focus.Press(input.Key)):
                    Unused?.Invoke(input.Key);
                    break;
            }
        }
    }

    private readonly record struct Input(Kind Kind, string Text = "", Key Key = default)
    {
        public long Time { get; } = Stopwatch.GetTimestamp();
    }
}

public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
