/*
 * Builds the row of one mission as an offer board. Of chooses the end of the row by status and
 * hands on the two callbacks: tapped serves the whole board, receive only the button that
 * collects. Icon, TimeOf and Progress each make one part from the data passed in, and nothing is
 * kept between calls.
 */
using Rosette.Client.Rewards;

namespace Rosette.Client.Home;

/// <summary>The row of a mission: reward, task, and at its end the progress, the button that collects, or a tick.</summary>
internal static class MissionListItem
{
    private const float GaugeWidth = 56;

    public static OfferBoard Of(NwDataMissionListItem mission, bool isDaily, Action tapped, Action receive) =>
        new(Icon(mission.Reward), mission.Title, mission.Goal)
        {
            Tapped = tapped,
            Note = isDaily ? TimeOf(mission) : "",
            End = mission.Status switch
            {
                MissionStatus.InProgress => Progress(mission),
                MissionStatus.Achieved => OfferBoard.Action("mypage/mission/collect", receive, "button-gold"),
                _ => new Sprite("stamp-done") { Angle = 12 },
            },
        };

    // Horses and Leis stay in their capsules until the player looks closer.
    private static Node Icon(Reward reward)
    {
        MasterTables tables = MasterDataManager.Instance;
        Node picture = reward.Type switch
        {
            PresentItemType.HorseCard => new Capsule((int)tables.GetHorseData(reward.Id).Rank),
            PresentItemType.Lei => new Capsule(tables.GetLeiData(reward.Id).Rarity),
            _ => new PresentIcons(reward, isFramed: false),
        };
        picture.Y = 4;
        // A picture with a card is shrunk further than the rest; a capsule is no PresentIcons and
        // so gets 0.85.
        picture.Zoom = picture is PresentIcons { Card: not null } ? 0.62f : 0.85f;
        var amount = new Label(TextManager.Format("mypage/mission/amount", reward.Count), Styles.SmallValue)
        {
            Y = -17, Z = -1, MaxWidth = 44,
        };
        return new Sprite("panel-inset") { Size = new(50), Nodes = [picture, amount] };
    }

    private static string TimeOf(NwDataMissionListItem mission)
    {
        var left = TimeSpan.FromSeconds(mission.TimeLeft);
        // 9000 seconds are 2.5 hours and show as 2 hours; 3599 seconds show as 59 minutes. Minutes
        // is only the minutes part of the span, which is enough because the case for whole hours
        // comes first.
        return mission.Status switch
        {
            MissionStatus.Received => TimeManager.FormatDate("mypage/mission/achievedDatetime", mission.AchievedDatetime),
            MissionStatus.InProgress when left.TotalHours >= 1 => TextManager.Format("mypage/mission/hoursLeft", (int)left.TotalHours),
            MissionStatus.InProgress => TextManager.Format("mypage/mission/minutesLeft", left.Minutes),
            _ => "",
        };
    }

    /// <summary>
    /// The gauge is filled by share: 3 of 10 gives 0.3. The lower bound of 1 prevents a division by
    /// zero, and being a float it keeps the result from being cut to a whole number.
    /// </summary>
    private static Node Progress(NwDataMissionListItem mission) => new()
    {
        Size = new(GaugeWidth + 4, 32),
        Nodes =
        [
            new Label($"{mission.AchievedNum}/{mission.NeedNum}", Styles.Value.In(Colors.Claret)) { Y = 8, MaxWidth = GaugeWidth },
            new Sprite("gauge") { Y = -8, Size = new(GaugeWidth + 4, 12) },
            new Sprite("gauge-entry") { Y = -8, Size = new(GaugeWidth, 9), Fill = mission.AchievedNum / Math.Max(1f, mission.NeedNum) },
        ],
    };
}
