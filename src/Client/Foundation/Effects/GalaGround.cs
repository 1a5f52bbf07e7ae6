namespace Rosette.Client;

/// <summary>The ground on which winners stand. Place it where the horse is: its rays spread from there over the whole screen.</summary>
public sealed class GalaGround : Node
{
    /// <summary>How far under the top of the picture its rays begin.</summary>
    private const float Middle = 200;

    private readonly Sprite picture = new("ground-gala") { Anchor = Anchor.Top };

    public GalaGround()
    {
        Preload(picture.Picture!.Texture);
        Add(
            picture,
            new Sprite("glow") { Size = new(400), Color = Colors.Gold, Glows = true },
            new Rays(diameter: 820) { Color = Colors.Gold, Alpha = 0.8f });
    }

    /// <summary>Its place on the screen, which it covers from there.</summary>
    public Vector2 Focus
    {
        set
        {
            float across = 1 + MathF.Abs(2 * value.X / picture.Width - 1), up = -value.Y / Middle;
            float down = (App.Current.Height + value.Y) / (picture.Height - Middle);
            picture.Zoom = MathF.Max(across, MathF.Max(up, down));
            picture.Y = Middle * picture.Zoom;
        }
    }
}
