namespace Rosette.Client.Friends;

/// <summary>A pyramid with a step for each title. It is lit up to a height, and the highest step in the light carries a caption.</summary>
public sealed class RankPyramid : Node
{
    public const int Steps = 15;
    public const float FullHeight = 242.5f;

    private const float BaseWidth = 200;
    private const float TopWidth = 30;
    private const float StepHeight = 16.2f;
    private const float StepInset = 5.783f;

    private readonly Sprite lit = new("pyramid") { Anchor = Anchor.Bottom, FillFrom = Side.Bottom };
    private readonly Sprite bar = new("gauge-speed") { Height = 6 };

    /// <summary>Its place is the middle of its base.</summary>
    public RankPyramid(IReadOnlyList<string> names)
    {
        Add(new Sprite("pyramid-empty") { Anchor = Anchor.Bottom }, lit, bar, Caption);
        foreach ((int step, string name) in names.Take(Steps).Index())
        {
            Vector2 at = new(step * StepInset - BaseWidth / 2 - 2, (step + 0.5f) * StepHeight);
            Add(new Label(name, Styles.Small.In(Colors.Cream)) { At = at, Anchor = Anchor.Right, MaxWidth = 74 + step * StepInset });
        }

        Fill(0);
    }

    public Label Caption { get; } = new(Styles.Value.OnCloth()) { Anchor = Anchor.Left };

    /// <param name="share">From 0 to 1.</param>
    public void Fill(float share)
    {
        lit.Fill = share = Math.Clamp(share, 0, 1);
        bar.Y = FullHeight * share;
        bar.Width = float.Lerp(BaseWidth, TopWidth, share);
        Caption.At = new(3 - bar.Width / 2, MathF.Max(0, bar.Y - StepHeight) + StepHeight / 2);
    }
}
