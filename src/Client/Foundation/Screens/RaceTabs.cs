namespace Rosette.Client;

/// <summary>The tabs under the title of the race menu: season, special races and events.</summary>
public sealed class RaceTabs : Node
{
    private readonly Button[] tabs = [.. TextManager.GetTexts("titleBoard/raceTabs").Select(CreateTab)];
    private int chosen;

    public RaceTabs() => Add(tabs);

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
        for (int i = 0; i < tabs.Length; i++)
            tabs[i].Look = i == chosen ? "tab-chosen" : "tab";
    }

    public void Set(params ReadOnlySpan<Action?> callbacks)
    {
        for (int i = 0; i < tabs.Length; i++)
        {
            int tab = i;
            Action? callback = callbacks[i];
            tabs[i].Enabled = callback != null;
            tabs[i].Tapped = () =>
            {
                if (tab != chosen)
                    callback!();
            };
        }
    }

    private static Button CreateTab(string caption, int index) =>
        new(caption, "tab") { At = new(58 + index * 102, -104.5f), Size = new(98, 27), Silent = true };
}
