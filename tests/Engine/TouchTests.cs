/*
 * Drives a running test game with touches, wheel and keys, and checks which node reacts and how
 * lists and text fields move or change. The buttons write what happens to them into the shared
 * log, which the tests compare. xUnit makes a new instance for each test, so each has a fresh game
 * and an empty log, and Dispose ends the game. Input given straight to Touches or Keyboard takes
 * effect when frames run, hence the Frames calls after it; code that touches nodes goes through
 * Do.
 */
namespace Rosette.Tests;

public sealed class TouchTests : IDisposable
{
    private readonly TestGame game = TestGame.Start();
    private readonly List<string> log = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_nearest_node_gets_the_touch_and_at_equal_depth_the_one_drawn_last()
    {
        // The three lie on the same spot. The lowest Z wins although that node is neither first
        // nor last, so order alone can't explain the result.
        game.Open(() => new Node
        {
            Named("far", z: 5),
            Named("near", z: -5),
            Named("middle", z: 0),
        });
        game.Tap(new Vector2(100, -100));

        game.Open(() => new Node { Named("first"), Named("second") });
        game.Tap(new Vector2(100, -100));

        Assert.Equal(["near", "second"], log);
    }

    [Fact]
    public void A_tap_a_hold_and_a_drag_are_told_apart_inside_a_list_too()
    {
        ScrollList list = game.Open(() => new ScrollList { At = new(160, -200), Size = new(300, 200), RowLength = 50 });
        game.Do(() =>
            list.Fill(50, row => new Button("row " + row) { Tapped = () => log.Add("tap " + row), Held = () => log.Add("hold " + row) }));
        game.Frames(1);

        game.Tap("row 1");
        Assert.Equal(["tap 1"], log);

        // Set before the hold, to show that letting go after a hold doesn't call Released, while a
        // drag that takes the touch away from the button does.
        game.Do(() => ((Button)list.Rows[2]).Released = () => log.Add("release"));
        Vector2 second = game.Do(() => list.Rows[2].StageAt);
        game.App.Touches.Down(second);
        // Long enough to count as a hold; the Up that follows must then not add a tap.
        game.Seconds(0.6f);
        game.App.Touches.Up(second);
        game.Frames(1);
        Assert.Equal(["tap 1", "hold 2"], log);

        game.Drag(second, second + new Vector2(0, 80));
        Assert.Equal(["tap 1", "hold 2", "release"], log);
        // The finger travels 80. The range leaves room for what is lost before the drag is
        // recognised and for the flick after it.
        Assert.InRange(list.Offset, 60, 200);
    }

    [Fact]
    public void A_list_flicks_springs_back_and_keeps_only_the_rows_in_sight()
    {
        ScrollList list = game.Open(() => new ScrollList { At = new(160, -200), Size = new(300, 200), RowLength = 50 });
        game.Do(Fill);

        game.Drag(new(160, -250), new(160, -150));
        float released = list.Offset;
        // New rows arrive while the list is still moving, and must not stop it.
        game.Do(Fill);
        game.WaitFor(() => !list.IsMoving);
        Assert.True(list.Offset > released + 50, "flicks on, also with new rows");

        game.Drag(new(160, -250), new(160, -150));
        // The list is moving again after the drag, so this tap lands on a moving list: it stops it
        // and must not reach the row beneath.
        game.Tap(new Vector2(160, -200));
        Assert.False(list.IsMoving, "is stopped by a finger");
        Assert.Empty(log);
        // Four rows of 50 fill the height of 200, and a row cut off at either edge makes a few
        // more, out of 1000.
        Assert.InRange(list.Rows.Count, 4, 6);

        game.Do(() => list.JumpTo(0));
        // The same way as before but downwards, from the very start, which pulls the list to an
        // offset below 0 until it springs back.
        game.Drag(new(160, -150), new(160, -250));
        Assert.True(list.Offset < 0, "follows beyond its end");
        game.WaitFor(() => !list.IsMoving);
        Assert.Equal(0, list.Offset);

        void Fill() => list.Fill(1000, row => new Button("row " + row) { Size = new(300, 50), Tapped = () => log.Add("tap") });
    }

    [Fact]
    public void Quick_notches_of_the_wheel_add_up()
    {
        ScrollList list = game.Open(() => new ScrollList { At = new(160, -200), Size = new(300, 200), RowLength = 96 });
        game.Do(() => list.Fill(20, row => new Button("row " + row)));

        // The wheel turns the list under the pointer, so the pointer is moved there first.
        game.App.Touches.Move(new(160, -200));
        game.App.Touches.Wheel(-1);
        // Comes before the list has moved for the first notch. One notch is 40, so the second has
        // to add to the goal of the first, not to the present offset, to reach 80.
        game.App.Touches.Wheel(-1);
        game.Frames(1);
        game.WaitFor(() => !list.IsMoving);

        Assert.Equal(80, list.Offset);
    }

