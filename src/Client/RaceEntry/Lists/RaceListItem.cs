namespace Rosette.Client.RaceEntry;

/// <summary>The row of a race: its name and motto, and then how long it is on, its events in turn, or how far the player is.</summary>
public sealed class RaceListItem : RacePlate
{
    private const int Hour = 3600;
    private const int Day = 24 * Hour;
    private const float TextWidth = 198;
    private const float LastLineY = -15;
    private const float IconRoom = 17;

    public RaceListItem(ListedRace race, Action tapped)
        : base(race, StatusOf(race), WhatOpens(race), tapped)
    {
        Data = race.Data;
        NwDataLimitedEvent[] events = NwCmdBasicInfo.Known?.RaceEvents.GetValueOrDefault(Data.Id) ?? [];
        AddLine(Data.Name, Styles.Name, y: 14, maxWidth: 180);
        AddElement(Data.StageElement, x: 131);
        AddFriends([.. (race.Progress ?? Data).StageList.SelectMany(static stage => stage.Friends)]);
        if (race.IsTicketRace)
        {
            AddLine(TextManager.Format("race/ticketCount", Data.OwnTicketNum), Styles.SmallValue.In(Colors.Claret), y: -1, TextWidth);
            AddLastLine(null, [.. events.Select(static running => running.Title)]);
            return;
        }

        AddLine(Data.SubTitle, Styles.Small.In(Colors.Claret), y: -1, TextWidth);
        if (events.Length > 0)
            AddLastLine("drag-clock", [.. events.Select(EventText)]);
        else if (Data.EndTime > 0)
            AddLastLine("drag-clock", TimeLeft(Data.EndTime));
        else
            AddLastLine("icon-race", TextManager.Format("race/stagesWon", race.AllStages.Count(IsWon), race.AllStages.Length));
    }

    public NwDataRaceData Data { get; }

    public static string TimeLeft(int seconds) => seconds switch
    {
        > Day => TextManager.Format("race/limitedEventDaysFormat", seconds / Day),
        > Hour => TextManager.Format("race/limitedEventHoursFormat", seconds / Hour),
        _ => TextManager.Format("race/limitedEventMinutesFormat", seconds / 60),
    };

    /// <summary>A race is new until a stage of it has been won.</summary>
    private static StageClearStatus StatusOf(ListedRace race) =>
        race.Data.Status == StageClearStatus.New && race.Data.StageList.Any(IsWon) ? StageClearStatus.Normal : race.Data.Status;

    private static string? WhatOpens(ListedRace race) => race is { Type: RaceType.Normal, Data.Status: StageClearStatus.DontPlay }
        ? TextManager.Format("race/closed/race", race.Before?.Data.Name)
        : null;

    private static bool IsWon(NwDataStageData stage) => stage.Status == StageClearStatus.Clear;

    // The end of the race counts before the end of its event.
    private string EventText(NwDataLimitedEvent running)
    {
        int seconds = Data.EndTime > 0 ? Data.EndTime : running.CloseTime - TimeManager.GetIntervalTime(SaveTimeType.BasicTime);
        return TextManager.Format("race/limitedEventFormat", TimeLeft(Math.Max(0, seconds)), running.Title);
    }

    private void AddLastLine(string? icon, params string[] texts)
    {
        float indent = icon == null ? 0 : IconRoom;
        var line = new TextCycleAnim
        {
            Style = Styles.SmallValue,
            At = new(Left + indent, LastLineY),
            Anchor = Anchor.Left,
            MaxWidth = TextWidth - indent,
        };
        Words.Add(line);
        line.SetTexts([.. texts.Select(static text => new TextCycleAnimElement(text))]);
        if (icon != null)
            Words.Add(new Sprite(icon) { At = new(Left + 7, LastLineY), Size = new(14) });
    }
}
