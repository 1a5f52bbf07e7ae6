namespace Rosette.Client.RaceEntry;

/// <summary>A heading for race lists that fades in and out, with tabs that slide out from under it.</summary>
public sealed class RaceMenuTitle : Node
{
    private const float Time = 0.2f;
    private const float TabsOut = -32.5f;
    private const int LongTitle = 14;
    private const string RestLook = "button-claret";
    private const string ChosenLook = "button-gold";

    private readonly Label text = new(Styles.Title.OnCloth()) { MaxWidth = 200 };
    private readonly Node tabs = new() { Z = 0.5f };
    private readonly Node plate = new();
    private readonly Button normalTab;
    private readonly Button specialTab;

    public RaceMenuTitle(Action normal, Action special)
    {
        IReadOnlyList<string> captions = TextManager.GetTexts("titleBoard/raceTabs");
        tabs.Add(
            normalTab = new(captions[0], RestLook) { X = -52, Size = new(98, 27), Tapped = normal },
            specialTab = new(captions[1], RestLook) { X = 52, Size = new(98, 27), Tapped = special });
        plate.Add(tabs, new Sprite("name-plate") { Size = new(240, 36) });
        Add(plate, text);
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

        plate.Active = false;
        tabs.StopTweens();
        tabs.Y = 0;
        normalTab.Enabled = specialTab.Enabled = false;
    }

    public void DispTitle()
    {
        plate.Active = true;
        Fade(text, 1);
        Fade(plate, 1);
    }

    public void DispTitle(string title, bool withTabs = false)
    {
        Title = title;
        DispTitle();
        normalTab.Look = specialTab.Look = RestLook;
        if (!withTabs)
            normalTab.Enabled = specialTab.Enabled = false;

        // Tabs that are half way need half the time.
        float target = withTabs ? TabsOut : 0;
        tabs.StopTweens();
        tabs.MoveTo(new(0, target), Time * Math.Abs((target - tabs.Y) / TabsOut), Ease.Linear);
    }

    /// <summary>Marks the tab of the list that is shown, and lets the other one be tapped. A list without a tab frees both.</summary>
    public void ButtonActivate(RaceListType type)
    {
        Activate(normalTab, RaceListType.Normal);
        Activate(specialTab, RaceListType.Special);

        void Activate(Button tab, RaceListType own)
        {
            tab.Enabled = true;
            tab.Touchable = type != own;
            if (type != RaceListType.World)
                tab.Look = type == own ? ChosenLook : RestLook;
        }
    }

    public void HideText() => Fade(text, 0);

    public void HideTitle()
    {
        HideText();
        Fade(plate, 0).Ended = () => plate.Active = false;
    }

    private static Tween Fade(Node part, float alpha)
    {
        part.StopTweens();
        return part.FadeTo(alpha, Time, Ease.Linear);
    }
}
