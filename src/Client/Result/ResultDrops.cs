using Rosette.Client.Rewards;

namespace Rosette.Client.Result;

/// <summary>The capsules of a race. They open in turn, and stop for a horse, a Lei or harness that the player has never had.</summary>
internal sealed class ResultDrops
{
    private readonly Dictionary<CapsuleItem, Func<Routine>> reveals = [];

    /// <summary>Must be made before the drops are credited, or none of them is new.</summary>
    public ResultDrops(NwDataRaceResult result)
    {
        HashSet<int> known = [.. UserDataManager.GetCollectionList()];
        HashSet<int> ownedHarness =
        [
            .. UserDataManager.GetHarnesses().Select(static stack => stack.HarnessId),
            .. UserDataManager.GetHorseList().SelectMany(static horse => horse.Harness, static (_, piece) => piece.Id),
        ];
        bool isTutorial = TutorialManager.IsInTutorial;
        Grid = new(
            [
                .. result.AllHorses.Select(horse =>
                    Revealing(new(horse) { IsNew = known.Add(horse.Master.HorseCardId) || isTutorial }, () => GetItemAnim.Play(horse))),
                .. result.AllLeis.Select(lei => Revealing(new(lei) { IsNew = lei.IsNew }, () => GetItemAnim.Play(lei))),
                .. result.GetGachaTickets.Select(static ticket =>
                    Plain(PresentItemType.GachaTicket, ticket.TicketId, ticket.CapsuleColorId, ticket.ImageId)),
                .. result.GetRaceTickets.Select(static ticket => Plain(PresentItemType.RaceTicket, ticket.TicketId, ticket.CapsuleColorId)),
                .. result.GetHarnesses.Select(piece =>
                    Harness(piece.HarnessId, piece.CapsuleColorId, isNew: ownedHarness.Add(piece.HarnessId))),
                .. result.GetRecoveryItems.Select(static carrot => Plain(PresentItemType.Carrot, carrot.ItemId, carrot.CapsuleColorId)),
            ],
            mostRows: 2);
    }

    public CapsuleGrid Grid { get; }

    /// <summary>The capsules under their heading; nothing if there are none.</summary>
    public Node[] Lines =>
        Grid.Items.Count == 0 ? [] : [new Label(TextManager.GetText("result/found"), Styles.SmallValue.In(Colors.Quiet)), Grid];

    /// <summary>Opens all capsules. A touch hurries on to the next one that holds something new.</summary>
    public async Routine Open()
    {
        if (SaveData.SkipRaceResultDropEffectAnimation)
            Grid.OpenAll();

        while (Grid.Items.FirstOrDefault(static item => !item.IsOpen) is { } next)
        {
            if (next.IsNew)
            {
                await Reveal(next);
                continue;
            }

            CapsuleItem[] known = [.. Grid.Items.SkipWhile(static item => item.IsOpen).TakeWhile(static item => !item.IsNew)];
            await ScreenTouchReactionObject.EndOrTouch(Grid.Run(OpenInTurn(known)));
            Array.ForEach(known, static item => item.OpenAtOnce());
        }

        Grid.TakeTouches();
    }

    private static CapsuleItem Plain(PresentItemType type, int id, int color, int? imageId = null) => new(new(type, id, 1), color, imageId);

    private CapsuleItem Harness(int id, int color, bool isNew)
    {
        var item = new CapsuleItem(new(PresentItemType.Harness, id, 1), color) { IsNew = isNew };
        return MasterDataManager.Instance.GetHarnessData(id) is { } harness
            ? Revealing(item, () => GetItemAnim.Play(harness, color))
            : item;
    }

    private CapsuleItem Revealing(CapsuleItem item, Func<Routine> reveal)
    {
        reveals[item] = reveal;
        return item;
    }

    private int IndexOf(CapsuleItem item) => Grid.Items.TakeWhile(other => other != item).Count();

    private async Routine OpenInTurn(CapsuleItem[] items)
    {
        foreach (CapsuleItem item in items)
            await Grid.Open(IndexOf(item));
    }

    private async Routine Reveal(CapsuleItem item)
    {
        await Grid.BringIntoSight(IndexOf(item));
        await item.Shake();
        await reveals[item]();
        item.Burst();
    }
}
