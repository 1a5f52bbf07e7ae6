namespace Rosette.Client.Horses;

/// <summary>The shelf of the power-up horses. Stacks that the player lacks are dark; of the others a number can be picked.</summary>
public abstract class PowerupShelf() : HorseListManageBase(HorseSortCategory.PowerupHorse)
{
    private const int MostOfAStack = 99;

    protected override CardMarks Marks(NwDataUserHorse stack) => stack.HorseCount > 0 ? CardMarks.None : new(CardStatus.Unavailable);

    /// <summary>Picks one more of a stack, and lets the player change the number until they tap elsewhere or come to 0.</summary>
    protected async Routine PickSome(NwDataUserHorse stack, int limit = MostOfAStack)
    {
        int most = Math.Min(Math.Min(limit, MostOfAStack), stack.HorseCount);
        Selection!.Set(stack, Math.Min(most, Selection.CountOf(stack) + 1));

        // The card shows the number too, so the picker stands above it, or under one that is too near to the tabs.
        Card card = CardOf(stack)!;
        float roomAbove = Area.Top - RoomAbove - card.StageAt.Y - Card.Side / 2;
        var beside = new Node { Y = roomAbove > CountSelectUI.BoxHeight ? Card.Side + 4 : -Card.Side - 14 };
        card.Add(beside);
        Routine<int> picker = Run(CountSelectUI.Ask(beside, Selection.CountOf(stack), 0, most, count => Selection.Set(stack, count)));
        await Until(() => picker.IsCompleted || Selection.CountOf(stack) == 0);
        picker.Stop();
        beside.Destroy();
    }
}
