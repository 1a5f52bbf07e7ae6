/*
 * Builds a team's page once, in the constructor, from the account's horses and the heading and
 * cards that TeamDetail also uses. Place 0 is the leader: it enables the auto button and supplies
 * the skill texts. The totals are copied into a plainer set before TeamTotalsView draws them.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>
/// The plain form of a team's page: totals without highlights, recovery in tens, one sum of all speeds, and the leader skill in
/// words. No menu leads to it.
/// </summary>
public sealed class IconTeamItem : Sprite
{
    private const float InnerWidth = TeamDetail.InnerWidth;
    private const float Left = -InnerWidth / 2;
    /// <summary>
    /// The speed and the skill name share a line: the name gets 284 - 84 - 6 = 194, which leaves 6
    /// between them.
    /// </summary>
    private const float SpeedWidth = 84;
    private const int RecoveryUnit = 10;

    /// <param name="tapped">Gets the place of a tapped card.</param>
    public IconTeamItem(int teamId, Action<int> tapped, Action auto) : base("window")
    {
        Size = new(306, TeamDetail.SheetHeight);
        NwDataUserHorse?[] horses = UserDataManager.GetSelectTeamHorses(teamId);
        TeamCards cards = TeamDetail.Cards(horses, tapped);
        foreach (HorseCardSprite card in cards.Cards.OfType<HorseCardSprite>())
            card.ShowEvents(showsRanking: false);

        var sums = TeamTotals.Of(horses);
        // Only the value is handed on, without the Plus by which TeamTotalsView chooses its
        // highlight colour.
        TeamTotal[] speeds = [.. sums.Speeds.Select(static one => new TeamTotal(one.Value))];
        var plain = new TeamTotals(sums.Cost, new(sums.Stamina.Value), new(sums.Recovery.Value / RecoveryUnit), speeds);
        string speed = TextManager.Format("farm/team/speedFormat", speeds.Sum(static one => one.Value));

        // Without a leader this is an empty array, and the name falls back to the text for no
        // skill. With several skills only the first gives the name, while the short text below
        // gets the whole array.
        MasterLSkillData[] skills = [.. horses[0]?.Master.LeaderSkills.OfType<MasterLSkillData>() ?? []];
        string skillName = skills is [var first, ..]
            ? TextManager.Format("farm/team/leaderSkillFormat", first.Name)
            : TextManager.GetText("leaderSkill/none");
        Add(
            TeamDetail.Heading(teamId, auto, hasLeader: horses[0] != null),
            cards,
            new TeamTotalsView(plain, InnerWidth) { Y = -28 },
            new Label(speed, Styles.Value) { At = new(-Left, -71), Anchor = Anchor.Right, MaxWidth = SpeedWidth },
            new Label(skillName, Styles.Value) { At = new(Left, -71), Anchor = Anchor.Left, MaxWidth = InnerWidth - SpeedWidth - 6 },
            new TwoLineText(LeaderSkillViewSelector.InShort(skills), InnerWidth) { At = new(Left, -96), Anchor = Anchor.Left });
    }
}
