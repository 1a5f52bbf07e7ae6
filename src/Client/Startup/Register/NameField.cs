namespace Rosette.Client.Startup;

/// <summary>The text field of a dialog that asks for the player's name: short, on one line, and without colour tags.</summary>
public sealed class NameField : TextField
{
    public static readonly Vector2 WindowSize = new(292, 216);

    /// <param name="window">Has one button, which takes no empty name.</param>
    public NameField(WindowPanel window) : base("register/hint", "field")
    {
        window.Detail.Y = window.Paper.Top - 26;
        window.Buttons[0].Enabled = false;
        window.Add(this);
        Y = window.Paper.Bottom + 28;
        Changed = _ => window.Buttons[0].Enabled = HasName;
        Size = new(210, 36);
        TextSize = Styles.Title.Size;
        Validate = Clean;
    }

    public bool HasName => !string.IsNullOrWhiteSpace(Text);

    private static string Clean(string text)
    {
        // Characters without a glyph, such as emoji, would show as boxes to other players.
        text = string.Concat(text.EnumerateRunes().Where(App.Current.Glyphs.Has).Where(PlayerName.Allows));
        while (PlayerName.ColorTags.FirstOrDefault(text.Contains) is { } tag)
            text = text.Replace(tag, "");

        if (text.Length <= PlayerName.MaxLength)
            return text;

        // Don't cut a surrogate pair in half.
        int half = char.IsHighSurrogate(text[PlayerName.MaxLength - 1]) ? 1 : 0;
        return text[..(PlayerName.MaxLength - half)];
    }
}
