/*
 * Measures frames on the shared device of Bare, by the CPU time to submit them or by the slowest
 * one until it is presented. Frame ties a game to a canvas and a renderer of its own: the game
 * draws into the canvas, and the renderer passes that on to the device. The quads row leaves out
 * the game's update and compares the drawing alone with a sprite batch that draws the same coins.
 */
using Microsoft.Xna.Framework.Graphics;
using Rosette.Desktop;
using Rosette.Gallery;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Rosette.Bench;

/// <summary>What a frame costs before the GPU gets it.</summary>
public static class PictureRows
{
    /// <summary>A full menu, beside a game that shows nothing.</summary>
    [Bench("menu", "µs a frame")]
    public static Pair Menu() => new(Frames(Games.Stable()), Frames(Games.Empty()));

    /// <summary>3,000 quads from one atlas, beside MonoGame's sprite batch.</summary>
    [Bench("quads", "µs a picture")]
    public static Pair Quads()
    {
        App app = new();
        Canvas canvas = new();
        CanvasRenderer renderer = new(Bare.Device);
        Picture coin = app.Pictures["coin"];
        app.Root.Add(new Heap(coin));
        // The app plays no frame here. Filling the canvas counts as well as rendering it.
        Action own = () =>
        {
            app.Draw(canvas);
            renderer.Draw(canvas);
        };
        Bare.Picture(own);

        SpriteBatch batch = new(Bare.Device);
        Texture2D atlas = renderer.Textures.Ready(coin.Texture);
        // Part holds two opposite corners, while the rectangle wants a corner and a size: (10, 20,
        // 42, 52) becomes (10, 20, 32, 32).
        var part = new Rectangle((int)coin.Part.X, (int)coin.Part.Y, (int)(coin.Part.Z - coin.Part.X), (int)(coin.Part.W - coin.Part.Y));
        Action plain = () =>
        {
            batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend);
            for (int i = 0; i < Heap.Count; i++)
            {
                // Scales the heap's units to pixels, so that a coin of 5 units is about 8 pixels
                // wide. The last place, (295, 539), lands on (497, 909) and is still inside the
                // window.
                Vector2 at = Heap.Place(i) * 1.6875f;
                batch.Draw(atlas, new Rectangle((int)at.X, (int)at.Y, 8, 8), part, Microsoft.Xna.Framework.Color.White);
            }

            batch.End();
        };

        return new(() => Bare.Picture(own), () => Bare.Picture(plain));
    }

    /// <summary>The slowest frame while a list of a thousand rows is flicked, beside a game that shows nothing.</summary>
    [Bench("flick", "ms, the slowest of 100 frames")]
    public static Pair Flick()
    {
        App app = Games.Showing(Page.Find("list of a thousand")[0].Open);
        Action list = Frame(app);
        Action nothing = Frame(Games.Empty());
        return new(Flicked, () => Bare.Slowest(100, nothing));

        // Drags from -400 to -150 in five moves of 50, with a frame before each move so that they
        // don't all fall into one. The times of those frames are dropped: only the 100 frames
        // after the release count.
        double Flicked()
        {
            app.Touches.Down(new(160, -400));
            for (int i = 1; i <= 5; i++)
            {
                Bare.Slowest(1, list);
                app.Touches.Move(new(160, -400 + i * 50));
            }

            app.Touches.Up(new(160, -150));
            return Bare.Slowest(100, list);
        }
    }

    private static Func<double> Frames(App game)
    {
        Action frame = Frame(game);
        return () => Bare.Picture(frame);
    }

    /// <summary>
    /// Canvas and renderer are made once for each game and reused, so their creation stays out of
    /// the measured frames.
    /// </summary>
    private static Action Frame(App game)
    {
        Canvas canvas = new();
        CanvasRenderer renderer = new(Bare.Device);
        return () =>
        {
            game.Frame();
            game.Draw(canvas);
            renderer.Draw(canvas);
        };
    }

    private sealed class Heap(Picture coin) : Node
    {
        public const int Count = 3000;

        /// <summary>
        /// Sixty coins in a row, 5 apart, with 11 between the rows. The 3000 coins fill 50 rows,
        /// and place 61 is (5, 11).
        /// </summary>
        public static Vector2 Place(int i) => new(i % 60 * 5, i / 60 * 11);

        protected override void Draw(Canvas canvas)
        {
            for (int i = 0; i < Count; i++)
            {
                Vector2 at = Place(i);
                // Place counts y downward, as the sprite batch needs it, so it is negated for the
                // canvas.
                canvas.Quad(coin.Texture, new(at.X, -at.Y, at.X + 5, -at.Y - 5), coin.Part, uint.MaxValue);
            }
        }
    }
}
