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
        var host = new RaceMultiSelectItem("host", "button-claret", Emblem("icon-race")) { Tapped = () => Chosen?.Invoke(MultiType.Host) };
        RaceMultiSelectItem guest = RaceMultiSelect.MultiModeEnable
            ? new("guest", "button-turf", Emblem("icon-friends")) { Tapped = () => Chosen?.Invoke(MultiType.Guest) }
            : RaceMultiSelectItem.Closed();
        rows.Clear();
        rows.Add(new Column(host, guest) { Gap = 10, At = Area.Middle });
        base.In();
    }

    private static Node Emblem(string icon) => new()
    {
        Y = 3,
        Nodes = [new Sprite("glow") { Size = new(130), Color = Colors.GoldLight, Alpha = 0.55f }, new Sprite(icon) { Size = new(70) }],
    };
}
