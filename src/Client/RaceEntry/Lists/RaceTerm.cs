/*
 * Picks the one thing worth telling about a race and shows it as a line of cycling texts. The
 * constructor tries the sources in a fixed order: event titles for a ticket race, then running
 * events with their time, the end of the race, and last the stages won. Times are worked out once,
 * as the line is built.
 */
namespace Rosette.Client.RaceEntry;

/// <summary>A line that tells how long a race is on, its events in turn, or how far the player is. It begins at the node.</summary>
public sealed class RaceTerm : Node
{
    private const int Hour = 3600;
    private const int Day = 24 * Hour;
    private const float IconRoom = 17;

    private readonly NwDataRaceData data;

    public RaceTerm(ListedRace race, TextStyle style, float maxWidth)
    {
        data = race.Data;
        // Without the basic info, or without an entry for this race, the array is empty and the
        // later branches decide.
        NwDataLimitedEvent[] events = NwCmdBasicInfo.Known?.RaceEvents.GetValueOrDefault(data.Id) ?? [];
        if (race.IsTicketRace)
            Show(null, [.. events.Select(static running => running.Title)]);
        else if (events.Length > 0)
            Show("drag-clock", [.. events.Select(EventText)]);
        else if (data.EndTime > 0)
            Show("drag-clock", TimeLeft(data.EndTime));
        else
            Show("icon-race", TextManager.Format("race/stagesWon", race.AllStages.Count(ListedRace.IsWon), race.AllStages.Length));

        void Show(string? icon, params string[] texts)
        {
            float indent = icon == null ? 0 : IconRoom;
            // The indent is taken off the width, so that the line ends at the same place with or
            // without an icon: of 200, an icon leaves 183.
            var line = new TextCycleAnim { Style = style, X = indent, Anchor = Anchor.Left, MaxWidth = maxWidth - indent };
            Add(line);
            line.SetTexts([.. texts.Select(static text => new TextCycleAnimElement(text))]);
            if (icon != null)
                Add(new Sprite(icon) { X = 7, Size = new(14) });
        }
    }

    /// <summary>
    /// The bounds belong to the smaller unit and fractions are dropped: 86400 seconds are 24 hours,
    /// 86401 are 1 day, and 59 are 0 minutes.
    /// </summary>
    public static string TimeLeft(int seconds) => seconds switch
    {
        > Day => TextManager.Format("race/limitedEventDaysFormat", seconds / Day),
        > Hour => TextManager.Format("race/limitedEventHoursFormat", seconds / Hour),
        _ => TextManager.Format("race/limitedEventMinutesFormat", seconds / 60),
    };

    // The end of the race counts before the end of its event.
    private string EventText(NwDataLimitedEvent running)
    {
        // EndTime already counts the seconds left, whereas CloseTime is a point in time from which
        // the present must be taken. An event that has just closed would give a negative number,
        // which becomes 0 below.
        int seconds = data.EndTime > 0 ? data.EndTime : running.CloseTime - TimeManager.GetIntervalTime(SaveTimeType.BasicTime);
        return TextManager.Format("race/limitedEventFormat", TimeLeft(Math.Max(0, seconds)), running.Title);
    }
}
