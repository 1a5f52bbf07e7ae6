namespace Rosette.Client.Horses;

/// <summary>A band with a word on a card. Several words take turns, in step on all cards.</summary>
public sealed class CardBand : Sprite
{
    private const float TurnTime = 1.4f;
    private const float FlipTime = 0.1f;

    private readonly Picture[] words;

    /// <param name="pictures">The name of the numbered pictures.</param>
    /// <param name="frames">Which of them are shown.</param>
    public CardBand(string pictures, IReadOnlyList<int> frames)
    {
        Picture[] all = App.Current.Pictures.Frames(pictures);
        words = [.. frames.Select(frame => all[frame])];
        Frames = frames;
        Turn();
    }

    public IReadOnlyList<int> Frames { get; }

    protected override void Update()
    {
        if (words.Length > 1)
            Turn();
    }

    private void Turn()
    {
        double time = App.Current.Clock.Time;
        Picture = words[(int)(time / TurnTime) % words.Length];
        Size = Picture.Size;

        float share = (float)(time % TurnTime);
        if (words.Length > 1)
            Scale.Y = Scale.X * Math.Min(1, Math.Min(share, TurnTime - share) / FlipTime);
    }
}
