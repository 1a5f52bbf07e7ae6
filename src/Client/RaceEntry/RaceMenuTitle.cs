namespace Rosette.Client.RaceEntry;

/// <summary>A heading for race lists that fades in and out, with tabs that slide out from under it.</summary>
public sealed class RaceMenuTitle : Node
{
    private const float Time = 0.2f;
    private const float TabsOut = -32.5f;
    private const int LongTitle = 14;

    private readonly Sprite ground = new("name-plate") { Size = new(240, 36) };
    private readonly Label text = new(Styles.Title.OnCloth()) { MaxWidth = 200 };
    private readonly Node tabs = new() { Z = 0.5f };
    private readonly Button normalTab;
    private readonly Button specialTab;

    public RaceMenuTitle(Action normal, Action special)
    {
        IReadOnlyList<string> captions = TextManager.GetTexts("titleBoard/raceTabs");
        tabs.Add(
            normalTab = new(captions[0], "tab") { X = -52, Size = new(98, 27), Tapped = normal },
            specialTab = new(captions[1], "tab") { X = 52, Size = new(98, 27), Tapped = special });
        Add(tabs, ground, text);
        Init();
    }

    public enum RaceListType { Normal, World, Special }

    public string Title
    {
        get => text.Text;
        set
        {
            text.Text = value;
            text.Spacing = value.Length < LongTitle ? 0 : -0.05f * text.TextSize;
        }
    }

    /// <summary>Hides everything at once.</summary>
    public void Init()
    {
        foreach (Node part in Children)
        {
            part.StopTweens();
            part.Alpha = 0;
        }

        tabs.Y = 0;
        normalTab.Enabled = specialTab.Enabled = false;
    }

    public void DispTitle() => Fade(1, text, ground, tabs);

    public void DispTitle(string title, bool withTabs = false)
    {
        Title = title;
        DispTitle();
        normalTab.Look = specialTab.Look = "tab";
        if (!withTabs)
            normalTab.Enabled = specialTab.Enabled = false;

        // Tabs that are half way need half the time.
        float target = withTabs ? TabsOut : 0;
        tabs.MoveTo(new(0, target), Time * Math.Abs((target - tabs.Y) / TabsOut), Ease.Linear);
    }

    /// <summary>Marks the tab of the list that is shown, and lets the other one be tapped.</summary>
    public void ButtonActivate(RaceListType type)
    {
        Activate(normalTab, type == RaceListType.Normal);
        Activate(specialTab, type == RaceListType.Special);
    }

    public void HideText() => Fade(0, text);

    public void HideTitle()
    {
        normalTab.Enabled = specialTab.Enabled = false;
        Fade(0, text, ground, tabs);
    }

    private static void Activate(Button tab, bool isShown)
    {
        tab.Enabled = true;
        tab.Touchable = !isShown;
        tab.Look = isShown ? "tab-chosen" : "tab";
    }

    private static void Fade(float alpha, params ReadOnlySpan<Node> parts)
    {
        foreach (Node part in parts)
        {
            part.StopTweens();
            part.FadeTo(alpha, Time, Ease.Linear);
        }
    }
}
