namespace Rosette.Client.Horses;

/// <summary>The letters of a horse's rank, with a plus for the plus grade.</summary>
public sealed class RankLabel : Sprite
{
    private readonly Sprite plus = new() { Y = 10 };

    public RankLabel()
    {
        Size = new(52, 32);
        Add(plus);
    }

    public void SetData(NwDataUserHorse horse)
    {
        HorseRank rank = horse.Master.Rank;
        Active = Enum.IsDefined(rank);
        if (!Active)
            return;

        Show($"rank-{rank}");
        plus.Show($"rank-plus-{rank}");
        plus.X = $"{rank}".Length == 1 ? 16 : 25;
        plus.Active = horse.RarityRankPlus > 0;
    }
}
