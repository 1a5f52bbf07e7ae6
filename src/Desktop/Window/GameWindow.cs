using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Hosts a game in a window: passes on input, advances the time and draws.</summary>
public class GameWindow : Game
{
    // A longer gap between two updates means that the machine has slept.
    private static readonly TimeSpan SleepGap = TimeSpan.FromSeconds(10);

    // How long a frame may spend on the textures it lacks: little while the game runs, more while a new scene waits for them.
    private static readonly TimeSpan UploadTime = TimeSpan.FromMilliseconds(4), SceneUploadTime = TimeSpan.FromMilliseconds(12);

    // A frame whose steps have taken longer than this uploads nothing, unless several such frames follow each other.
    private static readonly TimeSpan BusyTime = TimeSpan.FromMilliseconds(6);
    private const int MostBusyFrames = 3;

    private readonly Stage stage;
    private readonly Canvas canvas = new();
    private readonly GraphicsDeviceManager graphics;
    private readonly Speakers speakers;
    private readonly Sdl sdl;
    private WindowPlace place;
    private int drawnFrames;
    private int drawnScene = -1;
    private int drawnHold;
    private int busyFrames;
    private TimeSpan stepTime;
    private bool isLoadingScene;
    private long lastUpdate;
    private DateTime lastWallTime = DateTime.UtcNow;
    private CanvasRenderer? renderer;
    private volatile bool isCalled;

    /// <param name="place">Where the window was last.</param>
    public GameWindow(Stage stage, WindowPlace? place = null)
    {
        NativeHeap.ReturnLargeBlocks();
        XErrors.Survive();
        CodeWarmUp.Begin(stage.GetType().Assembly);
        this.stage = stage;
        sdl = new(stage, ToStage);
        this.place = WindowPlace.On(Sdl.Screens(), place, Stage.Width / stage.Height);
        speakers = new(stage.Mixer);
        graphics = new(this)
        {
            PreferredBackBufferWidth = this.place.Width,
            PreferredBackBufferHeight = this.place.Height,
            GraphicsProfile = GraphicsProfile.HiDef,
            SynchronizeWithVerticalRetrace = true,
            HardwareModeSwitch = false,
        };

        // A pass into a texture, once the frame is drawn, leaves it as it is.
        graphics.PreparingDeviceSettings += static (_, settings) =>
            settings.GraphicsDeviceInformation.PresentationParameters.RenderTargetUsage = RenderTargetUsage.PreserveContents;
        Window.Title = "Rosette";
        Window.AllowUserResizing = true;
        IsMouseVisible = true;
        IsFixedTimeStep = true;
        TargetElapsedTime = TimeSpan.FromSeconds(Clock.Step);

        // Losing the focus is no reason to slow down.
        InactiveSleepTime = TimeSpan.Zero;

        // The first frame's textures are decoded while the window opens.
        stage.Frame();
        stage.Draw(canvas);
        CanvasRenderer.Decode(canvas);
    }

    /// <summary>Called after each drawn frame, with the number of frames so far.</summary>
    public Action<int>? Drawn { get; set; }

    /// <summary>Called with a link that the system brings to the window, as macOS does.</summary>
    public Action<string>? LinkOpened { get => sdl.LinkOpened; set => sdl.LinkOpened = value; }

    /// <summary>The window's place; in full screen or maximised, the one it would return to.</summary>
    public WindowPlace Place => place with { FullScreen = graphics.IsFullScreen };

    private (int Width, int Height) Size => Sdl.WindowSize(Window.Handle);

    // Where the frame begins. Linux adds the frame when it shows the window, and that moves the inside.
    private Point Corner
    {
        get => Window.Position - FrameEdge;
        set => Window.Position = value + FrameEdge;
    }

    private Point FrameEdge
    {
        get
        {
            (int left, int top, _, _) = Sdl.FrameOf(Window.Handle);
            return new(left, top);
        }
    }

