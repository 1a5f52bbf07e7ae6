using System.Security.Cryptography;
using System.Text;

namespace Rosette.Server;

/// <summary>
/// Makes a command idempotent: its answer is stored, and a request with the same id gets it again. Answers can hold login
/// codes, so they are encrypted with a key derived from the request id, which is never stored.
/// </summary>
internal sealed class StoredAnswer
{
    /// <summary>A client waits for one answer at a time; the others bridge what it sends before it retries.</summary>
    private const int AnswersPerCaller = 8;

    private static readonly int NonceSize = AesGcm.NonceByteSizes.MaxSize;
    private static readonly int TagSize = AesGcm.TagByteSizes.MaxSize;

    private readonly byte[] request;
    private readonly byte[] key;

    /// <summary>The same request id from another caller or for another command finds nothing.</summary>
    public StoredAnswer(string command, Caller? caller, string requestId)
    {
        byte[] digest = SHA512.HashData(Encoding.UTF8.GetBytes($"{command} {caller?.Id} {requestId}"));
        request = digest[..32];
        key = digest[32..];
    }

    /// <summary>The answer that the request has got before. Empty if it came too late and has to be refused.</summary>
    public byte[]? Load(Store store) =>
        store.Scalar("SELECT answer FROM answers WHERE request = $1", request) is byte[] encrypted ? Decrypt(encrypted) : null;

    /// <summary>Stores the answer and deletes the caller's oldest. Those that refuse a request are counted apart.</summary>
    public void Save(Store store, int caller, byte[] answer)
    {
        store.Execute("INSERT INTO answers (caller, request, answer) VALUES ($1, $2, $3)", caller, request, Encrypt(answer));
        store.Execute(
            """
            DELETE FROM answers WHERE id IN (
                SELECT id FROM answers WHERE caller = $1 AND (length(answer) = $2) = $3 ORDER BY id DESC LIMIT -1 OFFSET $4)
            """,
            caller,
            NonceSize + TagSize,
            answer.Length == 0,
            AnswersPerCaller);
    }

    /// <summary>From now on the request is refused, unless it has been answered.</summary>
    public void Refuse(Store store, int caller)
    {
        if (Load(store) == null)
            Save(store, caller, answer: []);
    }

    private byte[] Encrypt(byte[] answer)
    {
        byte[] encrypted = new byte[NonceSize + TagSize + answer.Length];
        Span<byte> nonce = encrypted.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);

        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce, answer, encrypted.AsSpan(NonceSize + TagSize), encrypted.AsSpan(NonceSize, TagSize));
        return encrypted;
    }

    private byte[] Decrypt(ReadOnlySpan<byte> encrypted)
    {
        byte[] answer = new byte[encrypted.Length - NonceSize - TagSize];
        using var cipher = new AesGcm(key, TagSize);
        cipher.Decrypt(encrypted[..NonceSize], encrypted[(NonceSize + TagSize)..], encrypted.Slice(NonceSize, TagSize), answer);
        return answer;
    }
}
