/*
 * Carries the numbers behind ranking races as nested records without logic; three parts pin their
 * JSON names, while Rewards takes its name from the options of whichever serializer reads it.
 */
using System.Text.Json.Serialization;

namespace Rosette.Server;

/// <summary>What ranking races give points for, and what the points bring.</summary>
public sealed record RankingRules(
    [property: JsonPropertyName("Combo")] RankingRules.ComboRules Combo,
    [property: JsonPropertyName("Score")] RankingRules.ScoreRules Score,
    [property: JsonPropertyName("Point")] RankingRules.PointRules Point,
    RankingRules.Prize[] Rewards)
{
    public sealed record ComboRules(int BestTurn, int Average);

    public sealed record ScoreRules(int TurnsLeft, int BestTurn, int AverageCombo, int Skills, int AllClears);

    public sealed record PointRules(int Class, int ComboPercent);

    public sealed record Prize(int Points, Reward Gives);
}
