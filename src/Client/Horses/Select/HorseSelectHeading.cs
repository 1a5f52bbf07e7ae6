/*
 * Lays out the card on the left and a left-aligned column of text beside it. The constructor does
 * all the work and calls Owner only for a borrowed horse, whose extra line goes on top.
 */
namespace Rosette.Client.Horses;

/// <summary>The top of the <see cref="HorseSelectWindow"/>: card, stars, sex and levels, and the cost or else the owner.</summary>
internal sealed class HorseSelectHeading : Node
{
    public HorseSelectHeading(NwDataUserHorse horse, NwDataUserData? owner, float width)
    {
        Size = new(width, Card.Side + 2);
        // The card starts 4 from the left edge, so the 12 leave a gap of 8 before the text.
        float room = width - Card.Side - 12;
        var stars = new HomeStars { Zoom = 0.85f };
        stars.SetHomeRarity(horse.Master);
        string levels = TextManager.Format("common/horse/levels", horse.GetLevelString(), horse.GetSkillLevelString());

        // A borrowed horse doesn't take up the limit of the team.
        string facts = horse.GetParamText(ParamType.Sex);
        if (owner == null)
            facts += $"  ·  {horse.GetParamText(ParamType.Cost)}";

        var lines = new Column(new Row(stars, new Label(facts, Styles.Small.In(Colors.Quiet))), new Label(levels, Styles.Value))
        {
            // The owner's line makes three instead of two, so the gap goes to fit them in the
            // card's height.
            Gap = owner == null ? 4 : 0, Align = Align.Left, Anchor = Anchor.Left, X = Extent.Right - room,
        };
        if (owner != null)
            lines.Insert(0, Owner(owner, room));
        Add(HorseCardSprite.ForWindow(horse, new(Extent.Left + Card.Side / 2 + 4, 0)), lines);
    }

    private static Row Owner(NwDataUserData owner, float room)
    {
        var row = new Row { new Label(owner.Nickname, Styles.Value.In(Colors.Claret)) { IsPlain = true, MaxWidth = room * 0.55f } };
        // Others than friends, and friends without a code, show the nickname alone. The two widths
        // add up to 95% of the room, which leaves some for the gap.
        if (owner.IsFriend && owner.AliasCd.Length > 0)
        {
            string code = TextManager.Format("common/horse/aliasCdFormat", owner.AliasCd);
            row.Add(new Label(code, Styles.Small.In(Colors.Quiet)) { MaxWidth = room * 0.4f });
        }

        return row;
    }
}
