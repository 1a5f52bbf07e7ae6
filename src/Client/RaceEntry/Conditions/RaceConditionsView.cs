namespace Rosette.Client.RaceEntry;

/// <summary>A panel with what a stage costs and asks: its entry, rounds, difficulty, its rivals' element, course and rules.</summary>
public sealed class RaceConditionsView : Sprite
{
    public const float PanelHeight = 74;

    private const float TextWidth = 280;

    /// <param name="team">The horses that would run, to judge the rules by them. Null where these are only told.</param>
    /// <param name="fault">What keeps this team from the start; it takes the place of the rules.</param>
    public RaceConditionsView(StageEntry entry, IReadOnlyList<NwDataUserHorse?>? team = null, string? fault = null, float width = 304)
        : base("panel")
    {
        NwDataStageData stage = entry.Stage;
        Size = new(width, PanelHeight);
        string rules = fault ?? Whole(GameContent.StageWords.ConditionsOf(stage, RaceData.EnableAptitude, team));
        Add(
            new Row(
                entry.Race.RaceTicketId > 0
                    ? Figure("race-ticket", new Label(TextManager.GetText("race/oneTicket"), Styles.Name))
                    : Figure("energy", Named("race/point", new Label($"{stage.UseEntryPoint}", Styles.Name))),
                Figure("icon-race", Named("race/rounds", new Label($"{stage.MaxBattleNum}", Styles.Name))),
                Named("race/difficulty", new Label($"{stage.Difficulty}", Styles.Name)),
                stage.StageElement > 0
                    ? Named("race/rivals", RacePlate.ElementOf(stage.StageElement, at: default))
                    : new Node { Active = false })
            {
                Y = 20,
                Gap = 8,
            },
            new Label(GameContent.StageWords.CourseOf(stage), Styles.Small) { Y = 1, MaxWidth = TextWidth },
            new Label(rules.Length > 0 ? rules : TextManager.GetText("race/noRules"), Styles.SmallValue)
            {
                Y = -18,
                Color = rules.Length == 0 ? Colors.Quiet : team == null ? Colors.Ink : Colors.Claret,
                WrapWidth = TextWidth,
                LineHeight = 0.8f,
                Align = Align.Center,
            });
    }

    // Lines break between the rules, and between the names in one.
    private static string Whole(string rules) => rules.Replace(' ', '\u00A0').Replace(",\u00A0", ", ");

    private static Row Figure(string icon, Node words) => new(new Sprite(icon) { Size = new(17) }, words) { Gap = 3 };

    private static Row Named(string caption, Node value) =>
        new(new Label(TextManager.GetText(caption), Styles.Small.In(Colors.Quiet)), value) { Gap = 3 };
}
