namespace Rosette.Client.Transfer;

/// <summary>The callback URL that an account page sends to the game: "//account_link?data=...".</summary>
public sealed class CustomURL
{
    private readonly Dictionary<string, string> parameters = [];

    private CustomURL(CustomURLType type) => Type = type;

    public CustomURLType Type { get; }

    /// <summary>Parses a page's message. An unknown one, or one with a duplicate parameter, has the type None.</summary>
    public static CustomURL Analyse(string message)
    {
        CustomURLType type = message.Contains("//account_link?") ? CustomURLType.AccountLink
            : message.Contains("//account_transfer?") ? CustomURLType.AccountTransfer
            : CustomURLType.None;
        var url = new CustomURL(type);
        if (type == CustomURLType.None)
            return url;

        // Values are not decoded: they are only passed back to the server.
        foreach (string[] pair in message[(message.IndexOf('?') + 1)..].Split('&').Select(static piece => piece.Split('=')))
        {
            if (pair.Length > 1 && !url.parameters.TryAdd(pair[0], pair[1]))
                return new(CustomURLType.None);
        }

        return url;
    }

    /// <summary>The value of a parameter, or an empty string.</summary>
    public string GetParameter(string key) => parameters.GetValueOrDefault(key, "");
}

public enum CustomURLType
{
    None,
    AccountLink,
    AccountTransfer,
}
