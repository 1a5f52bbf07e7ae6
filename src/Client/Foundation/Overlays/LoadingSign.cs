namespace Rosette.Client;

/// <summary>The loading indicator: a little horse and jockey galloping on the spot.</summary>
public sealed class LoadingSign : Node
{
    private const float ShowDelay = 0.25f;
    private const float FramesPerSecond = 21;
    private const int FrameCount = 10;

    private static readonly Vector2 PaneSize = new(128, 92);

    private readonly Curtain board = new(Colors.NightDeep);
    private readonly Sprite glow = new("glow") { Size = new(420), Color = Colors.Claret, Alpha = 0.55f };
    private readonly Node sign;
    private readonly Sprite runner = new("loading") { Y = 12 };
    private double since;

    public LoadingSign()
    {
        Z = Depths.Loading;
        Active = false;
        Add(
            board,
            sign = new Node
            {
                glow,

                // Two panes, for the screen's own words show through one.
                new Sprite("panel-night") { Size = PaneSize },
                new Sprite("panel-night") { Size = PaneSize },
                new Label(TextManager.GetText("common/loading"), Styles.Small.In(Colors.GoldLight)) { Y = -33 },
                runner,
            });
    }

    /// <summary>What the sign holds while it keeps the player waiting.</summary>
    public IDisposable? InputLock
    {
        get;
        set
        {
            field?.Dispose();
            field = value;
        }
    }

    public void Show(bool black, bool isCentred = false)
    {
        Active = true;
        board.Active = glow.Active = black;

        // Low on the screen, where it hides little, but above a footer, unless the screen is blacked out.
        float floor = MenuFrame.Current == null ? 38 : MenuFrame.FooterHeight + 4;
        float y = black || isCentred ? App.Current.Height / 2 : App.Current.Height - floor - PaneSize.Y / 2;
        sign.At = new(App.Width / 2, -y);
        sign.Zoom = black ? 1.4f : 1;
        since = App.Current.Clock.FrameTime;
        Update();
    }

    protected override void Update()
    {
        float time = (float)(App.Current.Clock.FrameTime - since);
        sign.Alpha = board.Alpha = Math.Clamp((time - ShowDelay) / 0.15f, 0, 1);

        // Animated by real time, so that it keeps moving while game time is paused.
        runner.Show("loading", (int)(time * FramesPerSecond) % FrameCount);
    }
}
