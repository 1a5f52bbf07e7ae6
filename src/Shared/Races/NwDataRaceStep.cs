namespace Rosette.Shared;

/// <summary>The part of the course on which a step takes place.</summary>
public enum RaceCourseType
{
    LinearBack = 1,
    CurveRight,
    LinearSide,
    CurveLeft,
    LinearStand,
}

/// <summary>One encounter of a race: the rivals beside the player and the prize money for getting past them.</summary>
public sealed class NwDataRaceStep
{
    public int Step { get; set; }
    public RaceCourseType CourseType { get; set; }
    public int Money { get; set; }
    public NwDataRaceParamater[] Parameters { get; set; } = [];

    /// <summary>What the announcer says.</summary>
    public string BroadcastMessage { get; set; } = "";
}
