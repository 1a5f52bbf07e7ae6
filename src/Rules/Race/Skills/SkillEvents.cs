namespace Rosette.Rules;

/// <summary>A skill has begun to run.</summary>
/// <param name="OnEnemies">Its icon stands with the rivals, not with the team.</param>
public sealed record SkillStarted(SkillCategory Category, bool OnEnemies) : RaceEvent;

/// <summary>A skill has given these blocks other colours.</summary>
public sealed record BlocksChanged(IReadOnlyList<Cell> Cells) : RaceEvent;

/// <summary>A drag is suggested; the screen searches and draws it.</summary>
public sealed record RouteShown(NaviActionType Source) : RaceEvent;
