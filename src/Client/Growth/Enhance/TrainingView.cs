using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The horse that is trained, in the light on the evening racecourse.</summary>
internal sealed class TrainingView : Node
{
    private const float FrameWidth = 306;

    // How much grass is seen before the hooves.
    private const float Turf = 11;

    public TrainingView(MasterHorseData horse, float height)
    {
        float zoom = (height - Turf) / HorseFigureSprite.Tallest;
        var figure = new HorseFigureSprite { Y = Turf - height / 2 - HorseFigureSprite.Ground * zoom, Zoom = zoom };
        figure.SetData(horse);
        Add(
            new FramedView("ground-dusk", new(FrameWidth, height)),
            new Sprite("glow") { Size = new(2 * height, height), Color = Colors.Gold, Glows = true, Alpha = 0.6f },
            new Rays(height) { Color = Colors.Gold },
            figure);
    }
}
