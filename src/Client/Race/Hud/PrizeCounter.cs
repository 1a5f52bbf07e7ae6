namespace Rosette.Client.Racing;

/// <summary>Counts prizes of one kind.</summary>
public sealed class PrizeCounter(float width, Node icon) : Counter(width, icon)
{
    public int Count
    {
        get;
        set
        {
            field = value;
            Text = $"{value:N0}";
        }
    }
}
