using Rosette.Client.Racing;

namespace Rosette.Client.Multiplayer;

/// <summary>
/// The chat of a race: a button on the course, and a panel of stamps that slides over the team's cards. The board stays in sight, but
/// takes no drag while the panel is open: a touch on it closes the panel.
/// </summary>
public sealed class MultiChat : Node
{
    private const int StampsATurn = 10;
    private const int Columns = 3;
    private const int Rows = 2;
    private const float PanelHeight = 91;
    private const float SlideTime = 0.5f;
    private const float ButtonX = 301;
    private const float ButtonMoveLength = 70;
    private const float ButtonMoveTime = 0.75f;

    // In front of the race, behind its menus.
    private const float Depth = RaceDepths.Effects - 5;

    private readonly ChatStamp[] messageList = ChatStamp.MessageList();
    private readonly Action<int, uint> send;
    private readonly MultiChatColorChanger legend;
    private readonly MultiChatButton[] stamps;
    private readonly ChatPages pages;
    private readonly Label wait;
    private readonly Sprite panel;
    private readonly Button openButton;
    private readonly Button boardCover;
    private bool isSliding;

    /// <param name="names">The members of the lobby, the host first.</param>
    /// <param name="self">This player's place among them.</param>
    /// <param name="send">Sends a stamp's index and colour to all players, this one too.</param>
    public MultiChat(RaceHud hud, IReadOnlyList<string> names, int self, Action<int, uint> send)
    {
        Preload("together");
        this.send = send;
        stamps = [.. ChatStamp.All().Select(stamp => new MultiChatButton(stamp) { Tapped = () => SendChat(stamp) })];
        pages = new([.. stamps.Chunk(Columns * Rows).Select(Page)], MultiChatButton.Pitch * new Vector2(Columns, Rows)) { Y = -8 };
        Add(
            Receiver = new() { At = new(App.Width, hud.CourseBottom + 13), Z = RaceDepths.Deck - 1 },
            boardCover = new() { At = hud.Veil.At, Size = hud.Veil.Size, Z = Depth, Silent = true, Pressed = DispChange, Active = false },
            openButton = new() { At = new(ButtonX, RaceLayout.Current.ChatY), Z = Depth, Tapped = DispChange },
            panel = new("panel")
            {
                At = new(1.5f * App.Width + 5, hud.CourseBottom - PanelHeight / 2),
                Z = Depth,
                Size = new(App.Width - 2, PanelHeight),
                Touchable = true,
                Suspended = true,
                Nodes =
                [
                    legend = new(names, self) { At = new(-150, 32.5f), Anchor = Anchor.Left },
                    wait = new(TextManager.GetText("chat/wait"), Styles.Small.In(Colors.Quiet))
                    {
                        At = new(150, 32.5f), Anchor = Anchor.Right, MaxWidth = 66,
                    },
                    pages,
                    Arrow(-1),
                    Arrow(1),
                ],
            });
        ButtonDesignUpdate();
        SendLimit = 0;
    }

    public MultiChatReceiver Receiver { get; }

    /// <summary>The panel is open, or on its way in or out.</summary>
    public bool IsActive => boardCover.Active;

    public bool IsLock { get; private set; }

    /// <summary>The stamps that this player may still send in this turn.</summary>
    private int SendLimit
    {
        get;
        set
        {
            field = value;
            wait.Active = value == 0;
            foreach (MultiChatButton stamp in stamps)
            {
                stamp.Enabled = value > 0;
                stamp.Alpha = value > 0 ? 1 : 0.55f;
            }
        }
    }

    /// <summary>A turn has started, whosever it is.</summary>
    public void RenewSendLimit() => SendLimit = StampsATurn;

    public void Close()
    {
        if (IsActive)
            Slide(isOpening: false);
    }

    /// <summary>Closes the panel, and takes its button away.</summary>
    public void Lock()
    {
        Close();
        SetLock(true, ButtonX + ButtonMoveLength, Ease.CubicIn);
    }

    public void Unlock() => SetLock(false, ButtonX, Ease.CubicOut);

    private static Node Page(MultiChatButton[] buttons)
    {
        foreach ((int place, MultiChatButton button) in buttons.Index())
            button.At = MultiChatButton.Pitch * new Vector2(place % Columns - (Columns - 1) / 2f, (Rows - 1) / 2f - place / Columns);
        return new() { Nodes = buttons };
    }

    private Button Arrow(int step) => new()
    {
        At = new(step * 146, pages.Y),
        Look = "button-arrow",
        Scale = new(step * 0.75f, 0.85f),
        Tapped = () => pages.Turn(step),
    };

    private void SetLock(bool isLocked, float x, Ease ease)
    {
        IsLock = isLocked;
        openButton.StopTweens();
        openButton.MoveTo(new(x, openButton.Y), ButtonMoveTime, ease);
    }

    private void DispChange()
    {
        if (!isSliding && !pages.IsTurning && !IsLock)
            Slide(isOpening: !IsActive);
    }

    private void Slide(bool isOpening)
    {
        StopRoutines();
        panel.StopTweens();
        Run(Move());

        async Routine Move()
        {
            isSliding = true;
            boardCover.Active |= isOpening;
            panel.Suspended = false;
            await panel.MoveTo(new(App.Width / 2 + (isOpening ? 0 : App.Width + 5), panel.Y), SlideTime).Done;
            isSliding = false;
            boardCover.Active = isOpening;
            panel.Suspended = !isOpening;
            ButtonDesignUpdate();
        }
    }

    private void ButtonDesignUpdate() => openButton.Look = IsActive ? "button-close" : "button-chat";

    private void SendChat(ChatStamp stamp)
    {
        SendLimit--;
        send(Array.IndexOf(messageList, stamp), legend.ToHEX());
    }
}
