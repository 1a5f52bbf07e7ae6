namespace Rosette.Client.Horses;

/// <summary>The skill of a team's leader, or the hint that the team has none.</summary>
public sealed class LeaderPanel : Node
{
    /// <param name="mark">The picture before the skill's name.</param>
    public LeaderPanel(NwDataUserHorse? leader, float width, string mark = "crown") => Add(leader != null
        ? new LeaderSkillViewSelector(leader.Master, width, "row", mark)
        : new Sprite("panel-inset")
        {
            Size = new(width, 50),
            Nodes = [new Label(TextManager.GetText("race/noLeader"), Styles.Text.In(Colors.Quiet))],
        });
}
