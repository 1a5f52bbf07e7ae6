namespace Rosette.Client;

/// <summary>A red spot with a number, at the corner of what it speaks of. It hides when there is nothing to tell.</summary>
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
            Active = value > 0;
            number.Text = value > 99 ? "99+" : $"{value}";
            Size = new(MathF.Max(15, number.TextExtent.X + 8), 15);
        }
    }
}
