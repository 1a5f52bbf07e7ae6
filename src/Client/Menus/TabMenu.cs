namespace Rosette.Client.Menus;

/// <summary>
/// The hub behind a tab: a table of routes from its phases to screens. The first phase is its top page, and the back button
/// leads there from all others.
/// </summary>
public abstract class TabMenu<TPhase> : TopMenu<TPhase> where TPhase : struct, Enum
{
    /// <summary>The phase that is shown.</summary>
    public TPhase CurPhase { get; private set; }

    public override void In()
    {
        base.In();
        Run(Open(Destination));
    }

    public void TouchBack() => ChangePhase(default);

    /// <summary>Loads what the phase needs and changes to it. If that fails, the screen that is shown stays.</summary>
    public void ChangePhase(TPhase phase) => Run(Follow(phase));

    /// <summary>What a row for this phase does; null if the phase has no route.</summary>
    public Action? Opener(TPhase phase) => RouteOf(phase) == null ? null : () => ChangePhase(phase);

    protected abstract Route? RouteOf(TPhase phase);

    /// <summary>A route to a screen.</summary>
    /// <param name="fetch">Asks the server first, for example with <see cref="MenuBase.Request"/>. False ends the route.</param>
    /// <param name="prepare">Gives the screen its data before it comes in.</param>
    protected Route To<T>(Func<Routine<bool>>? fetch = null, Action<T>? prepare = null) where T : MenuBase, new() =>
        phase => Show(phase, fetch, prepare);

    /// <summary>A route that stays on the screen, such as a dialog.</summary>
    protected static Route Does(Func<Routine> action) => _ => action();

    /// <summary>Called between two screens, before the one of this phase comes in.</summary>
    protected virtual void Entering(TPhase phase)
    {
    }

    private static bool IsTop(TPhase phase) => phase.Equals(default(TPhase));

    // A tab is never left empty: where the phase can't be opened, its top page is.
    private async Routine Open(TPhase phase)
    {
        await Follow(phase);
        if (Shown == null && !HasLeft)
            await Follow(default);
    }

    private async Routine Follow(TPhase phase)
    {
        if (RouteOf(phase) is { } route)
            await route(phase);
    }

    private async Routine Show<T>(TPhase phase, Func<Routine<bool>>? fetch, Action<T>? prepare) where T : MenuBase, new()
    {
        if ((fetch != null && !await fetch()) || HasLeft)
            return;

        T? shown = await Switch<T>(screen =>
        {
            Begin(phase);
            prepare?.Invoke(screen);
        });

        // The screen has refused to leave, and the back button has used up its step.
        if (shown == null && !HasLeft && !IsTop(CurPhase) && !TitleBoardManager.Instance.HasCallback)
            TitleBoardManager.Instance.SetCallback(TouchBack);
    }

    private void Begin(TPhase phase)
    {
        CurPhase = phase;
        TitleBoardManager.Instance.ClearCallbacks();
        if (IsTop(phase))
            FooterManager.Instance?.SetFooterAction(TopMenuAttribute.TypeOf(GetType()));
        else
            TitleBoardManager.Instance.AddCallback(TouchBack);
        TitleBar.Plain.Show();
        Entering(phase);
    }

    protected delegate Routine Route(TPhase phase);
}
