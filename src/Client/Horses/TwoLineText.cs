namespace Rosette.Client.Horses;

/// <summary>A description in two lines at most. Where it is cut, blinking dots tell that there is more.</summary>
public sealed class TwoLineText : Label
{
    // How far the middle of a line is above its baseline, in ems.
    private const float MiddleOfLine = 0.36f;

    private readonly Label dots = new("...", Styles.SmallValue.In(Colors.Claret)) { Anchor = Anchor.Left };

    public TwoLineText(string text, float width) : base(text, Styles.Small)
    {
        WrapWidth = width;
        IsBalanced = true;
        LineHeight = 0.9f;
        Align = Engine.Align.Left;
        dots.Active = Lines > 2;
        Add(dots);
        if (!dots.Active)
            return;

        MaxLines = 2;
        Suffix = "";
        WrapWidth = width - dots.TextExtent.X;
        dots.Play(AlphaAnimatorForSubCaptainNotFound.Pulse);
    }

    protected override void Start() => dots.At = new(PlaceOfLast.Right + 1, PlaceOfLast.Bottom + MiddleOfLine * TextSize);
}
