namespace Rosette.Client.Transfer;

/// <summary>What a page of the server hands back when the player is done with it: "//account_link?data=...".</summary>
public sealed class CustomURL
{
    private readonly Dictionary<string, string> parameters = [];

    private CustomURL(CustomURLType type) => Type = type;

    public CustomURLType Type { get; }

    /// <summary>Reads a message. One that says anything else, or says something twice, is of no type.</summary>
    public static CustomURL Analyse(string message)
    {
        CustomURLType type = message.Contains("//account_link?") ? CustomURLType.AccountLink
            : message.Contains("//account_transfer?") ? CustomURLType.AccountTransfer
            : CustomURLType.None;
        var url = new CustomURL(type);
        if (type == CustomURLType.None)
            return url;

        // Values stay as they are: only the server understands them.
        foreach (string[] pair in message[(message.IndexOf('?') + 1)..].Split('&').Select(static piece => piece.Split('=')))
        {
            if (pair.Length > 1 && !url.parameters.TryAdd(pair[0], pair[1]))
                return new(CustomURLType.None);
        }

        return url;
    }

    /// <summary>The value of this name, or an empty text.</summary>
    public string GetParameter(string key) => parameters.GetValueOrDefault(key, "");
}

public enum CustomURLType
{
    None,
    AccountLink,
    AccountTransfer,
}
