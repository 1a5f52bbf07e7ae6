namespace Rosette.Client;

public enum FadeType
{
    /// <summary>From the colour to the scene.</summary>
    In,

    /// <summary>From the scene to the colour, which stays until the next scene or the next fade.</summary>
    Out,
}

/// <summary>Full-screen fades between scenes. Touches are blocked meanwhile.</summary>
public static class FadeControl
{
    public const float UsualTime = 1.5f;

    private static FadeOverlay Overlay => App.Current.Overlay<FadeOverlay>();

    public static bool IsFade => Overlay.Fade is { IsCompleted: false };

    /// <summary>Whether a colour hides the whole scene.</summary>
    public static bool IsDark => Overlay is { Active: true, Alpha: 1 };

    /// <summary>Starts a fade, replacing one that still runs. Can be awaited: <c>await FadeStart(...).Done</c>.</summary>
    public static Tween FadeStart(FadeType type, Color color, float seconds = UsualTime, Action? ended = null) =>
        Overlay.Start(type, color, seconds, ended);

    public static void Hide() => Overlay.Active = false;

    private sealed class FadeOverlay : Node
    {
        // The longest wait for loading pictures, in seconds.
        private const float LongestWait = 1;

        private readonly Curtain curtain = new(Color.Black);
        private float waited;

        public FadeOverlay()
        {
            Z = Depths.Fade;
            Active = false;
            Add(curtain);
        }

        public Tween? Fade { get; private set; }

        public Tween Start(FadeType type, Color color, float seconds, Action? ended)
        {
            Fade?.Stop();
            curtain.Color = color;
            Active = true;
            Alpha = type == FadeType.In ? 1 : 0;
            waited = type == FadeType.In ? 0 : LongestWait;
            Tween fade = Fade = FadeTo(type == FadeType.In ? 0 : 1, seconds, Ease.Linear);
            fade.Ended = () =>
            {
                // Whoever has awaited this fade may have started the next one.
                if (Fade == fade)
                    Active = type == FadeType.Out;
                ended?.Invoke();
            };
            return fade;
        }

        // A fade-in waits until the scene's pictures have loaded.
        protected override void Update()
        {
            Fade!.Paused = waited < LongestWait && App.Current.Root.All<AssetSprite>().Any(static picture => picture.IsComing);
            waited = Fade.Paused ? waited + App.Current.Clock.Delta : LongestWait;
        }
    }
}
