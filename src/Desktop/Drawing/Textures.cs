using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;
using Texture = Rosette.Engine.Texture;

namespace Rosette.Desktop;

/// <summary>
/// Decides which textures are on the GPU: those that are drawn, the game's <see cref="Preloads"/>, and a bounded number of those
/// drawn lately. They are decoded on other threads and uploaded a little each frame, so that no frame waits for one.
/// </summary>
public sealed class Textures(GraphicsDevice device) : IDisposable
{
    // What may stay although nothing needs it now: an atlas page and a few figures, or the cards of a long list.
    private const int SpareBytes = 28 << 20;

    // Loading many textures at once takes the most memory of all: only a screenful of cards stays then.
    private const int UrgentSpareBytes = 8 << 20;

    // Decoded pixels wait in memory for their upload. So much ahead keeps the decoders busy.
    private const int DecodedBytes = 24 << 20;

    private static readonly TimeSpan PreloadTime = TimeSpan.FromMilliseconds(1.5);
    private static readonly TimeSpan UrgentPreloadTime = TimeSpan.FromMilliseconds(12);

    // Creating a large texture may take longer than all the rest, so it comes early in a frame or waits for the next.
    private static readonly TimeSpan CreationTime = TimeSpan.FromMilliseconds(3);

    // What one call uploads: well under a millisecond.
    private readonly byte[] portion = new byte[1 << 19];
    private readonly List<TextureSlot> slots = [];
    private readonly Texture2D transparent = OnePixel(device, 0);
    private readonly EmptyPasses emptyPasses = new(device);
    private long frame;

    /// <summary>For a mesh that has no texture.</summary>
    public Texture2D White { get; } = OnePixel(device, uint.MaxValue);

    /// <summary>Whether drawing waits for a texture that isn't loaded, as a screenshot must. Otherwise it is left out.</summary>
    public bool Waits { get; set; } = true;

    /// <summary>How many times a texture has been left out.</summary>
    public long Misses { get; private set; }

    /// <summary>The GPU's copy of a texture, or a transparent one while it is loading.</summary>
    public Texture2D Ready(Texture? texture)
    {
        if (texture == null)
            return transparent;

        TextureSlot slot = SlotOf(texture);
        slot.Drawn = frame;
        while (Waits && !slot.IsReady)
            slot.UploadPortion(device, portion);
        if (slot.IsReady)
            return slot.Target!;

        texture.Prepare();
        Misses++;
        return transparent;
    }

    /// <summary>Uploads for about this long what the last frame has missed, or else some preloads. Call it before drawing.</summary>
    public void Upload(TimeSpan time, Preloads preloads)
    {
        long start = Stopwatch.GetTimestamp();
        bool isMissing = false;
        preloads.IsLoaded = static texture => texture.Host is TextureSlot { IsReady: true };
        foreach (TextureSlot slot in slots)
        {
            if (slot.Drawn == frame && !slot.IsReady)
                isMissing |= !Upload(slot, start, time);
        }

        int ahead = 0;
        for (int i = 0; i < preloads.Count && preloads.IsUrgent && ahead < DecodedBytes; i++)
        {
            TextureSlot slot = SlotOf(preloads[i]);
            if (slot.IsReady)
                continue;

            slot.Source.Prepare();
            ahead += slot.Bytes;
        }

        // Otherwise one at a time, so that a decoder stays free for what is seen.
        for (int i = 0; i < preloads.Count && !isMissing && time > TimeSpan.Zero; i++)
            isMissing = !Upload(SlotOf(preloads[i]), start, preloads.IsUrgent ? UrgentPreloadTime : PreloadTime);
        frame++;
    }

    /// <summary>Frees what has not been needed for the longest time, down to the spare room. Call it after drawing.</summary>
    /// <param name="isNewScene">Leaves no spare room: what the old scene has used goes with it.</param>
    public void Trim(Preloads preloads, bool isNewScene)
    {
        for (int i = 0; i < preloads.Count; i++)
        {
            if (preloads[i].Host is TextureSlot slot)
                slot.Needed = frame;
        }

        while (OldestSpare(isNewScene ? 0 : preloads.IsUrgent ? UrgentSpareBytes : SpareBytes) is { } oldest)
        {
            slots.Remove(oldest);
            oldest.Dispose();
            emptyPasses.Ask();
        }

        emptyPasses.Draw();
    }

    public void Dispose()
    {
        foreach (TextureSlot slot in slots)
            slot.Dispose();
        slots.Clear();
        emptyPasses.Dispose();
        transparent.Dispose();
        White.Dispose();
    }

    internal TextureSlot SlotOf(Texture texture)
    {
        if (texture.Host is not TextureSlot slot)
        {
            texture.Host = slot = texture is PaintedTexture painted ? new PaintedSlot(painted) : new PictureSlot(texture);
            slots.Add(slot);
        }

        slot.Needed = frame;
        return slot;
    }

    private bool Upload(TextureSlot slot, long start, TimeSpan time)
    {
        while (!slot.IsReady && slot.Prepare() && HasTime())
            slot.UploadPortion(device, portion);
        return slot.IsReady;

        bool HasTime() => Stopwatch.GetElapsedTime(start) is var spent && spent < time
            && (slot.Target != null || slot.Bytes <= WarmMemory.SmallTexture || spent < CreationTime);
    }

    /// <summary>The spare texture that was needed longest ago; null if all spare ones fit into the room.</summary>
    private TextureSlot? OldestSpare(int room)
    {
        TextureSlot? oldest = null;
        long bytes = 0;
        foreach (TextureSlot slot in slots)
        {
            if (slot.Needed == frame)
                continue;

            bytes += slot.Bytes;
            if (oldest == null || slot.Needed < oldest.Needed)
                oldest = slot;
        }

        return bytes > room ? oldest : null;
    }

    private static Texture2D OnePixel(GraphicsDevice device, uint color)
    {
        Texture2D texture = new(device, 1, 1);
        texture.SetData([color]);
        return texture;
    }
}
