namespace Rosette.Client.Horses;

/// <summary>
/// A row of a harness list: card, name, explanation and how many the player owns. It is a button if somebody listens. With a number
/// it belongs to a list, and is as wide as the rows of other lists.
/// <code>new HarnessBoard(piece, count) { Marks = new() { Number = 2 }, Tapped = () => Pick(piece) }</code>
/// </summary>
public sealed class HarnessBoard : Button
{
    public const float RowWidth = 268;
    public const float RowHeight = 64;

    private const float ListWidth = 296;
    private const float CountWidth = 36;
    private const float PaleAlpha = 0.6f;

    private readonly Sprite paper = new("row");
    private readonly HarnessIconSprite icon;
    private readonly Node words;

    /// <param name="count">Null shows none, as for harness that is worn.</param>
    public HarnessBoard(MasterHarnessData harness, int? count = null)
    {
        float width = count == null ? RowWidth : ListWidth;
        float textLeft = 64 - width / 2, textWidth = width - 73;
        Size = paper.Size = new(width, RowHeight);
        Add(
            paper,
            icon = new HarnessIconSprite(harness) { X = 32 - width / 2 },
            words = new Node());
        words.Add(
            new Label(harness.Name, Styles.Value)
            {
                At = new(textLeft, 19), Anchor = Anchor.Left, MaxWidth = textWidth - (count == null ? 0 : CountWidth),
            },
            new Label(harness.Explain, Styles.Small)
            {
                At = new(textLeft, 11), Anchor = Anchor.TopLeft,
                WrapWidth = textWidth, IsBalanced = true, MaxLines = 3, LineHeight = 0.85f,
            });
        if (count != null)
        {
            words.Add(new Label($"×{count}", Styles.Value.In(Colors.ClaretDeep))
            {
                At = new(textLeft + textWidth, 19), Anchor = Anchor.Right, MaxWidth = CountWidth,
            });
        }
    }

    public MasterHarnessData Harness => icon.Harness;

    /// <summary>The number of its pick. A row that is neither free nor picked is pale and can't be tapped.</summary>
    public CardMarks Marks
    {
        get => icon.Marks;
        set
        {
            icon.Marks = value;
            Enabled = value.IsFree || value.Number > 0;
            (paper.Color, paper.Tint) = Enabled ? (Color.White, Color.Clear) : (Colors.Paled, Colors.PaleLight);
            words.Alpha = Enabled ? 1 : PaleAlpha;
        }
    }

    public override bool Covers(Vector2 point) => (Tapped != null || Refused != null) && base.Covers(point);
}
