using System.Text.Json.Serialization;

namespace Rosette.Server;

/// <summary>
/// One player and everything that is theirs, stored as one JSON document. Adding, renaming or removing a member, also of a
/// type inside it, needs a step in <see cref="Schema"/>.
/// </summary>
public sealed partial class Account
{
    /// <summary>Invented players have the ids below.</summary>
    public const int FirstId = 100_000_000;

    public int Id { get; init; }

    /// <summary>The code that players tell each other.</summary>
    public string AliasCd { get; init; } = "";
    public string Nickname { get; set; } = "";
    public DateTimeOffset Since { get; init; }

    public Credentials Credentials { get; init; } = new();
    public Transfer Transfer { get; init; } = new();
    public Calendar Calendar { get; init; } = new();
    public Deeds Deeds { get; init; } = new();
    public SortedDictionary<int, PaidMission> PaidMissions { get; init; } = [];

    [JsonIgnore]
    public bool HasLoggedIn => Calendar.LastLogin != default;

    public int Rank { get; set; } = 1;

    /// <summary>Experience gathered since the first rank.</summary>
    public int TotalExp { get; set; }

    public EntryPoints EntryPoints { get; init; } = new();

    // Income goes through Earn, which counts it.
    public long Money { get; set; }
    public int GoldHorseShoes { get; set; }
    public int PlatinumHorseShoes { get; set; }
    public int FriendPoints { get; set; }
    public int HorsePoints { get; set; }
    public int BreakthroughPoints { get; set; }

    public bool WantsPush { get; set; }
    public bool IsPlayDataPublic { get; set; } = true;
    public Tutorials Tutorials { get; init; } = new();
}

/// <summary>The tutorials that the player has finished.</summary>
public sealed class Tutorials
{
    public bool Races { get; set; }
    public bool Enhance { get; set; }
    public bool Evolution { get; set; }
    public bool Reincarnation { get; set; }
}
