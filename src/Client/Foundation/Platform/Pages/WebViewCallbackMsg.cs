using System.Text.Json;

namespace Rosette.Client;

/// <summary>What a page asks of the game. It travels as JSON, escaped as in an address.</summary>
public sealed record WebViewCallbackMsg(string? Type = null, string? Name = null, string? Url = null, string? Data = null)
{
    /// <summary>Null if the message says something else.</summary>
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
