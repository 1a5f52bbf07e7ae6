using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The two rows of breakthrough: packages for horses that have reached their last exceed, and the rewards for points.</summary>
public sealed class BreakthroughMain : MenuPage, IGrowthScreen
{
    protected override string Words => "farm/breakthrough/menu";

    protected override IEnumerable<MenuRow> Rows =>
    [
        new("farm/4", () => Run(Enter<BreakthroughSelectBonus>())),
        new("icon-present", () => Run(ShowRewards())),
    ];

    /// <summary>Opens the list of all horses that can take a package. The horse is among them.</summary>
    public async Routine OpenFor(NwDataUserHorse horse) => await Enter<BreakthroughSelectBonus>();

    private async Routine ShowRewards()
    {
        if (await Request(NetworkManager.GetCmd<NwCmdBreakthroughPointBonusList>().ExecCmd))
            await Enter<BreakthroughPointBonusListMain>();
    }
}
