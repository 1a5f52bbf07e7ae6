using Microsoft.Xna.Framework.Graphics;
using Rosette.Desktop;
using Rosette.Gallery;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Rosette.Bench;

/// <summary>What a picture costs before the graphics card gets it.</summary>
public static class PictureRows
{
    /// <summary>A full menu, beside a game that shows nothing.</summary>
    [Bench("menu", "µs a frame")]
    public static Pair Menu() => new(
        Frames(static () => new StableScreen(SampleHorse.Some(25))),
        Frames(static () => new Scene()));

    /// <summary>3,000 quads from one atlas, beside the drawing library's own way.</summary>
    [Bench("quads", "µs a picture")]
    public static Pair Quads()
    {
        App app = new();
        Canvas canvas = new();
        FlatPainter painter = new(Bare.Device);
        Picture coin = app.Pictures["coin"];
        app.Root.Add(new Heap(coin));
        Action own = () =>
        {
            app.Draw(canvas);
            painter.Draw(canvas);
        };
        Bare.Picture(own);

        SpriteBatch batch = new(Bare.Device);
        var atlas = (Texture2D)coin.Texture.Host!;
        var part = new Rectangle((int)coin.Part.X, (int)coin.Part.Y, (int)(coin.Part.Z - coin.Part.X), (int)(coin.Part.W - coin.Part.Y));
        Action plain = () =>
        {
            batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend);
            for (int i = 0; i < Heap.Count; i++)
            {
                Vector2 at = Heap.Place(i) * 1.6875f;
                batch.Draw(atlas, new Rectangle((int)at.X, (int)at.Y, 8, 8), part, Microsoft.Xna.Framework.Color.White);
            }

            batch.End();
        };

        return new(() => Bare.Picture(own), () => Bare.Picture(plain));
    }

    private static Func<double> Frames(Func<Scene> scene)
    {
        App app = new();
        Canvas canvas = new();
        FlatPainter painter = new(Bare.Device);
        app.Load(scene);
        app.Frame();
        return () => Bare.Picture(() =>
        {
            app.Frame();
            app.Draw(canvas);
            painter.Draw(canvas);
        });
    }

    private sealed class Heap(Picture coin) : Node
    {
        public const int Count = 3000;

        public static Vector2 Place(int i) => new(i % 60 * 5, i / 60 * 11);

        protected override void Draw(Canvas canvas)
        {
            for (int i = 0; i < Count; i++)
            {
                Vector2 at = Place(i);
                canvas.Quad(coin.Texture, new(at.X, -at.Y, at.X + 5, -at.Y - 5), coin.Part, uint.MaxValue);
            }
        }
    }
}
