using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>The team editor without its word of help. No menu leads to it.</summary>
public sealed class IconTeamMain : TeamMain
{
    protected override HelpMessageType? Help => null;
}

/// <summary>
/// The plain form of a team's page: totals without highlights, recovery in tens, one sum of all speeds, and the leader skill in
/// words. No menu leads to it.
/// </summary>
public sealed class IconTeamItem : Sprite
{
    private const float InnerWidth = 284;
    private const int RecoveryUnit = 10;

    public IconTeamItem(int teamId, Action<int>? tapped = null) : base("panel")
    {
        Size = new(306, 236);
        NwDataUserHorse?[] horses = UserDataManager.GetSelectTeamHorses(teamId);
        var cards = new TeamCards(horses, InnerWidth, tapped) { Y = 58 };
        foreach (HorseCardSprite card in cards.Cards.OfType<HorseCardSprite>())
            card.ShowEvents(showsRanking: false);

        var sums = TeamTotals.Of(horses);
        TeamTotal[] speeds = [.. sums.Speeds.Select(static one => new TeamTotal(one.Value))];
        var plain = new TeamTotals(sums.Cost, new(sums.Stamina.Value), new(sums.Recovery.Value / RecoveryUnit), speeds);
        string speed = TextManager.Format("farm/team/speedFormat", speeds.Sum(static one => one.Value));

        MasterLSkillData? skill = horses[0]?.Master.LeaderSkills[0];
        string skillName = skill == null
            ? TextManager.GetText("leaderSkill/none")
            : TextManager.Format("farm/team/leaderSkillFormat", skill.Name);
        const float Left = -InnerWidth / 2;
        Add(
            new Label(TeamPages.NameOf(teamId), Styles.Name) { At = new(Left, 100), Anchor = Anchor.Left },
            new Label(speed, Styles.Value) { At = new(-Left, 100), Anchor = Anchor.Right },
            cards,
            new TeamTotalsView(plain, InnerWidth) { Y = -16 },
            new Label(skillName, Styles.Value) { At = new(Left, -62), Anchor = Anchor.Left, MaxWidth = InnerWidth },
            new TwoLineText(skill?.Description ?? "", InnerWidth) { At = new(Left, -88), Anchor = Anchor.Left });
    }
}
