using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;
using Texture = Rosette.Engine.Texture;

namespace Rosette.Desktop;

/// <summary>Brings textures to the graphics card when they are first drawn.</summary>
public sealed class Textures(GraphicsDevice device)
{
    private readonly Texture2D blank = new(device, 1, 1);

    /// <summary>Stands in for a picture that a mesh does not have.</summary>
    public Texture2D White { get; } = Fill(new Texture2D(device, 1, 1));

    public Texture2D Ready(Texture? texture) => texture switch
    {
        null => blank,
        { Host: Texture2D ready } => ready,
        { Host: PaintTarget painted } => painted.Picture,
        _ => Upload(texture),
    };

    private static Texture2D Fill(Texture2D texture)
    {
        texture.SetData([uint.MaxValue]);
        return texture;
    }

    private Texture2D Upload(Texture texture)
    {
        Pixels pixels = texture.Take();

        // Pictures are drawn smaller than they were made: thin lines need smaller copies. Distances don't.
        bool smaller = pixels.Channels == 4;
        Texture2D host = new(device, pixels.Width, pixels.Height, smaller, smaller ? SurfaceFormat.Color : SurfaceFormat.Alpha8);
        for (int level = 0; level < host.LevelCount; level++)
        {
            host.SetData(level, null, pixels.Data, 0, pixels.Data.Length);
            if (level + 1 < host.LevelCount)
                pixels = pixels.Half();
        }

        texture.Host = host;
        return host;
    }
}

/// <summary>Where a picture in the picture was painted, and which state of it.</summary>
internal sealed record PaintTarget(RenderTarget2D Picture, int Version = -1);
