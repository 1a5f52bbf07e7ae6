/*
 * Builds pages around lists, scroll bars, tabs, labels, touch areas and the debug window, with
 * made-up content in place of a player's data. A method assembles its nodes, ties callbacks to its
 * own locals and returns the root. Where a movement is to be seen, delayed tweens play it and
 * Frames picks the moments. Texts and LongList point the one CommonScrollBar.Instance at their own
 * list, and LongList also changes the static screen type, so that state is shared beyond a single
 * page.
 */
namespace Rosette.Gallery;

public static class WidgetPages
{
    private const string Story =
        "The fair leaves the village before sunrise. Sixteen races lie on the road to the capital, "
        + "and at the end of every grade a stranger waits with a lantern.";

    /// <summary>Texts of any length, with a bar, between the two ends of a screen that slides.</summary>
    [Gallery("Foundation/Texts in a list", Frames = [30, 90])]
    public static Node Texts()
    {
        var list = new KZScrollList { Size = new(280, 300), ItemSpace = 10, ExtraStartSpacing = 8, ExtraEndSpacing = 8 };
        // Item i takes the first i * 5 % 29 + 2 words of the story: 7 for item 1, 27 for item 5, 3
        // for item 6 and 28 for item 11, so short and long texts stand mixed. The story has 29
        // words; if it were shorter, Take would stop at its end without an error.
        for (int i = 1; i <= 12; i++)
            list.AddItem(new SpriteTextItem($"[#CC1740]{i}.[-] {string.Join(' ', Story.Split(' ').Take(i * 5 % 29 + 2))}", 264, 11));
        CommonScrollBar.Instance.SetData(list);
        var screen = new Node { list };
        // The tween moves the parent, not the list, so the list slides up to 260 to the side while
        // its own place within the parent stays the same.
        screen.Tween(3, share => screen.X = 260 * share, Ease.QuadInOut, delay: 1).PingPong = true;
        return new Scene
        {
            new Sprite("ground-menu") { Anchor = Anchor.TopLeft, Size = new(320, 569) }, new Node { At = new(160, -284), Nodes = [screen] },
        };
    }

    /// <summary>
    /// A new value of ScrollbarColor gets its panel without a change here. Row sets two panels in a
    /// line: 140 + 8 + 140 = 288 fits into its 304, while a third would need 436.
    /// </summary>
    [Gallery("Foundation/Scroll bar colours")]
    public static Node BarColors() => new Row(Enum.GetValues<ScrollbarColor>().Select(static color =>
    {
        var list = new KZScrollList { Size = new(120, 90) };
        list.AddItem(new SpriteTextItem($"[#FFF6E0]{Story} {Story}[-]", 110, 11));
        list.SetScrollbarColor(color);
        return new Sprite("white")
        {
            Size = new(140, 100), Color = Colors.Night, Nodes = [list, new ScrollBar { At = new(64, 45), Area = list }],
        };
    }));

    /// <summary>Two hundred rows between the head and the foot of the screen, whichever layout the player chooses.</summary>
    [Gallery("Foundation/Long list in both layouts", Frames = [50, 110])]
    public static Node LongList()
    {
        var list = new ScrollList { Anchor = Anchor.Top, At = new(160, -90), Width = 300, RowLength = 50 };
        var other = new Button("Other layout", "button-cream") { X = 160, Tapped = Switch };
        var page = new Scene
        {
            new Sprite("ground-menu") { Anchor = Anchor.TopLeft, Size = new(320, 569) },
            list,
            other,
            new LayoutAdjuster(() =>
            {
                // What depends on the layout is set within this callback: the height, the rows and
                // the button's place. Worked out outside it, they would keep the values of the
                // layout in which the page was opened.
                list.Height = LayoutAdjuster.CalcVertical(300);
                list.Fill(200, row => new MenuManager($"Row {row + 1}", static () => { }));
                other.Y = LayoutAdjuster.CalcOffset(-440);
            }),
        };
        CommonScrollBar.Instance.SetData(list);
        // Does what a tap on the button does, after a delay, so that the two screenshots can show
        // both layouts. It relies on an odd number of switches, as a second one would bring the
        // first layout back.
        page.Tween(0, _ => Switch(), delay: 1);
        return page;

        // Flips the layout that is set at the moment: 4 by 3 becomes 16 by 9, and any other value
        // becomes 4 by 3.
        static void Switch() => LayoutAdjuster.screenType = LayoutAdjuster.screenType == LayoutAdjuster.ScreenType.Screen_4_3
            ? LayoutAdjuster.ScreenType.Screen_16_9
            : LayoutAdjuster.ScreenType.Screen_4_3;
    }

