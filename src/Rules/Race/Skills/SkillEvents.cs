namespace Rosette.Rules;

/// <summary>An effect of the player's side has begun to run.</summary>
/// <param name="OnEnemies">Its icon stands with the rivals, not with the team.</param>
public sealed record SkillStarted(SkillCategory Category, bool OnEnemies) : RaceEvent;

/// <summary>An effect of the player's skill acts at once. What it does follows, if that is more than the snapshot shows.</summary>
public sealed record SkillActed : RaceEvent;

/// <summary>A rival's skill has made the player's skill void, or one of its effects.</summary>
public sealed record SkillVoided : RaceEvent;

/// <summary>The player's random skill has drawn the skill of this description, which follows.</summary>
public sealed record RandomSkillDrawn(string Description) : RaceEvent;

/// <summary>A skill has given these blocks other colours.</summary>
public sealed record BlocksChanged(IReadOnlyList<Cell> Cells, bool IsByLeader = false) : RaceEvent;

/// <summary>The next turn takes any number of drags; the snapshot says for how long.</summary>
public sealed record MultipleDragStarted : RaceEvent;

/// <summary>A drag is suggested; the screen searches and draws it.</summary>
public sealed record RouteShown(NaviActionType Source) : RaceEvent;
