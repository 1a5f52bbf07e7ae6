using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Desktop;

namespace Rosette.Bench;

/// <summary>A window that does nothing by itself, so that a measurement can use its graphics card.</summary>
internal sealed class Bare : Game
{
    private static readonly Lazy<Bare> Opened = new(static () =>
    {
        VirtualDisplay.StartIfNeeded();
        Bare window = new();

        // It takes its size with the first picture.
        window.RunOneFrame();
        window.RunOneFrame();
        return window;
    });

    private Bare() =>
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = 540,
            PreferredBackBufferHeight = 960,
            GraphicsProfile = GraphicsProfile.HiDef,
            SynchronizeWithVerticalRetrace = false,
        };

    public static GraphicsDevice Device => Opened.Value.GraphicsDevice;

    /// <summary>Microseconds that the program needs for a picture, until the graphics card takes over.</summary>
    public static double Picture(Action draw)
    {
        const int pictures = 10;
        TimeSpan spent = TimeSpan.Zero;
        for (int i = 0; i < pictures; i++)
        {
            Device.Clear(Microsoft.Xna.Framework.Color.Black);
            long start = Stopwatch.GetTimestamp();
            draw();
            spent += Stopwatch.GetElapsedTime(start);
            Device.Present();
        }

        return spent.TotalMicroseconds / pictures;
    }

    /// <summary>Milliseconds of the slowest frame among these, from the first update until the picture is shown.</summary>
    public static double Slowest(int frames, Action frame)
    {
        TimeSpan slowest = TimeSpan.Zero;
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            Device.Clear(Microsoft.Xna.Framework.Color.Black);
            frame();
            Device.Present();
            TimeSpan passed = Stopwatch.GetElapsedTime(start);
            if (passed > slowest)
                slowest = passed;
        }

        return slowest.TotalMilliseconds;
    }
}
