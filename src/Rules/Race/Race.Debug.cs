namespace Rosette.Rules;

// Short cuts for tests and the gallery. They are no moves, so no player can make or send them.
public sealed partial class Race
{
    /// <summary>Lets a race that is on the way to a step meet the rivals of another one.</summary>
    public void SetDebugCurStep(int step) => Turns.CurrentStep = step;

    /// <summary>Wins the battle at once. The step pays, but its rivals drop nothing.</summary>
    public void DebugStep() => Steps.StartNextStep(this);
}
