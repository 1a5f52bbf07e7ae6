namespace Rosette.Client;

/// <summary>Finds the text that tells the player why the server has refused a command.</summary>
public static class RefusalTexts
{
    private const string Common = "AnyCommand";

    /// <summary>
    /// The path of a reason's text. The first that exists holds: the command's own; the one under the name of the reasons, or of
    /// the command that they are borrowed from; the one for any command.
    /// </summary>
    public static string PathOf(Type command, Type reasons, string reason)
    {
        string[] paths = [$"{command.Name}/{reason}", $"{(reasons.DeclaringType ?? reasons).Name}/{reason}"];
        return Array.Find(paths, static path => TextManager.TryGetText(path, TextType.Assert, out _)) ?? $"{Common}/{reason}";
    }
}
