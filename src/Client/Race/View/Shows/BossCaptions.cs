namespace Rosette.Client.Racing;

/// <summary>The dark frame around the entry of the boss, with its tagline above, its name below, and the flash between two cuts.</summary>
internal sealed class BossCaptions : Node
{
    private const float Middle = App.Width / 2, NameSize = 30;

    /// <summary>A name that is wider than this is made smaller.</summary>
    private const float NameWidth = App.Width * 0.89f;

    private readonly HorseElement element;
    private readonly Sprite title = new("word-rival") { X = Middle, Zoom = 2, Alpha = 0 };
    private readonly Sprite stroke = new() { X = Middle, Alpha = 0 };
    private readonly Sprite flash = new() { X = Middle, Alpha = 0 };
    private readonly Sprite gleam = new("streak") { X = Middle, Size = new(App.Width * 1.5f, 14), Glows = true, Alpha = 0 };
    private readonly Label tagline;
    private readonly FestiveWord name;
    private bool isNamed;

    /// <param name="bossName">"@" breaks the line.</param>
    /// <param name="difficulty">The harder the stage, the more precious the colour of the flash.</param>
    public BossCaptions(string bossName, string bossTagline, HorseElement element, int difficulty)
    {
        this.element = element;
        Z = CourseView.OverlayZ * 3;
        stroke.Animate($"blaze-stroke-{RaceConfig.PictureOf(element)}", framesPerSecond: 14);
        flash.Show("cut-in", Math.Clamp(difficulty / 10, 0, 2));
        tagline = new(bossTagline.Replace('@', '\n'), Styles.Name.OnCloth()) { X = Middle, Alpha = 0, WrapWidth = NameWidth };
        name = new(bossName.Replace('@', '\n'), NameSize) { X = Middle, Alpha = 0 };
        float width = name.Find<Label>()!.TextExtent.X;
        name.Zoom = width > NameWidth ? NameWidth / width * 0.9f : 1;
    }

    /// <summary>Lays itself around the film.</summary>
    public void Frame(float top, float height, float screenHeight)
    {
        float bottom = top - height;
        Add(Bar(0, -top, Colors.NightDeep), Bar(bottom, screenHeight + bottom, Colors.NightDeep));
        Add(Glow(top, Side.Top), Glow(bottom, Side.Bottom));
        Add(Bar(top + 2, 2, Colors.Gold), Bar(bottom, 2, Colors.Gold));
        Add(flash, title, tagline, gleam, stroke, name);
        flash.Size = new(3 * App.Width, height + 12);
        flash.Y = top - height / 2;
        title.Y = top + 66;
        tagline.Y = gleam.Y = top + 22;
        stroke.Y = name.Y = bottom - 52;
        title.ScaleTo(0.7f, 0.3f, Ease.BackOut, delay: 0.3f);
        title.FadeTo(1, 0.1f, delay: 0.3f);
    }

    /// <summary>A band of light opens over the film, hides it for a moment, and closes.</summary>
    public void Flash(float seconds) => flash.Tween(seconds, ShowFlash, Ease.Linear);

    public void ShowTagline()
    {
        if (tagline.Text.Length == 0)
            return;

        tagline.FadeTo(1, 0.5f);
        gleam.Tween(0.6f, share => gleam.Alpha = 1 - share, Ease.QuadOut);
    }

    /// <summary>The name lands on a comet of its element, which flies the way the horse runs.</summary>
    public void ShowName(Track track)
    {
        if (isNamed)
            return;

        isNamed = true;
        tagline.Alpha = 1;
        stroke.Scale.X = RaceConfig.IsReverseDir(track.Turn, track.Type) ? -1 : 1;
        stroke.X -= App.Width * stroke.Scale.X;
        stroke.MoveTo(new(Middle, stroke.Y), 0.35f);
        stroke.FadeTo(1, 0.1f);

        float zoom = name.Zoom;
        name.Zoom *= 2.5f;
        name.ScaleTo(zoom, 0.3f, Ease.BackOut, delay: 0.1f);
        name.FadeTo(1, 0.1f, delay: 0.1f);
    }

    private static Sprite Bar(float top, float height, Color color) =>
        new("white") { Anchor = Anchor.TopLeft, Y = top, Size = new(App.Width, height), Color = color };

    /// <summary>The light of the element, which spills from the film into the frame.</summary>
    private Sprite Glow(float y, Side half) => new("glow")
    {
        At = new(Middle, y),
        Size = new(App.Width * 2, 260),
        Fill = 0.5f,
        FillFrom = half,
        Color = RaceConfig.LightOf(element).WithAlpha(0.4f),
        Glows = true,
    };

    private void ShowFlash(float share)
    {
        float open = MathF.Min(1, 1.4f * Ease.QuadIn.At(1 - MathF.Abs(2 * share - 1)));
        flash.Scale = new(1, open);
        flash.Alpha = MathF.Min(1, open * 3);
        flash.X = App.Width * (1.5f - 2 * share);
    }
}
