using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>The points that a horse has gathered for one element. They count up, jump and swell each time they grow.</summary>
public sealed class AttackPointText : Node
{
    private const float JumpHeight = 15;
    private const float LargestZoom = 1.8f;
    private const float Widest = HorsePanel.CardSide;
    private const float MostStretch = 1.45f;

    private readonly Label number;
    private Tween? counting;
    private int shown;

    public AttackPointText(TextStyle style) =>
        Add(number = new Label(style.OnCloth() with { Outline = 0.16f }) { MaxWidth = Widest });

    public int Points { get; private set; }

    public bool IsAnim => counting is { IsCompleted: false };

    public void Show(int points, HorseElement element, float seconds)
    {
        if (points == Points)
            return;

        Points = points;
        counting?.Stop();
        if (points == 0)
        {
            (shown, number.Text) = (0, "");
            return;
        }

        int from = shown;
        number.Color = Color.Lerp(PieceLook.GetColor(PuzzleConfig.GetPieceColor(element)), Color.White, 0.3f);
        counting = Tween(seconds, share => Count(from, share), Ease.Linear);
    }

    private void Count(int from, float share)
    {
        shown = (int)double.Lerp(from, Points, share);
        number.Text = $"{shown}";

        float swell = Ease.CubicIn.At(share);
        number.Y = JumpHeight * (1 - MathF.Abs(2 * share - 1));
        float zoom = share < 0.5f ? float.Lerp(1.2f, LargestZoom, swell) : float.Lerp(LargestZoom, 1, swell);

        // A long number grows mostly upwards, or the numbers of neighbours would run into one.
        float across = MathF.Min(zoom, Widest / number.TextExtent.X);
        number.Scale = new(across, MathF.Min(zoom, MostStretch * across));
    }
}
