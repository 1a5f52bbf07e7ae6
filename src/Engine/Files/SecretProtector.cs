using System.Security.Cryptography;
using System.Text;

namespace Rosette.Engine;

/// <summary>
/// Encrypts small secrets, such as a login code, before they are stored. On Windows the key is bound to the user's
/// account. Elsewhere it lies beside the settings in a file that only the user can read: that keeps a secret out of
/// screenshots, bug reports and copied settings, but not from somebody who can read the whole folder.
/// </summary>
internal sealed class SecretProtector
{
    private const string KeyFile = "key";
    private static readonly int NonceSize = AesGcm.NonceByteSizes.MaxSize;
    private static readonly int TagSize = AesGcm.TagByteSizes.MaxSize;

    private readonly byte[] key;

    public SecretProtector(Storage storage)
    {
        key = ReadKey(storage) ?? MakeKey(storage);
    }

    public string Protect(string secret)
    {
        byte[] text = Encoding.UTF8.GetBytes(secret);
        byte[] payload = new byte[NonceSize + TagSize + text.Length];
        Span<byte> nonce = payload.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);

        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce, text, payload.AsSpan(NonceSize + TagSize), payload.AsSpan(NonceSize, TagSize));
        return Convert.ToBase64String(payload);
    }

    /// <summary>The secret, or null if it was encrypted with another key or has been changed.</summary>
    public string? Unprotect(string encrypted)
    {
        try
        {
            byte[] payload = Convert.FromBase64String(encrypted);
            if (payload.Length < NonceSize + TagSize)
                return null;

            byte[] text = new byte[payload.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(key, TagSize);
            cipher.Decrypt(payload.AsSpan(0, NonceSize), payload.AsSpan(NonceSize + TagSize), payload.AsSpan(NonceSize, TagSize), text);
            return Encoding.UTF8.GetString(text);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }

    /// <summary>Null also when the key is of no use any more, as on another Windows account: then a new one is needed.</summary>
    private static byte[]? ReadKey(Storage storage)
    {
        if (storage.Read(KeyFile) is not { } stored)
            return null;

        try
        {
            byte[] key = Convert.FromBase64String(stored);
            return OperatingSystem.IsWindows() ? ProtectedData.Unprotect(key, null, DataProtectionScope.CurrentUser) : key;
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }

    private static byte[] MakeKey(Storage storage)
    {
        byte[] key = RandomNumberGenerator.GetBytes(32);
        byte[] kept = OperatingSystem.IsWindows() ? ProtectedData.Protect(key, null, DataProtectionScope.CurrentUser) : key;
        storage.Write(KeyFile, Convert.ToBase64String(kept));
        return key;
    }
}
