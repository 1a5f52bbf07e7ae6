using Rosette.Client.Menus;

namespace Rosette.Client.Draws;

/// <summary>The two lists of the draw tab.</summary>
public enum GachaCategory { Limited, TicketSilver }

/// <summary>The draw tab: a banner for each draw. The basic info, which lists them, has just been reloaded when it is opened.</summary>
[TopMenu(MenuType.GachaList)]
public sealed class GachaMenu : TopMenu<GachaDestination>
{
    private readonly TabRow tabs;
    private readonly KZScrollList list = new() { Anchor = Anchor.Top, X = 160, Width = 307, ItemSpace = 2, ExtraEndSpacing = 6 };
    private GachaCategory category;
    private bool isFirst = true;

    public GachaMenu() => Add(
        list,
        tabs = new(TextManager.GetTexts("gacha/list/categories"), index => Init((GachaCategory)index)),
        new LayoutAdjuster(PlaceList));

    public override void In()
    {
        // The way back from a sub-screen finds the list as it was left, unless the account has been loaded meanwhile.
        if (HasLeft)
            ShowListAt(Destination.GachaId);
        else if (IsOutdated)
            Redraw();
        CommonScrollBar.Instance.SetData(list);
        FooterManager.Instance?.SetFooterAction(MenuType.GachaList);
        base.In();
    }

    /// <summary>A draw as it is offered now; null if it isn't.</summary>
    public static NwDataGachaData? Find(int gachaId) =>
        Enum.GetValues<GachaCategory>().SelectMany(GachasOf).FirstOrDefault(gacha => gacha.GachaId == gachaId);

    protected override void Redraw()
    {
        float offset = list.Offset;
        Init(category);
        list.LayOut();
        list.ScrollTo(offset);
    }

    /// <summary>Makes the banners again after a draw's offer has changed.</summary>
    public void ShowAnew(NwDataGachaData gacha) => ShowListAt(gacha.GachaId);

    /// <summary>Opens the screen that asks whether to draw.</summary>
    public void ShowOffer(NwDataGachaData gacha, NwDataGachaData.Kind kind) => Run(Enter<GachaMain>(screen => screen.SetData(gacha, kind)));

    /// <summary>Opens the invitation to a one-time draw. A player who has followed it once goes straight to the terms.</summary>
    public void ShowFirstOffer(NwDataGachaData gacha) => Run<RoutineBase>(isFirst
        ? Enter<FirstWindow>(window => window.SetData(this, gacha))
        : Enter<GachaFirst>(screen => screen.SetData(gacha)));

    /// <summary>The player follows that invitation: the terms take its place.</summary>
    public void FirstCallback(NwDataGachaData gacha)
    {
        SetFirstFlag(false);
        Run(Switch<GachaFirst>(screen => screen.SetData(gacha)));
    }

    /// <summary>Says whether the invitation is still due.</summary>
    public void SetFirstFlag(bool flag) => isFirst = flag;

    /// <summary>Puts a banner on the footer that leads to the page about draws.</summary>
    public void SetTextures()
    {
        Panel ??= new SuggestPanel("gacha/list/suggest", static () => MainMenuLogic.OpenAddress(GlobalConfig.GachaUrl));
        PlaceList();
    }

    /// <summary>Lists the horses or the Leis of a box, in place of the other list.</summary>
    public void ShowBox(NwDataGachaData gacha, PresentItemType type)
    {
        if (type == PresentItemType.HorseCard)
            Open<BoxGachaHorseListMain>(screen => screen.Gacha = gacha);
        else
            Open<BoxGachaLeiListMain>(screen => screen.Gacha = gacha);

        void Open<T>(Action<T> prepare) where T : MenuBase, new() => Run(Shown == null ? Enter(prepare) : Switch(prepare));
    }

    private static NwDataGachaData[] GachasOf(GachaCategory category) =>
        (category == GachaCategory.Limited ? NwCmdBasicInfo.Known?.Gachas?.LimitedGacha : NwCmdBasicInfo.Known?.Gachas?.TicketSilverGacha)
        ?? [];

    private void PlaceList() => (list.Y, list.Height) = (Area.Top - TabRow.Room, Area.Height - TabRow.Room);

    private void ShowListAt(int? gachaId)
    {
        Init(Enum.GetValues<GachaCategory>().FirstOrDefault(other => IndexIn(other) >= 0, category));
        list.SetStartTarget(IndexIn(category));

        int IndexIn(GachaCategory other) => Array.FindIndex(GachasOf(other), gacha => gacha.GachaId == gachaId);
    }

    private void Init(GachaCategory shown)
    {
        category = shown;
        tabs.Chosen = (int)shown;
        list.ClearList();
        foreach (NwDataGachaData gacha in GachasOf(shown))
            list.AddItem(new GachaListItem(gacha, this));
        if (list.ItemNum == 0)
            Run(SayThereIsNone());
    }

    private async Routine SayThereIsNone()
    {
        await NextFrame;
        await Until(static () => IsFinished);
        await CommonWindow.Ask("Confirm", TextManager.GetText($"gacha/list/no{category}Gacha"));
        if (category == GachaCategory.Limited)
            Init(GachaCategory.TicketSilver);
    }
}
