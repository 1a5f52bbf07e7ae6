using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>An idle window whose graphics device the measurements use.</summary>
internal sealed class Bare : Game
{
    private static readonly Lazy<Bare> Opened = new(static () =>
    {
        VirtualDisplay.StartIfNeeded();
        Bare window = new();

        // The window gets its size with the first frame.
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

    /// <summary>Microseconds of CPU time that a frame takes to submit.</summary>
    public static double Picture(Action draw)
    {
        const int frames = 10;
        TimeSpan spent = TimeSpan.Zero;
        for (int i = 0; i < frames; i++)
        {
            Device.Clear(Microsoft.Xna.Framework.Color.Black);
            long start = Stopwatch.GetTimestamp();
            draw();
            spent += Stopwatch.GetElapsedTime(start);
            Device.Present();
        }

        return spent.TotalMicroseconds / frames;
    }

    /// <summary>Milliseconds of the slowest of these frames, from its update until it is presented.</summary>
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
