namespace Rosette.Client;

/// <summary>The tunes. The number is also that of the archive.</summary>
public enum BgmType
{
    Menu,

    /// <summary>Ask for these two: which of the four race tunes or boss tunes plays is up to the race.</summary>
    Battle, BossBattle,

    Battle08, BossBattle09,
    Battle10, BossBattle11,
    Battle12, BossBattle13,
    Title,
    Opening,
    None,
}
