namespace Rosette.Client.Menus;

/// <summary>The top menus. The first six are the footer's tabs, from left to right.</summary>
public enum MenuType
{
    HomeList,
    RaceList,
    FarmList,
    ShopList,
    GachaList,
    FriendList,
    Result,
    OverItem,
    Login,
    Tutorial,
    PlayerRecord,
    None,
}
