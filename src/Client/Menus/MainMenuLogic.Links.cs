using System.Globalization;

namespace Rosette.Client.Menus;

/// <summary>Links into the menus, from banners, pages and invitations.</summary>
public partial class MainMenuLogic
{
    public const string LinkScheme = "appnav://";

    /// <summary>Opens an address: a link into the menus here, any other by <see cref="PageWindow.Browse"/>.</summary>
    public static void OpenAddress(string address)
    {
        if (address.StartsWith(LinkScheme, StringComparison.Ordinal))
            JumpAppScene(address);
        else
            Shell.Run(PageWindow.Browse(address));
    }

    /// <summary>Asks the server for the address of a page, and shows it over the screen.</summary>
    /// <param name="callback">Gets the messages of a page that closes by them alone. Any other page has a close button.</param>
    public static async Routine OpenLocation(LocationType type, Action<string>? callback = null)
    {
        var location = NetworkManager.GetCmd<NwCmdLocationApi>();
        if (await Requests.Try(() => location.ExecCmd(type)) != NetworkError.NoError)
            return;

        if (callback == null)
            ShowPage(location.GetData().LocationUrl);
        else
            Shell.ShowWebview(location.GetData().LocationUrl, callback);
    }

    /// <summary>Follows a link such as "appnav://gacha/12". One that names nothing is ignored.</summary>
    public static void JumpAppScene(string link)
    {
        if (!link.StartsWith(LinkScheme, StringComparison.Ordinal))
            return;

        string[] path = link.Replace(LinkScheme, "").Split('/');
        switch (path)
        {
            case ["gacha", ..]:
                TouchGacha(NumberAt(1));
                break;
            case ["race"] or ["race", "", ..]:
                TouchRace();
                break;
            case ["race", string category, ..]:
                Shell.Open(MenuType.RaceList, new RaceDestination(Page: new(category, NumberAt(2))));
                break;
            case ["raceMenu", "multiConfirm", ..]:
                Shell.Open(MenuType.RaceList, new RaceDestination(RaceMenuPhase.MultiSelect, IsInvited: true));
                break;
            case ["raceMenu", "multiLobby", ..]:
                Shell.Open(MenuType.RaceList, new RaceDestination(RaceMenuPhase.MultiLobby, IsInvited: true));
                break;
            case ["shop", ..]:
                TouchShop();
                break;
        }

        int? NumberAt(int index) => int.TryParse(path.ElementAtOrDefault(index), CultureInfo.InvariantCulture, out int id) ? id : null;
    }

    private static void ShowPage(string url) => Shell.ShowWebview(url, isCloseBtn: true, callback: static message =>
    {
        if (message == "close")
            Shell.HideWebview();
    });
}
