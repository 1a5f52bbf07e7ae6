using System.Text.Json;

namespace Rosette.Client;

/// <summary>A page's request to the game, sent as URL-encoded JSON.</summary>
public sealed record WebViewCallbackMsg(string? Type = null, string? Name = null, string? Url = null, string? Data = null)
{
    /// <summary>Parses a message; null if it isn't valid JSON.</summary>
    public static WebViewCallbackMsg? Read(string message)
    {
        try
        {
            return JsonSerializer.Deserialize<WebViewCallbackMsg>(Uri.UnescapeDataString(message), JsonSerializerOptions.Web);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
