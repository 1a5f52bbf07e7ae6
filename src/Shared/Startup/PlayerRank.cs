namespace Rosette.Shared;

/// <summary>The experience that a player's ranks take. The last one is 299.</summary>
public static class PlayerRank
{
    public const int Last = 299;
    public const int MaxExp = 30_000_000;
    public const double GrowRate = 2.2;

    /// <summary>Experience gathered since the first rank when this one is complete.</summary>
    public static int TotalExp(int rank, int maxExp = MaxExp, double growRate = GrowRate) =>
        (int)Math.Round(maxExp * Math.Pow(rank / (double)Last, growRate));

    /// <summary>Experience that this rank takes alone.</summary>
    public static int NeedExp(int rank, int maxExp = MaxExp, double growRate = GrowRate) =>
        TotalExp(rank, maxExp, growRate) - TotalExp(rank - 1, maxExp, growRate);
}
