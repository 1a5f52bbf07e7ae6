namespace Rosette.Client.Horses;

/// <summary>One skill of a horse: name, level, the turns it takes to charge, and its description. A tap shows that whole.</summary>
internal sealed class SkillPanel : Button
{
    public const float Tall = 54;
    private const float Margin = 9;
    private const float ArrowRoom = 22;

    /// <param name="arrow">The side on which an arrow leads to the horse's other skill.</param>
    public SkillPanel(NwDataUserHorse horse, int index, float width, Side? arrow = null)
    {
        Size = new(width, Tall);
        Add(new Sprite("row") { Size = Size });

        float left = Margin - width / 2 + (arrow == Side.Left ? ArrowRoom : 0);
        float right = width / 2 - Margin - (arrow == Side.Right ? ArrowRoom : 0);
        if (horse.Master.Skills[index] is not { } skill)
        {
            Touchable = false;
            Add(new Label(TextManager.GetText("common/horse/noSkill"), Styles.Text.In(Colors.Quiet)) { X = left, Anchor = Anchor.Left });
            return;
        }

        float inner = right - left;
        string description = skill.DescribeFor(horse.GetRevisionRecovery());
        var charge = new Label(Styles.SmallValue.In(Colors.Claret)) { At = new(right, 15), Anchor = Anchor.Right };
        charge.Text = TextManager.Format("common/horse/detail/charge", horse.GetSkillLevelString(index), horse.GetSkillTurnString(index));
        Add(
            new Sprite("skill-Skill") { At = new(left + 8, 15), Size = new(16) },
            new Label(skill.Name, Styles.Value)
            {
                At = new(left + 20, 15), Anchor = Anchor.Left, MaxWidth = inner - charge.TextExtent.X - 26,
            },
            charge,
            new TwoLineText(description, inner) { At = new(left, -8), Anchor = Anchor.Left });
        Tapped = () => Run(LeaderSkillConfirmWindow.Show(skill.Name, description));
    }
}
