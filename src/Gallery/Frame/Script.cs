namespace Rosette.Gallery;

/// <summary>Leads a screen to the state that a page is to show, once it has arrived.</summary>
internal sealed class Script(Func<Routine> steps) : Node
{
    public static Scene Opens<T>(SamplePlayer player, Func<T, Routine> steps) where T : MenuBase, new() => player.Opens(() =>
    {
        var screen = new T();
        screen.Add(new Script(() => steps(screen)));
        return screen;
    });

    /// <summary>Runs the steps over an empty screen.</summary>
    public static Scene Over(SamplePlayer player, Func<Routine> steps) => Opens<EmptyScreen>(player, _ => steps());

    /// <summary>Taps the button that has this caption.</summary>
    public static void Tap(Node screen, string caption) =>
        screen.All<Button>().First(button => !button.SuspendedInTree && button.Caption?.Text == caption).Tap();

    protected override void Start() => Run(Play());

    private async Routine Play()
    {
        await Until(static () => MenuBase.IsFinished);
        await steps();
    }

    private sealed class EmptyScreen : MenuBase;
}
