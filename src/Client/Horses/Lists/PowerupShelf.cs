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

        // The card shows the number too, so the picker stands under it, where the rarer horses are, or over one too near to the footer.
        Card card = CardOf(stack)!;
        float roomBelow = card.StageAt.Y - Card.Side / 2 - Card.TextHeight - Area.Bottom;
        var beside = new Node { Y = roomBelow > CountSelectUI.BoxHeight ? -Card.Side - 14 : Card.Side + 4 };
        card.Add(beside);
        Routine<int> picker = Run(CountSelectUI.Ask(beside, Selection.CountOf(stack), 0, most, count => Selection.Set(stack, count)));
        await Until(() => picker.IsCompleted || Selection.CountOf(stack) == 0);
        picker.Stop();
        beside.Destroy();
    }
}
