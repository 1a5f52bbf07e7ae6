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
                    ? Figure("race-ticket", "", TextManager.GetText("race/oneTicket"))
                    : Figure("energy", TextManager.GetText("race/point"), $"{stage.UseEntryPoint}"),
                Figure("icon-race", TextManager.GetText("race/rounds"), $"{stage.MaxBattleNum}"),
                Figure("star", TextManager.GetText("race/difficulty"), $"{stage.Difficulty}"),
                RacePlate.ElementOf(stage.StageElement, at: default))
            {
                Y = 20,
                Gap = 12,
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

    private static Row Figure(string icon, string caption, string value) => new(
        new Sprite(icon) { Size = new(17) },
        new Label(caption, Styles.Small.In(Colors.Quiet)),
        new Label(value, Styles.Name))
    {
        Gap = 3,
    };
}
