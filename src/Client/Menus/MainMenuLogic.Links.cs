using System.Globalization;

namespace Rosette.Client.Menus;

/// <summary>Links into the menus, from banners, pages and invitations.</summary>
public partial class MainMenuLogic
{
    public const string LinkScheme = "appnav://";

    /// <summary>Opens an address that has come from outside: a link into the menus here, any other in the browser.</summary>
    public static void OpenAddress(string address)
    {
        if (address.StartsWith(LinkScheme, StringComparison.Ordinal))
            JumpAppScene(address);
        else
            App.Current.Browser.Open(address);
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
}