    [Fact]
    public void After_a_click_that_only_stops_a_list_the_next_picks_a_row()
    {
        ScrollList list = game.Open(() => new ScrollList { At = new(160, -200), Size = new(300, 200), RowLength = 96 });
        game.Do(() => list.Fill(20, Row));
        game.App.Touches.Move(new(160, -200));
        game.App.Touches.Wheel(-5);
        // Two frames are enough to set the list in motion but not to bring it to rest, so the
        // click meets it moving.
        game.Frames(2);

        game.Click(new(160, -200));
        Assert.Empty(log);
        // The row ignores second clicks and this one follows at once. It counts all the same,
        // because the click that stopped the list never hit the row.
        game.Click(new(160, -200));
        Assert.Single(log);

        Button Row(int row) => new($"row {row}") { Size = new(300, 96), IgnoresSecondClick = true, Tapped = () => log.Add("tap") };
    }

    [Fact]
    public void Beside_a_list_the_wheel_turns_it_unless_something_lies_over_it()
    {
        ScrollList list = game.Open(() => new ScrollList { At = new(160, -200), Size = new(300, 200), RowLength = 96 });
        game.Do(() => list.Fill(20, row => new Button("row " + row)));
        // The list reaches from x 10 to 310, so the pointer is 5 beside it.
        game.App.Touches.Move(new(315, -200));
        game.App.Touches.Wheel(-1);
        game.Frames(1);
        game.WaitFor(() => !list.IsMoving);
        Assert.Equal(40, list.Offset);

        // The sprite is touchable, covers both the list and the pointer, and is drawn last, so it
        // keeps the wheel from the list.
        game.Do(() => list.Parent!.Add(new Sprite("white") { At = new(160, -200), Size = new(320, 400), Touchable = true }));
        game.App.Touches.Wheel(-1);
        game.Frames(2);
        Assert.Equal(40, list.Offset);
    }

    [Fact]
    public void Nested_lists_share_a_drag_by_its_direction()
    {
        ScrollList inner = null!;
        ScrollList outer = game.Open(() => new ScrollList { At = new(160, -200), Size = new(300, 200), RowLength = 100 });
        game.Do(() => outer.Fill(20, row =>
        {
            var strip = new ScrollList { Horizontal = true, Size = new(300, 90), RowLength = 60 };
            strip.Fill(20, column => new Button($"{row}/{column}"));
            // The strip of row 0 is kept as the one under both drags, which start at y -150 while
            // that row reaches from -100 to -200.
            if (row == 0)
                inner = strip;
            return strip;
        }));
        game.Frames(1);

        // 100 sideways and 5 up goes to the strip alone; the second drag, 5 sideways and 40 up,
        // goes to the outer list alone.
        game.Drag(new(200, -150), new(100, -145));
        Assert.True(inner.Offset > 50 && outer.Offset == 0);

        float sideways = inner.Offset;
        // The strip has to come to rest first: a flick still running would change its offset and
        // spoil the exact comparison below.
        game.WaitFor(() => !inner.IsMoving);
        sideways = inner.Offset;
        game.Drag(new(200, -150), new(195, -110));
        Assert.True(outer.Offset > 20 && inner.Offset == sideways);
    }

    [Fact]
    public void A_locked_input_takes_the_touch_away()
    {
        Button button = game.Open(() => new Button("Go") { At = new(160, -100), Tapped = () => log.Add("tap") });
        game.App.Touches.Down(new(160, -100));
        game.Frames(1);
        Assert.Equal(ButtonState.Pressed, button.State);

        // The lock comes between Down and Up and is held to the end of the test, so the button
        // must drop its pressed state without a tap.
        game.App.InputLock.Hold("test");
        game.App.Touches.Up(new(160, -100));
        game.Frames(1);

        Assert.Equal(ButtonState.Normal, button.State);
        Assert.Empty(log);
    }

