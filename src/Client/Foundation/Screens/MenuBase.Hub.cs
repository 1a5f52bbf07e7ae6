namespace Rosette.Client;

/// <summary>
/// A screen can be a hub, which shows sub-screens one at a time in place of its own children. Sub-screens are created on
/// first use and kept.
/// <code>Tapped = () => Run(Enter&lt;SellHorseSelect&gt;())</code>
/// </summary>
public abstract partial class MenuBase
{
    // This hub's entries on the title bar's back stack, oldest first.
    private readonly List<Action> backSteps = [];

    // What the hub had when it last left, in case that screen change is cancelled.
    private (MenuBase? Shown, Action[] BackSteps) beforeLeaving = (null, []);
    private int timesLeft;

    /// <summary>The sub-screen that is shown on this hub.</summary>
    protected MenuBase? Shown { get; private set; }

    /// <summary>
    /// Calls <see cref="Out"/> and waits until the screen has left and finished loading. After a <see cref="ForceBreak"/>
    /// it slides back in unchanged, without a call of <see cref="In"/>, and the result is false.
    /// </summary>
    public async Routine<bool> TryLeave()
    {
        await Until(static () => IsFinished);
        if (HasLeft)
            return true;

        ScrollArea? scrolled = CommonScrollBar.Instance.Area;
        Transition.IsBroken = false;
        Out();
        await Until(static () => IsFinished || IsForceBreak);
        if (!IsForceBreak)
            return true;

        SlideBack();
        CommonScrollBar.Instance.Area = scrolled;
        return false;
    }

    /// <summary>Replaces what is shown by a sub-screen and waits until it has arrived. Null if the change was cancelled.</summary>
    /// <param name="prepare">Gives the next screen its data before it comes in.</param>
    protected Routine<T?> Switch<T>(Action<T>? prepare = null) where T : MenuBase, new() => Change(prepare, addsBackStep: false);

    /// <summary>Switches one level deeper: the back button returns to the previous sub-screen, or to the hub's own children.</summary>
    /// <inheritdoc cref="Switch{T}"/>
    protected Routine<T?> Enter<T>(Action<T>? prepare = null) where T : MenuBase, new() => Change(prepare, addsBackStep: true);

    /// <summary>Forgets the levels that were entered: the back button then leaves the hub.</summary>
    protected void DropBackSteps()
    {
        foreach (Action step in backSteps)
            TitleBoardManager.Instance.RemoveCallback(step);
        backSteps.Clear();
    }

    private async Routine<T?> Change<T>(Action<T>? prepare, bool addsBackStep) where T : MenuBase, new()
    {
        MenuBase? previous = Shown;
        if (!await MakeRoom())
            return null;

        T? next = Children.OfType<T>().FirstOrDefault();
        if (next == null)
            Add(next = new T());
        if (addsBackStep && (previous != null || Parts.Any()))
            AddBackStep(previous);
        TitleBar.Plain.Show();
        prepare?.Invoke(next);
        await Bring(next);
        return next;
    }

    private void AddBackStep(MenuBase? previous)
    {
        void Step()
        {
            backSteps.Remove(Step);
            Run(Return(previous));
        }

        backSteps.Add(Step);
        TitleBoardManager.Instance.AddCallback(Step);
    }

    private async Routine Return(MenuBase? previous)
    {
        if (await MakeRoom())
        {
            TitleBar.Plain.Show();
            await Bring(previous);
        }
        else if (!HasLeft)
        {
            AddBackStep(previous);
        }
    }

    /// <summary>
    /// Slides out the sub-screen or the hub's own children. False after a break, or if the hub itself has left meanwhile.
    /// </summary>
    private async Routine<bool> MakeRoom()
    {
        int leftBefore = timesLeft;
        await Until(static () => IsFinished);
        if (timesLeft != leftBefore)
            return false;
        if (Shown != null)
            return await Shown.TryLeave() && timesLeft == leftBefore;

        if (Parts.Any())
        {
            ResetStatus();
            slide = Run(HideParts());
            await Until(static () => IsFinished);
        }

        return timesLeft == leftBefore;
    }

    /// <param name="next">Null for the hub's own children.</param>
    private async Routine Bring(MenuBase? next)
    {
        Shown = next;
        (next ?? this).In();
        await Until(static () => IsFinished);
    }

    /// <summary>The hub leaves: so do its sub-screen and its entries on the back stack.</summary>
    private void LeaveSubScreen(bool immediately)
    {
        timesLeft++;
        beforeLeaving = (Shown, [.. backSteps]);
        DropBackSteps();

        if (Shown is { HasLeft: false } && immediately)
            Shown.OutImmediately();
        else if (Shown is { HasLeft: false })
            Shown.Out();
        Shown = null;
    }

    private void SlideBack()
    {
        // An override of Out may break before anything has moved.
        if (!HasLeft)
            return;

        Shown = beforeLeaving.Shown;
        backSteps.AddRange(beforeLeaving.BackSteps);
        backSteps.ForEach(TitleBoardManager.Instance.AddCallback);
        slide = Run(SlideIn());
        Shown?.SlideBack();
    }
}
