using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;
using Texture = Rosette.Engine.Texture;

namespace Rosette.Desktop;

/// <summary>
/// Brings textures to the graphics card when they are first drawn. Those that are expected go ahead of that, a little with
/// each picture, so that no screen stutters when it opens.
/// </summary>
public sealed class Textures(GraphicsDevice device)
{
    // Bytes with each picture: about a millisecond.
    private const int Portion = 1 << 20;

    private readonly Queue<Texture> expected = [];
    private readonly Texture2D blank = new(device, 1, 1);

    /// <summary>Stands in for a picture that a mesh does not have.</summary>
    public Texture2D White { get; } = Fill(new Texture2D(device, 1, 1));

    public Texture2D Ready(Texture? texture) => texture switch
    {
        null => blank,
        { Host: Texture2D ready } => ready,
        { Host: PaintTarget painted } => painted.Picture,
        _ => Finish(texture),
    };

    public void Expect(IEnumerable<Texture> textures)
    {
        foreach (Texture texture in textures)
            expected.Enqueue(texture);
    }

    /// <summary>Brings the next portion of what is expected. Call it after drawing.</summary>
    public void GoAhead()
    {
        while (expected.TryPeek(out Texture? first) && first.Host is Texture2D)
            expected.Dequeue();

        if (!expected.TryPeek(out Texture? next))
            return;

        // One is decoded while the one before it is on its way.
        foreach (Texture texture in expected.Take(2))
            texture.Prepare();

        if (!next.Prepare().IsCompleted)
            return;

        Upload upload = Begin(next);
        if (upload.Advance(Portion))
            next.Host = upload.Target;
    }

    private Texture2D Finish(Texture texture)
    {
        Upload upload = Begin(texture);
        upload.Advance(int.MaxValue);
        texture.Host = upload.Target;
        return upload.Target;
    }

    private Upload Begin(Texture texture)
    {
        if (texture.Host is not Upload upload)
            texture.Host = upload = new(device, texture.Take());
        return upload;
    }

    private static Texture2D Fill(Texture2D texture)
    {
        texture.SetData([uint.MaxValue]);
        return texture;
    }

    /// <summary>A texture on its way.</summary>
    private sealed class Upload(GraphicsDevice device, Pixels[] sizes)
    {
        private int size;
        private int row;

        public Texture2D Target { get; } = new(device, sizes[0].Width, sizes[0].Height, sizes.Length > 1, sizes[0].Channels == 4 ? SurfaceFormat.Color : SurfaceFormat.Alpha8);

        /// <summary>Uploads as many rows as fit in this many bytes, at least one. Tells whether it was the last.</summary>
        public bool Advance(int bytes)
        {
            for (; size < sizes.Length; size++, row = 0)
            {
                Pixels pixels = sizes[size];
                int length = pixels.Width * pixels.Channels;
                int rows = Math.Min(pixels.Height - row, Math.Max(1, bytes / length));
                Target.SetData(size, new(0, row, pixels.Width, rows), pixels.Data, row * length, rows * length);
                row += rows;
                bytes -= rows * length;
                if (row < pixels.Height)
                    return false;
            }

            return true;
        }
    }
}

/// <summary>Where a picture in the picture was painted, and which state of it.</summary>
internal sealed record PaintTarget(RenderTarget2D Picture, int Version = -1);
