using System.Security.Cryptography;
using System.Text;

namespace Rosette.Engine;

/// <summary>
/// Encrypts small secrets, such as a login code, before they are stored. On Windows the key is bound to the user's
/// account. Elsewhere it lies beside the settings in a file that only the user can read: that keeps a secret out of
/// screenshots, bug reports and copied settings, but not from somebody who can read the whole folder. A key file that can't be
/// opened, since it is damaged or another Windows user's, stays as it is: it may be mended or go home. The new key then
/// gets a file of its own beside it.
/// </summary>
internal sealed class SecretProtector
{
    private const string KeyFile = "key";
    private const int KeySize = 32;
    private static readonly int NonceSize = AesGcm.NonceByteSizes.MaxSize;
    private static readonly int TagSize = AesGcm.TagByteSizes.MaxSize;

    private readonly Storage storage;
    private readonly string newFile;
    private readonly List<byte[]> keys;
    private byte[]? newKey;

    public SecretProtector(Storage storage)
    {
        this.storage = storage;
        string[] files = storage.FilesNamed(KeyFile);
        newFile = files.Contains(KeyFile) ? $"{KeyFile}-{RandomNumberGenerator.GetHexString(8, lowercase: true)}" : KeyFile;
        keys = [.. files.Select(Open).OfType<byte[]>()];
    }

    /// <summary>Whether a secret has ever been stored there.</summary>
    public static bool HasKey(Storage storage) => storage.FilesNamed(KeyFile).Length > 0;

    /// <summary>Encrypts a secret. It may only be stored after <see cref="StoreNewKey"/>.</summary>
    public string Protect(string secret)
    {
        if (keys.Count == 0)
            keys.Add(newKey = RandomNumberGenerator.GetBytes(KeySize));

        byte[] text = Encoding.UTF8.GetBytes(secret);
        byte[] payload = new byte[NonceSize + TagSize + text.Length];
        Span<byte> nonce = payload.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);

        using var cipher = new AesGcm(keys[0], TagSize);
        cipher.Encrypt(nonce, text, payload.AsSpan(NonceSize + TagSize), payload.AsSpan(NonceSize, TagSize));
        return Convert.ToBase64String(payload);
    }

    /// <summary>The secret, or null if it was encrypted with a key that isn't here or has been changed.</summary>
    public string? Unprotect(string encrypted) =>
        keys.Select(key => Unprotect(encrypted, key)).FirstOrDefault(static secret => secret != null);

    /// <summary>Writes a key that has been made since the start, if there is one. After an exception the next call tries again.</summary>
    public void StoreNewKey()
    {
        if (newKey is not { } key)
            return;

        byte[] kept = OperatingSystem.IsWindows() ? ProtectedData.Protect(key, null, DataProtectionScope.CurrentUser) : key;
        storage.Write(newFile, Convert.ToBase64String(kept));
        newKey = null;
    }

    private static string? Unprotect(string encrypted, byte[] key)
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

    private byte[]? Open(string file)
    {
        try
        {
            byte[] key = Convert.FromBase64String(storage.Read(file) ?? "");
            if (OperatingSystem.IsWindows())
                key = ProtectedData.Unprotect(key, null, DataProtectionScope.CurrentUser);
            return key.Length == KeySize ? key : null;
        }
        catch (Exception error) when (error is FormatException or CryptographicException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
