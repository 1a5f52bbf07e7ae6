namespace Rosette.Client;

/// <summary>An option: its name and a button for each value. The one in force is coloured and takes no tap.</summary>
public sealed class OptionRow : Sprite
{
    private const float Margin = 8;
    private const float Between = 7;

    private readonly Label title;
    private readonly Button[] buttons;
    private readonly Func<int> current;
    private string[] marks = [];

    /// <param name="current">The index of the value in force. Read again after each choice.</param>
    /// <param name="choose">May ask the player or the server first.</param>
    public OptionRow(string name, Vector2 size, IReadOnlyList<string> values, Func<int> current, Func<int, Routine> choose)
        : base("panel-inset")
    {
        Size = size;
        this.current = current;
        float pitch = (values.Count > 2 ? 50 : 55) + Between;
        float height = Math.Min(29, Height - Between);
        float left = Width / 2 - Margin + Between - values.Count * pitch;
        buttons = [.. values.Select(MakeButton)];
        Add(title = new(name, Styles.Value) { X = Margin + 2 - Width / 2, Anchor = Anchor.Left, MaxWidth = left + Width / 2 - 2 * Margin });
        Add(buttons);
        Mark();

        Button MakeButton(string value, int index)
        {
            var button = new Button(value) { X = left + (index + 0.5f) * pitch - Between / 2, Size = new(pitch - Between, height) };
            button.Tapped = () => Run(Choose(index));
            return button;
        }

        async Routine Choose(int index)
        {
            await choose(index);
            Mark();
        }
    }

    /// <summary>An option that acts at once.</summary>
    public static OptionRow Of(string name, Vector2 size, IReadOnlyList<string> values, Func<int> current, Action<int> set) =>
        new(name, size, values, current, async index => set(index));

    /// <summary>A switch that acts at once.</summary>
    public static OptionRow OnOff(string name, Vector2 size, Func<bool> isOn, Action<bool> set)
    {
        OptionRow row = Of(name, size, TextManager.GetTexts("list/onOff"), () => isOn() ? 0 : 1, index => set(index == 0));
        row.marks = ["button-turf", "button-claret"];
        row.Mark();
        return row;
    }

    /// <summary>Adds small lines under the name. The row grows with them.</summary>
    public OptionRow WithNote(string words)
    {
        var note = new Label(words, Styles.Fine.In(Colors.Quiet)) { X = title.X, Anchor = Anchor.Left, MaxWidth = title.MaxWidth };
        title.Y = note.TextExtent.Y / 2;
        note.Y = -title.TextExtent.Y / 2;
        Height = Math.Max(Height, title.TextExtent.Y + note.TextExtent.Y + Margin);
        Add(note);
        return this;
    }

    private void Mark()
    {
        int chosen = current();
        foreach ((int index, Button button) in buttons.Index())
        {
            button.Look = index == chosen ? marks.ElementAtOrDefault(index) ?? "button-turf" : "button-cream";
            button.Touchable = index != chosen;
            button.Caption!.TextSize = Styles.Value.Size;
            button.Caption.MaxWidth = button.Width - 8;
        }
    }
}
