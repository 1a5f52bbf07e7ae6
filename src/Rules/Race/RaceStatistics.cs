namespace Rosette.Rules;

/// <summary>What the result of a race reports about the way it was run.</summary>
public sealed class RaceStatistics
{
    /// <summary>The most combos of one turn, less one.</summary>
    public int ComboNum { get; private set; }

    /// <summary>The combos of all turns that had at least two.</summary>
    public int SumCombo { get; private set; }

    public int SumActiveSkillCount { get; internal set; }
    public int SumAllClearCount { get; internal set; }

    internal void CountCombos(int combos)
    {
        ComboNum = Math.Max(ComboNum, combos - 1);
        if (combos > 1)
            SumCombo += combos;
    }

    internal void Save(RaceSaveData saved)
    {
        saved.ComboNum = ComboNum;
        saved.SumCombo = SumCombo;
        saved.SumActiveSkillCount = SumActiveSkillCount;
        saved.SumAllClearCount = SumAllClearCount;
    }

    internal void Load(RaceSaveData saved)
    {
        ComboNum = saved.ComboNum;
        SumCombo = saved.SumCombo;
        SumActiveSkillCount = saved.SumActiveSkillCount;
        SumAllClearCount = saved.SumAllClearCount;
    }
}
