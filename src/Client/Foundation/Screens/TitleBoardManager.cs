namespace Rosette.Client;

/// <summary>
/// The title bar of the menu screens: title, back button and the screen's extra buttons. It owns the back stack: entering a deeper
/// level pushes a callback, and the back button pops and runs one.
/// </summary>
public sealed class TitleBoardManager : Node
{
    private const float Middle = -66;
    private const float UnderHeader = 40;
    private const float OutY = 60;
    private const string RestLook = "button-cream";

    private readonly List<Action> callBacks = [];
    private readonly Label title;
    private readonly Label sub;
    private readonly Label order = new(Styles.FineValue.In(Colors.Claret)) { Y = -9.5f, MaxWidth = 54 };
    private readonly Button back;
    private readonly Button extra;
    private readonly Button extraSub;
    private readonly RaceTabs tabs;
    private HelpButton? help;
    private int extraLocks;
    private float restY;

    public TitleBoardManager()
    {
        Z = Depths.TitleBoard;
        Y = OutY;
        Active = false;
        Add(
            new Sprite("title-bar") { Anchor = Anchor.TopLeft, Y = -UnderHeader },
            title = new Label(Styles.Title) { At = new(160, Middle) },
            sub = new Label(Styles.SmallValue.In(Colors.Quiet)) { At = new(312, Middle), Anchor = Anchor.Right },
            back = new Button { At = new(21, Middle), Size = new(28, 30), Look = "button-back" }
                .SetCallbackWithSound(TouchBack, SeType.ButtonReturn),
            extra = new Button("", RestLook) { At = new(282, Middle), Size = new(66, 27), IgnoresSecondClick = true },
            extraSub = new Button("", RestLook) { At = new(211, Middle), Size = new(66, 27) },
            tabs = new RaceTabs());
        extra.Caption!.TextSize = extraSub.Caption!.TextSize = Styles.Small.Size;
        extra.Caption.Add(order);
        SetType(TitleBoardType.Normal);
    }

    public static TitleBoardManager Instance => App.Current.Overlay<TitleBoardManager>();

    public TitleBoardType TitleBoardType { get; private set; }

    public bool IsBoardOut { get; private set; } = true;

    /// <summary>Whether the back stack has an entry.</summary>
    public bool HasCallback => callBacks.Count > 0;

    /// <summary>While a lesson has set this, the bar shows its skip button and no other, whatever the screens ask for.</summary>
    public Action? LessonSkip { get; set; }

    public bool IsOnExtraButton(Vector2 point) => extra.ActiveInTree && extra.Covers(point);

    /// <summary>Sets the bar up for a screen and slides it in if it is out.</summary>
    /// <param name="subName">A short text at the right. The chosen order of a list stands on its sort button.</param>
    public void InBoard(TitleBoardType type, string subName = "", Action? extraCallback = null, Action? extraSubCallback = null)
    {
        SetSubText(LessonSkip == null ? subName : "");
        ChangeType(type, extraCallback, extraSubCallback);
        if (!IsBoardOut)
            return;

        IsBoardOut = false;
        Active = true;
        Move(restY);
    }

    public void OutBoard()
    {
        if (IsBoardOut)
            return;

        IsBoardOut = true;
        Move(OutY).Ended = () => Active = false;
    }

    public void ChangeType(TitleBoardType type, Action? extraCallback = null, Action? extraSubCallback = null)
    {
        extra.Tapped = LessonSkip ?? extraCallback;
        extraSub.Tapped = extraSubCallback;
        SetType(LessonSkip == null ? type : TitleBoardType.Skip);
    }

    /// <summary>Moves the bar up for screens without a header.</summary>
    public void SetPositionType(TitleBoardPositionType posType)
    {
        restY = posType == TitleBoardPositionType.NoHeader ? UnderHeader : 0;
        if (IsBoardOut)
            return;

        StopTweens();
        Y = restY;
    }

    /// <summary>Shows a screen's title, by its class name. A screen without a title keeps the previous one.</summary>
    public void SetTitleText(string format, bool isTextManager = true)
    {
        if (!isTextManager || format.Length == 0)
            title.Text = format;
        else if (TextManager.TryGetText(format, TextType.TitleBoard, out string? text))
            title.Text = text;
        Arrange();
    }

    public void SetSubText(string text)
    {
        sub.Text = order.Text = text;
        Arrange();
    }

    /// <summary>Lets the sort button shine while the filters of the list hide something.</summary>
    public void MarkFilter(bool isHiding)
    {
        extra.Look = isHiding ? "button-gold" : RestLook;
        order.Color = isHiding ? Colors.Ink : Colors.Claret;
    }

    public void AddCallback(Action back) => callBacks.Add(back);

