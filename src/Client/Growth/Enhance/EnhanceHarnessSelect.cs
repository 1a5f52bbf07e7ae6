/*
 * Lists the harness of which the player holds at least one piece, and lets a tap toggle it among
 * the materials of the EnhanceConfirm above. The picks live there and not here; In only makes them
 * the list's selection. Cells get their marks when they are made, and ShowPicks renews them.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The player's harness, of which a horse can put some on. What it can't is pale.</summary>
public sealed class EnhanceHarnessSelect : ListScreen<MasterHarnessData>
{
    public EnhanceHarnessSelect()
    {
        Panel = new SelectPanel("", TouchClear, TouchSelect);
        List.RowLength = HarnessBoard.RowHeight;
        List.Gap = 5;
        Add(MaterialTabs.Of(this, EnhanceSelectType.Harness));
    }

    protected override IEnumerable<MasterHarnessData> Items =>
        MasterDataManager.Instance.Harnesses.Where(static piece => UserDataManager.GetHarnessCount(piece.Id) > 0);

    protected override ListSort<MasterHarnessData> Sort { get; } = new HarnessListSort();

    protected override string EmptyText => "farm/enhance/noHarness";

    protected override float RoomAbove => TabRow.Room;

    protected override (string? Name, string Value) SelectTexts => Confirm.CostAndExp;

    private EnhanceConfirm Confirm => Above<EnhanceConfirm>()!;

    public override void In()
    {
        Selection = Confirm.Materials;
        base.In();
    }

    protected override Node Cell(MasterHarnessData piece) => new HarnessBoard(piece, UserDataManager.GetHarnessCount(piece.Id))
    {
        Marks = Marks(piece),
        IgnoresSecondClick = true,
        Tapped = () => Confirm.Materials.Toggle(piece),
    };

    protected override void ShowPicks()
    {
        base.ShowPicks();
        // One pick can decide whether other pieces still fit, so all cells get new marks and not
        // just the tapped one. The cast holds because Cell makes nothing but a HarnessBoard.
        foreach ((MasterHarnessData piece, Node cell) in List.Cells)
            ((HarnessBoard)cell).Marks = Marks(piece);
    }

    private CardMarks Marks(MasterHarnessData piece) =>
        new(Confirm.Materials.CanAdd(piece, Confirm.Horse) ? CardStatus.Default : CardStatus.Unavailable)
        {
            Number = Confirm.Materials.NumberOf(piece),
        };
}
