/*
 * Sends one HTTP request through a shared client and turns the outcome into a Reply, whether an
 * answer came or the connection broke. Send wraps the form in an Upload, which notes when its body
 * has been written and flushed. On failure, the kind of exception and that note together tell how
 * far the request came.
 */
using System.Net;
using System.Text;

namespace Rosette.Client;

/// <summary>How far a request came before the connection broke.</summary>
public enum KZExceptionType
{
    CanNotConnect,
    CanNotWrite,
    CanNotRead,
    NoException,
}

/// <summary>What came back from a server, or how far the request got.</summary>
internal sealed record Reply(
    KZExceptionType Failure,
    HttpStatusCode Code = default,
    string Status = "",
    string Date = "",
    string Body = "");

/// <summary>One request and its answer. It runs on other threads and never throws.</summary>
internal static class Exchange
{
    private static readonly HttpClient Http = new(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All })
    {
        // The client's default limit of 100 seconds would cut off longer waits; the token passed
        // to Send bounds them instead.
        Timeout = Timeout.InfiniteTimeSpan,
    };

    public static async Task<Reply> Send(string method, string url, string form, string id, CancellationToken cancellation)
    {
        using var message = new HttpRequestMessage(new HttpMethod(method), url);
        message.Headers.Add(Protocol.RequestId, id);
        message.Headers.Add(Protocol.EditionHeader, $"{Protocol.Edition}");
        // A GET carries no body, so its form is ignored and upload stays null.
        Upload? upload = method == "GET" ? null : new Upload(form);
        message.Content = upload;

        try
        {
            using HttpResponseMessage reply = await Http.SendAsync(message, cancellation).ConfigureAwait(false);
            string body = await reply.Content.ReadAsStringAsync(cancellation).ConfigureAwait(false);
            return new(KZExceptionType.NoException, reply.StatusCode, Header(Protocol.Status), Header(Protocol.Date), body);

            string Header(string name) => reply.Headers.TryGetValues(name, out IEnumerable<string>? values) ? values.First() : "";
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException)
        {
            // Cancellation counts as connected, even while connecting: a POST cancelled then gives
            // CanNotWrite, as its body isn't sent.
            bool isConnected = error is not HttpRequestException
            {
                HttpRequestError: HttpRequestError.ConnectionError
                    or HttpRequestError.NameResolutionError
                    or HttpRequestError.SecureConnectionError,
            };
            // A null upload doesn't match the pattern, so a GET that breaks after connecting gives
            // CanNotRead.
            return new(!isConnected ? KZExceptionType.CanNotConnect
                : upload is { IsSent: false } ? KZExceptionType.CanNotWrite
                : KZExceptionType.CanNotRead);
        }
    }

    /// <summary>A form that remembers whether it was uploaded completely.</summary>
    private sealed class Upload : HttpContent
    {
        private readonly byte[] bytes;

        public Upload(string form)
        {
            // ASCII turns other characters into question marks, so the form must already be
            // percent-encoded.
            bytes = Encoding.ASCII.GetBytes(form);
            Headers.ContentType = new("application/x-www-form-urlencoded");
        }

        public bool IsSent { get; private set; }

        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
        {
            await stream.WriteAsync(bytes).ConfigureAwait(false);
            await stream.FlushAsync().ConfigureAwait(false);
            // Reached only if writing and flushing succeeded; it doesn't prove that the server has
            // received the body.
            IsSent = true;
        }

        protected override bool TryComputeLength(out long length)
        {
            length = bytes.Length;
            return true;
        }
    }
}
