namespace Rosette.Client.Racing;

/// <summary>Tells the player that the terms of the lost race allow no continue.</summary>
public sealed class PuzzleNoContinue : PuzzleMenuBase
{
    public PuzzleNoContinue() : base("PuzzleNoContinue", height: 176) => AddBanner();
}
