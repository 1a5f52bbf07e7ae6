namespace Rosette.Client.Horses;

/// <summary>The cards of a team side by side, with their levels under them and a crown on the leader.</summary>
public sealed class TeamCards : Node
{
    /// <param name="horses">By place; null for an empty one.</param>
    /// <param name="tapped">Gets the place of the card, empty or not.</param>
    /// <param name="held">By default a hold opens the horse's detail.</param>
    public TeamCards(IReadOnlyList<NwDataUserHorse?> horses, float width, Action<int>? tapped, Action<int>? held = null)
    {
        Preload("cards");
        Size = new(width, Card.Side);
        Cards = [.. horses.Select(horse => horse == null && tapped != null ? Card.Plus() : HorseCardSprite.OrBlank(horse))];
        float pitch = width / horses.Count;
        foreach ((int place, Card card) in Cards.Index())
        {
            card.X = (place + 0.5f) * pitch - width / 2;
            card.Zoom = MathF.Min(1, (pitch - 2) / Card.Side);
            card.Tapped = tapped == null ? null : () => tapped(place);
            if (held != null)
                card.Held = () => held(place);
            else if (horses[place] is { } horse)
                card.Held = () => Run(MenuHorseDetail.Show(horse));
            Add(card);
        }

        Cards[0].Add(Crown());
    }

    /// <summary>By place, for a screen that adds marks of its own. The card of a horse is a <see cref="HorseCardSprite"/>.</summary>
    public IReadOnlyList<Card> Cards { get; }

    /// <inheritdoc cref="Card.OnCloth"/>
    public bool OnCloth
    {
        set
        {
            foreach (Card card in Cards)
                card.OnCloth = value;
        }
    }

    /// <summary>The crown on the corner of a leader's card.</summary>
    public static Sprite Crown() => new("crown") { At = new(-19, 26), Zoom = 0.8f, Angle = 24 };
}
