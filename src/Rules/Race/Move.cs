namespace Rosette.Rules;

/// <summary>All that can be done to a race. Horses are named by the slot they stand in now, rivals by their slot in the step.</summary>
public abstract record Move
{
    /// <summary>The gate opens.</summary>
    public sealed record StartGame : Move;

    /// <summary>The team has reached the rivals of the step.</summary>
    public sealed record StartBattle : Move;

    /// <param name="Blocks">The board as the hand has left it.</param>
    /// <param name="Falls">Colours that fall before any is drawn, as a tutorial wants them.</param>
    public sealed record Drag(PieceField Blocks, IReadOnlyList<PieceColor>? Falls = null) : Move;

    /// <summary>A turn without combos, in place of a drag that was made but never stored.</summary>
    public sealed record SkipTurn : Move;

    /// <param name="Skill">0 for the horse's first skill, 1 for its second.</param>
    public sealed record UseSkill(int Horse, int Skill = 0) : Move;

    public sealed record ChangeTarget(int Enemy) : Move;

    /// <summary>Asks for a suggested drag, by the button or by the automatic setting.</summary>
    public sealed record ShowRoute(NaviActionType Source) : Move;

    /// <summary>Charges every skill of the team, as a tutorial does.</summary>
    public sealed record ReadySkills : Move;

    /// <summary>The time limit has run out.</summary>
    public sealed record TimeUp : Move;

    /// <summary>Continues a lost race with full stamina.</summary>
    public sealed record Retry : Move;
}

/// <summary>Who asks for a suggested drag.</summary>
public enum NaviActionType
{
    /// <summary>The player, with the button.</summary>
    FromFunction,
    FromSkill,
    FromAbility,
    FromAuto,
}
