using Call = Rosette.Client.VoiceType;

namespace Rosette.Client.Puzzle;

/// <summary>Praises combos: every third one by a call from the stands, and the whole turn by a badge.</summary>
public sealed class PuzzleRankVoice : Node
{
    private const string VoiceTypeKey = "VoiceType_Value";
    private const int CombosPerRank = 3;
    private const int Ranks = 7;

    /// <summary>Who calls.</summary>
    public enum VoiceType { TypeMan, TypeWoman }

    /// <summary>The player's choice. It lies on the disk as soon as it is made.</summary>
    public static VoiceType Voice
    {
        get => App.Current.Preferences.GetInt(VoiceTypeKey, 1) == 0 ? VoiceType.TypeMan : VoiceType.TypeWoman;
        set
        {
            App.Current.Preferences.Set(VoiceTypeKey, (int)value);
            App.Current.Preferences.Flush();
        }
    }

    /// <summary>Calls out after a combo. The special block counts as three more.</summary>
    /// <param name="comboCount">The index of the combo.</param>
    public void PlayComboVoice(int comboCount, bool isSpecial)
    {
        int combos = isSpecial ? comboCount + 3 : comboCount + 1;
        if (combos < CombosPerRank || (!isSpecial && combos % CombosPerRank != 0))
            return;

        Call first = Voice == VoiceType.TypeMan ? Call.Good : Call.Good_Woman;
        SoundManager.PlayVoice(first + Math.Min(combos / CombosPerRank, Ranks) - 1);
    }

    /// <summary>Shows how good the turn was, if it was good.</summary>
    /// <param name="comboCount">The index of its last combo.</param>
    public void PlayVoice(int comboCount, bool isSpecial)
    {
        int combos = comboCount + (isSpecial ? 4 : 1);
        int rank = Math.Min(combos / CombosPerRank, Ranks) - 1;
        if (rank >= 0)
            Add(new RankBadge(rank, isHighest: rank == Ranks - 1));
    }
}
