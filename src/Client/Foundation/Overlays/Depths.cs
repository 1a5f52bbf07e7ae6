namespace Rosette.Client;

/// <summary>Who lies before whom: smaller is nearer.</summary>
public static class Depths
{
    public const float BackGround = 100;
    public const float TitleBoard = -20;
    public const float Window = -100;
    public const float Loading = -200;
    public const float Sparks = -210;
    public const float Fade = -220;

    /// <summary>Errors lie in front of everything: the player must be able to answer them.</summary>
    public const float Assert = -240;
}
