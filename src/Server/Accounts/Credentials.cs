using System.Security.Cryptography;
using System.Text;

namespace Rosette.Server;

/// <summary>How a player proves who they are. Only digests are kept: whoever reads the file can't log in with it.</summary>
public sealed class Credentials
{
    private static readonly TimeSpan TokenLife = TimeSpan.FromHours(12);

    public string? SecureCode { get; set; }
    public string? RetryCode { get; set; }
    public string? Token { get; set; }
    public DateTimeOffset TokenEnd { get; set; }

    /// <summary>
    /// The player's settings that logged in last, by their random id. Null if that was before it was kept. Empty since the stable has gone
    /// back to a copy: it may have moved on after that.
    /// </summary>
    public string? Device { get; set; }

    /// <summary>Gives the player a new login code. The old one and its token become invalid.</summary>
    public string IssueCode()
    {
        string code = Secret.New();
        SecureCode = Secret.Digest(code);
        Token = null;
        return code;
    }

    public string IssueToken(DateTimeOffset now)
    {
        string token = Secret.New();
        Token = Secret.Digest(token);
        TokenEnd = now + TokenLife;
        return token;
    }

    /// <summary>Whether the stable may belong to these settings. Only <see cref="World.IsHost"/> makes that a way in.</summary>
    public bool IsOn(string? device) => Device == device || Device == "";

    public bool IsCode(string? code) => Secret.Matches(code, SecureCode);
}

/// <summary>Random secrets that are safe in a URL, and their SHA-256 digests.</summary>
public static class Secret
{
    /// <summary>For codes that people type: no I, O, 0 or 1.</summary>
    public const string ReadableLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    public static string New() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    public static bool Matches(string? secret, string? digest) =>
        secret != null && digest != null &&
        CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(Digest(secret)), Encoding.ASCII.GetBytes(digest));
}
