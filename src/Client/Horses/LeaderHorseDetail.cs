/*
 * Lays out a horse's card and two columns of label and value pairs in one row. The constructor
 * reads everything once, so a panel that is already built keeps its old numbers when the horse
 * changes.
 */
namespace Rosette.Client.Horses;

/// <summary>A small panel with a horse's card, its levels and its three values.</summary>
public sealed class LeaderHorseDetail : Sprite
{
    public LeaderHorseDetail(NwDataUserHorse horse) : base("panel")
    {
        Size = new(280, 76);
        // The list of skill levels needs at least one entry; a negative first level is shown as 0.
        Add(new Row(
            new HorseCardSprite(horse.Master),
            Numbers(("levelName", horse.Level), ("skillLevelName", Math.Max(0, horse.SkillLevelList[0]))),
            Numbers(("speed", horse.Speed), ("stamina", horse.Stamina), ("recovery", horse.Recovery)))
        { Gap = 14 });
    }

    private static Column Numbers(params (string Name, int Value)[] numbers) => new(numbers.Select(static number => new Node
    {
        Size = new(86, 16),
        Nodes =
        [
            new Label(TextManager.GetText($"common/horse/{number.Name}"), Styles.Small) { X = -43, Anchor = Anchor.Left },
            new Label($"{number.Value:N0}", Styles.SmallValue) { X = 43, Anchor = Anchor.Right },
        ],
    }))
    { Gap = 0 };
}
