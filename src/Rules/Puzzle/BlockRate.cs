namespace Rosette.Rules;

/// <summary>How often each colour drops. The numbers are weights and need not add up to 100.</summary>
public sealed class BlockRate
{
    private const int Colors = (int)PieceColor.Poison + 1;
    private const int BaseColors = (int)PieceColor.Brown + 1;
    private const float LeaderBonus = 7;
    private const float HelperBonus = 3;

    private readonly float[] weights = new float[Colors];
    private readonly PieceColor banned;

    private BlockRate(PieceColor banned) => this.banned = banned;

    public float this[PieceColor color] => weights[(int)color];

    /// <summary>Every base colour alike, except the one that the race bans.</summary>
    public static BlockRate Even(PieceColor banned = PieceColor.None)
    {
        var rate = new BlockRate(banned);
        rate.Share(rate.Usable([]));
        return rate;
    }

    /// <summary>
    /// The drops of a race. The colours of leader and helper come more often, skills add to single colours, and the
    /// colours in use share what is left of 100. Blocks are numbered as in
    /// <see cref="PuzzleConfig.ConvertUnuseBlockToPieceColor"/>, with -1 for none.
    /// </summary>
    /// <param name="added">The additions of the running drop skill or, without one, those of the leader skills.</param>
    /// <param name="switchedOff">The blocks that a skill keeps from dropping.</param>
    /// <param name="stoneBlocks">A leader skill mixes clear blocks in.</param>
    public static BlockRate ForRace(
        PieceColor banned,
        HorseElement leader,
        HorseElement helper,
        IEnumerable<(int Block, float Rate)>? added = null,
        IEnumerable<int>? switchedOff = null,
        bool stoneBlocks = false)
    {
        var rate = new BlockRate(banned);
        bool[] used = rate.Usable(switchedOff ?? []);

        if (used[(int)leader])
            rate.weights[(int)leader] += LeaderBonus;
        if (used[(int)helper])
            rate.weights[(int)helper] += HelperBonus;

        // A skill's addition holds for colours that are switched off or banned, too.
        foreach (var (block, amount) in added ?? [])
        {
            if (TryColor(block, out int color))
                rate.weights[color] += amount;
        }

        used[(int)PieceColor.Clear] |= stoneBlocks;
        rate.Share(used);
        return rate;
    }

    /// <summary>Draws a colour, never the banned one.</summary>
    public PieceColor Draw(SeededRandom chance)
    {
        float left = (float)chance.Sample() * weights.Sum();
        int color = 0;
        while (color < Colors && left > weights[color])
            left -= weights[color++];

        if (color < Colors && (PieceColor)color != banned)
            return (PieceColor)color;

        return banned == PieceColor.Pink ? PieceColor.Red : PieceColor.Pink;
    }

    private bool[] Usable(IEnumerable<int> switchedOff)
    {
        var used = new bool[Colors];
        used.AsSpan(0, BaseColors).Fill(true);
        if (banned is >= 0 and <= PieceColor.Poison)
            used[(int)banned] = false;

        foreach (int block in switchedOff)
        {
            if (TryColor(block, out int color))
                used[color] = false;
        }

        return used;
    }

    private void Share(bool[] used)
    {
        float share = Math.Max(0, 100 - weights.Sum()) / Math.Max(1, used.Count(on => on));
        for (int color = 0; color < Colors; color++)
        {
            if (used[color])
                weights[color] += share;
        }
    }

    private static bool TryColor(int block, out int color)
    {
        color = (int)PuzzleConfig.ConvertUnuseBlockToPieceColor(block);
        return color is >= 0 and < Colors;
    }
}
