using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>
/// A window that takes the whole screen, header and footer too, and comes and goes through black. Its bar holds the back button, a name
/// plate and a button for the thing's page in the guide.
/// </summary>
public abstract class DetailWindow : SubMenu
{
    protected const float BarHeight = 44;

    private const float FadeTime = 0.2f;
    private const float BarMiddle = -22;

    private readonly Node screen = new();
    private readonly Node content = new Opaque { Suspended = true };

    // Taller than the screen, because the window moves while it opens.
    private readonly Curtain black = new(Colors.NightDeep) { Y = 40, Z = -5, Zoom = 1.2f };

    /// <param name="guideUrl">With a place for the id.</param>
    protected DetailWindow(Node namePlate, string guideUrl, int id)
    {
        namePlate.At = new(160, BarMiddle);
        content.Add(new Node
        {
            Z = -3,
            Nodes =
            [
                new Sprite("title-bar") { Anchor = Anchor.TopLeft },
                namePlate,
                new Button { At = new(22, BarMiddle), Size = new(28, 30), Look = "button-back" }
                    .SetCallbackWithSound(TitleBoardManager.Instance.TouchBack, SeType.ButtonReturn),
                new Button
                {
                    At = new(298, BarMiddle),
                    Size = new(28, 30),
                    Look = "button-info",
                    Tapped = () => Run(PageWindow.Browse(string.Format(guideUrl, id))),
                },
            ],
        });
        screen.Add(content, black);
        Add(screen);
    }

    /// <summary>The room under the bar.</summary>
    protected static Box Room => new(0, -BarHeight, App.Width, -App.Current.Height);

    /// <summary>The colour through which it opens, for a window that follows a fade.</summary>
    protected Color OpensThrough { init => black.Color = value; }

    /// <summary>A tap anywhere under the bar leaves the window, which is then only looked at.</summary>
    protected bool EndsWithTap
    {
        init
        {
            if (value)
                content.Add(new Button { At = Room.Middle, Z = -2, Size = Room.Size, Tapped = TitleBoardManager.Instance.TouchBack });
        }
    }

    protected void Fill(params ReadOnlySpan<Node> nodes) => content.Add(nodes);

    protected override void Start()
    {
        screen.Z = Depths.Header - 4 - Z;
        BadgeManager.UpdateNewHorseIds();
        BadgeManager.UpdateNewLeiIds();
        Preload(content.All<Sprite>().Select(static sprite => sprite.Picture?.Texture).OfType<Texture>().Distinct());
        Run(Reveal());
    }

    protected override void TouchBack()
    {
        if (!black.Active)
            Run(Leave());
    }

    private async Routine Reveal()
    {
        using IDisposable hold = App.Current.InputLock.Hold("detail window");
        await Until(() => Alpha >= 1);
        await App.Current.Preloads.Finish();
        content.Suspended = false;
        await black.FadeTo(0, FadeTime, Ease.Linear).Done;
        black.Active = false;
    }

    private async Routine Leave()
    {
        using IDisposable hold = App.Current.InputLock.Hold("detail window");
        black.Active = true;
        black.Color = Colors.NightDeep;
        await black.FadeTo(1, FadeTime, Ease.Linear).Done;
        content.Suspended = true;
        Close();
    }

    /// <summary>Hides the screen behind it, which is then neither touched nor painted.</summary>
    private sealed class Opaque : Node
    {
        public Opaque() => Add(new Curtain(Colors.Night));

        protected override void Draw(Canvas canvas) => canvas.HideFartherQuads();
    }
}
