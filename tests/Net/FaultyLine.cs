using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;

namespace Rosette.Tests;

/// <summary>
/// A bad line to a server: by its seed it loses requests and answers, cuts answers off, holds them back or sends a
/// request twice. It understands just enough HTTP to know where a message ends.
/// </summary>
public sealed class FaultyLine : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly Uri server;
    private readonly Random random;
    private readonly double faults;

    /// <param name="faults">The share of requests that something happens to.</param>
    public FaultyLine(Uri server, int seed, double faults)
    {
        this.server = server;
        this.faults = faults;
        random = new(seed);
        listener.Start();
        _ = Accept();
    }

    public Uri Address => new($"http://{listener.LocalEndpoint}");

    /// <summary>Called with the command after each answer of the server, before it is passed back.</summary>
    public Action<string>? Passed { get; set; }

    /// <summary>Requests for anything with this in its address get lost; null lets all of them through.</summary>
    public string? Cut { get; set; }

    /// <summary>Like <see cref="Cut"/>, but the request arrives and its reply gets lost.</summary>
    public string? CutReplies { get; set; }

    /// <summary>Changes each request on its way. It must keep its length.</summary>
    public Func<string, string>? Rewrite { get; set; }

    /// <summary>The status with which the line answers a command in the server's place, or null to pass it on.</summary>
    public Func<string, string?>? Forge { get; set; }

    /// <summary>Like <see cref="Rewrite"/>, for each reply.</summary>
    public Func<string, string>? RewriteReplies { get; set; }

    public void Dispose() => listener.Stop();

    private async Task Accept()
    {
        try
        {
            while (true)
                _ = Serve(await listener.AcceptTcpClientAsync());
        }
        catch (SocketException)
        {
            // The line has been closed.
        }
    }

    private async Task Serve(TcpClient player)
    {
        using (player)
        {
            try
            {
                NetworkStream line = player.GetStream();
                while (await ReadMessage(line) is { Length: > 0 } request && await Answer(line, request))
                {
                }
            }
            catch (IOException)
            {
                // The player has hung up.
            }
        }
    }

    /// <summary>Passes a request on. Tells whether the line still stands afterwards.</summary>
    private async Task<bool> Answer(NetworkStream line, byte[] request)
    {
        // A reload names the calls that were given up, and is none of them.
        string address = Regex.Replace(Encoding.Latin1.GetString(request).Split(' ')[1], "given_up=[^&]*", "");
        if (Cut is { } cut && address.Contains(cut))
            return false;

        string command = address.Split('?')[0].Split('/')[^1];
        if (Forge?.Invoke(command) is { } status)
        {
            await line.WriteAsync(Encoding.Latin1.GetBytes($"HTTP/1.1 200 OK\r\n{Protocol.Status}: {status}\r\nContent-Length: 0\r\n\r\n"));
            return true;
        }

        request = Rewritten(request, Rewrite);
        int fault = random.NextDouble() < faults ? random.Next(5) : -1;
        if (fault == 0)
            return false;

        byte[] answer = await Ask(request);
        Passed?.Invoke(command);
        if (fault == 1 || (CutReplies is { } lost && address.Contains(lost)))
            return false;
        if (fault == 2)
            answer = await Ask(request);
        if (fault == 3)
            await Task.Delay(20);
        if (fault == 4)
            answer = answer[..(answer.Length / 2)];

        await line.WriteAsync(Rewritten(answer, RewriteReplies));
        return fault != 4;
    }

    private static byte[] Rewritten(byte[] message, Func<string, string>? rewrite) =>
        rewrite == null ? message : Encoding.Latin1.GetBytes(rewrite(Encoding.Latin1.GetString(message)));

    private async Task<byte[]> Ask(byte[] request)
    {
        using var connection = new TcpClient(server.Host, server.Port);
        await connection.GetStream().WriteAsync(request);
        return await ReadMessage(connection.GetStream());
    }

    private static async Task<byte[]> ReadMessage(NetworkStream line)
    {
        using var message = new MemoryStream();
        byte[] buffer = new byte[16384];
        while (!IsWhole(message))
        {
            int count = await line.ReadAsync(buffer);
            if (count == 0)
                return [];
            message.Write(buffer, 0, count);
        }

        return message.ToArray();
    }

    private static bool IsWhole(MemoryStream message)
    {
        string text = Encoding.Latin1.GetString(message.GetBuffer(), 0, (int)message.Length);
        int head = text.IndexOf("\r\n\r\n", StringComparison.Ordinal);
        if (head < 0)
            return false;
        if (text.Contains("Transfer-Encoding: chunked"))
            return text.EndsWith("\r\n0\r\n\r\n");

        const string Length = "Content-Length: ";
        int at = text.IndexOf(Length, StringComparison.Ordinal);
        return at < 0
            || text.Length - head - 4 >= int.Parse(text[(at + Length.Length)..text.IndexOf("\r\n", at, StringComparison.Ordinal)]);
    }
}
