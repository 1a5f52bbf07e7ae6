namespace Rosette.Client.Horses;

/// <summary>
/// What a screen says about a card, beyond what the card knows of its own thing.
/// <code>horse.IsFavorite ? new(CardStatus.Unavailable, CardLabelType.Favorite) : CardMarks.None</code>
/// </summary>
/// <param name="Labels">Shown at the lower edge of the card, one after another.</param>
public sealed record CardMarks(CardStatus Status = CardStatus.Default, params IReadOnlyList<CardLabelType> Labels)
{
    public static CardMarks None { get; } = new();

    /// <summary>For a horse that breaks the rule of a stage.</summary>
    public static CardMarks NoRace { get; } = new(CardStatus.Unavailable, CardLabelType.NoRace);

    /// <summary>The number of the pick, from 1; 0 for a card that is not picked.</summary>
    public int Number { get; init; }

    /// <summary>A pick wears a check in place of its number.</summary>
    public bool ShowsCheck { get; init; }

    /// <summary>How many are picked of a stack; 0 shows nothing.</summary>
    public int Count { init => Amount = value > 0 ? $"×{value}" : ""; }

    /// <summary>The words in the lower corner, such as "×2" or "1/2".</summary>
    public string Amount { get; init; } = "";

    /// <summary>A golden light behind the card calls the player to it.</summary>
    public bool Shines { get; init; }

    /// <summary>Whether the player may pick the card.</summary>
    public bool IsFree => Status == CardStatus.Default;

    /// <summary>
    /// These marks in a list from which the player picks. A pick gets its number; once all places are taken, the rest pales.
    /// </summary>
    public CardMarks Among<T>(ISelection<T>? picks, T thing) =>
        picks?.NumberOf(thing) is > 0 and int number ? this with { Number = number }
        : picks is { IsFull: true } && IsFree ? this with { Status = CardStatus.Unavailable }
        : this;
}

/// <summary>Why a card is pale. All but <see cref="Default"/> are.</summary>
public enum CardStatus
{
    Default,
    Used,
    Unavailable,

    /// <summary>Pale and faint.</summary>
    Impossible,

    /// <summary>Drawn from a box already. It wears <see cref="CardLabelType.GetMark"/>.</summary>
    Got,

    /// <summary>Dark: a horse of the book that the player has never owned, or harness that is lacking.</summary>
    Missing,
}

/// <summary>The numbers are those of the pictures "card-label".</summary>
public enum CardLabelType
{
    Used,
    Favorite,
    CostOver,
    NoSelect,
    EvolutionMax,
    ShortLevel,
    ShortItem,
    GetSkillup,
    GetExceed,
    NoRace,
    GetMark,
}
