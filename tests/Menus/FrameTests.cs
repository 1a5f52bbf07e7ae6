using Rosette.Client.Menus;

namespace Rosette.Tests;

public sealed class FrameTests : IDisposable
{
    private static readonly Vector2 BackButton = new(21, -66);

    private readonly TestGame game = TestGame.Start();

    private enum Phase { Top, Deep, Unreachable, Unlisted, Unsaved }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_hub_lists_its_routes_falls_back_on_its_top_page_and_leads_back_there()
    {
        Hub hub = game.Open(static () => new Hub { Destination = Phase.Unreachable });
        game.Tap("Row Unreachable");
        Assert.False(game.Sees("Row Unlisted"));

        game.Tap("Row Deep");
        game.WaitFor(() => game.Sees("Deep down"));

        Back();
        Assert.Equal(Phase.Top, hub.CurPhase);
        Assert.False(game.Do(static () => TitleBoardManager.Instance.HasCallback));
    }

    [Fact]
    public void Sub_menus_close_one_by_one_and_all_at_once_when_the_screen_leaves()
    {
        Hub hub = game.Open(static () => new Hub { Destination = Phase.Deep });
        game.Seconds(1);
        Routine[] windows = [.. Enumerable.Range(0, 3).Select(_ => game.Do(() => hub.Run(new Window().Show())))];

        Back();
        Assert.Equal([false, false, true], windows.Select(window => window.IsCompleted));
        Assert.Equal(Phase.Deep, hub.CurPhase);

        game.Do(hub.TouchBack);
        game.Seconds(1);
        Assert.All(windows, window => Assert.True(window.IsCompleted));
        Assert.False(game.Do(static () => TitleBoardManager.Instance.HasCallback || App.Current.InputLock.Locked));
    }

    [Fact]
    public void A_dialog_that_opens_before_the_hub_begins_to_leave_can_be_answered()
    {
        Hub hub = game.Open(static () => new Hub { Destination = Phase.Unsaved });
        game.Seconds(1);

        Routine<bool> leaving = game.Do(hub.TryLeave);
        game.Tap("Discard");

        game.WaitFor(() => leaving.IsCompleted);
    }

    [Theory]
    [InlineData(true, -100, 1)]
    [InlineData(true, 100, 2)]
    [InlineData(true, -20, 0)]
    [InlineData(false, 100, 0)]
    public void A_carousel_turns_with_a_long_enough_drag(bool wraps, float dragged, int page)
    {
        Carousel carousel = game.Open(() => new Carousel(new(300, 200)) { At = new(160, -200), Wraps = wraps });
        game.Do(() => carousel.Show(3, static index => new Button($"Page {index}")));

        game.Drag(carousel.At, carousel.At + new Vector2(dragged, 0));
        game.Seconds(0.5f);

        Assert.Equal(page, carousel.Index);
        Assert.Equal(($"Page {page}", 0f), (Assert.Single(carousel.All<Label>()).Text, carousel.Page!.X));
    }

    [Fact]
    public void A_lifted_tab_stands_in_front_of_the_curtain_and_hiding_the_footer_nests()
    {
        MainMenuLogic menu = game.Open<Deep>().Above<MainMenuLogic>()!;
        Button farm = menu.Footer.GetFooterBtn(MenuType.FarmList)!;
        Button shop = menu.Footer.GetFooterBtn(MenuType.ShopList)!;

        game.Do(menu.LockSubMenu);
        menu.Footer.SetAbsoluteBtn(MenuType.FarmList);
        Assert.Equal((true, false), (Answers(farm), Answers(shop)));

        menu.Footer.Hide();
        menu.Footer.Hide();
        menu.Footer.Show();
        Assert.False(Answers(farm));
        menu.Footer.Show();
        Assert.True(Answers(farm));

        bool Answers(Button tab) => game.App.Touches.Find(tab.StageAt) == tab;
    }

    [Fact]
    public void A_fade_blocks_touches_until_it_is_lifted()
    {
        MainMenuLogic menu = game.Open<Deep>().Above<MainMenuLogic>()!;
        Button farm = menu.Footer.GetFooterBtn(MenuType.FarmList)!;

        Routine fade = game.Do(() => menu.Run(menu.BlackEffectIn()));
        game.WaitFor(() => fade.IsCompleted);
        Assert.NotSame(farm, game.App.Touches.Find(farm.StageAt));

        fade = game.Do(() => menu.Run(menu.EffectOut()));
        game.WaitFor(() => fade.IsCompleted);
        Assert.Same(farm, game.App.Touches.Find(farm.StageAt));
    }

    private void Back()
    {
        game.WaitFor(() => !game.App.InputLock.Locked);
        game.Tap(BackButton);
        game.Seconds(1);
    }

    private sealed class Hub : TabMenu<Phase>
    {
        protected override Route? RouteOf(Phase phase) => phase switch
        {
            Phase.Top => To<Top>(),
            Phase.Deep => To<Deep>(),
            Phase.Unreachable => To<Deep>(static async () => false),
            Phase.Unsaved => To<Unsaved>(),
            _ => null,
        };
    }

    private sealed class Top : MenuPage
    {
        protected override IEnumerable<MenuRow> Rows => Enum.GetValues<Phase>().Select(to => new MenuRow(null, Opens(to), $"Row {to}"));
    }

    private sealed class Deep : MenuBase
    {
        public Deep() => Add(new Label("Deep down"));
    }

    private sealed class Unsaved : MenuBase
    {
        public override void Out()
        {
            base.Out();
            Run(SaveBeforeLeaving(static async () => false));
        }
    }

    private sealed class Window : SubMenu
    {
        public Routine Show() => Open();
    }
}
