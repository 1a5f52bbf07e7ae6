namespace Rosette.Client.Multiplayer;

/// <summary>A fixed message of the chat, with its picture.</summary>
public sealed record ChatStamp(string Text, string Picture)
{
    private static readonly string[] Moods =
        ["hello", "thanks", "nice", "wow", "sorry", "fine", "go", "mine", "hmm", "oops", "close", "cheers"];

    private static readonly (string Key, string Picture)[] Tactics =
    [
        ("heal", "block-0/0"), ("skill", "skill-Attack"), ("save", "lock"),
        ("aim", "target"), ("danger", "danger"), ("finish", "icon-race"),
    ];

    /// <summary>All stamps in the order of the panel.</summary>
    public static ChatStamp[] All() =>
        [.. Moods.Select(static mood => Of(mood, $"stamp-{mood}")), .. Tactics.Select(static stamp => Of(stamp.Key, stamp.Picture))];

    /// <summary>All stamps sorted by their texts. A stamp travels as its index in this list.</summary>
    public static ChatStamp[] MessageList() => [.. All().OrderBy(static stamp => stamp.Text, StringComparer.Ordinal)];

    /// <summary>Its picture, fitted into a square.</summary>
    public Sprite Icon(float side, Vector2 at)
    {
        var icon = new Sprite(Picture) { At = at };
        icon.Zoom = side / MathF.Max(icon.Width, icon.Height);
        return icon;
    }

    private static ChatStamp Of(string key, string picture) => new(TextManager.GetText($"chat/{key}"), picture);
}
