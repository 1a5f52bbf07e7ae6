/*
 * Lays out the home screen from the bottom up and leads from its buttons to races, the farm and
 * the pages of the tab. The constructor builds the parts once; In then refreshes positions,
 * badges, banners and the race caption on each visit, and Out puts the parade and the ornament to
 * rest. Once the entry animation has ended, HomeWords may speak, and it calls Place again if the
 * team's leader changes. Place is shared by all these paths and by the layout adjuster.
 */
using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Home;

/// <summary>The home screen: the active team on the racecourse, the ways to race, farm and the tab's pages, and the banners.</summary>
public sealed class HomeTop : MenuBase
{
    private const float Between = 4;
    private const float MainHeight = 44;

    private readonly TeamParade parade = new();
    private readonly Node mainButtons = new() { X = 160 };
    private readonly HomeBannerManager banners = new() { X = 160 };
    private readonly Button race;
    private readonly Badge horseBadge = new();
    private readonly Badge presentBadge = new();
    private readonly Badge missionBadge = new();

    public HomeTop()
    {
        // The texts are taken by position, so their order matters: race, farm, news, presents,
        // missions, collection.
        IReadOnlyList<string> captions = TextManager.GetTexts("mypage/menu");
        Node tiles =
        [
            Tile(captions[2], "icon-news", new(30, -140), HomePhase.Information),
            Tile(captions[3], "icon-present", new(290, -140), HomePhase.Present, presentBadge),
            Tile(captions[4], "icon-mission", new(30, -195), HomePhase.Mission, missionBadge),
            Tile(captions[5], "icon-collection", new(290, -195), HomePhase.Collection),
        ];
        tiles.Z = -2;
        mainButtons.Add(
            race = MainButton(captions[0], "icon-race", "button-turf", -77, TouchRace),
            MainButton(captions[1], "icon-farm", "button-gold", 77, static () => MainMenuLogic.TouchFarm(), horseBadge));

        // The lambda is needed because Place has an optional parameter and so doesn't convert to
        // an Action by itself.
        Add(parade, tiles, mainButtons, banners, new LayoutAdjuster(() => Place()));
    }

    /// <summary>An ornament beside the team's horse, which runs while the screen is shown. The game's own layout has none.</summary>
    public Horse3D? Horse3D
    {
        get;
        // An init accessor runs after the constructor, so the ornament is added behind the other
        // children in the list. With null nothing is added.
        init
        {
            field = value;
            if (value != null)
                Add(value);
        }
    }

    protected override TitleBar Bar => TitleBar.None;

    protected override string InfoText => parade.ShowsBonus ? "HomeTopWithBonus" : base.InfoText;

    public override void In()
    {
        Place();
        ShowBadges();
        banners.Init();
        Horse3D?.Active = true;
        // The caption rests on the same NextStage.Known that TouchRace reads at the tap. Change
        // both together, or the button will promise another way than it takes. The first case also
        // restores the plain caption once the stage has been forgotten.
        race.Caption!.Text = NextStage.Known switch
        {
            null => TextManager.GetTexts("mypage/menu")[0],
            { IsAgain: true } => TextManager.GetText("mypage/sameStage"),
            _ => TextManager.GetText("mypage/nextStage"),
        };
        base.In();
    }

    public override void Out()
    {
        parade.Disappear();
        Horse3D?.Active = false;
        base.Out();
    }

    protected override void Redraw()
    {
        // Passes on the horse that the parade shows at the moment, whereas In and a change of team
        // name none.
        Place(parade.Current?.HorseId);
        ShowBadges();
    }

    protected override void EndInAnim() => Run(HomeWords.Speak(teamChanged: () => Place()));

    private void ShowBadges()
    {
        horseBadge.Count = BadgeManager.GetNewHorseCountWithoutPowerup() + BadgeManager.GetNewLeiIds().Count;
        presentBadge.Count = BadgeManager.PresentNum;
        // Counts as zero until the basic info is known.
        missionBadge.Count = NwCmdBasicInfo.Known?.AchievedMissionNum ?? 0;
    }

    /// <summary>After a race the way leads straight on. The footer still opens all races.</summary>
    private static void TouchRace()
    {
        if (NextStage.Known is { } next)
            MainMenuLogic.TouchStage(next.Id);
        else
            MainMenuLogic.TouchRace();
    }

    private static Button MainButton(string caption, string icon, string look, float x, Action tapped, Badge? badge = null)
    {
        var button = new Button(caption, look) { X = x, Size = new(150, MainHeight), Tapped = tapped };
        button.Caption!.TextSize = Styles.Title.Size;
        button.Caption.MaxWidth = 96;
        button.Caption.X = 18;
        button.Add(new Sprite(icon) { At = new(-51, 3), Zoom = 0.92f });
        return WithBadge(button, badge);
    }

    private static Button WithBadge(Button button, Badge? badge)
    {
        if (badge == null)
            return button;

        // Puts the badge just inside the upper right corner: (70, 19) on a main button of 150 by
        // 44, (18.5, 22) on a tile of 47 by 50.
        badge.At = button.Size / 2 - new Vector2(5, 3);
        button.Add(badge);
        return button;
    }

    private Button Tile(string caption, string icon, Vector2 at, HomePhase phase, Badge? badge = null)
    {
        // The menu above is looked up at the tap, as the tile has no parent yet while it is being
        // built.
        var tile = new Button { At = at, Size = new(47, 50), Look = "row", Tapped = () => Above<HomeMenu>()?.ChangePhase(phase) };
        tile.Add(new Sprite(icon) { Y = 6, Zoom = 0.86f }, new Label(caption, Styles.FineValue) { Y = -15.5f, MaxWidth = 40 });
        return WithBadge(tile, badge);
    }

    /// <summary>
    /// Stacks banners, main buttons and parade upwards with a gap of 4 between them. With a strip
    /// of height H the buttons' middle lies at Area.Bottom + H + 30 and the parade begins at
    /// Area.Bottom + H + 56. Each step uses the one before it, and GroundY is read after
    /// parade.Show, so the order must stay.
    /// </summary>
    private void Place(long? firstHorse = null)
    {
        banners.Y = Area.Bottom + Between + HomeBannerManager.StripHeight / 2;
        mainButtons.Y = banners.Y + (HomeBannerManager.StripHeight + MainHeight) / 2 + Between;
        parade.Show(bottom: mainButtons.Y + MainHeight / 2 + Between, firstHorse);
        Horse3D?.At = new Vector2(0, parade.GroundY) + Horse3D.Size / 2;
    }
}
