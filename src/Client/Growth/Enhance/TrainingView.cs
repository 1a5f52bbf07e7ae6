using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The horse that is trained, in the light on the evening racecourse.</summary>
internal sealed class TrainingView : Node
{
    private const float FrameWidth = 306;

    // Hooves and ears reach to the edges of the frame in any pose: the picture has some air around them.
    private const float FigureZoom = 1.06f;

    public TrainingView(MasterHorseData horse, float height)
    {
        var figure = new HorseFigureSprite { Y = 1 };
        figure.Zoom = FigureZoom * height / figure.Height;
        figure.SetData(horse);
        Add(
            new FramedView("ground-dusk", new(FrameWidth, height)),
            new Sprite("glow") { Size = new(2 * height, height), Color = Colors.Gold, Glows = true, Alpha = 0.6f },
            new Rays(height) { Color = Colors.Gold },
            figure);
    }
}
