namespace Rosette.Client.Menus;

/// <summary>The header or the footer. Screens that need the whole screen hide it, and hiding nests.</summary>
public abstract class MenuBar : Node
{
    private int hideCount;

    public void Hide() => SetHideCount(hideCount + 1);

    /// <param name="isAbsolute">Undoes every <see cref="Hide"/>, not only the last.</param>
    public void Show(bool isAbsolute = false) => SetHideCount(isAbsolute ? 0 : Math.Max(0, hideCount - 1));

    private void SetHideCount(int count)
    {
        hideCount = count;
        Suspended = count > 0;
    }
}
