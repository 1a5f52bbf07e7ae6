namespace Rosette.Client;

/// <summary>The music tracks. The value is also the id of the archive.</summary>
public enum BgmType
{
    Menu,

    /// <summary>Callers request these two; the race's data selects one of four variants.</summary>
    Battle, BossBattle,

    Battle08, BossBattle09,
    Battle10, BossBattle11,
    Battle12, BossBattle13,
    Title,
    Opening,
    None,
}
