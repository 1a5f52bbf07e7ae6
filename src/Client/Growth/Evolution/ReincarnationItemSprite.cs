using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>The card of a Lei in a <see cref="ReincarnationItemList"/>. It fades in more slowly than others.</summary>
public sealed class ReincarnationItemSprite : EvolutionItemSprite
{
    public ReincarnationItemSprite(NwDataUserLei lei) : base(lei)
    {
    }

    public enum Status { Default, Unavailable, Selected }

    protected override float AppearTime => 0.6f;

    /// <summary>Shows the number of a pick. Any other card is shaded, unless it is enabled and has the default status.</summary>
    /// <param name="number">From 1; 0 for a card that is not picked.</param>
    public void SetStatus(Status status, int number = 0, bool isEnabled = true) =>
        Marks = new(status == Status.Default && isEnabled ? CardStatus.Default : CardStatus.Unavailable) { Number = number };
}