    /// <summary>
    /// The second click is lost in two cases, both after the short pause: if the first click has
    /// put a new button in place of the old, or if the button ignores second clicks. After 0.5
    /// seconds it is a click of its own and counts.
    /// </summary>
    [Theory]
    [InlineData(0.15f, true, false, 1)]
    [InlineData(0.5f, true, false, 2)]
    [InlineData(0.15f, false, false, 2)]
    [InlineData(0.15f, false, true, 1)]
    [InlineData(0.5f, false, true, 2)]
    public void The_second_click_of_a_double_click_counts_only_for_what_the_first_has_hit(
        float pause, bool isReplaced, bool ignoresSecondClick, int taps)
    {
        Node page = game.Open(static () => new Node());
        game.Do(AddButton);

        game.DoubleClick("Next", pause);

        Assert.Equal(taps, log.Count);

        void AddButton() => page.Add(new Button("Next") { At = new(160, -100), IgnoresSecondClick = ignoresSecondClick, Tapped = Turn });

        void Turn()
        {
            log.Add("tap");
            if (!isReplaced)
                return;

            // Puts a like button on the same spot, as a page does that is turned by its own
            // button.
            page.Clear();
            AddButton();
        }
    }

    [Fact]
    public void A_click_that_a_locked_game_ignores_is_the_first_of_a_double_click_too()
    {
        game.Open(() => new Button("Next") { At = new(160, -100), Tapped = () => log.Add("tap") });
        IDisposable hold = game.Do(() => game.App.InputLock.Hold("screen change"));
        game.Tap(new Vector2(160, -100));
        game.Do(hold.Dispose);

        // Follows at once on a tap that the lock swallowed. It counts as the second click of a
        // pair whose first never hit the button, so it is dropped; after 0.4 seconds a click
        // starts afresh.
        game.Click(new(160, -100));
        Assert.Empty(log);
        game.Seconds(0.4f);
        game.Click(new(160, -100));
        Assert.Single(log);
    }

    [Fact]
    public void Text_is_edited_as_typed_and_every_edit_may_be_rewritten()
    {
        // Validate cuts the text to 6 letters. Left and Backspace turn "Amber" into "Ambr", and
        // the typed letters make it "Ambé疾r", which is full: neither "too long" at the end nor "M"
        // at the start gets in. Two Deletes leave "bé疾r", and "O" and "r" go in at the front.
        TextField field = game.Open(() => new TextField
        {
            At = new(160, -100), Validate = static text => text.Length > 6 ? text[..6] : text,
        });
        game.Tap(field);
        game.Type("Amber");
        game.App.Keyboard.Press(Key.Left);
        game.App.Keyboard.Press(Key.Backspace);
        game.Type("é疾");
        game.App.Keyboard.Press(Key.End);
        game.Type("too long");
        game.App.Keyboard.Press(Key.Home);
        game.Type("M");
        game.App.Keyboard.Press(Key.Delete);
        game.App.Keyboard.Press(Key.Delete);
        game.Type("O");
        game.Type("r");

        Assert.Equal("Orbé疾r", field.Text);
    }

    [Fact]
    public void Letters_and_taps_of_one_frame_count_in_the_order_in_which_they_came()
    {
        TextField name = null!, word = null!;
        game.Open(() => new Node { (name = new TextField { At = new(160, -100) }), (word = new TextField { At = new(160, -200) }) });

        // All of this reaches the game in one frame. If the taps were handled before the letters,
        // both words would end up in the second field.
        game.App.Touches.Down(new(160, -100));
        game.App.Touches.Up(new(160, -100));
        game.App.Keyboard.Type("Amber");
        game.App.Touches.Down(new(160, -200));
        game.App.Touches.Up(new(160, -200));
        game.App.Keyboard.Type("hay");
        game.Frames(1);

        Assert.Equal(("Amber", "hay"), (name.Text, word.Text));
    }

    [Fact]
    public void The_draft_of_an_input_method_is_seen_but_no_text_yet()
    {
        TextField field = game.Open(() => new TextField { At = new(160, -100), Text = "no " });
        game.Do(field.TakeFocus);
        game.App.Keyboard.Compose("はや");
        // Enter belongs to the input method while there is a draft, so it must neither take the
        // draft into the text nor drop it.
        game.App.Keyboard.Press(Key.Enter);
        game.Frames(1);
        Assert.True(game.Sees("no はや"));
        Assert.Equal("no ", field.Text);

        // The finished text takes the place of the draft instead of following it.
        game.Type("疾風");
        Assert.Equal("no 疾風", field.Text);
    }

    /// <summary>
    /// Each button made here has the same place, so Z and the order of adding decide which of them
    /// gets a touch.
    /// </summary>
    private Button Named(string name, float z = 0) => new(name) { At = new(100, -100), Z = z, Tapped = () => log.Add(name) };
}
