namespace Rosette.Client.Startup;

/// <summary>Takes the name of a player: short, on one line, and without marks that would colour the lines it stands in.</summary>
public sealed class NameField : TextField
{
    public NameField() : base("register/hint", "field")
    {
        Size = new(210, 36);
        TextSize = Styles.Title.Size;
        Validate = Clean;
    }

    public bool HasName => !string.IsNullOrWhiteSpace(Text);

    private static string Clean(string text)
    {
        // Letters that the game can't draw, such as emoji, would be boxes to everybody else.
        text = string.Concat(text.EnumerateRunes().Where(App.Current.Letters.Has));
        while (PlayerName.ColorTags.FirstOrDefault(text.Contains) is { } tag)
            text = text.Replace(tag, "");

        if (text.Length <= PlayerName.MaxLength)
            return text;

        // Some letters are two characters, which stay together.
        int half = char.IsHighSurrogate(text[PlayerName.MaxLength - 1]) ? 1 : 0;
        return text[..(PlayerName.MaxLength - half)];
    }
}
