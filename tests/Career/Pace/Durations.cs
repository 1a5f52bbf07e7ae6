namespace Rosette.Tests;

/// <summary>The seconds that things take. Turns, encounters, start and goal are timed on the screen; the rest are estimates.</summary>
public static class Durations
{
    public const float Evening = 30 * 60;

    public const float Login = 45;
    public const float RaceMenus = 20;
    public const float RaceResult = 25;
    public const float TeamChange = 20;
    public const float Training = 15;
    public const float Evolution = 25;
    public const float Draw = 25;
    public const float Sale = 25;
    public const float Purchase = 8;
    public const float Reward = 3;

    private const float StartAndGoal = 17;
    private const float Encounter = 8;
    private const float Turn = 2.3f;
    private const float Combo = 0.5f;
    private const float Skill = 4;
    private const float Aim = 0.5f;

    /// <summary>How long the screen takes to show a move that has made so many combos.</summary>
    public static float Of(Move move, int combos) => move switch
    {
        Move.StartGame => StartAndGoal,
        Move.StartBattle => Encounter,
        Move.Drag => Turn + Combo * combos,
        Move.UseSkill => Skill,
        Move.ChangeTarget => Aim,
        _ => Purchase,
    };
}
