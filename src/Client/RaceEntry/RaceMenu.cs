using Rosette.Client.Menus;
using Rosette.Client.Racing;
using Rosette.Client.Result;

namespace Rosette.Client.RaceEntry;

/// <summary>The race tab: the way to the next race.</summary>
[TopMenu(MenuType.RaceList)]
public sealed class RaceMenu : TopMenu<RaceDestination>
{
    public RaceMenu() => Add(new MenuManager("raceMenu/next", () => Run(StartRace()), "icon-race") { At = new(160, Area.Top - 32) });

    protected override TitleBar Bar => TitleBar.Plain;

    public override void In()
    {
        FooterManager.Instance?.SetFooterAction(MenuType.RaceList);
        base.In();
    }

    /// <summary>A link opens a list at once, and the tutorial a race of it: both need the lists.</summary>
    protected internal override async Routine<bool> Fetch()
    {
        if (Destination?.Page is { IsMulti: bool isMulti })
        {
            return await Request(() => NetworkManager.GetCmd<NwCmdRaceList>().ExecCmd(isMulti))
                && await Request(() => NetworkManager.GetCmd<NwCmdRaceFriendList>().ExecCmd(isMulti));
        }

        return !TutorialManager.CheckTutorialPhase(TutorialPhase.End)
            || await Request(static () => NetworkManager.GetCmd<NwCmdRaceList>().ExecCmd(isMulti: false));
    }

    private static async Routine StartRace()
    {
        // A new race would take the place of one whose result has not got through.
        if (RaceReport.IsOwed && await RaceReport.Send() == null)
            return;
        if (!await StageEntry.EnterNext())
            return;

        SoundManager.StopBgm(0.4f);
        await App.Current.FadeTo(RaceLoader.Open, 0.4f);
    }
}
