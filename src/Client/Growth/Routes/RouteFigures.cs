using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>A horse and what it becomes, side by side on the evening racecourse. The new one is larger and stands in the light.</summary>
internal sealed class RouteFigures : Node
{
    public static readonly Vector2 PanelSize = new(306, 130);

    private const float Ground = -52;

    public RouteFigures(GrowthRoute route)
    {
        Size = PanelSize;
        Color light = route.IsReincarnation ? Colors.Breakthrough : Colors.Gold;
        Add(
            new FramedView("ground-dusk", PanelSize),
            new Sprite("glow") { X = 74, Size = new(170, 140), Color = light, Glows = true, Alpha = 0.6f },
            new Rays(126) { X = 74, Color = light },
            Figure(route.Horse.Master, x: -90, zoom: 0.55f),
            new Sprite("button-arrow") { X = -10 },
            Figure(route.Result.Master, x: 74, zoom: 0.63f));
    }

    private static HorseFigureSprite Figure(MasterHorseData card, float x, float zoom)
    {
        var figure = new HorseFigureSprite { At = new(x, Ground - HorseFigureSprite.Ground * zoom), Zoom = zoom };
        figure.SetData(card);
        return figure;
    }
}
