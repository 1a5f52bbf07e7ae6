using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>The record that was loaded last: title, figures and favourite horses. The header's rank plate opens the player's own.</summary>
[TopMenu(MenuType.PlayerRecord)]
public sealed class PlayerRecordMenu : TopMenu
{
    private readonly KZScrollList list = new() { Anchor = Anchor.Top, X = 160, ItemSpace = 6, ExtraStartSpacing = 7, ExtraEndSpacing = 8 };

    public PlayerRecordMenu() => Add(list, new LayoutAdjuster(FitList));

    protected override TitleBar Bar => TitleBar.Plain with { SubText = Command.Owner };

    private static NwCmdUserRank Command => NetworkManager.GetCmd<NwCmdUserRank>();

    /// <summary>Asks the server for a record: the player's own, unless another player is named. False if that has failed.</summary>
    public static Routine<bool> Load(NwDataUserData? player = null) => Request(() => Command.ExecCmd(player));

    public override void In()
    {
        NwDataUserRank record = Command.GetData();
        list.ClearList();
        Append(new UserRankTitleInfo(record, () => Run(Enter<PlayerRecordRanking>(pyramid => pyramid.SetData(record)))));
        foreach (RecordPanel panel in RecordPanel.AllOf(record))
            Append(panel);

        FitList();
        HeaderManager.Instance?.RankButtonEnabled = false;
        CommonScrollBar.Instance.SetData(list);
        base.In();
    }

    public override void Out()
    {
        HeaderManager.Instance?.RankButtonEnabled = true;
        base.Out();
    }

    protected internal override Routine<bool> Fetch() => Load();

    protected override void EndOutAnim() => list.ClearList();

    private void Append(Node panel)
    {
        panel.Y = -panel.Height / 2;
        list.AddItem(new KZScrollItem { Size = panel.Size, Nodes = [panel] });
    }

    private void FitList()
    {
        list.Y = Area.Top;
        list.SetViewableArea(new(RecordPanel.PanelWidth + 4, Area.Height));
    }
}
