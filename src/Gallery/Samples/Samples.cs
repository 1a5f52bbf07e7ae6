using Rosette.Server;

namespace Rosette.Gallery;

/// <summary>Players and horses for the gallery, the tests and the benchmarks.</summary>
public static class Samples
{
    /// <summary>Has just finished the first two races.</summary>
    public static SamplePlayer Newcomer { get; } = new("Hazel", static (_, _) => { });

    /// <summary>Has 300 horses, strong teams and some of everything, and knows every lesson.</summary>
    public static SamplePlayer Veteran { get; } = new("Marigold", SampleAccounts.Veteran);

    /// <summary>Has 600 horses, full boxes, no money and the widest name there can be.</summary>
    public static SamplePlayer Crowded { get; } = new("WWWWWWWWWW", SampleAccounts.Crowded);

    /// <summary>The tables and races of the season, for what needs no server.</summary>
    public static Season Season => Season.Load(GameContent.Folder);

    /// <summary>A board as it is dealt, without a combo.</summary>
    public static PieceField Blocks(int seed)
    {
        var board = new Board();
        var random = new SeededRandom(seed);
        BlockRate rate = BlockRate.Even();
        board.Deal(() => rate.Draw(random));
        return board.Field;
    }

    /// <summary>A horse of this rank at half its highest level, owned by nobody.</summary>
    public static NwDataUserHorse Horse(HorseRank rank)
    {
        MasterHorseData card = Season.Tables.Horses.First(card => card.Rank == rank && !card.IsPowerupHorse);
        return new(card, card.MaxLevel / 2);
    }
}
