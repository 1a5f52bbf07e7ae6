using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>
/// A list of cards, five in a row. The screen says the <see cref="Marks"/> of each thing and what a <see cref="Tap"/> does; the
/// marks of the picks are added here, and a hold opens the detail.
/// </summary>
public abstract class CardListScreen<T> : ListScreen<T> where T : class
{
    private const float CardZoom = 1.08f;

    /// <summary>How far a tag stands out above its card.</summary>
    private const float TagHeight = 7;

    protected CardListScreen() : base(columns: 5)
    {
        Preload("cards");
        List.RowLength = Card.Side * CardZoom;
        TextLines = 1;
        List.Blank = static () => Zoomed(Card.Blank());
    }

    /// <summary>How many lines of text hang under each card.</summary>
    protected int TextLines
    {
        set
        {
            List.Scroll.Padding = TagHeight;
            List.Scroll.Overhang = value * Card.TextHeight * CardZoom;
            List.Gap = TagHeight + List.Scroll.Overhang;
        }
    }

    /// <summary>What the remove card does, which then stands first in the list; null for a list without one.</summary>
    protected Action? Remove { set => List.Lead = value == null ? null : () => Zoomed(Card.Remove(value)); }

    /// <summary>Picks wear a check in place of their number.</summary>
    protected bool ShowsChecks { get; init; }

    /// <summary>Another tap picks one more of the same, where usually it takes the pick back.</summary>
    protected virtual bool CountsTaps => false;

    protected abstract Card MakeCard(T thing);

    protected virtual CardMarks Marks(T thing) => CardMarks.None;

    /// <summary>How many are picked of a thing that is owned in numbers; 0 for all others.</summary>
    protected virtual int PickedCount(T thing) => 0;

    protected virtual Routine Tap(T thing) => ShowDetail(thing);

    protected abstract Routine ShowDetail(T thing);

    /// <summary>The card of a thing while it is in sight, for a number picker or the arrow of a lesson.</summary>
    protected Card? CardOf(T thing) => List.Cells.FirstOrDefault(cell => cell.Thing == thing).Cell as Card;

    protected sealed override Node Cell(T thing)
    {
        Card card = Zoomed(MakeCard(thing));
        card.Marks = MarksWithPick(thing);
        card.IgnoresSecondClick = !CountsTaps;
        card.Tapped = () => Run(Tap(thing));
        card.Held = () => Run(ShowDetail(thing));
        return card;
    }

    // The cards stay, because a finger or a number picker may be on one.
    protected override void ShowPicks()
    {
        base.ShowPicks();
        foreach ((T thing, Node cell) in List.Cells)
            ((Card)cell).Marks = MarksWithPick(thing);
    }

    protected static TCell Zoomed<TCell>(TCell card) where TCell : Node
    {
        card.Zoom = CardZoom;
        return card;
    }

    private CardMarks MarksWithPick(T thing)
    {
        CardMarks marks = Marks(thing).Among(Selection, thing);
        return Selection?.NumberOf(thing) > 0 ? marks with { ShowsCheck = ShowsChecks, Count = PickedCount(thing) } : marks;
    }
}
