using Rosette.Client.Farm;
using Rosette.Client.Horses;

namespace Rosette.Gallery;

public static class HarnessPages
{
    [Gallery("Horses/Harness/Box")]
    public static Node Box() => Samples.Newcomer
        .With(static (player, world) =>
        {
            foreach (MasterHarnessData piece in world.Season.Tables.Harnesses.Where(static piece => piece.Id % 2 == 0))
                player.Harnesses[piece.Id] = piece.Id;
        })
        .Opens<HarnessListMain>();

    [Gallery("Horses/Harness/Picks")]
    public static Node Picks() => Samples.Newcomer.Opens(static () =>
    {
        MasterHarnessData[] pieces = [.. MasterDataManager.Instance.Harnesses.OrderByDescending(piece => piece.Explain.Length).Take(4)];
        MasterHarnessData? chosen = pieces[1];
        return new Column(
            new HarnessBoard(pieces[0], 999) { Marks = new() { Number = 2 } },
            new HarnessBoard(pieces[1], 0) { Marks = new(CardStatus.Unavailable) },
            new Row(pieces.Select(piece => new HarnessSelectIcon(piece, one => one == chosen, wanted => chosen = wanted ? piece : null))));
    });
}
