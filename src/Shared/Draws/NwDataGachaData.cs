namespace Rosette.Shared;

/// <summary>What a draw is paid with.</summary>
public enum GachaType
{
    Ticket,
    Rare,
    Normal,
    Platinum,
}

/// <summary>One draw on offer, with the prices and labels of its buttons.</summary>
public sealed class NwDataGachaData
{
    /// <summary>A friend-point draw takes up to so many things at once, each at the single price.</summary>
    public const int MostForFriendPoints = 10;

    /// <summary>The buttons that a draw may have: one thing or several, for its currency or for tickets.</summary>
    public enum Kind { Single, Plural, Ticket, TicketPlural }

    public int GachaId { get; set; }
    public int ImageId { get; set; }
    public int ImageVersion { get; set; }
    public GachaType UseType { get; set; }
    public int UseValue { get; set; }

    /// <summary>The capsules that its wheel can show.</summary>
    public int[] Colors { get; set; } = [];
    public string Term { get; set; } = "";
    public string Title { get; set; } = "";
    public string Detail { get; set; } = "";

    public bool OnetimeFlag { get; set; }
    public string OnetimeMessage { get; set; } = "";
    public bool Combo10Flag { get; set; }

    public bool IsStepGacha { get; set; }
    public int StepId { get; set; }
    public int NextStepId { get; set; }

    public int HorseShoeNumSingle { get; set; }
    public int GetItemNumSingle { get; set; }
    public string ButtonNameSingle { get; set; } = "";
    public string CapsulesExplainSingle { get; set; } = "";
    public int HorseShoeNumPlural { get; set; }
    public int GetItemNumPlural { get; set; }
    public string ButtonNamePlural { get; set; } = "";
    public string CapsulesExplainPlural { get; set; } = "";

    public int EventId { get; set; }
    public int GachaTicketId { get; set; }
    public int OwnTicketNum { get; set; }
    public int GachaTicketNumSingle { get; set; }
    public int GetItemNumTicketSingle { get; set; }
    public string ButtonNameTicketSingle { get; set; } = "";
    public int GachaTicketNumPlural { get; set; }
    public int GetItemNumTicketPlural { get; set; }
    public string ButtonNameTicketPlural { get; set; } = "";

    /// <summary>The chances in words.</summary>
    public string EmissionRate { get; set; } = "";

    public int BoxResetLimit { get; set; }
    public int BoxResetCount { get; set; }
    public int BoxResetFlg { get; set; }

    /// <summary>The things in a box that is drawn empty; nothing for other draws.</summary>
    public NwDataBoxGachaElement[] BoxGachaInfo { get; set; } = [];
}

/// <summary>A box after a draw.</summary>
public sealed record NwDataBoxGacha(int BoxResetLimit, int BoxResetCount, int BoxResetFlg, NwDataBoxGachaElement[] BoxGachaInfo);

/// <summary>A box that has been filled again, with what drawing several things at once costs now.</summary>
public sealed record NwDataBoxGachaReset(
    int ResetCount,
    int HorseShoeNumPlural,
    int GetItemNumPlural,
    string ButtonNamePlural,
    int GachaTicketNumPlural,
    int GetItemNumTicketPlural,
    string ButtonNameTicketPlural);

/// <summary>One thing in a box, and whether it has been drawn.</summary>
public sealed class NwDataBoxGachaElement
{
    public int Id { get; set; }
    public PresentItemType ItemTypeId { get; set; }
    public int ItemId { get; set; }
    public int GetFlg { get; set; }
}
