using Rosette.Client.Horses;

namespace Rosette.Client.Tutorials;

/// <summary>The stable's old mare, who speaks the tutorials, on a podium.</summary>
internal sealed class TutorialHost : Node
{
    private const float HostHeight = 226;
    private const float LargestZoom = 1.15f;

    public TutorialHost()
    {
        var figure = new HorseFigureSprite();
        figure.SetData(TutorialSpeaker.Card);
        Add(HorseFigureSprite.Podium(), figure);
    }

    /// <summary>Fills what a <see cref="TutorialWindow"/> leaves of a screen's area.</summary>
    public void StandAboveWords(Box area)
    {
        float room = area.Height - TutorialWindow.UsualHeight;
        Zoom = MathF.Min(LargestZoom, room / HostHeight);
        At = new(area.Middle.X, area.Top - room / 2 + 6);
    }
}
