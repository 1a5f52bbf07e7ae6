namespace Rosette.Client.Horses;

/// <summary>
/// A horse's leader skills as the player has chosen to see them: the name of the first with two lines of words for all, or with an
/// icon for each. A tap opens the whole descriptions.
/// </summary>
public sealed class LeaderSkillViewSelector : Button
{
    private const float Margin = 9;
    private const float MarkWidth = 16;

    /// <param name="ground">The picture behind it.</param>
    /// <param name="mark">The picture before the name.</param>
    /// <param name="leads">False for a horse whose leader skill doesn't count, because others lead.</param>
    public LeaderSkillViewSelector(
        MasterHorseData horse, float width, string ground = "panel-inset", string mark = "crown", bool leads = true)
    {
        Size = new(width, 50);
        Add(new Sprite(ground) { Size = Size });

        float left = Margin - width / 2;
        MasterLSkillData[] skills = [.. horse.LeaderSkills.OfType<MasterLSkillData>()];
        if (horse.LeaderSkills[0] == null)
        {
            Touchable = false;
            Add(new Label(TextManager.GetText("leaderSkill/none"), Styles.Text.In(Colors.Quiet)) { X = left, Anchor = Anchor.Left });
            return;
        }

        float textWidth = width - 2 * Margin - 26;
        Node below = SaveData.LeaderSkillViewPattern == LeaderSkillViewPattern.ButtonView
            ? new Row(Icons(skills)) { Gap = 4 }
            : new TwoLineText(InShort(skills), textWidth);
        below.Anchor = Anchor.Left;
        below.At = new(left, -8.5f);
        string name = leads ? skills[0].Name : TextManager.Format("leaderSkill/ifLeading", skills[0].Name);
        var sign = new Sprite(mark) { At = new(left + 8, 14) };
        sign.Zoom = MarkWidth / sign.Width;
        Add(
            sign,
            new Label(name, Styles.Value) { At = new(left + 20, 14), Anchor = Anchor.Left, MaxWidth = textWidth - 20 },
            below,
            Info);
        Info.X = width / 2 - 19;
        Info.Tapped = Tapped = () => Run(LeaderSkillConfirmWindow.Show(skills));
    }

    /// <summary>Opens the descriptions also where something lies over the rest of the row.</summary>
    public Button Info { get; } = new InfoButton();

    /// <summary>What the leader skills of a horse do, in a few words for each.</summary>
    internal static string InShort(IEnumerable<MasterLSkillData> skills) =>
        string.Join(TextManager.GetText("leaderSkill/and"), skills.Select(static skill => skill.DescriptionShort));

    private static IEnumerable<Node> Icons(IEnumerable<MasterLSkillData> skills) =>
        from skill in skills
        let icon = MasterSkillParamManager.GetLParamData(skill.SkillPatternId)?.IconType ?? LSkillIconType.None
        where icon != LSkillIconType.None
        select new Sprite($"leader-{icon}") { Size = new(22) };

    private sealed class InfoButton : Button
    {
        private static readonly Vector2 TouchSize = new(38, 50);

        public InfoButton()
        {
            Look = "button-info";
            Size = new(22.5f, 24);
        }

        public override bool Covers(Vector2 point) => Anchor.Place(TouchSize).Contains(FromStage(point));
    }
}
