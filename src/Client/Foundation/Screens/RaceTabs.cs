namespace Rosette.Client;

/// <summary>
/// The tabs under the title of the race menu: season, special races and events. A tab without races is disabled, and says what
/// opens it.
/// </summary>
public sealed class RaceTabs : Node
{
    private readonly Button[] tabs = [.. TextManager.GetTexts("titleBoard/raceTabs").Select(CreateTab)];
    private Action?[] callbacks = [];
    private int chosen;

    public RaceTabs() => Add([.. tabs, new Sprite("white") { At = new(160, -118), Size = new(320, 2), Color = Colors.Gold }]);

    /// <summary>Whoever rides alone always has the season.</summary>
    public bool IsMulti { get; set; }

    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            Enable();
        }
    }

    /// <summary>Why a list has no races: what the player has to win, or when the next one begins.</summary>
    /// <param name="isMulti">Whether it is a list of races to run together.</param>
    public static string WhyEmpty(RaceType list, bool isMulti = false)
    {
        NwDataRaceList races = NetworkManager.GetCmd<NwCmdRaceList>().GetData();
        NwDataComingRace? coming = list switch
        {
            RaceType.Normal => null,
            RaceType.Special => races.ComingSpecial,
            _ => races.ComingEvent,
        };
        return coming is { } next
            ? TextManager.Format($"titleBoard/comingRace/{(next.Day == "" ? "needsWin" : "begins")}", next.Name, next.After, next.Day)
            : TextManager.GetText(
                !isMulti ? "race/noRaces" : list == RaceType.Special ? "titleBoard/onlyAloneToday" : "titleBoard/onlyAlone");
    }

    public void Show(TitleBoardType type)
    {
        chosen = type switch
        {
            TitleBoardType.RaceNormal or TitleBoardType.RaceNormalTop => 0,
            TitleBoardType.RaceSpecial or TitleBoardType.RaceSpecialTop => 1,
            TitleBoardType.RaceRankingEvent => 2,
            _ => -1,
        };
        Active = chosen >= 0;
        Enable();
    }

    public void Set(params Action?[] callbacks)
    {
        this.callbacks = callbacks;
        Enable();
    }

    private static Button CreateTab(string caption, int index) =>
        new(caption, "tab") { At = new(58 + index * 102, -104.5f), Size = new(98, 27), Silent = true };

    private void Enable()
    {
        foreach ((int index, Button tab) in tabs.Index())
        {
            tab.Look = index == chosen ? "tab-chosen" : "tab";
            tab.Touchable = index != chosen;
            tab.Tapped = callbacks.ElementAtOrDefault(index);
            tab.Enabled = index == chosen || (!IsLocked && tab.Tapped != null && HasRaces(index));
            RaceType list = index == 1 ? RaceType.Special : RaceType.Ranking;
            tab.Refused = IsLocked || HasRaces(index) ? null : () => PopupWindow.Show(WhyEmpty(list, IsMulti), tab);
        }
    }

    private bool HasRaces(int tab)
    {
        var list = NetworkManager.GetCmd<NwCmdRaceList>();
        return !list.HasData || tab switch
        {
            0 => !IsMulti || list.GetData().NormalRaceList.Length > 0,
            1 => list.GetData().EventRaceList.Length > 0,
            _ => list.GetData().HasRankingEvent,
        };
    }
}
