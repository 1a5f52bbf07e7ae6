namespace Rosette.Client;

/// <summary>
/// A screen can be a hub, which shows other screens on itself, one at a time. They are made on first use and kept.
/// <code>Tapped = () => Run(Enter&lt;SellHorseSelect&gt;())</code>
/// </summary>
public abstract partial class MenuBase
{
    /// <summary>The screen that is shown on this hub.</summary>
    protected MenuBase? Shown { get; private set; }

    /// <summary>
    /// Lets the shown screen leave and another one come, and waits until it stands. Null if the old one had to stay.
    /// </summary>
    /// <param name="prepare">Tells the next screen what it is about, before it comes in.</param>
    protected async Routine<T?> Switch<T>(Action<T>? prepare = null) where T : MenuBase, new()
    {
        if (!await LetShownOut())
            return null;

        T next = Children.OfType<T>().FirstOrDefault() ?? New<T>();
        prepare?.Invoke(next);
        await Bring(next);
        return next;
    }

    /// <summary>Switches one level deeper: the back button leads back to the screen that was shown before.</summary>
    /// <inheritdoc cref="Switch{T}"/>
    protected async Routine<T?> Enter<T>(Action<T>? prepare = null) where T : MenuBase, new()
    {
        MenuBase? before = Shown;
        T? next = await Switch(prepare);
        if (next != null && before != null)
            TitleBoardManager.Instance.AddCallback(() => Run(Return(before)));
        return next;
    }

    private async Routine Return(MenuBase before)
    {
        if (await LetShownOut())
            await Bring(before);
    }

    private async Routine<bool> LetShownOut()
    {
        await Until(static () => IsFinished);
        Shown?.Out();
        await Until(static () => IsFinished || IsForceBreak);
        return IsFinished;
    }

    private async Routine Bring(MenuBase next)
    {
        Shown = next;
        next.In();
        await Until(static () => IsFinished);
    }

    private T New<T>() where T : MenuBase, new()
    {
        var screen = new T();
        Add(screen);
        return screen;
    }
}
