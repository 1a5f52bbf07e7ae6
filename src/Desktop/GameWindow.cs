using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Shows a running game in a window: passes on what the player does, draws, and sees to it that time goes on.</summary>
public class GameWindow : Game
{
    private readonly Stage stage;
    private readonly Canvas canvas = new();
    private readonly GraphicsDeviceManager graphics;
    private readonly Speakers speakers;
    private long lastUpdate;
    private FlatPainter? painter;
    private Sdl? sdl;

    public GameWindow(Stage stage, int width = 540, int height = 960)
    {
        this.stage = stage;
        speakers = new(stage.Mixer);
        graphics = new(this)
        {
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
            GraphicsProfile = GraphicsProfile.HiDef,
            SynchronizeWithVerticalRetrace = true,
            HardwareModeSwitch = false,
        };
        Window.Title = "Rosette";
        Window.AllowUserResizing = true;
        IsMouseVisible = true;
        IsFixedTimeStep = true;
        TargetElapsedTime = TimeSpan.FromSeconds(Clock.Step);

        // Losing the focus is no reason to slow down.
        InactiveSleepTime = TimeSpan.Zero;

        // What the first picture shows is decoded while the window opens.
        stage.Frame();
        stage.Draw(canvas);
        foreach (Batch batch in canvas.Batches)
        {
            batch.Picture?.Prepare();
            batch.Letters?.Prepare();
        }
    }

    /// <summary>Called after each picture with the number of pictures so far.</summary>
    public Action<int>? Drawn { get; set; }

    private int Pictures { get; set; }

    /// <summary>Writes the picture of a game, this one or another, as a PNG file. Call it while the window draws.</summary>
    public void Save(Stage game, string file)
    {
        Show(game);
        (int width, int height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        Microsoft.Xna.Framework.Color[] pixels = new Microsoft.Xna.Framework.Color[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        using Texture2D copy = new(GraphicsDevice, width, height);
        copy.SetData(pixels);
        using FileStream stream = File.Create(file);
        copy.SaveAsPng(stream, width, height);
    }

    protected override void Dispose(bool disposing)
    {
        speakers.Dispose();
        painter?.Dispose();
        base.Dispose(disposing);
    }

    protected override void LoadContent()
    {
        painter = new(GraphicsDevice);
        painter.Textures.Expect(stage.Letters.Pages.Concat(stage.Pictures.Pages));
        sdl = new(stage, ToStage);
        sdl.FullScreenAsked += graphics.ToggleFullScreen;
        lastUpdate = Stopwatch.GetTimestamp();
    }

    protected override void Update(GameTime gameTime)
    {
        long now = Stopwatch.GetTimestamp();
        TimeSpan passed = Stopwatch.GetElapsedTime(lastUpdate, now);
        lastUpdate = now;
        stage.Advance(passed.TotalSeconds);
        speakers.Update();
    }

    protected override void Draw(GameTime gameTime)
    {
        Show(stage);
        Drawn?.Invoke(++Pictures);
        painter!.Textures.GoAhead();
    }

    private void Show(Stage game)
    {
        GraphicsDevice.Clear(Microsoft.Xna.Framework.Color.Black);
        GraphicsDevice.Viewport = Screen();
        game.Draw(canvas);
        painter!.Draw(canvas);
    }

    // The virtual screen keeps its shape; what is left of the window stays black.
    private Viewport Screen()
    {
        PresentationParameters window = GraphicsDevice.PresentationParameters;
        float scale = MathF.Min(window.BackBufferWidth / 320f, window.BackBufferHeight / stage.Height);
        int width = (int)MathF.Round(320 * scale);
        int height = (int)MathF.Round(stage.Height * scale);
        return new((window.BackBufferWidth - width) / 2, (window.BackBufferHeight - height) / 2, width, height);
    }

    private System.Numerics.Vector2 ToStage(int x, int y)
    {
        Viewport screen = Screen();
        float scale = 320f / screen.Width;
        return new((x - screen.X) * scale, (screen.Y - y) * scale);
    }
}
