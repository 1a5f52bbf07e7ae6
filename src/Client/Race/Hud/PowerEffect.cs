namespace Rosette.Client.Racing;

/// <summary>The star that spins behind a horse's card while it gathers points, in the colours that feed it.</summary>
public sealed class PowerEffect : Node
{
    private const float FadeTime = 0.5f;
    private const float Side = 72;

    /// <summary>More points than these make the star larger.</summary>
    private const int FewPoints = 100;

    private static readonly Clip<PowerEffect> Spin = new(0.5, Wrap.Loop)
    {
        { (power, angle) => power.Angle = angle, Ease.Linear, (0, 360), (0.5, 0) },
    };

    private readonly Sprite sub = new() { Size = new(Side), Angle = 18 };
    private readonly Sprite main = new() { Size = new(Side) };
    private float zoom;

    public PowerEffect()
    {
        Add(sub, main);
        Alpha = 0;
    }

    /// <summary>An element that has brought no points is <see cref="HorseElement.None"/>.</summary>
    public void Show(HorseElement element, HorseElement subElement, int points, bool isLeader)
    {
        Paint(main, element);
        Paint(sub, subElement);
        if (zoom > 0)
            return;

        zoom = 1 + (points > FewPoints ? 0.5f : 0) + (isLeader ? 0.5f : 0);
        this.Play(Spin);
        Fade(1.5f * zoom, zoom, alpha: 1);
    }

    public void Hide()
    {
        if (zoom > 0)
            Fade(zoom, 1.5f * zoom, alpha: 0).Ended = () => this.Stop(Spin);
        zoom = 0;
    }

    private static void Paint(Sprite star, HorseElement element)
    {
        star.Active = element != HorseElement.None;
        if (star.Active)
            star.Show("power", element - HorseElement.Fire);
    }

    private Tween Fade(float fromZoom, float toZoom, float alpha)
    {
        StopTweens();
        Zoom = fromZoom;
        ScaleTo(toZoom, FadeTime, Ease.Linear);
        return FadeTo(alpha, FadeTime, Ease.Linear);
    }
}
