using System.Security.Cryptography;
using System.Text;

namespace Rosette.Server;

/// <summary>
/// An answer kept for a request that comes again. Answers can hold login codes, so they are locked with a key that is
/// made from the request's id; the id itself is known only to its sender and never stored.
/// </summary>
internal static class KeptAnswer
{
    private static readonly int NonceSize = AesGcm.NonceByteSizes.MaxSize;
    private static readonly int TagSize = AesGcm.TagByteSizes.MaxSize;

    /// <summary>The name under which an answer is kept, and the key that opens it.</summary>
    public static (byte[] Name, byte[] Key) Keys(string requestId)
    {
        byte[] digest = SHA512.HashData(Encoding.UTF8.GetBytes(requestId));
        return (digest[..32], digest[32..]);
    }

    public static byte[] Lock(string answer, byte[] key)
    {
        byte[] text = Encoding.UTF8.GetBytes(answer);
        byte[] locked = new byte[NonceSize + TagSize + text.Length];
        Span<byte> nonce = locked.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);

        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce, text, locked.AsSpan(NonceSize + TagSize), locked.AsSpan(NonceSize, TagSize));
        return locked;
    }

    public static string Open(byte[] locked, byte[] key)
    {
        byte[] text = new byte[locked.Length - NonceSize - TagSize];
        using var cipher = new AesGcm(key, TagSize);
        cipher.Decrypt(locked.AsSpan(0, NonceSize), locked.AsSpan(NonceSize + TagSize), locked.AsSpan(NonceSize, TagSize), text);
        return Encoding.UTF8.GetString(text);
    }
}
