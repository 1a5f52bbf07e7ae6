namespace Rosette.Client.Friends;

/// <summary>A pyramid with a step for each title. It is lit up to a height, at which a bar carries a caption.</summary>
public sealed class RankPyramid : Node
{
    public const int Steps = 15;
    public const float FullHeight = 242.5f;

    private const float BaseWidth = 200;
    private const float TopWidth = 30;
    private const float StepHeight = 16.2f;
    private const float StepInset = 5.783f;
    private const float LineEnd = 112;

    // Above this share the caption hangs under its line, so that it stays in the picture.
    private const float NearTop = 0.9f;

    // Further down the steps leave no room beside them. There the caption waits over the end of its line.
    private const float LowestCaption = 168;

    private readonly Sprite lit = new("pyramid") { Anchor = Anchor.Bottom, FillFrom = Side.Bottom };
    private readonly Sprite bar = new("gauge-speed") { Height = 6 };
    private readonly Sprite line = new("white") { X = LineEnd, Anchor = Anchor.Right, Size = new(LineEnd, 1), Color = Colors.Gold };
    private readonly Sprite rise = new("white") { X = LineEnd, Anchor = Anchor.Bottom, Width = 1, Color = Colors.Gold };

    /// <summary>Its place is the middle of its base.</summary>
    public RankPyramid(IReadOnlyList<string> names)
    {
        Add(new Sprite("pyramid-empty") { Anchor = Anchor.Bottom }, lit, line, rise, bar, Caption);
        foreach ((int step, string name) in names.Take(Steps).Index())
        {
            Vector2 at = new(step * StepInset - BaseWidth / 2 - 2, (step + 0.5f) * StepHeight);
            Add(new Label(name, Styles.Small.In(Colors.Cream)) { At = at, Anchor = Anchor.Right, MaxWidth = 74 + step * StepInset });
        }

        Fill(0);
    }

    public Label Caption { get; } = new(Styles.Value.OnCloth()) { X = LineEnd, Anchor = Anchor.Right };

    /// <param name="share">From 0 to 1.</param>
    public void Fill(float share)
    {
        lit.Fill = share = Math.Clamp(share, 0, 1);
        bar.Y = line.Y = rise.Y = FullHeight * share;
        bar.Width = float.Lerp(BaseWidth, TopWidth, share);
        Caption.Y = share > NearTop ? bar.Y - 10 : MathF.Max(bar.Y + 10, LowestCaption);
        rise.Height = MathF.Max(0, Caption.Y - 7 - bar.Y);
    }
}
