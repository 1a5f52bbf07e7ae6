namespace Rosette.Shared;

/// <summary>A horse on the course: its looks, its gear and the colours of its jockey.</summary>
public sealed class NwDataRaceHorse
{
    /// <summary>The horse that stands for the player's team.</summary>
    public const long PlayerId = -1;

    public long HorseId { get; set; }
    public string Name { get; set; } = "";
    public HorseFootType FootType { get; set; }
    public HorseElement Element { get; set; }

    public int HairColor { get; set; }
    public int Star { get; set; }
    public int[] Socks { get; set; } = [];
    public int[] Vantage { get; set; } = [];
    public int Menko { get; set; }
    public int Mimiate { get; set; }
    public int ShadowRoll { get; set; }
    public int BrowBand { get; set; }
    public int CheekPieces { get; set; }
    public int PartsColor { get; set; }
    public int Brinker { get; set; }
    public int Pacifier { get; set; }

    public int JockeyBody { get; set; }
    public int JockeyBodyColorMain { get; set; }
    public int JockeyBodyColorSub { get; set; }
    public int JockeySleeve { get; set; }
    public int JockeySleeveColorMain { get; set; }
    public int JockeySleeveColorSub { get; set; }

    public int PreemptiveAttackFlag { get; set; }
    public int AttackPattern { get; set; }
    public int[] AttackSkillIds { get; set; } = [];
    public int[] AttackSkillMotionProb { get; set; } = [];

    // Spelled so on the wire.
    public NwDataRaceParamater[] Paramaters { get; set; } = [];
}
