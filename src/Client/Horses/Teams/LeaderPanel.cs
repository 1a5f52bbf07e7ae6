namespace Rosette.Client.Horses;

/// <summary>The skill of a team's leader, or the hint that the team has none.</summary>
public sealed class LeaderPanel : Node
{
    public LeaderPanel(NwDataUserHorse? leader, float width) => Add(leader != null
        ? new LeaderSkillViewSelector(leader.Master, width)
        : new Sprite("panel-inset")
        {
            Size = new(width, 50),
            Nodes = [new Label(TextManager.GetText("race/noLeader"), Styles.Text.In(Colors.Quiet))],
        });
}
