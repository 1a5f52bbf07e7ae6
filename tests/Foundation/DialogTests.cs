/*
 * Tests dialogs, hints, popups and the number picker on an otherwise empty screen. Routines are
 * started on that screen through game.Do, then frames or seconds pass, and the tests look at
 * positions on the stage or at whether the routine has completed.
 */
namespace Rosette.Tests;

public sealed class DialogTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so no dialog is carried over from one test to
    /// the next.
    /// </summary>
    private readonly TestGame game = TestGame.Start();
    private readonly Node screen;

    public DialogTests() => screen = game.Open<Node>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_dialog_can_be_placed_and_have_a_grey_button()
    {
        Routine<int> question = game.Do(() => screen.Run(CommonWindow.Ask("Select", "A carrot?", at: new(160, -350), disabled: [0])));
        game.Seconds(1);
        WindowPanel panel = game.App.Root.Find<WindowPanel>()!;
        Assert.Equal(new(160, -350), panel.StageAt);

        // Button 0 is grey and its tap must do nothing. If it answered, the result would be 0
        // instead of 1.
        game.Tap(panel.Buttons[0]);
        game.Tap(panel.Buttons[1]);
        game.WaitFor(() => question.IsCompleted);
        Assert.Equal(1, question.GetResult());
    }

    [Fact]
    public void A_dialog_with_an_unknown_key_can_be_closed_and_a_long_text_shows_a_scroll_bar()
    {
        // Eighty lines are more than a window can show, which forces the scroll bar.
        game.Do(() => screen.Run(CommonWindow.Ask("NoSuchDialog", string.Join('\n', Enumerable.Repeat("Neigh", 80)))));
        game.Seconds(1);
        Assert.True(game.App.Root.Find<WindowPanel>()!.Find<ScrollBar>()!.IsSeen);

        game.Tap("OK");
        game.WaitFor(() => !CommonWindow.IsActive);
    }

    [Fact]
    public void Words_by_the_way_outlast_a_double_click_but_no_drag()
    {
        Vector2 place = new(160, -100);
        // This tap comes before the words appear and the click right after, so that together they
        // are like a double click whose second half must not close the words.
        game.Tap(place);
        Routine<bool> words = game.Do(() => screen.Run(TutorialWindow.Mention("Look here!")));
        game.Click(place);
        Assert.False(words.IsCompleted);

        game.Drag(place, place + new Vector2(40, 0));
        game.WaitFor(() => words.IsCompleted);
    }

    /// <summary>
    /// The corners are the upper left and the lower right of a stage 320 wide.
    /// </summary>
    [Theory]
    [InlineData(12, -12)]
    [InlineData(308, -556)]
    public void Popups_of_a_list_in_a_corner_are_whole_and_the_scroll_bar_leaves_the_list_where_it_is(float x, float y)
    {
        // The item is 100 high in a list of 20, so there is room to scroll to 5.
        var item = new KZScrollItem { Size = new(20, 100) };
        var list = game.Do(() => new KZScrollList { At = new(x, y), Size = new(20, 20) });
        game.Do(() =>
        {
            screen.Add(list);
            list.AddItem(item);
        });
        game.Frames(2);

        game.Do(() =>
        {
            list.ScrollTo(5);
            CommonScrollBar.Instance.SetData(list);
            PopupWindow.Show("2,410 more and you rise to rank 129!", item);
            screen.Run(CountSelectUI.Ask(item, 3, 0, 10));
        });
        game.Seconds(1);

        // Attaching the scroll bar must take over the offset and not reset it to 0.
        Assert.Equal(5, list.Offset);
        Assert.All<Node>([game.App.Root.Find<PopupWindow>()!, game.App.Root.Find<CountSelectUI>()!], popup =>
        {
            // Inside a scroll area the popup would be cut off at the edge of the tiny list.
            Assert.Null(popup.Above<ScrollArea>());
            // StageAt is the centre, so it must keep half the width from both edges: a popup 200
            // wide may lie from 100 to 220.
            Assert.InRange(popup.StageAt.X, popup.Width / 2, 320 - popup.Width / 2);
            Assert.InRange(-popup.StageAt.Y, popup.Height / 2, game.App.Height - popup.Height / 2);
        });
    }

    /// <summary>
    /// A drift of 15, as of a list coming to rest, is tolerated; 40 closes the picker.
    /// </summary>
    [Theory]
    [InlineData(15, true)]
    [InlineData(40, false)]
    public void The_number_picker_outlasts_a_list_that_comes_to_rest_but_not_a_turn_of_the_wheel(float scrolled, bool stays)
    {
        var card = new Node();
        game.Do(() =>
        {
            screen.Add(card);
            screen.Run(CountSelectUI.Ask(card, 3, 0, 10));
        });
        game.Seconds(1);

        game.Do(() => card.Y += scrolled);
        game.Frames(2);

        Assert.Equal(stays, game.App.Root.Find<CountSelectUI>() != null);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(95)]
    [InlineData(160)]
    [InlineData(290)]
    public void A_speech_bubble_points_at_what_it_explains(float x)
    {
        PopupWindow bubble = game.Do(() =>
        {
            var thing = new Node { At = new(x, -200), Size = new(40) };
            screen.Add(thing);
            return PopupWindow.Show("Gives any horse 10,000 EXP. Fire horses get 15,000 from this good old teacher.", thing);
        });

        // The tip is 24 from the edge at which the bubble begins.
        float tip = bubble.StageAt.X - Math.Sign(bubble.StageAt.X - x) * (bubble.Width / 2 - 24);
        // The thing is 40 wide, so the tip may be 20 off its centre. For x = 30, a bubble 280 wide
        // centred at 160 has its tip at 160 - (140 - 24) = 44, within 10 to 50.
        Assert.InRange(tip, x - 20, x + 20);
    }
}
