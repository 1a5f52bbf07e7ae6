using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Shows a running game in a window: passes on what the player does, draws, and sees to it that time goes on.</summary>
public class GameWindow : Game
{
    // A longer silence means that the machine has slept.
    private static readonly TimeSpan Nap = TimeSpan.FromSeconds(10);

    // How long a frame may spend on the textures it lacks: little while the game runs, more while a new scene waits for them.
    private static readonly TimeSpan UploadTime = TimeSpan.FromMilliseconds(4), SceneUploadTime = TimeSpan.FromMilliseconds(16);

    private readonly Stage stage;
    private readonly Canvas canvas = new();
    private readonly GraphicsDeviceManager graphics;
    private readonly Speakers speakers;
    private readonly Sdl sdl;
    private WindowPlace place;
    private int pictures;
    private int drawnScene = -1;
    private bool isLoadingScene;
    private long lastUpdate;
    private DateTime lastSeen = DateTime.UtcNow;
    private FlatPainter? painter;

    /// <param name="place">Where the window shall stand. Without one, or if that is out of sight, it finds a good place itself.</param>
    public GameWindow(Stage stage, WindowPlace? place = null)
    {
        NativeHeap.ReturnLargeBlocks();
        this.stage = stage;
        sdl = new(stage, ToStage);
        this.place = place is { } wanted && Sdl.Shows(wanted) ? wanted : Sdl.GoodPlace(320 / stage.Height);
        speakers = new(stage.Mixer);
        graphics = new(this)
        {
            PreferredBackBufferWidth = this.place.Width,
            PreferredBackBufferHeight = this.place.Height,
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
        FlatPainter.Decode(canvas);
    }

    /// <summary>Called after each picture with the number of pictures so far.</summary>
    public Action<int>? Drawn { get; set; }

    /// <summary>Where the window stands; in full screen where it would return to.</summary>
    public WindowPlace Place => place with { FullScreen = graphics.IsFullScreen };

    /// <summary>
    /// Writes the picture of a game, this one or another, as a PNG file. Call it while the window draws. If there is
    /// nothing to see, it writes nothing and returns false.
    /// </summary>
    public bool Save(Stage game, string file)
    {
        painter!.Textures.Waits = true;
        Show(game);
        (int width, int height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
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
        painter?.Dispose();
        base.Dispose(disposing);
    }

    protected override void LoadContent()
    {
        Sdl.SetSmallest(Window.Handle, 360, 540);
        Window.Position = new(place.X, place.Y);
        if (place.FullScreen)
            graphics.ToggleFullScreen();

        painter = new(GraphicsDevice);

        // The first picture is as large as the window was before: an empty one, then.
        GraphicsDevice.Clear(Microsoft.Xna.Framework.Color.Black);
        GraphicsDevice.Present();
        lastUpdate = Stopwatch.GetTimestamp();
    }

    protected override void Update(GameTime gameTime)
    {
        if (sdl.TakeFullScreenWish())
            graphics.ToggleFullScreen();
        else if (!graphics.IsFullScreen && pictures > 1)
            place = new(Window.Position.X, Window.Position.Y, Window.ClientBounds.Width, Window.ClientBounds.Height);

        DateTime seen = DateTime.UtcNow;
        stage.SendToBackground(sdl.IsMinimised || seen - lastSeen > Nap);
        lastSeen = seen;

        // Nobody looks: time stands still, and the machine may rest.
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
            stage.Advance(passed.TotalSeconds);
        if (stage.Height != shape && !graphics.IsFullScreen)
            TakeShape();
        if (stage.IsOver)
            Exit();
        if (stage.Keyboard.Focus is { } field)
            WriteIn(field);
        speakers.Update();
    }

    private void WriteIn(TextField field)
    {
        Viewport screen = Screen(stage, Window.ClientBounds.Width, Window.ClientBounds.Height);
        float scale = screen.Width / 320f;
        Box box = field.Extent.Through(field.ToStage);
        sdl.WriteAt(screen.X + (int)(box.Left * scale), screen.Y - (int)(box.Top * scale), (int)(box.Width * scale), (int)(box.Height * scale));
    }

    // The player has chosen another layout: the window stays as high as it is.
    private void TakeShape()
    {
        graphics.PreferredBackBufferHeight = Window.ClientBounds.Height;
        graphics.PreferredBackBufferWidth = (int)MathF.Round(Window.ClientBounds.Height * 320 / stage.Height);
        graphics.ApplyChanges();
    }

    protected override void Draw(GameTime gameTime)
    {
        Textures textures = painter!.Textures;
        textures.Waits = true;
        if (pictures == 1)
            painter.WarmUp();

        textures.Waits = false;
        textures.Upload(isLoadingScene ? SceneUploadTime : UploadTime, stage.Preloads);
        long misses = textures.Misses;
        Show(stage);

        // Time stands still for a new scene until its first frame is complete.
        bool isNewScene = drawnScene != stage.SceneChanges;
        drawnScene = stage.SceneChanges;
        isLoadingScene = (isNewScene || isLoadingScene) && textures.Misses > misses;
        textures.Trim(stage.Preloads, isNewScene);
        Drawn?.Invoke(++pictures);

        // The desktop has put a frame around the window and pushed it aside.
        if (pictures == 1 && !graphics.IsFullScreen)
            Window.Position = new(place.X, place.Y);
    }

    private void Show(Stage game)
    {
        GraphicsDevice.Clear(Microsoft.Xna.Framework.Color.Black);
        GraphicsDevice.Viewport = Screen(game, GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        game.Draw(canvas);
        painter!.Draw(canvas);
    }

    // The virtual screen keeps its shape; what is left of the window stays black.
    private static Viewport Screen(Stage game, int windowWidth, int windowHeight)
    {
        float scale = MathF.Min(windowWidth / 320f, windowHeight / game.Height);
        int width = (int)MathF.Round(320 * scale);
        int height = (int)MathF.Round(game.Height * scale);
        return new((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    private System.Numerics.Vector2 ToStage(int x, int y)
    {
        Viewport screen = Screen(stage, Window.ClientBounds.Width, Window.ClientBounds.Height);
        float scale = 320f / screen.Width;
        return new((x - screen.X) * scale, (screen.Y - y) * scale);
    }
}
