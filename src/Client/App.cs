using System.Net;

namespace Rosette.Client;

/// <summary>One running game of Rosette: the node tree and clock of its stage, and its services.</summary>
public sealed class App : Stage
{
    // In real seconds.
    private const double LongestSave = 3;

    private readonly Dictionary<Type, object> services = [];
    private string? launchLink;

    /// <param name="storage">Holds the player's settings and saves. Without one they are kept in memory.</param>
    [System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
    public App(Storage? storage = null)
    {
        // The server is in this program or in the same network, and no proxy leads to either.
        HttpClient.DefaultProxy = new WebProxy();

        Pictures = GameContent.Pictures;
        Glyphs = GameContent.Glyphs;
        Theme = Styles.Theme;
        Storage = storage ?? new();
        Preferences = new(Storage);
        Height = LayoutAdjuster.ChosenHeight(Preferences);
        Mixer.Prepared = SoundManager.Clips;
        Mixer.Volume = SoundManager.Volume;
        Preloads.Add(Root, [Glyphs.LatinPage, .. Pictures.Pages("kit"), .. Pictures.Pages("loading")]);
        BackgroundChanged += OnBackgroundChanged;
    }

    /// <summary>The game that is running on this thread.</summary>
    public static new App Current => (App)Stage.Current;

    /// <summary>The player's files.</summary>
    public Storage Storage { get; }

    public Preferences Preferences { get; }

    /// <summary>Creates the title scene, where the game restarts after an unrecoverable error. An empty scene unless set.</summary>
    public Func<Scene> Title { get; set; } = static () => new Scene();

    public Browser Browser { get; init; } = new();

    /// <summary>Shows a notification on the player's desktop. Null for a game without one.</summary>
    public Action<Notification>? Notify { get; init; }

    public SocialNetwork Facebook { get; set; } = new();

    public SocialNetwork Twitter { get; set; } = new();

    /// <summary>The game server's address. A task, because the embedded server starts while the window opens.</summary>
    public Task<Uri> Server { get; set; } = Task.FromException<Uri>(new InvalidOperationException("This game has no server."));

    /// <summary>Starts the embedded server anew with the newest good copy of its damaged stables.</summary>
    public Func<Task<Uri>>? RestoreServer { get; init; }

    /// <summary>Asks the embedded server for an earlier copy of a player's stable that can't be read. Null with another server.</summary>
    public Func<int, Task<StableCopy?>>? FindCopy { get; init; }

    /// <summary>Asks the embedded server for all its stables, the latest first. Null with another server.</summary>
    public Func<Task<KnownStable[]>>? FindStables { get; init; }

    /// <summary>Proves to the embedded server that this game runs it. Null with another server.</summary>
    public string? HostKey { get; init; }

    /// <summary>Whether the player is on the embedded server, and not a guest on another one.</summary>
    public bool IsAtHome => HostKey != null;

    /// <summary>The player's real-time clock.</summary>
    public TimeProvider WallClock { get; set; } = TimeProvider.System;

    /// <summary>Draws the seeds of races. It is apart from <see cref="Stage.Random"/>, so that no visual effect changes a board.</summary>
    public Random RaceSeeds { get; set; } = new();

    /// <summary>
    /// This game's singleton of a type, created on first use. Static classes such as <see cref="RaceData"/> keep their state here,
    /// so that several games can run in one process.
    /// </summary>
    public T Service<T>() where T : class, new()
    {
        if (!services.TryGetValue(typeof(T), out object? one))
            services[typeof(T)] = one = new T();
        return (T)one;
    }

    /// <summary>
    /// The single node of a type that is drawn over the scenes, such as the loading sign. It is created on first use and destroyed
    /// with the scene.
    /// </summary>
    public T Overlay<T>() where T : Node, new()
    {
        Overlays overlays = Root.Child<Overlays>() ?? LoadOnTop(new Overlays());
        T? node = overlays.Child<T>();
        if (node == null)
            overlays.Add(node = new T());
        return node;
    }

    /// <summary>Gives the game a link from outside, from any thread. Only an <see cref="Invitation"/> has an effect.</summary>
    public void OpenLink(string link) => Volatile.Write(ref launchLink, link);

    /// <summary>The link that has come last, once. Empty if there is none.</summary>
    internal string TakeLaunchLink() => Interlocked.Exchange(ref launchLink, null) ?? "";

    /// <summary>
    /// Saves what the last screen would save on leaving. The host calls it once the window is closed: the game runs on until the server
    /// has answered, but not for long.
    /// </summary>
    public void SaveChanges()
    {
        Routine<bool>? saving;
        using (Enter())
        {
            BadgeManager.UpdateNewHorseIds();
            BadgeManager.UpdateNewLeiIds();
            saving = MenuBase.CurMenuBase?.SaveChanges();
        }

        for (double end = Clock.RealTime + LongestSave; saving?.IsCompleted == false && Clock.RealTime < end;)
        {
            Frame();
            Thread.Sleep(TimeSpan.FromSeconds(Clock.Step));
        }
    }

    /// <summary>Fades to the title scene. Never completes: its caller ends with the old scene.</summary>
    public async Routine ReturnTitle()
    {
        NetworkManager.ResetChangeDate();
        await FadeTo(Title, FadeControl.UsualTime);
    }

    /// <summary>Fades to black, or another colour, and loads the next scene. Never completes.</summary>
    public async Routine FadeTo(Func<Scene> scene, float seconds, Color? color = null)
    {
        using IDisposable hold = InputLock.Hold("scene change");
        await FadeControl.FadeStart(FadeType.Out, color ?? Color.Black, seconds).Done;
        await ChangeScene(scene);
    }

    /// <summary>Loads the next scene without a fade. Never completes.</summary>
    public async Routine ChangeScene(Func<Scene> scene)
    {
        LoadingManager.Pause();

        // The old scene stays until the next frame.
        using IDisposable hold = InputLock.Hold("scene change");
        Load(scene);
        await Routine.Until(static () => false);
    }

    /// <summary>
    /// Resolves a caption. One that looks like a text path, such as "farm/sell", must exist; any other is shown as it is.
    /// </summary>
    public override string Word(string caption)
    {
        if (TextManager.TryGetText(caption, TextType.Normal, out string? text))
            return text;

        bool isPath = caption.Contains('/') && char.IsAsciiLetterLower(caption[0]) && !caption.AsSpan().ContainsAny(" :.");
        return isPath ? TextManager.GetText(caption) : caption;
    }

    protected override void ButtonTapped() => SoundManager.PlaySe(SeType.ButtonTap);

    protected override void EndFrame()
    {
        if (Volatile.Read(ref launchLink) != null)
            SchemeEvent.Instance.AssignmentFromSchemeToLocalcode();

        if (Preferences.Trouble == null)
        {
            Clock.Watch(Preferences.FlushAsync());
            return;
        }

        // After a failed write, retry only when the player has closed the disk-full dialog.
        if (CommonWindow.IsActive)
            return;

        Preferences.Flush();
        if (Preferences.Trouble is { } reason)
            _ = CommonWindow.Ask("DiskFull", TextManager.Format("DiskFull/detail", TextType.CommonWindow, reason));
    }

    protected override void StayInBackground() => LocalNotifyManager.ShowDue();

    private void OnBackgroundChanged(bool isInBackground)
    {
        LocalNotifyManager.OnBackgroundChanged(isInBackground);
        if (isInBackground)
            return;

        Root.Run(IgnoreRestoringClick());
        SchemeEvent.Instance.AssignmentFromSchemeToLocalcode();
    }

    private async Routine IgnoreRestoringClick()
    {
        using IDisposable hold = InputLock.Hold("back from the background");
        await Wait.Frame;
    }

    private sealed class Overlays : Scene
    {
        // Every scene gets the tap effect.
        public Overlays() => Add(new TapEffectManager());
    }
}
