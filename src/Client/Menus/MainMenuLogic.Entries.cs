namespace Rosette.Client.Menus;

/// <summary>The ways into the top menus. Features reach each other through these, and need not know each other.</summary>
public partial class MainMenuLogic
{
    /// <param name="isConnect">Reloads the basic info first, for the banners and the missions' badge.</param>
    public static void TouchHome(HomePhase phase = HomePhase.Top, bool isConnect = true) =>
        Shell.Open(MenuType.HomeList, phase, isConnect ? ReloadForHome : null);

    public static void TouchRace() => Shell.Open(MenuType.RaceList, new RaceDestination());

    /// <summary>Leads straight to the helpers for a stage.</summary>
    public static void TouchStage(int stageId) => Shell.Open(MenuType.RaceList, new RaceDestination(StageId: stageId));

    public static void TouchRaceMenu(RaceMenuPhase phase) => Shell.Open(MenuType.RaceList, new RaceDestination(phase));

    public static void TouchFarm(FarmPhase phase = FarmPhase.Top) => Shell.Open(MenuType.FarmList, phase);

    public static void TouchShop(ShopPhase phase = ShopPhase.Top) => Shell.Open(MenuType.ShopList, phase);

    /// <param name="gachaId">The draw to scroll to.</param>
    public static void TouchGacha(int? gachaId = null) =>
        Shell.Open(MenuType.GachaList, new GachaDestination(gachaId), ReloadForDraws);

    public static void TouchFriend(FriendPhase phase = FriendPhase.Top) => Shell.Open(MenuType.FriendList, phase);

    /// <summary>Sends and shows the result that the player has put off.</summary>
    public static void TouchResult() => Shell.Open(MenuType.Result);

    public static void TouchTutorial() => Shell.Open(MenuType.Tutorial);

    /// <summary>Tells the player that a box is full, and offers the ways to make room.</summary>
    public static void TouchOverItem(ItemOver.OverType box)
    {
        Shell.MenuOf<ItemOver>(MenuType.OverItem).Box = box;
        Shell.Open(MenuType.OverItem);
    }

    public static void TouchPlayerRecord() => Shell.Open(MenuType.PlayerRecord);

    /// <summary>Opens the play record. False if it could not be loaded: the screen then still stands.</summary>
    public static async Routine<bool> TryPlayerRecord()
    {
        MenuBase? left = Shell.CurMenu;
        TouchPlayerRecord();
        await Until(static () => Shell.change!.IsCompleted);
        return Shell.CurMenu != left;
    }

    /// <summary>Reloads the basic info. False if that has failed.</summary>
    public static async Routine<bool> ReloadForHome()
    {
        if (!await ReloadBasicInfo())
            return false;

        // The title downloads the pictures of new banners.
        if (NwCmdBasicInfo.Known!.IsBannerChanged())
            await LeadToTitle(AssertType.DataUpdate);
        return true;
    }

    private static async Routine<bool> ReloadForDraws() =>
        await ReloadBasicInfo() && (!NwCmdBasicInfo.Known!.ReloadGachaList || await ReloadBasicInfo());

    private static async Routine<bool> ReloadBasicInfo() =>
        await Requests.Try(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd()) == NetworkError.NoError;
}
