using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;
using Texture = Rosette.Engine.Texture;

namespace Rosette.Desktop;

/// <summary>Brings textures to the graphics card when they are first drawn.</summary>
public sealed class Textures(GraphicsDevice device)
{
    private readonly Texture2D blank = new(device, 1, 1);

    public Texture2D Ready(Texture? texture) => texture == null ? blank : texture.Host as Texture2D ?? Upload(texture);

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