    /// <summary>Clears the back stack and pushes a new first entry.</summary>
    public void SetCallback(Action back)
    {
        callBacks.Clear();
        callBacks.Add(back);
    }

    /// <summary>Pops the back stack without running the entry, for a level that closes by other means.</summary>
    public void RemoveLastCallback()
    {
        if (callBacks.Count > 0)
            callBacks.RemoveAt(callBacks.Count - 1);
    }

    /// <summary>Takes one entry off the back stack, wherever it is.</summary>
    public void RemoveCallback(Action back) => callBacks.Remove(back);

    public void ClearCallbacks() => callBacks.Clear();

    /// <summary>Lends the back button to a window over the screen, and locks the other buttons, until the result is disposed.</summary>
    public IDisposable Cover(Action close)
    {
        var loan = new Loan(this, back.Active, IsBoardOut);
        AddCallback(close);
        LockExtraBtn();
        if (IsBoardOut)
            InBoard(TitleBoardType.Normal);
        back.Active = true;
        Arrange();
        return loan;
    }

    public void TouchBack()
    {
        if (callBacks.Count == 0)
            return;

        Action step = callBacks[^1];
        RemoveLastCallback();
        step();
    }

    public void LockBackBtn() => back.Enabled = false;

    public void UnlockBackBtn() => back.Enabled = true;

    public void BlockBackBtn() => back.Active = false;

    /// <summary>Each lock needs its own <see cref="UnlockExtraBtn"/>.</summary>
    public void LockExtraBtn() => SetExtraLocks(extraLocks + 1);

    public void UnlockExtraBtn() => SetExtraLocks(Math.Max(0, extraLocks - 1));

    public void HideExtraBtn()
    {
        extra.Active = LessonSkip != null;
        extraSub.Active = tabs.Active = false;
    }

    /// <summary>Sets the callbacks of the race tabs. A tab without one is disabled.</summary>
    public void SetRaceCallback(Action? normal, Action? special, Action? events) => tabs.Set(normal, special, events);

    /// <summary>Whether the race tabs lead to races that are run together.</summary>
    public void SetMultiMode(bool isMulti) => tabs.IsMulti = isMulti;

    /// <summary>Hangs a help button under the bar, or with null takes it away.</summary>
    public void SetHelpButton(Action? tapped)
    {
        help?.Destroy();
        help = tapped == null ? null : new(tapped) { At = new(back.X, Middle - 38) };
        if (help != null)
            Add(help);
    }

    public void MoveHelpButton(bool isShown) => help?.Slide(isShown);

    private void SetType(TitleBoardType type)
    {
        TitleBoardType = type;
        MarkFilter(isHiding: false);
        bool hasBack = type is not (TitleBoardType.Skip or TitleBoardType.Normal);
        back.Active = hasBack;

        // A list with a "receive all" button also has a sort button.
        extraSub.Active = type == TitleBoardType.Receive;
        extraSub.Caption!.Text = TextManager.GetText($"titleBoard/{TitleBoardType.Receive}");
        TitleBoardType extraType = extraSub.Active ? TitleBoardType.Sort : type;
        extra.Active = TextManager.TryGetText($"titleBoard/{extraType}", TextType.Normal, out string? caption);
        extra.Caption!.Text = caption ?? "";
        tabs.Show(type);

        Arrange();
    }

    // Centres the title on the screen as long as the buttons leave room for it.
    private void Arrange()
    {
        float left = back.Active ? 42 : 8;
        float right = extraSub.Active ? 173 : extra.Active ? 243 : 312;
        order.Active = TitleBoardType is TitleBoardType.Sort or TitleBoardType.Filter or TitleBoardType.Receive && order.Text.Length > 0;
        extra.Caption!.Y = extraSub.Caption!.Y + (order.Active ? 4.5f : 0);
        sub.Active = !order.Active;
        sub.X = right;
        right -= (sub.Active ? sub.TextExtent.X : 0) + 6;
        title.MaxWidth = right - left;
        float half = title.TextExtent.X / 2;
        title.X = Math.Min(Math.Max(160, left + half), right - half);
    }

    private void SetExtraLocks(int locks)
    {
        extraLocks = locks;
        extra.Enabled = extraSub.Enabled = locks == 0;
        tabs.IsLocked = locks > 0;
    }

    private Tween Move(float y)
    {
        StopTweens();
        return MoveTo(new(0, y), GlobalConfig.MenuInTime, Ease.QuadOut);
    }

    private sealed class Loan(TitleBoardManager board, bool hadBack, bool wasOut) : IDisposable
    {
        public void Dispose()
        {
            board.UnlockExtraBtn();
            board.back.Active = hadBack;
            board.Arrange();
            if (wasOut)
                board.OutBoard();
        }
    }
}
