/*
 * Lays out a table around the middle axis: the constructor adds the stripes and the names of the
 * lines, and AddSide adds the card, stars, name and values of one horse on either side. Names and
 * values are matched by line index alone, so both lists must keep the same order, with the cost
 * appended last.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>A panel with a horse on the left, what it becomes on the right, and the values and costs of both between them.</summary>
internal sealed class RouteComparison : Sprite
{
    private const float LineHeight = 12;
    private const float TopLine = 29;
    /// <summary>
    /// Left and Right are factors for x, which mirror the two sides: the cards stand at -116 and
    /// 116.
    /// </summary>
    private const float Left = -1;
    private const float Right = 1;

    public RouteComparison(GrowthRoute route, Action<NwDataUserHorse> showDetail) : base("panel")
    {
        Size = new(306, 128);
        Add(
            new Sprite("button-arrow") { Y = 46, Zoom = 0.7f },
            new Label(Prospect(route.Result), Styles.SmallValue.In(Colors.TurfDeep)) { Y = -48, MaxWidth = 286 });
        foreach ((int line, string name) in GrowthValues.Names.Append(TextManager.GetText("farm/evolution/cost")).Index())
        {
            float y = TopLine - line * LineHeight;
            // Stripes lie under the even lines, at y 29, 5 and -19 for the first three.
            if (line % 2 == 0)
                Add(new Sprite("white") { Y = y, Size = new(172, LineHeight), Color = Colors.CreamDeep, Alpha = 0.4f });
            Add(new Label(name, Styles.Small.In(Colors.Quiet)) { Y = y, MaxWidth = 48 });
        }

        Card before = AddSide(route.Horse, Left, showDetail);
        // Only the left card is marked, as the level that the route needs is that of the present
        // horse.
        before.Marks = new(CardStatus.Default, GrowthRoute.LabelsFor(shortOfMaterial: false, route.IsShortOfLevel));
        AddSide(route.Result, Right, showDetail);
    }

    // It starts smaller than it was, and that alone would look like a loss.
    private static string Prospect(NwDataUserHorse horse)
    {
        // A separate horse is made at the level cap of the result, so the preview on the right
        // keeps its own values.
        var grown = new NwDataUserHorse(horse.Master, horse.GetLevelCap());
        return TextManager.Format("farm/evolution/prospect", grown.Level, grown.Speed, grown.Stamina, grown.Recovery);
    }

    private Card AddSide(NwDataUserHorse horse, float side, Action<NwDataUserHorse> showDetail)
    {
        Color ink = side == Right ? Colors.Claret : Colors.Ink;
        var card = new HorseCardSprite(horse)
        {
            At = new(side * 116, 4), Text = "", Tapped = () => showDetail(horse), Held = () => showDetail(horse),
        };
        var stars = new RarityCreater { At = new(card.X, -31) };
        stars.Set(horse.Master.Rarity);
        // Stars up to 80 wide keep the zoom of 0.7; wider ones shrink to 56, so a width of 100
        // gives 0.56.
        stars.Zoom = MathF.Min(0.7f, 56 / stars.Width);
        Add(card, stars, new Label(horse.Master.Name, Styles.Value.In(ink)) { At = new(side * 78, 46), MaxWidth = 126 });
        foreach ((int line, string value) in GrowthValues.Of(horse).Append($"{horse.Master.Cost}").Index())
            Add(new Label(value, Styles.SmallValue.In(ink)) { At = new(side * 56, TopLine - line * LineHeight), MaxWidth = 58 });
        return card;
    }
}
