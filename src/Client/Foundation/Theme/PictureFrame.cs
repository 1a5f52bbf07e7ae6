namespace Rosette.Client;

/// <summary>The golden frame around a picture. It lies over the picture's square corners.</summary>
public sealed class PictureFrame : Sprite
{
    /// <summary>How far it reaches beyond the picture.</summary>
    public const float Rim = 3;

    public PictureFrame(Vector2 picture) : base("banner-frame")
    {
        Size = picture + new Vector2(2 * Rim);
        Preload("home");
    }
}
