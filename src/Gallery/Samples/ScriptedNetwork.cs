/*
 * Stands in for a social network without any connection. The two init switches decide whether a
 * login and a permission request succeed, and Asked and Posts record what the game sent. A granted
 * permission goes into a private list, from which Query builds its answer to "me/permissions";
 * unknown paths give null.
 */
using System.Text.Json.Nodes;

namespace Rosette.Gallery;

/// <summary>A social network that does as it is told. Its profile pictures are wide, and striped in a colour of their own.</summary>
public sealed class ScriptedNetwork(bool isLoggedIn = false) : SocialNetwork
{
    private readonly List<string> granted = [];
    private bool isIn = isLoggedIn;

    public bool AcceptsLogin { get; init; } = true;

    public bool GrantsPermissions { get; init; } = true;

    public List<string> Asked { get; } = [];

    public List<string> Posts { get; } = [];

    public override bool HasLogin => true;

    public override bool IsLoggedIn => isIn;

    public override async Routine<bool> LogIn()
    {
        await Wait.Frame;
        // A refusal also ends a login that the constructor had set.
        return isIn = AcceptsLogin;
    }

    public override void LogOut() => isIn = false;

    public override async Routine AskFor(string permission)
    {
        await Wait.Frame;
        // Noted before the decision, so Asked holds refused permissions too.
        Asked.Add(permission);
        if (GrantsPermissions)
            granted.Add(permission);
    }

    public override async Routine<JsonObject?> Query(string path) => path switch
    {
        "me" => new() { ["id"] = "77" },
        "me/permissions" => Data(granted.Select(static name => new JsonObject { ["permission"] = name, ["status"] = "granted" })),
        "v2.0/me/friends" => Data([new() { ["id"] = "78" }, new() { ["id"] = "79" }]),
        _ => null,
    };

    public override async Routine<Texture?> PictureOf(string userId) => new Texture(64, 32, pixels =>
    {
        // User "77" gives 2 * 55 * 55 = 6050, hence the colour bytes 10, 70 and 130. Every other
        // run of 32 bytes, or 8 pixels, is 70 brighter; 159 + 70 still fits a byte.
        int seed = userId.Sum(static c => c * c);
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = i % 4 == 3 ? byte.MaxValue : (byte)(seed * (i % 4 * 14 + 5) % 160 + i / 32 % 2 * 70);
    });

    public override async Routine<bool> Post(string text)
    {
        Posts.Add(text);
        return true;
    }

    private static JsonObject Data(IEnumerable<JsonObject> entries) => new() { ["data"] = new JsonArray([.. entries]) };
}
