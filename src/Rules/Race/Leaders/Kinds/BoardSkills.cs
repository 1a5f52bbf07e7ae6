namespace Rosette.Rules;

/// <summary>One kind of block drops more often.</summary>
internal sealed class LeaderSkillParameterForAddBlockRate(int block, int rate) : LeaderSkillParameter
{
    public override IEnumerable<(int Block, float Rate)> AddedBlockRates => [(block, rate)];
}

/// <summary>One kind of block drops more often every few turns. Turns in which the skill isn't active don't count.</summary>
/// <param name="resets">Each step starts from nothing again.</param>
internal sealed class LeaderSkillParameterForAddBlockRateAsTurnAdvances(int perTurn, int block, int step, int limit, bool resets)
    : LeaderSkillParameter
{
    // The turn that is under way has been counted, but isn't over.
    public override IEnumerable<(int Block, float Rate)> AddedBlockRates =>
        Steps(Count - 1, perTurn) is > 0 and var steps ? [(block, Math.Min(steps * step, limit))] : [];

    public override void ProcessAtRoundStart(bool isActive)
    {
        if (resets)
            Count = 0;
    }

    public override void ProcessAtTurnStart() => Count++;
}

/// <summary>A skill that gives blocks another colour.</summary>
internal abstract class BlockChangingLeaderSkill : LeaderSkillParameter
{
    protected SeededRandom Random => Race.Random.Leaders;

    /// <summary>Whether a chance in percent comes true. One that is certain either way draws nothing.</summary>
    protected bool Occurs(int chance) => chance >= 100 || (chance >= 1 && Random.Range(0f, 100f) <= chance);

    protected void Tell(List<Cell> changed)
    {
        if (changed.Count > 0)
            Race.Tell(new BlocksChanged(changed, IsByLeader: true));
    }
}

/// <summary>After each turn some blocks of one colour take another.</summary>
internal sealed class LeaderSkillParameterForChangeBlock(PieceColor before, int count, PieceColor after) : BlockChangingLeaderSkill
{
    public override void ChangeBlockOnTurnEnd()
    {
        if (after != PieceColor.None)
            Tell(Race.Board.RandomChangeColor(count, before, after, Random));
    }
}

/// <summary>At the start of a step all blocks of one colour may take another.</summary>
internal sealed class LeaderSkillParameterForChangeBlockOnRoundStart(int chance, PieceColor before, PieceColor after)
    : BlockChangingLeaderSkill
{
    public override void ProcessAtRoundStart(bool isActive)
    {
        if (isActive && before != PieceColor.None && after != PieceColor.None && Occurs(chance))
            Tell(Race.Board.ChangeColor(before, after));
    }
}

/// <summary>At the start of a step some blocks of any other colour may take this one.</summary>
internal sealed class LeaderSkillParameterForChangeBlockSomeOfAllOnRoundStart(int chance, PieceColor after, int count)
    : BlockChangingLeaderSkill
{
    public override void ProcessAtRoundStart(bool isActive)
    {
        if (isActive && count >= 1 && after != PieceColor.None && Occurs(chance))
            Tell(Race.Board.RandomChangeColor(count, after, Random));
    }
}
