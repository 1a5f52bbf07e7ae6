/*
 * Fills a race's row by handing the base constructor the text that may close it, then adding the
 * lines to Words, which the base has already faded on a closed row.
 */
namespace Rosette.Client.RaceEntry;

/// <summary>The row of a race of the season: its name and motto, and then its <see cref="RaceTerm"/>.</summary>
public sealed class RaceListItem : RacePlate
{
    private const float TextWidth = 198;

    public RaceListItem(ListedRace race, Action tapped)
        : base(race, race.Status, WhatOpens(race), tapped)
    {
        Data = race.Data;
        AddLine(Data.Name, Styles.Name, y: 14, maxWidth: 180);
        Words.Add(ElementOf(Data.StageElement, new(131, -10)));
        AddFriends([.. (race.Progress ?? Data).StageList.SelectMany(static stage => stage.Friends)]);
        AddLine(Data.SubTitle, Styles.Small.In(Colors.Claret), y: -1, TextWidth);
        Words.Add(new RaceTerm(race, Styles.SmallValue, TextWidth) { At = new(Left, -15) });
    }

    public NwDataRaceData Data { get; }

    /// <summary>
    /// A text closes the row only if its look is "row-normal" or none; a superadvent race stays
    /// open to taps despite it.
    /// </summary>
    private static string? WhatOpens(ListedRace race) => race is { Type: RaceType.Normal, Data.Status: StageClearStatus.DontPlay }
        ? TextManager.Format("race/closed/race", race.Before?.Data.Name)
        : null;
}
