using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>One page of the team editor: the horses on parade, and under them a sheet with cards, totals and the leader skill.</summary>
public sealed class TeamDetail : Node
{
    /// <summary>What stays free under the sheet for the lamps of the pages.</summary>
    public const float LampRoom = 16;

    internal const float SheetHeight = 250;
    internal const float InnerWidth = 284;

    /// <param name="tapped">Gets the place of a tapped card.</param>
    public TeamDetail(int teamId, Vector2 size, Action<int> tapped, Action auto)
    {
        NwDataUserHorse?[] horses = UserDataManager.GetSelectTeamHorses(teamId);
        float sheetTop = LampRoom + SheetHeight - size.Y / 2;

        var sheet = new Sprite("window") { Y = sheetTop - SheetHeight / 2, Size = new(306, SheetHeight) };
        sheet.Add(
            Heading(teamId, auto, hasLeader: horses[0] != null),
            Cards(horses, tapped),
            new TeamTotalsView(TeamTotals.Of(horses), InnerWidth) { Y = -28 },
            LeaderSkill(horses[0]));
        Add(new TeamPodium(horses, room: size.Y / 2 - sheetTop) { Y = sheetTop }, sheet);
    }

    /// <summary>The top of the sheet: the team's name, and the button that fills it around its leader.</summary>
    internal static Node Heading(int teamId, Action auto, bool hasLeader)
    {
        var button = new Button("farm/team/auto") { At = new(106, 107), Size = new(72, 28), Tapped = auto, Enabled = hasLeader };
        button.Caption!.TextSize = Styles.Value.Size;
        return [new Label(TeamPages.NameOf(teamId), Styles.Title.OnCloth()) { At = new(-138, 108), Anchor = Anchor.Left }, button];
    }

    /// <summary>The cards on the sheet, each with its cost.</summary>
    internal static TeamCards Cards(NwDataUserHorse?[] horses, Action<int> tapped)
    {
        var cards = new TeamCards(horses, InnerWidth, tapped) { Y = 57.5f };
        foreach (HorseCardSprite card in cards.Cards.OfType<HorseCardSprite>())
        {
            string cost = TextManager.Format("farm/team/costFormat", card.Horse.Master.Cost);
            card.Add(new Label(cost, Styles.Small.In(Colors.Quiet)) { Y = Card.SecondLineY, MaxWidth = Card.Side });
        }

        return cards;
    }

    private static Node LeaderSkill(NwDataUserHorse? leader) => leader != null
        ? new LeaderSkillViewSelector(leader.Master, InnerWidth) { Y = -88 }
        : new Label(TextManager.GetText("farm/team/noLeader"), Styles.Text.In(Colors.Quiet)) { Y = -88, MaxWidth = InnerWidth };
}
