using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>Stands for the ultimate evolutions of a card in place of its Leis: the cards that they lead to.</summary>
public sealed class EvolutionPanelSprite : Row
{
    private readonly Label invitation = new(TextManager.GetText("farm/evolution/chooseBranch"), Styles.Name.In(Colors.Claret)) { X = -9 };
    private readonly Sprite arrow = new("button-arrow") { X = 42 };

    public EvolutionPanelSprite(MasterHorseData card)
    {
        Gap = 4;
        foreach (HorseRoute branch in card.Evolutions.Where(static route => route.Exists))
            Add(new HorseCardSprite(MasterDataManager.Instance.GetHorseData(branch.TargetId)));
        Add(new Node { Size = new(104, Card.Side), Nodes = [invitation, arrow] });
    }

    public enum Status
    {
        Ultimate,

        /// <summary>The branches are shown dark.</summary>
        Parallel,
    }

    public void SetStatus(Status status) => Shade(status == Status.Parallel ? CardStatus.Unavailable : CardStatus.Default);

    /// <summary>Shades the whole panel as a card of this status is shaded.</summary>
    public void Shade(CardStatus status)
    {
        foreach (Card card in Children.OfType<Card>())
            card.Marks = new(status);
        invitation.Color = status == CardStatus.Default ? Colors.Claret : Colors.Quiet;
        arrow.Color = status == CardStatus.Default ? Color.White : Colors.ShadeDeep;
    }
}
