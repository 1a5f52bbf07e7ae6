using static Rosette.Shared.NwDataGachaData;

namespace Rosette.Client.Draws;

/// <summary>Which buttons a draw has for this player, and what each of them brings, costs and says.</summary>
public static class GachaButtons
{
    /// <summary>The buttons in their order. Several things for friend points are only offered to who can pay for two.</summary>
    public static IEnumerable<Kind> MakeKindTable(this NwDataGachaData gacha) => Enum.GetValues<Kind>().Where(kind => kind switch
    {
        Kind.Single or Kind.Plural when gacha.UseType == GachaType.Ticket => false,
        Kind.Ticket or Kind.TicketPlural when gacha.GachaTicketId == 0 => false,
        Kind.Plural when gacha.UseType == GachaType.Normal => gacha.GetGachaCount(kind) > 1,
        _ => gacha.GetGachaCount(kind) > 0 || gacha.ListPrice(kind) > 0,
    });

    /// <summary>What a button is paid with.</summary>
    public static GachaType GetCurrency(this NwDataGachaData gacha, Kind kind) =>
        kind is Kind.Ticket or Kind.TicketPlural ? GachaType.Ticket : gacha.UseType;

    /// <summary>How much the player has of what a button is paid with.</summary>
    public static int GetBalance(this NwDataGachaData gacha, Kind kind) => gacha.GetCurrency(kind) switch
    {
        GachaType.Rare => UserDataManager.GetGoldHorseShoe(),
        GachaType.Normal => UserDataManager.GetFriendPoint(),
        GachaType.Platinum => UserDataManager.GetPlatinumHorseShoe(),
        _ => gacha.OwnTicketNum,
    };

    /// <summary>The picture of a currency.</summary>
    public static string Symbol(this GachaType currency) => currency switch
    {
        GachaType.Rare => "shoe-gold",
        GachaType.Normal => "shoe-silver",
        GachaType.Platinum => "shoe-platinum",
        _ => "ticket",
    };

    public static int GetGachaCount(this NwDataGachaData gacha, Kind kind) => kind switch
    {
        Kind.Single => gacha.GetItemNumSingle,
        Kind.Plural when gacha.UseType == GachaType.Normal => gacha.HorseShoeNumSingle == 0
            ? 1
            : Math.Clamp(UserDataManager.GetFriendPoint() / gacha.HorseShoeNumSingle, 1, MostForFriendPoints),
        Kind.Plural => gacha.GetItemNumPlural,
        Kind.Ticket => gacha.GetItemNumTicketSingle,
        _ => gacha.GetItemNumTicketPlural,
    };

    public static int GetGachaPrice(this NwDataGachaData gacha, Kind kind) => kind switch
    {
        Kind.Plural when gacha.UseType == GachaType.Normal => gacha.GetGachaCount(kind) * gacha.HorseShoeNumSingle,
        Kind.Single or Kind.Plural when gacha.OnetimeFlag => gacha.UseValue,
        _ => gacha.ListPrice(kind),
    };

    public static string GetGachaButtonTitle(this NwDataGachaData gacha, Kind kind) => kind switch
    {
        Kind.Single => gacha.ButtonNameSingle,
        Kind.Plural when gacha.UseType == GachaType.Normal => TextManager.Format("gacha/silver/multiBtnText", gacha.GetGachaCount(kind)),
        Kind.Plural => gacha.ButtonNamePlural,
        Kind.Ticket => gacha.ButtonNameTicketSingle,
        _ => gacha.ButtonNameTicketPlural,
    };

    /// <summary>The explanation on the screen that a button opens.</summary>
    public static string GetGachaWindowMessage(this NwDataGachaData gacha, Kind kind) =>
        kind == Kind.TicketPlural || (kind == Kind.Plural && gacha.UseType != GachaType.Normal)
            ? gacha.CapsulesExplainPlural
            : gacha.CapsulesExplainSingle;

    public static bool CanPay(this NwDataGachaData gacha, Kind kind) => gacha.GetBalance(kind) >= gacha.GetGachaPrice(kind);

    /// <summary>Only missing tickets disable a button. The next screen tells of any other shortage.</summary>
    public static bool IsEnableButton(this NwDataGachaData gacha, Kind kind) =>
        gacha.GetCurrency(kind) != GachaType.Ticket || gacha.CanPay(kind);

    private static int ListPrice(this NwDataGachaData gacha, Kind kind) => kind switch
    {
        Kind.Single => gacha.HorseShoeNumSingle,
        Kind.Plural => gacha.HorseShoeNumPlural,
        Kind.Ticket => gacha.GachaTicketNumSingle,
        _ => gacha.GachaTicketNumPlural,
    };
}
