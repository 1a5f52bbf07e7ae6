namespace Rosette.Client.Racing;

/// <summary>A counter with a fixed number of digits. Its leading zeros are dim, so that the eye reads only the number.</summary>
public sealed class PrizeCounter : Counter
{
    private readonly int digits;
    private readonly Label padded;

    public PrizeCounter(float width, Node icon, int digits) : base(width, icon)
    {
        this.digits = digits;
        Value.Z = -0.1f;
        Add(padded = new Label(Styles.Value.OnCloth()) { At = Value.At, Anchor = Value.Anchor, MaxWidth = Value.MaxWidth, Alpha = 0.2f });
    }

    public int Count
    {
        get;
        set
        {
            field = value;
            Text = $"{value:N0}";
            padded.Text = value.ToString($"0,{new string('0', digits - 1)}");
        }
    }
}
