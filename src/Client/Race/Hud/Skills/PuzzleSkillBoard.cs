namespace Rosette.Client.Racing;

/// <summary>The icons of the skills that run on the team or on one rival. They keep their order and close their gaps.</summary>
/// <param name="perLine">So many stand in a line before the next one begins.</param>
/// <param name="lines">When so many lines are full, the icons take turns.</param>
/// <param name="direction">1 or -1 for each axis: where a line grows, and where the next one lies.</param>
public sealed class PuzzleSkillBoard(int perLine, int lines, Vector2 direction) : Node
{
    public const float Pitch = PuzzleSkillIcon.Side + 3;

    private static readonly Clip<PuzzleSkillBoard> Turns = new(2.4, Wrap.Loop)
    {
        { (board, alpha) => board.Alpha = alpha, (0, 0), (0.2, 1), (2.2, 1), (2.4, 0) },
        { 2.4, board => board.ShowGroup(board.group + 1) },
    };

    private List<PuzzleSkillIcon> icons = [];
    private int groups = 1;
    private int groupSize;
    private int group;

    public Action<PuzzleSkillIconCondition>? IconTapped { get; set; }

    public IReadOnlyList<PuzzleSkillIcon> Icons => icons;

    public void Show(IReadOnlyList<PuzzleSkillIconCondition> conditions)
    {
        if (icons.Select(icon => icon.Condition).SequenceEqual(conditions))
            return;

        List<PuzzleSkillIcon> former = icons;
        icons = [];
        groups = Math.Max(1, (conditions.Count + perLine * lines - 1) / (perLine * lines));
        groupSize = (conditions.Count + groups - 1) / groups;
        foreach (PuzzleSkillIconCondition condition in conditions)
        {
            int position = icons.Count % groupSize;
            Vector2 place = Pitch * direction * new Vector2(position % perLine, position / perLine);
            PuzzleSkillIcon icon = former.Find(icon => icon.Shows(condition)) ?? CreateIcon(condition, place);
            former.Remove(icon);
            icon.SetData(condition);
            icon.MoveTo(place, 0.25f, Ease.CubicOut);
            icons.Add(icon);
        }

        former.ForEach(icon => icon.Vanish());
        ShowGroup(group);
        if (groups == 1)
        {
            this.Stop(Turns);
            Alpha = 1;
        }
        else if (this.Playing(Turns) == null)
        {
            this.Play(Turns, from: 0.2f);
        }
    }

    private void ShowGroup(int next)
    {
        group = next % groups;
        foreach ((int index, PuzzleSkillIcon icon) in icons.Index())
            icon.Suspended = index / groupSize != group;
    }

    // Its group is seen at once.
    private PuzzleSkillIcon CreateIcon(PuzzleSkillIconCondition condition, Vector2 place)
    {
        var icon = new PuzzleSkillIcon(condition) { At = place };
        icon.Tapped = () => IconTapped?.Invoke(icon.Condition);
        Add(icon);
        icon.Appear();
        group = icons.Count / groupSize;
        this.Stop(Turns);
        return icon;
    }
}
