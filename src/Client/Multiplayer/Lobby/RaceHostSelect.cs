/*
 * Offers a row for hosting and one for joining, and reports the tapped one through Chosen. The
 * rows are built anew on each In, before the base class brings the menu in, so they follow the
 * lineup and the multiplayer switch of that moment.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>The choice between opening a lobby and joining one.</summary>
public sealed class RaceHostSelect : MenuBase
{
    private readonly Node rows = new();

    public RaceHostSelect()
    {
        Panel = new SuggestPanel("multi/banner", static () => MainMenuLogic.OpenAddress(GlobalConfig.MultiRaceUrl));
        Add(rows);
    }

    /// <summary>Called with the role that the player has chosen.</summary>
    public Action<MultiType>? Chosen { get; set; }

    public override void In()
    {
        NwDataUserHorse[] team = [.. TeamFigures.Lineup.Take(3)];
        var host = new RaceMultiSelectItem("host", "ground-dusk", team, Area, awaited: 2)
        {
            Tapped = () => Chosen?.Invoke(MultiType.Host),
        };
        // While MultiModeEnable is false, a closed row takes the guest's place and is given no
        // handler here.
        RaceMultiSelectItem guest = RaceMultiSelect.MultiModeEnable
            ? new("guest", "ground-course", team, Area) { Tapped = () => Chosen?.Invoke(MultiType.Guest) }
            : RaceMultiSelectItem.Closed(Area);
        rows.Clear();
        rows.Add(new Column(host, guest) { Gap = RaceMultiSelectItem.Gap, At = Area.Middle });
        base.In();
    }
}
