using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>The points that a horse has gathered for one element. They count up, jump and swell each time they grow.</summary>
public sealed class AttackPointText : Node
{
    private const float JumpHeight = 15;
    private const float LargestZoom = 1.8f;
    private const float MostStretch = 1.3f;
    private const float PlateMargin = 3;

    /// <summary>With its plate, a number never grows wider than its card.</summary>
    private const float Widest = HorsePanel.CardSide - 2 * PlateMargin;

    private readonly Sprite plate = new("gauge-pale") { Color = Colors.NightDeep };
    private readonly Label number;
    private readonly Node body = new() { Active = false };
    private Tween? counting;
    private int shown;

    public AttackPointText(TextStyle style)
    {
        body.Add(plate, number = new Label(style.OnCloth()) { MaxWidth = Widest });
        Add(body);
    }

    /// <summary>How high it jumps, as a share of the full jump. It swells by the same share.</summary>
    public float Liveliness { get; init; } = 1;

    /// <summary>A larger plate hides what is painted under a short number.</summary>
    public Vector2 LeastPlate { get; init; }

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
            shown = 0;
            body.Active = false;
            return;
        }

        int from = shown;
        number.Color = Color.Lerp(PieceLook.GetColor(PuzzleConfig.GetPieceColor(element)), Color.White, 0.4f);
        counting = Tween(seconds, share => Count(from, share), Ease.Linear);
    }

    private void Count(int from, float share)
    {
        shown = (int)double.Lerp(from, Points, share);
        number.Text = $"{shown:N0}";
        plate.Size = Vector2.Max(LeastPlate, new(number.TextExtent.X + 2 * PlateMargin, number.TextSize + 1));
        body.Active = true;

        float swell = Ease.CubicIn.At(share);
        body.Y = Liveliness * JumpHeight * (1 - MathF.Abs(2 * share - 1));
        float zoom = share < 0.5f ? float.Lerp(1.2f, LargestZoom, swell) : float.Lerp(LargestZoom, 1, swell);

        // A long number grows mostly upwards, or the numbers of neighbours would run into one.
        zoom = float.Lerp(1, zoom, Liveliness);
        float across = MathF.Min(zoom, HorsePanel.CardSide / plate.Width);
        body.Scale = new(across, MathF.Min(zoom, MostStretch * across));
    }
}
