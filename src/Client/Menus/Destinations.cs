namespace Rosette.Client.Menus;

/// <summary>The pages of the home tab.</summary>
public enum HomePhase { Top, Present, Information, Collection, Mission }

/// <summary>The pages of the farm tab.</summary>
public enum FarmPhase
{
    Top,
    Team,
    Enhance,
    Evolution,
    Sell,
    HorsePointExchange,
    Farm,
    PowerupHorse,
    Breakthrough,
    HarnessBox,
    EvolutionBox,
    NewCollection,
    Collection,
    Tutorial,
}

/// <summary>The pages of the shop tab.</summary>
public enum ShopPhase { Top, Recovery = 2, TicketRaceShop, HorseExtension, LeiExtension, FriendExtension }

/// <summary>The pages of the friend tab, and what its other rows do.</summary>
public enum FriendPhase
{
    Top,
    FriendList,
    FriendRanking,
    FriendSearch,
    FriendNotify,
    FriendLine,
    PlayerRecord,
    Settings,
    Account,
    HowTo,
    Help,
    Rename,
    InputCode,
    Support,
    Terms,
    Law,
    GoldShoeNumShow,
    OfficialSite,
    ReturnTitle,
}

/// <summary>Where the race tab opens.</summary>
/// <param name="Page">The list that a link names.</param>
/// <param name="IsInvited">An invitation leads straight to the lobby, or to the confirmation of the team for it.</param>
/// <param name="StageId">The stage that is chosen for the player.</param>
public sealed record RaceDestination(
    RaceMenuPhase Phase = RaceMenuPhase.NormalTop, RaceLink? Page = null, bool IsInvited = false, int? StageId = null);

/// <summary>A race list that a link opens.</summary>
/// <param name="Category">"normal", "special", "event" or "multi". Any other opens the tab's first page.</param>
/// <param name="RaceId">The race to scroll to.</param>
public sealed record RaceLink(string Category, int? RaceId)
{
    public bool IsMulti => Category == "multi";
}

/// <summary>Where the draw tab opens.</summary>
/// <param name="GachaId">The draw to scroll to.</param>
public readonly record struct GachaDestination(int? GachaId);
