/*
 * Plays the enhancing show for one grade per page. Each page method passes its grade to Plays,
 * where Replay builds a new effect for every round.
 */
using Rosette.Client.Growth;
using Rosette.Client.Horses;

namespace Rosette.Gallery;

public static class EnhanceEffectPages
{
    [Gallery("Growth/Effect/Success", Frames = [70, 135, 185, 245])]
    public static Node Success() => Plays(EnhanceGrade.Success);

    [Gallery("Growth/Effect/Great success", Frames = [290])]
    public static Node Great() => Plays(EnhanceGrade.GreatSuccess);

    [Gallery("Growth/Effect/Super success", Frames = [340])]
    public static Node Super() => Plays(EnhanceGrade.UltraSuccess);

    private static Scene Plays(EnhanceGrade grade) => Samples.Newcomer.Opens(() => new Replay(() =>
    {
        // One card per rank, in enum order. The fifth is passed alone and again as the last of the
        // five sprites.
        MasterHorseData[] cards = [.. Enum.GetValues<HorseRank>().Select(static rank => Samples.Horse(rank).Master)];
        return new EnhanceEffect(cards[4], cards[..5].Select(static card => new HorseCardSprite(card)), grade);
    }));
}