    [Gallery("Foundation/Pages and tabs")]
    public static Node Pages()
    {
        var arrows = new ListArrows();
        int page = 1;
        void Turn(int by)
        {
            // The clamp keeps the page within 1 to 5 even if an arrow is tapped at the end: from
            // page 5, a turn by 1 gives 6 and is cut back to 5. The arrow that would lead out of
            // the range is hidden below.
            page = Math.Clamp(page + by, 1, 5);
            arrows.ShowPage(page, 5);
            arrows.ShowLeftArrow(page > 1);
            arrows.ShowRightArrow(page < 5);
        }

        arrows.SetCallBack(() => Turn(-1), () => Turn(1));
        // Fills in the arrows for the first time. As page starts at 1, this shows page 2, where
        // both arrows are visible.
        Turn(1);

        var tabs = new MultipleToggleButtons(
            new Button("Normal", "button-claret") { X = -100, Size = new(92, 30) },
            new Button("Special", "button-claret") { Size = new(92, 30) },
            new Button("Event", "button-claret") { X = 100, Size = new(92, 30) });
        // The callbacks carry the indexes 0 to 2 in the order of the buttons above, so a change to
        // one order needs the same change in the other.
        tabs.SetDatas(() => tabs.SetCurrentButton(0), () => tabs.SetCurrentButton(1), () => tabs.SetCurrentButton(2));
        tabs.SetCurrentButton(0);

        var picks = new ListMultipleOption();
        picks.Show();
        return new Node { new Node { Y = 80, Nodes = [arrows] }, tabs, new Node { Y = -80, Nodes = [picks] } };
    }

    [Gallery("Foundation/Words in turn and links", Frames = [30, 130, 200])]
    public static Node Words()
    {
        var words = new TextCycleAnim { Y = 60, Font = Font.Black, TextSize = 20, Edge = 2, EdgeColor = Color.White };
        words.StartAnim(new("Front runner", Colors.Claret), new("Closer", Colors.TurfDeep), new("Any distance", Colors.GoldDeep));

        var text = new Label("By playing you accept\nour <terms of use> and are kind to horses.") { Y = -20 };
        // The two marks must match those around the words in the label's text, which show where
        // the link begins and ends.
        new JumpLinkButton().SetData(text, "<", ">", "https://localhost/");
        return new Node { words, text };
    }

    /// <summary>
    /// Three plates that are pushed aside, whether the finger lands on one or between them. The wheel brings them nearer.
    /// </summary>
    [Gallery("Foundation/Things to push aside", Frames = [20, 40])]
    public static Node Pushed()
    {
        var plates = new Row(Enumerable.Range(1, 3).Select(i => new Button($"Banner {i}", "button-cream") { Size = new(90, 34) }));
        // Drag steps add up in the row's X, and their vertical part is dropped. A pinch is divided
        // by 200 and kept between 0.5 and 2: from a zoom of 1, a change of 200 reaches the upper
        // limit.
        var area = new TouchManager
        {
            Size = new(320, 120),
            Nodes = [plates],
            Dragged = way => plates.X += way.X,
            Pinched = change => plates.Zoom = Math.Clamp(plates.Zoom + change / 200, 0.5f, 2),
            Released = () => plates.MoveTo(Vector2.Zero, 0.4f, Ease.BackOut),
        };
        area.Tween(0.4f, share => Stage.Current.Touches.Move(new(160 + share * 30, -284)), Ease.Linear, delay: 0.1f);
        // The point is the middle of the 320 by 569 screen, from where the tween above draws the
        // finger 30 to the right. No Up follows here, so the plates aren't sent back by Released
        // and can be seen pushed aside.
        Stage.Current.Touches.Down(new(160, -284));
        return area;
    }

    [Gallery("Foundation/Taps sparkle", Frames = [16, 22])]
    public static Node Taps()
    {
        var page = new Scene
        {
            new Sprite("ground-course") { Anchor = Anchor.TopLeft, Size = new(320, 569), Touchable = true }, new TapEffectManager(),
        };
        page.Tween(0, _ => Stage.Current.Touches.Down(new(160, -200)), delay: 0.1f);
        // Lifts the finger at the point where it went down, so that it makes a tap and not a drag.
        // The longer delay keeps the two in order.
        page.Tween(0, _ => Stage.Current.Touches.Up(new(160, -200)), delay: 0.2f);
        return page;
    }

    [Gallery("Foundation/Developer's window")]
    public static Node Debugging()
    {
        int taps = 0;
        var holder = new DebugWindowHolder();
        // The label gets a function and not a finished text, so that the count can be read anew
        // after "Rain" has raised it. "Lower" subtracts from Y, because Y grows upwards.
        holder.Create("Weather")
            .AddItem(new DebugLabel(() => $"{taps} drops of rain"))
            .AddItem(new DebugItemGroup(vertical: false)
                .AddItem(new DebugButton("Rain", () => taps++))
                .AddItem(new DebugToggle(on => on ? "Night" : "Day", _ => { })))
            .AddItem(new DebugItemSpace(10, 6))
            .AddItem(new DebugTextField("Ascot", _ => { }))
            .AddItem(new DebugButton("Lower", () => holder.SetWindowPos(holder.GetWindowPos() - new Vector2(0, 20))))
            .AddItem(new DebugButton("Enough", holder.Reset));
        return new Label("The window can be dragged by its bar.");
    }
}
