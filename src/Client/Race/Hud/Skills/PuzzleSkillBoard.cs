namespace Rosette.Client.Racing;

/// <summary>The icons of the skills that run on the team or on one rival. They keep their order and close their gaps.</summary>
/// <param name="perLine">So many stand in a line before the next one begins.</param>
/// <param name="lines">When so many lines are full, the icons close up and overlap.</param>
/// <param name="direction">1 or -1 for each axis: where a line grows, and where the next one lies.</param>
public sealed class PuzzleSkillBoard(int perLine, int lines, Vector2 direction) : Node
{
    public const float Pitch = PuzzleSkillIcon.Side + 3;

    private List<PuzzleSkillIcon> icons = [];

    public Action<PuzzleSkillIconCondition>? IconTapped { get; set; }

    public IReadOnlyList<PuzzleSkillIcon> Icons => icons;

    /// <summary>Smaller where the course is low.</summary>
    public static float IconZoom => RaceHud.IsShort ? 0.8f : 1;

    public void Show(IReadOnlyList<PuzzleSkillIconCondition> conditions)
    {
        if (icons.Select(icon => icon.Condition).SequenceEqual(conditions))
            return;

        List<PuzzleSkillIcon> former = icons;
        icons = [];
        int columns = Math.Max(perLine, (conditions.Count + lines - 1) / lines);
        Vector2 step = Pitch * direction * new Vector2(columns > perLine ? (perLine - 1f) / (columns - 1) : 1, 1);
        foreach (PuzzleSkillIconCondition condition in conditions)
        {
            Vector2 place = step * new Vector2(icons.Count % columns, icons.Count / columns);
            PuzzleSkillIcon icon = former.Find(icon => icon.Shows(condition)) ?? CreateIcon(condition, place);
            former.Remove(icon);
            icon.SetData(condition);
            icon.MoveTo(place, 0.25f, Ease.CubicOut);
            icons.Add(icon);
        }

        former.ForEach(icon => icon.Vanish());
    }

    private PuzzleSkillIcon CreateIcon(PuzzleSkillIconCondition condition, Vector2 place)
    {
        var icon = new PuzzleSkillIcon(condition) { At = place };
        icon.Tapped = () => IconTapped?.Invoke(icon.Condition);
        Add(icon);
        icon.Appear();
        return icon;
    }
}
