namespace Rosette.Server;

/// <summary>One line of a draw's chances: things that share a weight and are all equally likely.</summary>
/// <param name="Caption">What the player reads in the list of chances.</param>
/// <param name="Weight">In percent.</param>
/// <param name="Rank">Of a pool of racing horses.</param>
public sealed record DrawPool(string Caption, double Weight, Reward[] Things, HorseRank? Rank = null)
{
    /// <param name="name">As in the season's file: "horse SS", "teacher 2" or "lei 1".</param>
    public static DrawPool Of(string name, double weight, MasterTables tables, MasterHorseData[] keptAway)
    {
        string which = name.Split(' ')[1];
        return name.Split(' ')[0] switch
        {
            "horse" => new($"Rank {which} horse", weight, Horses(horse => !horse.IsTeacher && horse.Rank == RankOf(name)), RankOf(name)),
            "teacher" => new($"{which}-star teacher", weight, Horses(horse => horse.MainType == HorseType.Enhance && Has(horse.Rarity))),
            "lei" => new(
                $"{which}-star Lei",
                weight,
                [.. tables.Leis.Where(lei => Has(lei.Rarity)).Select(lei => new Reward(PresentItemType.Lei, lei.Id, 1))]),
            _ => throw new FormatException($"There is nothing to draw for '{name}'."),
        };

        bool Has(int stars) => stars == int.Parse(which);

        Reward[] Horses(Func<MasterHorseData, bool> belongs) =>
            [.. tables.Horses.Where(belongs).Except(keptAway).Select(horse => new Reward(PresentItemType.HorseCard, horse.HorseCardId, 1))];
    }

    /// <summary>Draws by the weights. Where the button promises a rank, the last thing comes from the pools that reach it.</summary>
    public static IEnumerable<Reward> Draw(DrawPool[] pools, DrawButton button, Random random)
    {
        DrawPool[] last = ForLast(pools, button);
        for (int number = 1; number <= button.Count; number++)
            yield return DrawOne(number == button.Count ? last : pools, random);
    }

    /// <summary>What the last thing of a button comes from.</summary>
    public static DrawPool[] ForLast(DrawPool[] pools, DrawButton button) =>
        button.Sure == null ? pools : [.. pools.Where(pool => pool.Rank >= RankOf(button.Sure))];

    public static HorseRank RankOf(string name) => Enum.Parse<HorseRank>(name.Split(' ')[1]);

    private static Reward DrawOne(DrawPool[] pools, Random random)
    {
        double rest = random.NextDouble() * pools.Sum(pool => pool.Weight);
        DrawPool hit = Array.Find(pools, pool => (rest -= pool.Weight) < 0) ?? pools[^1];
        return hit.Things[random.Next(hit.Things.Length)];
    }
}
