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

    public void SetStatus(Status status)
    {
        bool isDark = status == Status.Parallel;
        foreach (Card card in Children.OfType<Card>())
            card.Marks = new(isDark ? CardStatus.Unavailable : CardStatus.Default);
        invitation.Color = isDark ? Colors.Quiet : Colors.Claret;
        arrow.Color = isDark ? Colors.ShadeDeep : Color.White;
    }
}
