namespace Rosette.Engine;

/// <summary>
/// One running game: a tree of nodes, its clock and its input. Several can run side by side, each on one thread at a time. A frame runs
/// input, starts and updates, routines, tweens and clips with their events, and late updates. Drawing changes nothing.
/// </summary>
public class Stage
{
    /// <summary>Width of the virtual screen, in units.</summary>
    public const float Width = 320;

    [ThreadStatic]
    private static Stage? current;

    private readonly List<Node> destroyed = [];
    private Func<Scene>? nextScene;

    public Stage() => Touches = new(this);

    /// <summary>The game that runs on this thread right now.</summary>
    public static Stage Current => current ?? throw new InvalidOperationException("No game runs on this thread.");

    /// <summary>The root holds the scenes and whatever outlives them.</summary>
    public Node Root { get; } = new();

    /// <summary>The sprites of all atlases, by name.</summary>
    public required PictureBook Pictures { get; init; }

    public required GlyphAtlas Glyphs { get; init; }

    public required Theme Theme { get; init; }

    public Preloads Preloads { get; } = new();

    /// <summary>How many times all scenes have been replaced. The host frees the old scene's textures by it.</summary>
    public int SceneChanges { get; private set; }

    /// <summary>How many times <see cref="HoldUntilDrawn"/> has been called.</summary>
    public int Holds { get; private set; }

    /// <summary>False for a game that runs without a window.</summary>
    public bool HasBeenDrawn { get; private set; }

    public Clock Clock { get; } = new();

    /// <summary>Mixes all sound.</summary>
    public Mixer Mixer { get; } = new();

    public Touches Touches { get; }

    public InputLock InputLock { get; } = new();

    public Keyboard Keyboard { get; } = new();

    /// <summary>The random generator for visual effects. The rules have seeded ones of their own.</summary>
    public Random Random { get; set; } = new();

    /// <summary>Height of the virtual screen.</summary>
    public float Height { get; set; } = 569;

    /// <summary>
    /// True while the window is minimised or the machine sleeps: the host then runs no frames. Losing the focus is neither.
    /// </summary>
    public bool InBackground { get; private set; }

    /// <summary>Called with true when the game goes to the background and with false when it comes back.</summary>
    public event Action<bool>? BackgroundChanged;

    public IEnumerable<Scene> Scenes => Root.Children.OfType<Scene>().Where(static scene => scene.Alive);

    /// <summary>The game wants to end: its host closes the window.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Asks the host to stop time until it has all textures of the next frame, as it does for a new scene.</summary>
    public void HoldUntilDrawn() => Holds++;

    public void Quit() => IsOver = true;

    /// <summary>Replaces all scenes with the next frame. Other children of the <see cref="Root"/> stay.</summary>
    public void Load(Func<Scene> scene) => nextScene = scene;

    /// <summary>Loads a scene on top of the others.</summary>
    public T LoadOnTop<T>(T scene) where T : Scene
    {
        Root.Add(scene);
        return scene;
    }

    /// <summary>Resolves a control's caption. A game with text files looks it up there.</summary>
    public virtual string Word(string caption) => caption;

    /// <summary>Runs the frames that are due after this many real seconds.</summary>
    public void Advance(double seconds)
    {
        for (int steps = Clock.StepsFor(seconds); steps > 0; steps--)
            Frame();
    }

    public void Frame()
    {
        using (Enter())
        {
            Clock.Begin();

            // Before the updates, so that a new scene has started when it is first seen.
            ChangeScene();
            Touches.Deliver();
            Keyboard.Deliver();
            Root.RunUpdate(Clock.Frames);
            Clock.RunRoutines();
            Clock.RunPlaying();
            Root.RunLateUpdate();
            Mixer.Skip(Clock.Step);
            RemoveDestroyed();
            Preloads.Review();
            EndFrame();
            Clock.TakeError()?.Throw();
        }
    }

    /// <summary>Tells the game whether it is in the background. The host says so again and again: no frame runs there.</summary>
    public void SendToBackground(bool away)
    {
        if (!InBackground && !away)
            return;

        using (Enter())
        {
            if (InBackground == away)
            {
                StayInBackground();
                return;
            }

            InBackground = away;
            Touches.Lose();
            BackgroundChanged?.Invoke(away);
        }
    }

    public void Draw(Canvas canvas)
    {
        HasBeenDrawn = true;
        using (Enter())
        {
            canvas.Begin(new(0, 0, Width, -Height));
            Root.RunDraw(canvas);
            canvas.End();
        }
    }

    /// <summary>Makes this the running game of the thread until disposed, as between two frames.</summary>
    public Scope Enter() => new(this);

    /// <summary>Called right before a button's tap handler: the place for the click sound.</summary>
    protected internal virtual void ButtonTapped()
    {
    }

    /// <summary>Called at the end of each frame, after destroyed nodes have been removed.</summary>
    protected virtual void EndFrame()
    {
    }

    /// <summary>Called now and then while the game is in the background.</summary>
    protected virtual void StayInBackground()
    {
    }

    internal void QueueRemoval(Node node) => destroyed.Add(node);

    private void RemoveDestroyed()
    {
        if (destroyed.Count == 0)
            return;

        for (int i = 0; i < destroyed.Count; i++)
            destroyed[i].RemoveFromTree();
        destroyed.Clear();
    }

    private void ChangeScene()
    {
        if (nextScene is not { } create)
            return;

        nextScene = null;
        SceneChanges++;
        HoldUntilDrawn();
        foreach (Scene old in Scenes.ToArray())
            old.Destroy();
        RemoveDestroyed();
        InputLock.Reset();
        Root.Add(create());
    }

    public readonly ref struct Scope
    {
        private readonly Stage? outer;

        internal Scope(Stage stage)
        {
            outer = current;
            current = stage;
        }

        public void Dispose() => current = outer;
    }
}

/// <summary>A part of the game that is loaded and left as a whole.</summary>
public class Scene : Node;
