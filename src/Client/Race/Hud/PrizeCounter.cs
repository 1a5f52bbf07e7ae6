namespace Rosette.Client.Racing;

/// <summary>Counts prizes of one kind. The zeros in front, up to the number of digits, are paler.</summary>
public sealed class PrizeCounter(int digits, float width, Node icon) : Counter(width, icon)
{
    private const string Pale = "#B08FA8";

    public int Count
    {
        get;
        set
        {
            field = value;
            string number = $"{value}";
            Text = $"[{Pale}]{new string('0', Math.Max(0, digits - number.Length))}[-]{number}";
        }
    }
}
