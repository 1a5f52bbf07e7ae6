namespace Rosette.Rules;

/// <summary>For so many seconds the next turn takes any number of drags.</summary>
internal sealed class MultipleDragSkill : InstantSkill
{
    public override void Act()
    {
        Race.MultipleDragSeconds = Value(1);
        Race.Tell(new MultipleDragStarted());
    }
}

/// <summary>Suggests a route for each of its drags, whose combos are then worth more or less. It may replace one that runs.</summary>
internal sealed class BlockRouteNaviSkill : PuzzleSkillParam
{
    public override SkillMoment CountsDown => SkillMoment.AfterDrag;
    public override float ComboWorth => Value(1);

    public override void Act() => RouteSuggestion.Announce(Race, NaviActionType.FromSkill);
}

/// <summary>Combos of one colour count as another.</summary>
internal sealed class ChangeBlockEffectSkill : PuzzleSkillParam
{
    private PieceColor Before => (PieceColor)(int)Value(1);
    private PieceColor After => (PieceColor)(int)Value(2);

    public override bool HelpsNow => Race.Board.GetColorCount(Before) > 0;

    public override PieceColor? ConvertBlockEffect(PieceColor color) => color == Before ? After : color;
}

/// <summary>Poison counts as hearts.</summary>
internal sealed class PoisonHealsSkill : PuzzleSkillParam
{
    public override bool HelpsNow => Race.Board.GetColorCount(PieceColor.Poison) > 0;

    public override PieceColor? ConvertBlockEffect(PieceColor color) => color == PieceColor.Poison ? PieceColor.Pink : color;
}
