namespace Rosette.Client.Racing;

/// <summary>Confetti that streams back over the course while the team gathers speed.</summary>
public sealed class PaperRain : Confetti
{
    /// <param name="height">The height of the course.</param>
    public PaperRain(float height)
    {
        At = new(App.Width / 2, 0);
        Spread = new(App.Width * 0.75f, 0);
        Rate = 26;
        Direction = new(240, 300);
        Speed = new(height * 0.5f, height * 0.8f);
        Life = new(0.9f, 1.2f);
        StartSize = new(4.5f, 7.5f);
    }
}
