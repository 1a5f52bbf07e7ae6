namespace Rosette.Client.Puzzle;

/// <summary>An animation that plays once and is gone.</summary>
public sealed class Flash : Sprite
{
    public Flash(string animation, float seconds)
    {
        Animate(animation, App.Current.Pictures.Frames(animation).Length / seconds, loop: false);
        CycleEnded = Destroy;
    }
}
