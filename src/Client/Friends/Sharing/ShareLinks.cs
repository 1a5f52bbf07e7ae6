namespace Rosette.Client.Friends;

/// <summary>The addresses that hand an invitation to another program. "{0}" in the message stands for the player's code.</summary>
public static class ShareLinks
{
    /// <summary>The time makes each post differ from the last, which would be refused otherwise.</summary>
    public static string Twitter(string message) =>
        $"https://twitter.com/intent/tweet?text={Uri.EscapeDataString($"{Fill(message)}\n{TimeManager.Now}")}";

    public static string Line(string message) => $"https://line.me/R/msg/text/?{Uri.EscapeDataString(Fill(message))}";

    public static string Mail(string subject, string message) =>
        $"mailto:?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(Fill(message.Replace('@', '\n')))}";

    /// <summary>The message with the player's code in it. Other braces are plain text.</summary>
    public static string Fill(string message) => message.Replace("{0}", SaveData.AliasCd);
}