    /// <summary>Shows the window over all others, also when it is minimised. Can be called from any thread.</summary>
    public void ComeForward() => isCalled = true;

    /// <summary>Takes the closed window off the screen, and stops its sound.</summary>
    public void Hide()
    {
        speakers.IsPaused = true;
        Sdl.Hide(Window.Handle);
    }

    /// <summary>
    /// Writes a screenshot of a game, this one or another, as a PNG file. Call it from <see cref="Drawn"/>. If the screen is all of one
    /// colour, it writes nothing and returns false.
    /// </summary>
    public bool Save(Stage game, string file)
    {
        renderer!.Textures.Waits = true;
        Show(game);
        PresentationParameters buffer = GraphicsDevice.PresentationParameters;
        (int width, int height) = (buffer.BackBufferWidth, buffer.BackBufferHeight);
        Microsoft.Xna.Framework.Color[] pixels = new Microsoft.Xna.Framework.Color[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        if (!pixels.AsSpan().ContainsAnyExcept(pixels[0]))
            return false;

        using Texture2D copy = new(GraphicsDevice, width, height);
        copy.SetData(pixels);
        using FileStream stream = File.Create(file);
        copy.SaveAsPng(stream, width, height);
        return true;
    }

    protected override void Dispose(bool disposing)
    {
        speakers.Dispose();
        renderer?.Dispose();
        base.Dispose(disposing);
    }

    protected override void LoadContent()
    {
        Sdl.SetMinimumSize(Window.Handle, WindowPlace.LeastWidth, WindowPlace.LeastHeight);
        Corner = new(place.X, place.Y);
        if (place.FullScreen)
            graphics.ToggleFullScreen();

        renderer = new(GraphicsDevice);

        // The first frame still has the window's old size, so an empty one is presented.
        GraphicsDevice.Clear(Microsoft.Xna.Framework.Color.Black);
        GraphicsDevice.Present();
        lastUpdate = Stopwatch.GetTimestamp();
    }

    protected override void Update(GameTime gameTime)
    {
        // Also while it is minimised.
        if (stage.IsOver)
            Exit();

        if (isCalled)
        {
            isCalled = false;
            sdl.Raise(Window.Handle);
        }

        if (sdl.TakeFullScreenToggle())
            ToggleFullScreen();
        else if (!graphics.IsFullScreen && !Sdl.IsMaximised(Window.Handle) && drawnFrames > 1)
            place = new(Corner.X, Corner.Y, Size.Width, Size.Height);

        DateTime wallTime = DateTime.UtcNow;
        stage.SendToBackground(sdl.IsMinimised || wallTime - lastWallTime > SleepGap);
        speakers.IsPaused = stage.InBackground;
        lastWallTime = wallTime;

        // In the background time stands still, and the loop sleeps.
        InactiveSleepTime = stage.InBackground ? TimeSpan.FromSeconds(0.1) : TimeSpan.Zero;
        long now = Stopwatch.GetTimestamp();
        TimeSpan passed = Stopwatch.GetElapsedTime(lastUpdate, now);
        lastUpdate = now;
        if (stage.InBackground)
        {
            SuppressDraw();
            return;
        }

        float shape = stage.Height;
        if (!isLoadingScene)
            Advance(passed);
        if (stage.Height != shape)
            MoveTo(place.Reshaped(Sdl.Screens(Window.Handle), Stage.Width / stage.Height));
        if (stage.Keyboard.Focus is { } field)
            PlaceInputMethod(field);
    }

    // The way back from full screen leads to the preferred size, but the player may have given the window another one since.
    private void ToggleFullScreen()
    {
        graphics.PreferredBackBufferWidth = place.Width;
        graphics.PreferredBackBufferHeight = place.Height;
        graphics.ToggleFullScreen();
        MoveTo(place);
    }

    // A step that builds a screen may take a frame or two. Catching up on those would only add to the hitch.
    private void Advance(TimeSpan passed)
    {
        stage.Advance(passed.TotalSeconds);
        TimeSpan taken = Stopwatch.GetElapsedTime(lastUpdate);
        stepTime += taken;
        if (taken >= TargetElapsedTime)
            lastUpdate = Stopwatch.GetTimestamp();
    }

    private TimeSpan TakeUploadTime()
    {
        busyFrames = stepTime > BusyTime && busyFrames < MostBusyFrames ? busyFrames + 1 : 0;
        stepTime = TimeSpan.Zero;
        return busyFrames > 0 ? TimeSpan.Zero : isLoadingScene ? SceneUploadTime : UploadTime;
    }

    private void PlaceInputMethod(TextField field)
    {
        Viewport screen = ViewportOf(stage, Size.Width, Size.Height);
        float scale = screen.Width / Stage.Width;
        Box box = field.Extent.Through(field.ToStage);
        sdl.SetTextInputArea(
            screen.X + (int)(box.Left * scale), screen.Y - (int)(box.Top * scale), (int)(box.Width * scale), (int)(box.Height * scale));
    }

    // A full screen stays one; the window that it returns to has the new size and position.
    private void MoveTo(WindowPlace next)
    {
        place = next;
        if (graphics.IsFullScreen)
            return;

        if (Size != (place.Width, place.Height))
        {
            graphics.PreferredBackBufferWidth = place.Width;
            graphics.PreferredBackBufferHeight = place.Height;
            graphics.ApplyChanges();
        }

        Corner = new(place.X, place.Y);
    }

    protected override void Draw(GameTime gameTime)
    {
        Textures textures = renderer!.Textures;
        textures.Waits = true;
        if (drawnFrames == 1)
            CompileShaders();

        // The first frame is shown whole: the curtain that hides what is missing is a picture, too.
        textures.Waits = drawnFrames == 0;
        textures.Upload(TakeUploadTime(), stage.Preloads);
        long misses = textures.Misses;
        Show(stage);

        // Time stands still for a new scene until its first frame is complete.
        bool isNewScene = drawnScene != stage.SceneChanges;
        drawnScene = stage.SceneChanges;
        isLoadingScene = (drawnHold != stage.Holds || isLoadingScene) && textures.Misses > misses;
        drawnHold = stage.Holds;
        textures.Trim(stage.Preloads, isNewScene);
        if (isNewScene)
            NativeHeap.Trim();
        drawnFrames++;
        Drawn?.Invoke(drawnFrames);

        // Now the window has its frame, which needs room too.
        if (drawnFrames == 1)
            MoveTo(WindowPlace.On(Sdl.Screens(Window.Handle), place, Stage.Width / stage.Height));
    }

    private void CompileShaders()
    {
        Stage samples = ShaderSamples.For(stage);
        Show(samples);

        // The device is now in another state, for which a driver compiles some of them again.
        Show(samples);
    }

    private void Show(Stage game)
    {
        GraphicsDevice.Clear(Microsoft.Xna.Framework.Color.Black);
        PresentationParameters buffer = GraphicsDevice.PresentationParameters;
        (buffer.BackBufferWidth, buffer.BackBufferHeight) = Sdl.DrawableSize(Window.Handle);
        GraphicsDevice.Viewport = ViewportOf(game, buffer.BackBufferWidth, buffer.BackBufferHeight);
        game.Draw(canvas);
        renderer!.Draw(canvas);
    }

    // The virtual screen keeps its aspect ratio; the rest of the window stays black.
    private static Viewport ViewportOf(Stage game, int windowWidth, int windowHeight)
    {
        float scale = MathF.Min(windowWidth / Stage.Width, windowHeight / game.Height);
        int width = (int)MathF.Round(Stage.Width * scale);
        int height = (int)MathF.Round(game.Height * scale);
        return new((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    private System.Numerics.Vector2 ToStage(int x, int y)
    {
        Viewport screen = ViewportOf(stage, Size.Width, Size.Height);
        float scale = Stage.Width / screen.Width;
        return new((x - screen.X) * scale, (screen.Y - y) * scale);
    }
}
