namespace Rosette.Client;

/// <summary>A red counter at the corner of a button. Hidden while the count is 0.</summary>
public sealed class Badge : Sprite
{
    private readonly Label number;

    public Badge() : base("badge")
    {
        Active = false;
        Add(number = new Label(Styles.FineValue.In(Color.White)));
    }

    public int Count
    {
        set
        {
            if (field == value)
                return;

            field = value;
            Active = value > 0;
            number.Text = $"{value}";
            Size = new(MathF.Max(15, number.TextExtent.X + 8), 15);
        }
    }
}
