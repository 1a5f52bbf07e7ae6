namespace Rosette.Client;

/// <summary>The scene around the menu screens, as far as they need it: this keeps them independent of header and footer.</summary>
public abstract class MenuFrame : Scene
{
    /// <summary>The lower edge of the title bar, and the height of the footer.</summary>
    public const float Top = -85;
    public const float FooterHeight = 66;

    protected MenuFrame() => App.Current.Service<Latest>().Frame = this;

    /// <summary>Null in a scene without menus.</summary>
    public static MenuFrame? Current => App.Current.Service<Latest>().Frame is { Alive: true } frame ? frame : null;

    /// <summary>The room between title bar and footer.</summary>
    public static Box Area => new(0, Top, App.Width, FooterHeight - App.Current.Height);

    /// <summary>Shows the footer's line for a screen, by its class name; an empty line if it has none.</summary>
    /// <param name="isTextManager">False if this is the line itself.</param>
    public abstract void SetInfoText(string format, bool isTextManager = true);

    /// <summary>Tidies up after a screen. Called whenever one starts to slide out.</summary>
    public abstract void ResetStatus();

    private sealed class Latest
    {
        public MenuFrame? Frame { get; set; }
    }
}
