namespace Rosette.Client;

/// <summary>Spinning pieces of paper in all colours.</summary>
public class Confetti : Particles
{
    private readonly Picture[] papers = App.Current.Pictures.Frames("confetti");

    public Confetti() : base("confetti/0")
    {
        Growth = new(1, 0.7f);
        Spin = new(-500, 500);
    }

    /// <summary>Confetti for <see cref="Burst"/>, which flies about this far.</summary>
    public static Confetti Cannon(float reach) => new()
    {
        Direction = new(-10, 190), Speed = new(reach, 3.5f * reach), Drag = 3, Gravity = new(0, -2 * reach),
        Life = new(0.6f, 0.9f + reach / 150), StartSize = new(4 + reach / 70, 6 + reach / 40), To = Color.White.WithAlpha(0.4f),
    };

    /// <summary>Confetti that falls through the whole screen from its top left corner, so many pieces a second.</summary>
    public static Confetti Rain(float rate)
    {
        var rain = new Confetti
        {
            At = new(160, 6), Spread = new(160, 0), Rate = rate, Life = new(4, 6), Speed = new(45, 80), Direction = new(255, 285),
            StartSize = new(6, 10), Spin = new(-180, 180), To = Color.White.WithAlpha(0.3f),
        };
        rain.Play();
        return rain;
    }

    public void Burst(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Picture = papers[i % papers.Length];
            Emit(1);
        }
    }

    protected override void Update()
    {
        Picture = papers[App.Current.Clock.Frames % papers.Length];
        base.Update();
    }
}
