namespace Rosette.Client.Horses;

/// <summary>The top of the <see cref="HorseSelectWindow"/>: card, stars, sex and levels, and the owner if that is another player.</summary>
internal sealed class HorseSelectHeading : Node
{
    public HorseSelectHeading(NwDataUserHorse horse, NwDataUserData? owner, float width)
    {
        Size = new(width, Card.Side + 2);
        float room = width - Card.Side - 12;
        var stars = new HomeStars { Zoom = 0.85f };
        stars.SetHomeRarity(horse.Master);
        string sex = TextManager.GetTexts("common/horse/sex")[horse.Master.Sex - HorseSex.Male];
        string levels = TextManager.Format("common/horse/levels", horse.GetLevelString(), horse.GetSkillLevelString());

        var lines = new Column(new Row(stars, new Label(sex, Styles.Small.In(Colors.Quiet))), new Label(levels, Styles.Value))
        {
            Gap = owner == null ? 4 : 0, Align = Align.Left, Anchor = Anchor.Left, X = Extent.Right - room,
        };
        if (owner != null)
            lines.Insert(0, Owner(owner, room));
        Add(HorseCardSprite.ForWindow(horse, new(Extent.Left + Card.Side / 2 + 4, 0)), lines);
    }

    private static Row Owner(NwDataUserData owner, float room)
    {
        var row = new Row { new Label(owner.Nickname, Styles.Value.In(Colors.Claret)) { IsPlain = true, MaxWidth = room * 0.55f } };
        if (owner.IsFriend && owner.AliasCd.Length > 0)
        {
            string code = TextManager.Format("common/horse/aliasCdFormat", owner.AliasCd);
            row.Add(new Label(code, Styles.Small.In(Colors.Quiet)) { MaxWidth = room * 0.4f });
        }

        return row;
    }
}
