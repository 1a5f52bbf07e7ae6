namespace Rosette.Rules;

/// <summary>All blocks hide their colours.</summary>
internal sealed class DarknessSkill : InstantSkill
{
    public override void Act()
    {
        Race.Board.SetColorsToDarkness();
        Race.Tell(new BlocksDarkened());
    }
}

/// <summary>Sets how many blocks in line make a combo.</summary>
internal sealed class BlockInterferenceSkill : PuzzleSkillParam
{
    public override int? MatchCount => (int)Value(1);
}

/// <summary>The blocks of one colour make no combos.</summary>
internal sealed class BlockLockSkill : PuzzleSkillParam
{
    public override PieceColor? InterferenceColor => (PieceColor)(int)Value(1);
}
