/*
 * Edits one line of text at a caret, drawn with two labels and a caret sprite. Type and Press turn
 * input into a new text and caret position for Edit, which validates it, stores it through Text
 * and raises Changed. Text and caretIndex are the state; ShowText derives the display from them,
 * so whatever changes either must end there. Focus, clipboard and the input method's draft belong
 * to the stage's keyboard.
 */
using System.Numerics;

namespace Rosette.Engine;

/// <summary>A single-line text input.</summary>
public class TextField : Sprite
{
    private const float Inset = 7;

    private readonly Label shown;
    private readonly Label hint;
    private readonly Sprite caret;
    private int caretIndex;

    public TextField(string hint = "", string? look = null) : base(look ?? Stage.Current.Theme.TextFieldPicture)
    {
        Touchable = true;
        Size = new(200, 28);
        Add(
            this.hint = new Label(Stage.Current.Word(hint)) { Anchor = Anchor.Left, Alpha = 0.5f },
            shown = new Label { Anchor = Anchor.Left, IsPlain = true },
            caret = new Sprite("white") { Size = new(1.2f, 16), Color = shown.Color, Active = false });
    }

    public string Text
    {
        get;
        set
        {
            field = value;
            // A shorter text must not leave the caret beyond its end, where the Insert in ShowText
            // would throw. The initial "" bypasses this setter.
            caretIndex = Math.Min(caretIndex, value.Length);
            ShowText();
        }
    } = "";

    public float TextSize
    {
        get => shown.TextSize;
        set => shown.TextSize = hint.TextSize = value;
    }

    /// <summary>Gets the text after each edit and may correct it.</summary>
    public Func<string, string>? Validate { get; set; }

    /// <summary>Called after each edit of the player.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Called when the player has finished by Enter.</summary>
    public Action? Confirmed { get; set; }

    public bool HasFocus => Stage.Current.Keyboard.Focus == this;

    protected internal override bool Clips => true;

    public void TakeFocus()
    {
        caretIndex = Text.Length;
        Stage.Current.Keyboard.Focus = this;
    }

    protected internal override void TouchUp(Touch touch)
    {
        if (!touch.IsTap)
            return;

        TakeFocus();
        float x = FromStage(touch.At).X - shown.X;
        caretIndex = 0;
        // Stops at the letter boundary nearest the tap: with letters 10 wide, x = 14 gives index 1
        // and x = 16 gives 2.
        while (caretIndex < Text.Length && (WidthOf(caretIndex) + WidthOf(caretIndex + 1)) / 2 < x)
            caretIndex++;
        ShowText();
    }

    internal void FocusChanged()
    {
        caret.Active = HasFocus;
        ShowText();
    }

    internal void Type(string text)
    {
        // A full field takes no more letters in the middle, rather than lose those at its end.
        string edited = Text.Insert(caretIndex, text);
        // If Validate cuts to five letters, typing X after "ab" in "abcde" yields "abXcd", which
        // no longer ends with "cde", so it is refused. Validate therefore also sees mere tails of
        // the text, and runs several times per edit.
        if (Allowed(edited).EndsWith(Allowed(Text[caretIndex..]), StringComparison.Ordinal))
            Edit(edited, caretIndex + text.Length);
    }

    /// <summary>Handles a key. False if the field has no use for it.</summary>
    internal bool Press(Key key)
    {
        Clipboard clipboard = Stage.Current.Keyboard.Clipboard;
        switch (key)
        {
            case Key.Backspace when caretIndex > 0:
                int before = Step(-1);
                Edit(Text.Remove(before, caretIndex - before), before);
                break;
            case Key.Delete when caretIndex < Text.Length:
                Edit(Text.Remove(caretIndex, Step(1) - caretIndex), caretIndex);
                break;
            case Key.Left:
                MoveCaret(Step(-1));
                break;
            case Key.Right:
                MoveCaret(Step(1));
                break;
            case Key.Home:
                MoveCaret(0);
                break;
            case Key.End:
                MoveCaret(Text.Length);
                break;
            // There is no selection: Copy and Cut take the whole text.
            case Key.Copy:
                clipboard.Text = Text;
                break;
            case Key.Cut:
                clipboard.Text = Text;
                Edit("", 0);
                break;
            case Key.Paste:
                Type(clipboard.Text.ReplaceLineEndings(" "));
                break;
            case Key.Enter or Key.Escape:
                // Focus goes first, so a Confirmed handler can set a new focus without losing it
                // here.
                Stage.Current.Keyboard.Focus = null;
                if (key == Key.Enter)
                    Confirmed?.Invoke();
                break;
            default:
                // Backspace at the start and Delete at the end fail their guards and land here,
                // yet count as used.
                return key is Key.Backspace or Key.Delete or Key.Space;
        }

        return true;
    }

    /// <summary>Shows the text with an input method's composition at the caret.</summary>
    internal void ShowText()
    {
        // The draft is only displayed: it enters neither Text nor Validate.
        string draft = HasFocus ? Stage.Current.Keyboard.Draft : "";
        shown.Text = Text.Insert(caretIndex, draft);
        hint.Active = shown.Text.Length == 0;

        // A long text scrolls so that the caret stays visible.
        float caretX = WidthOf(caretIndex + draft.Length);
        float room = Width - 2 * Inset;
        // With Width 200 the room is 186, so a caret at 210 shifts the text left by 24. Without
        // focus the text shows from its start.
        float shift = HasFocus ? MathF.Max(0, caretX - room) : 0;
        shown.At = hint.At = new(Extent.Left + Inset - shift, Extent.Middle.Y);
        caret.At = shown.At + new Vector2(caretX, 0);
    }

    protected override void Start() => ShowText();

    protected override void Update()
    {
        if (HasFocus)
            caret.Alpha = Stage.Current.Clock.FrameTime % 1 < 0.6 ? 1 : 0;
    }

    private void Edit(string text, int caretAt)
    {
        string allowed = Allowed(text);
        // Moves the caret by as much as Validate changed the length. If it strips digits, typing
        // "1x" between "a" and "b" gives caret 3 + 3 - 4 = 2, just after the x.
        caretIndex = Math.Clamp(caretAt + allowed.Length - text.Length, 0, allowed.Length);
        bool changed = allowed != Text;
        // Assigned even when unchanged, since the setter also redraws the caret, and before
        // Changed, so handlers read the new text.
        Text = allowed;
        if (changed)
            Changed?.Invoke(allowed);
    }

    private string Allowed(string text) => Validate?.Invoke(text) ?? text;

    private void MoveCaret(int to)
    {
        caretIndex = to;
        ShowText();
    }

    // The halves of a surrogate pair stay together.
    private int Step(int direction)
    {
        // If a pair fills indices 1 and 2, a step right from 1 lands on its low half at 2 and goes
        // on to 3; a step left from 3 ends at 1.
        int to = Math.Clamp(caretIndex + direction, 0, Text.Length);
        return to > 0 && to < Text.Length && char.IsLowSurrogate(Text[to]) ? to + direction : to;
    }

    /// <summary>
    /// Measures the displayed text, draft included, so ShowText must set shown.Text before it asks
    /// for the caret's position.
    /// </summary>
    private float WidthOf(int length) =>
        Stage.Current.Glyphs.Measure(shown.Text.AsSpan(0, Math.Min(length, shown.Text.Length)), shown.Font, TextSize);
}
