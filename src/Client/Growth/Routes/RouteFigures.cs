using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>A horse and what it becomes, side by side in a dark showcase. The new one stands in the light.</summary>
internal sealed class RouteFigures : Sprite
{
    public static readonly Vector2 PanelSize = new(304, 130);

    public RouteFigures(GrowthRoute route) : base("panel-night")
    {
        Size = PanelSize;
        Color light = route.IsReincarnation ? Colors.Breakthrough : Colors.Gold;
        Add(
            new Sprite("glow") { X = 70, Size = new(170, 140), Color = light, Glows = true, Alpha = 0.6f },
            new Rays(126) { X = 70, Color = light },
            Figure(route.Horse.Master, new(-86, -8), zoom: 0.52f),
            new Sprite("button-arrow") { X = -14 },
            Figure(route.Result.Master, new(70, 1), zoom: 0.61f));
    }

    private static HorseFigureSprite Figure(MasterHorseData card, Vector2 at, float zoom)
    {
        var figure = new HorseFigureSprite { At = at, Zoom = zoom };
        figure.SetData(card);
        return figure;
    }
}
