namespace Rosette.Rules;

/// <summary>One stage of a race: how strong its rivals are, who may enter and what it pays.</summary>
public sealed record SeasonStage
{
    public int Id { get; init; }
    public string Name { get; init; } = "";

    /// <summary>0 is none, others are written I, II, III and IV behind the name.</summary>
    public int ClassId { get; init; }

    /// <summary>The race of the season that must be won before, besides what its own race asks; 0 is none.</summary>
    public int After { get; init; }

    public int Difficulty { get; init; }
    public int EntryPoints { get; init; }
    public Encounter[] Encounters { get; init; } = [];

    /// <summary>The card of the rival who leads the race and is met last.</summary>
    public int Boss { get; init; }

    public string Tagline { get; init; } = "";

    /// <summary>How the boss fights here; empty is as always.</summary>
    public string BossTactic { get; init; } = "";

    /// <summary>The skill with which the boss opens its round, before the player's first turn; 0 is none.</summary>
    public int BossOpening { get; init; }

    /// <summary>The cards of those who may run beside the boss.</summary>
    public int[] Field { get; init; } = [];

    public int Stamina { get; init; }
    public int Attack { get; init; }
    public int Defence { get; init; }

    /// <summary>The boss has so many percent of what the others have.</summary>
    public int BossStamina { get; init; }
    public int BossAttack { get; init; }

    public int Exp { get; init; }
    public int Money { get; init; }

    /// <summary>The table from which everything that rivals drop is drawn.</summary>
    public string Drops { get; init; } = "";

    /// <summary>What the first victory brings, as kind, name and count.</summary>
    public string FirstReward { get; init; } = "";

    public int Distance { get; init; }
    public RaceGroundID Ground { get; init; }
    public RaceGroundConditionID Condition { get; init; }

    public NwDataStageData.Category Entry { get; init; } = NwDataStageData.Category.None;

    /// <summary>The condition is for the whole team and not only for its leader.</summary>
    public bool IsEntryForTeam { get; init; }

    public int[] EntryValues { get; init; } = [];
    public SpecialTermsIdType Terms { get; init; }
    public int TermsValue { get; init; }

    /// <summary>The colour that stays off the board; 0 is none, 6 are the hearts.</summary>
    public int UnuseBlock { get; init; }

    public bool HasRouteHint { get; init; }

    /// <summary>Six cards that the stage lends the player; empty when everyone brings a team.</summary>
    public int[] LentTeam { get; init; } = [];
}

/// <summary>A step of a race: how many rivals are met ahead of the player and behind.</summary>
public readonly record struct Encounter(RaceCourseType Course, int Ahead, int Behind);
