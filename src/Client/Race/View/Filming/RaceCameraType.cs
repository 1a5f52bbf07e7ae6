namespace Rosette.Client.Racing;

/// <summary>The part of the course that a shot shows. A front corner is seen from before the field, a back corner from behind it.</summary>
public enum ShotSection { Straight, CornerFront, CornerBack, StraightGoal, StraightStand }

/// <summary>Where the rivals of a step run: on both sides of the player's horse, all ahead of it, or all behind.</summary>
public enum ShotPattern { ForwardBehind, ForwardOnly, BehindOnly }

/// <summary>The camera's angle in an encounter.</summary>
public readonly record struct RaceCameraType(ShotSection Section, ShotPattern Pattern)
{
    /// <param name="ahead">How many rivals run ahead of the player's horse.</param>
    public RaceCameraType(Track track, int ahead, int behind) : this(SectionOf(track), PatternOf(ahead, behind))
    {
    }

    /// <summary>Degrees from the side view towards the horses' faces. A bend only shows along the track.</summary>
    public float Swing => Section switch
    {
        ShotSection.CornerFront => 27 + 4 * Lean,
        ShotSection.CornerBack => -24 + 4 * Lean,
        ShotSection.StraightGoal => 11 + 14 * Lean,
        _ => 5 + 14 * Lean,
    };

    /// <summary>Rivals ahead are seen from behind, pursuers from the front.</summary>
    private int Lean => Pattern switch
    {
        ShotPattern.ForwardOnly => -1,
        ShotPattern.BehindOnly => 1,
        _ => 0,
    };

    private static ShotSection SectionOf(Track track) => track switch
    {
        { Type: RaceCourseType.CurveLeft, Turn: RaceTurnDir.Left } => ShotSection.CornerFront,
        { Type: RaceCourseType.CurveRight, Turn: RaceTurnDir.Right } => ShotSection.CornerFront,
        { IsCorner: true } => ShotSection.CornerBack,
        { Type: RaceCourseType.LinearStand } => ShotSection.StraightGoal,
        { HasStand: true } => ShotSection.StraightStand,
        _ => ShotSection.Straight,
    };

    private static ShotPattern PatternOf(int ahead, int behind) =>
        ahead == 0 ? ShotPattern.BehindOnly : behind == 0 ? ShotPattern.ForwardOnly : ShotPattern.ForwardBehind;
}
