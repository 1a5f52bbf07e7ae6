/*
 * Builds its whole content once, in the constructor: card, name and stars at the top left, then
 * the texts of GrowthValues.Of in two columns. It doesn't follow later changes of the horse, so
 * the owner has to make a new panel, as RouteChoice does on each redraw.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>A panel with the card, the name and the values of the horse whose routes are shown under it.</summary>
internal sealed class HorseSummary : Sprite
{
    public static readonly Vector2 PanelSize = new(306, 78);

    private const float LineHeight = 14;

    public HorseSummary(NwDataUserHorse horse, Action showDetail) : base("panel")
    {
        Size = PanelSize;
        Add(
            new HorseCardSprite(horse)
            {
                X = -114,
                Text = "",
                Marks = new(CardStatus.Default, GrowthRoute.LabelsFor(shortOfMaterial: false, horse.IsShortOfLevel())),
                Tapped = showDetail,
                Held = showDetail,
            },
            new Label(horse.Master.Name, Styles.Name) { At = new(-80, 21), Anchor = Anchor.Left, MaxWidth = 220 });

        var stars = new HomeStars { Anchor = Anchor.Left, At = new(-81, 5), Zoom = 0.7f };
        stars.SetHomeRarity(horse.Master);
        Add(stars);

        string[] values = GrowthValues.Of(horse);
        // The level is the first text of GrowthValues.Of, so the maximum goes to index 0.
        if (horse.IsShortOfLevel())
            values[0] += $" / {horse.Master.MaxLevel}";
        foreach ((int line, string value) in values.Index())
        {
            if (line < GrowthValues.LevelLines)
                AddLine(GrowthValues.Names[line], value, left: -80, y: -9 - line * LineHeight);
            else
                AddLine(GrowthValues.Names[line], value, left: 36, y: 5 - (line - GrowthValues.LevelLines) * LineHeight);
        }
    }

    private void AddLine(string name, string value, float left, float y) => Add(
        new Label(name, Styles.Small.In(Colors.Quiet)) { At = new(left, y), Anchor = Anchor.Left },
        new Label(value, Styles.SmallValue) { At = new(left + 104, y), Anchor = Anchor.Right, MaxWidth = 56 });
}
