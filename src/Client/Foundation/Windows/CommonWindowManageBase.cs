namespace Rosette.Client;

/// <summary>A screen that looks like a dialog: it slides like any screen and handles its buttons itself.</summary>
public abstract class CommonWindowManageBase : MenuBase
{
    private WindowPanel? window;

    /// <summary>Builds the dialog from the texts under the screen's class name.</summary>
    /// <param name="detail">Replaces the class's own detail text.</param>
    protected void SetWindow(string? detail = null, Vector2? size = null)
    {
        window?.Destroy();
        window = new WindowPanel(GetType().Name, detail, size)
        {
            At = new(App.Width / 2, -App.Current.Height / 2),
            Chosen = TouchBtn,
        };
        Add(window);
    }

    protected abstract void TouchBtn(int index);
}
