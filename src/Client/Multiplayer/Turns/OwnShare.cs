namespace Rosette.Client.Multiplayer;

/// <summary>
/// What this player has done himself in a race of several, for his missions. The race's statistics are those of all riders, and
/// alike in all games.
/// </summary>
internal sealed class OwnShare(RaceStatistics all)
{
    private (int Combos, int Skills, int AllClears) own;
    private (int Combos, int Skills, int AllClears) before;

    /// <summary>The rules have played a move.</summary>
    public void Count(bool isOwn)
    {
        (int Combos, int Skills, int AllClears) now = (all.SumCombo, all.SumActiveSkillCount, all.SumAllClearCount);
        if (isOwn)
        {
            own.Combos += now.Combos - before.Combos;
            own.Skills += now.Skills - before.Skills;
            own.AllClears += now.AllClears - before.AllClears;
        }

        before = now;
    }

    /// <summary>Takes the place of what all have done. Only the best turn stays everybody's.</summary>
    public void Save(RaceSaveData saved) => (saved.SumCombo, saved.SumActiveSkillCount, saved.SumAllClearCount) = own;
}
