namespace Rosette.Shared;

/// <summary>Coat, markings and gear of a horse on the course. Socks and bandages have a number for each leg.</summary>
public sealed record HorseLook
{
    public int HairColor { get; init; }
    public int Star { get; init; }
    public int[] Socks { get; init; } = new int[4];
    public int[] Vantage { get; init; } = new int[4];
    public int Menko { get; init; }
    public int Mimiate { get; init; }
    public int PartsColor { get; init; }
    public int ShadowRoll { get; init; }
    public int CheekPieces { get; init; }
    public int BrowBand { get; init; }
    public int Brinker { get; init; }
    public int Pacifier { get; init; }
}
