namespace Rosette.Client.Horses;

/// <summary>The gleam that now and then runs over the card of a horse with eight stars.</summary>
public sealed class CardGleam : Sprite
{
    private const int Rate = 20;
    private const int FramesPerRound = 3 * Rate;

    private readonly Picture[] gleam = App.Current.Pictures.Frames("card-gleam");

    protected override void Update()
    {
        int frame = (int)(App.Current.Clock.Time * Rate % FramesPerRound);
        Picture = frame < gleam.Length ? gleam[frame] : null;
    }
}
