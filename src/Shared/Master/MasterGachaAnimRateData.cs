namespace Rosette.Shared;

/// <summary>One way to stage a draw as a race: a clip for each of its five scenes, and how often which rank gets it.</summary>
public sealed record MasterGachaAnimRateData
{
    public int Id { get; init; }
    public int[] SceneNumbers { get; init; } = new int[5];

    public float RateTop { get; init; }
    public float RateSL { get; init; }
    public float RateL { get; init; }
    public float RateSS { get; init; }
    public float RateS { get; init; }

    /// <summary>SL+, UL and UL+ share a weight; all ranks up to S share the last one.</summary>
    public float Rate(HorseRank rank, bool isRankPlus) => rank switch
    {
        HorseRank.UL => RateTop,
        HorseRank.SL => isRankPlus ? RateTop : RateSL,
        HorseRank.L => RateL,
        HorseRank.SS => RateSS,
        _ => RateS,
    };
}
