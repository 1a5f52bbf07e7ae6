namespace Rosette.Client;

/// <summary>Takes the name of a player: short, on one line, and without marks that would colour the lines it stands in.</summary>
public sealed class NameField : TextField
{
    private const int MaxLength = 10;

    public NameField() : base("register/hint", "field")
    {
        (Size, TextSize) = (new(210, 36), 17);
        Validate = Clean;
    }

    public bool HasName => !string.IsNullOrWhiteSpace(Text);

    private static string Clean(string text)
    {
        text = text.ReplaceLineEndings("").Replace("[#", "");

        // Some letters are two characters, which stay together.
        return text.Length <= MaxLength ? text : text[..(char.IsHighSurrogate(text[MaxLength - 1]) ? MaxLength - 1 : MaxLength)];
    }
}
