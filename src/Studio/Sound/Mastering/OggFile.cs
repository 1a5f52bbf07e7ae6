using NVorbis;
using OggVorbisEncoder;

namespace Rosette.Studio;

/// <summary>Writes and reads Ogg Vorbis files. The tags LOOPSTART and LOOPEND count samples.</summary>
public static class OggFile
{
    private const int Chunk = 4096;

    // The encoder swallows half of its first block, and it needs to see what follows the last sample.
    private const int Before = 1024, After = 8192;

    public static byte[] Pack(Wave wave, bool loops, string title, float quality)
    {
        // Always stereo: with one channel this encoder writes headers at some qualities that no player accepts.
        float[][] samples = [Surround(wave.Left, loops), Surround(wave.Right, loops)];
        VorbisInfo info = VorbisInfo.InitVariableBitRate(samples.Length, Wave.Rate, quality);

        var comments = new Comments();
        comments.AddTag("TITLE", title);
        if (loops)
        {
            comments.AddTag("LOOPSTART", "0");
            comments.AddTag("LOOPEND", wave.Samples.ToString());
        }

        using var file = new MemoryStream();
        var stream = new OggStream(serialNumber: 1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(comments));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Flush(stream, file, force: true);

        ProcessingState state = ProcessingState.Create(info);
        for (int from = 0; from < samples[0].Length && !stream.Finished; from += Chunk)
        {
            state.WriteData(samples, Math.Min(Chunk, samples[0].Length - from), from);

            while (!stream.Finished && state.PacketOut(out OggPacket packet))
            {
                // The packet that reaches the end says so and names the exact length; players cut off the rest.
                bool isLast = packet.GranulePosition >= wave.Samples;
                stream.PacketIn(isLast ? new OggPacket(packet.PacketData, true, wave.Samples, packet.PacketNumber) : packet);
                Flush(stream, file, force: isLast);
            }
        }

        return file.ToArray();
    }

    public static (Wave Wave, bool Loops) Unpack(byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        var samples = new float[reader.TotalSamples * 2];
        int read = 0;
        while (reader.ReadSamples(samples, read, samples.Length - read) is > 0 and var count)
            read += count;

        float[] Side(int channel) => [.. Enumerable.Range(0, read / 2).Select(i => samples[i * 2 + channel])];
        return (new Wave(Side(0), Side(1)), reader.Tags.GetTagSingle("LOOPEND") != "");
    }

    /// <summary>A sound stands in silence; a loop stands between its own end and its own start.</summary>
    private static float[] Surround(float[] side, bool loops)
    {
        float[] surrounded = new float[Before + side.Length + After];
        for (int i = 0; i < surrounded.Length; i++)
        {
            int at = i - Before;
            if (loops)
                surrounded[i] = side[(at % side.Length + side.Length) % side.Length];
            else if (at >= 0 && at < side.Length)
                surrounded[i] = side[at];
        }

        return surrounded;
    }

    private static void Flush(OggStream stream, Stream file, bool force)
    {
        while (stream.PageOut(out OggPage page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
