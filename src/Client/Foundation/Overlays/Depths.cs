namespace Rosette.Client;

/// <summary>The depths of the interface's layers; smaller is nearer.</summary>
public static class Depths
{
    public const float BackGround = 100;
    public const float FooterPanel = -10;

    /// <summary>The lowest of the windows that lie over a screen.</summary>
    public const float SubMenu = -25;
    public const float TitleBoard = -80;
    public const float Header = -85;
    public const float Window = -100;
    public const float Loading = -200;
    public const float Sparks = -210;
    public const float Fade = -220;

    /// <summary>Error dialogs are in front of everything, so that they can always be answered.</summary>
    public const float Assert = -240;
}
