namespace Rosette.Client;

/// <summary>A screen that is a dialog: it slides in and out like others, and its buttons are its own.</summary>
public abstract class CommonWindowManageBase : MenuBase
{
    private WindowPanel? window;

    /// <summary>Fills the screen with the texts of its class.</summary>
    /// <param name="detail">Takes the place of the class's own detail.</param>
    protected void SetWindow(string? detail = null, Vector2? size = null)
    {
        window?.Destroy();
        window = new WindowPanel(GetType().Name, detail, size)
        {
            At = new(GlobalConfig.DefaultWindowWidth / 2, -GlobalConfig.DefaultWindowHeight / 2),
            Chosen = TouchBtn,
        };
        Add(window);
    }

    protected abstract void TouchBtn(int index);
}
