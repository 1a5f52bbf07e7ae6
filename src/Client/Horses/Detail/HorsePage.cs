using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>
/// The first page of the detail window: the horse on its stage, its character, level and values, its skills and its leader skill.
/// A teacher never trains or races, so it has only its character, and tells what it is good for.
/// </summary>
internal sealed class HorsePage : Node
{
    private const float PanelWidth = 304;
    private const float Inner = PanelWidth - 26;
    private const float Margin = 6;
    private const float PanelsHeight = 222;
    private const float LessonHeight = 130;

    public HorsePage(NwDataUserHorse horse, Vector2 size)
    {
        Size = size;

        // Only the sign lies in front of the tap that ends a prize's window, because the row stands where the result has its "Next".
        var leaderSkill = new LeaderSkillViewSelector(horse.Master, PanelWidth, "row") { Info = { Z = -3 } };
        Node[] rows = horse.Master.IsTeacher ? [Lesson(horse.Master)] : [Growth(horse), Skills(horse), leaderSkill];
        var panels = new Column(rows) { Gap = 3, Anchor = Anchor.Bottom, Y = Extent.Bottom + Margin };
        Add(new HorseStage(horse, StageHeightOf(horse, Height)) { Y = Extent.Top }, panels);
    }

    /// <summary>What the panels leave for the horse on a page of this height.</summary>
    public static float StageHeightOf(NwDataUserHorse horse, float pageHeight) =>
        pageHeight - (horse.Master.IsTeacher ? LessonHeight + Margin : PanelsHeight);

    private static Sprite Growth(NwDataUserHorse horse)
    {
        var character = new TextCycleAnim { Style = Styles.Small.In(Colors.Quiet), Y = 39, MaxWidth = Inner };
        character.SetTexts([.. Words(horse)]);
        var values = new HomeHorseParameter(Inner) { Y = -16 };
        values.SetData(horse, visiblePlusText: true);
        return new("panel") { Size = new(PanelWidth, 104), Nodes = [character, Level(horse), values] };
    }

    // The values under them are the horse's own.
    private static IEnumerable<TextCycleAnimElement> Words(NwDataUserHorse horse)
    {
        yield return new(horse.Master.Character);
        if (Purpose.OfHarness(horse) is { Length: > 0 } harness)
            yield return new(harness, Colors.TurfDeep);
    }

    private static Node Level(NwDataUserHorse horse)
    {
        const float BarX = 4, BarWidth = 70;
        string level = TextManager.Format(
            horse.ExceedCount == 0 ? "common/horse/detail/levelFormat" : "common/horse/detail/levelExFormat",
            horse.GetLevelString(),
            horse.Master.MaxLevel,
            horse.ExceedCount * NwDataUserHorse.LevelsPerExceed);
        bool isAtCap = horse.IsMaxLevelAndFillExceedLevel();
        string next = isAtCap
            ? TextManager.GetText("common/horse/maxLevel")
            : TextManager.Format("common/horse/detail/nextLevel", horse.NextExp);
        float learned = isAtCap || horse.NextExp == 0 ? 1 : (float)horse.Exp / (horse.Exp + horse.NextExp);
        return new Node
        {
            Y = 22,
            Nodes =
            [
                new Label(level, Styles.Value) { X = -Inner / 2, Anchor = Anchor.Left, MaxWidth = 104 },
                new Sprite("gauge") { X = BarX, Size = new(BarWidth, 9) },
                new Sprite("gauge-experience") { X = BarX, Size = new(BarWidth - 3.5f, 5.5f), Fill = learned },
                new Label(next, Styles.Small.In(Colors.Quiet)) { X = Inner / 2, Anchor = Anchor.Right, MaxWidth = 95 },
            ],
        };
    }

    private static Sprite Lesson(MasterHorseData teacher) => new("panel")
    {
        Size = new(PanelWidth, LessonHeight),
        Nodes =
        [
            new Column(
                new Label(teacher.Character, Styles.Small.In(Colors.Quiet)) { MaxWidth = Inner },
                new Label(TextManager.GetText("common/purpose/title"), Styles.Name.In(Colors.Claret)),
                new Label(Purpose.Of(teacher)) { WrapWidth = Inner, Align = Align.Center },
                new Label(TextManager.GetText("common/purpose/how"), Styles.Small.In(Colors.Quiet)) { Align = Align.Center })
            { Gap = 4 },
        ],
    };

    private static Node Skills(NwDataUserHorse horse)
    {
        if (horse.Master.Skills[1] == null)
            return new SkillPanel(horse, 0, PanelWidth);

        var skills = new Carousel(new(PanelWidth + 2, SkillPanel.Tall + 4)) { Wraps = false, HasLamps = false };
        skills.Show(2, index => new SkillPanel(horse, index, PanelWidth, index == 0 ? Side.Right : Side.Left));
        return new Node { Size = new(PanelWidth, SkillPanel.Tall), Nodes = [skills] };
    }
}
