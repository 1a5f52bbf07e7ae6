namespace Rosette.Client;

/// <summary>Passes a screen's info line to the footer, so that screens don't depend on the footer itself.</summary>
public sealed class FooterTicker : Node
{
    public static FooterTicker Instance => App.Current.Overlay<FooterTicker>();

    /// <summary>Where the line is shown. Set by the footer; null in a scene without one.</summary>
    public InfoBar? Bar { get; set; }

    /// <summary>Shows the info line of a screen, by its class name; an empty line if it has none.</summary>
    public void SetInfoText(string format) => Bar?.Text = TextManager.TryGetText(format, TextType.InfoBar, out string? text) ? text : "";
}
