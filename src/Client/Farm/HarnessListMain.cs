using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Farm;

/// <summary>The harness box: all harness there is, with how many of each the player owns. What they lack is dark.</summary>
public sealed class HarnessListMain : ListScreen<MasterHarnessData>
{
    public HarnessListMain()
    {
        List.RowLength = HarnessBoard.RowHeight;
        List.Gap = 5;
    }

    protected override IEnumerable<MasterHarnessData> Items => MasterDataManager.Instance.Harnesses;

    protected override ListSort<MasterHarnessData> Sort { get; } = new HarnessListSort();

    protected override string EmptyText => "farm/harness/empty";

    /// <summary>Begins with the first piece that the player owns.</summary>
    public override void In()
    {
        base.In();
        if (Listed.FirstOrDefault(IsOwned) is { } owned)
            List.JumpTo(owned);
    }

    protected override Node Cell(MasterHarnessData piece)
    {
        int count = UserDataManager.GetHarnessCount(piece.Id);
        return count > 0
            ? new HarnessBoard(piece, count)
            : new HarnessBoard(piece, count) { Marks = new(CardStatus.Missing) }.Close(TextManager.GetText("farm/harness/closed"));
    }

    /// <summary>Counts how many of the listed pieces the player has.</summary>
    protected override void ShowCount(NumPanel panel, int all) =>
        panel.SetHorseNumText(Listed.Count(IsOwned), Listed.Count);

    private static bool IsOwned(MasterHarnessData piece) => UserDataManager.GetHarnessCount(piece.Id) > 0;
}
