namespace Rosette.Client;

/// <summary>Rays of light that turn slowly behind a prize.</summary>
public sealed class Rays : Sprite
{
    private const float DegreesASecond = 9;

    public Rays(float diameter) : base("rays")
    {
        Size = new(diameter);
        Glows = true;
        Preload(Picture!.Texture);
    }

    protected override void Update() => Angle += DegreesASecond * App.Current.Clock.Delta;
}
