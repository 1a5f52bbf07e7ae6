namespace Rosette.Engine;

/// <summary>How labels and controls look unless they are told otherwise. The game fills it in: the engine has no look of its own.</summary>
public sealed record Theme
{
    public required TextStyle Text { get; init; }

    /// <summary>The style of a button's caption, by the name of the button's picture.</summary>
    public required Func<string, TextStyle> Caption { get; init; }

    /// <summary>The style of a disabled button's caption. It needs no outline, which would show through the faded letters.</summary>
    public required TextStyle FadedCaption { get; init; }

    public required string ButtonPicture { get; init; }

    public required string TextFieldPicture { get; init; }

    public required (string Track, string Thumb) ScrollBarPictures { get; init; }
}
