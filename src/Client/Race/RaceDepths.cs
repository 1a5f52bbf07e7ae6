namespace Rosette.Client.Racing;

/// <summary>Who lies before whom on the race screen: smaller is nearer. The course lies behind all of them.</summary>
public static class RaceDepths
{
    public const float Gauges = -3;
    public const float Deck = -5;

    /// <summary>Above the blocks, and below the one in the hand.</summary>
    public const float Veil = -12;
    public const float Bands = -20;
    public const float Effects = -30;
    public const float Menus = -60;
}
