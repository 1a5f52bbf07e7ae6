namespace Rosette.Tests;

/// <summary>The players for whom the season is balanced.</summary>
/// <param name="HandOn">The hand on an evening, counted from 1.</param>
/// <param name="SpendsGold">Whether gold horse shoes go into draws, continues, entry points and room, or are never touched.</param>
/// <param name="GrowsStable">Whether horses are drawn and trained, or the first ones run as they are.</param>
public sealed record PlayerKind(string Name, Func<int, Hand> HandOn, bool SpendsGold = true, bool GrowsStable = true)
{
    private const int EveningsToLearn = 60;

    private static readonly Hand Practice = new(Reach: 11, Sight: 12, ThinkingSeconds: 4);

    public static readonly PlayerKind Beginner = new("Beginner who learns", Learning);
    public static readonly PlayerKind Practised = new("Practised", _ => Practice);
    public static readonly PlayerKind Expert = new("Expert", _ => new(Reach: 22, Sight: 30, ThinkingSeconds: 4));
    public static readonly PlayerKind WithoutGold = new("Beginner without gold", Learning, SpendsGold: false);

    /// <summary>Knows how to drag, and nothing yet of the stable.</summary>
    public static readonly PlayerKind Newcomer = new("Newcomer", Learning, GrowsStable: false);

    public static readonly PlayerKind[] All = [Beginner, Practised, Expert, WithoutGold];

    private static Hand Learning(int evening)
    {
        float learnt = Math.Min(1, (float)evening / EveningsToLearn);
        return new(
            Reach: float.Lerp(4.3f, Practice.Reach, learnt),
            Sight: (int)float.Lerp(8, Practice.Sight, learnt),
            ThinkingSeconds: float.Lerp(6, Practice.ThinkingSeconds, learnt));
    }
}
