using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>A grid of the cards of the tables. Those that the player has ever owned open their detail, and are counted.</summary>
public abstract class HorseBook : ListScreen<MasterHorseData>
{
    protected HorseBook(int columns) : base(columns) => Preload("cards");

    protected override string EmptyText => "book/empty";

    public override void In()
    {
        List.Scroll.ScrollTo(0);
        base.In();
    }

    protected static bool IsOwned(MasterHorseData card) => UserDataManager.GetCollectionList().Contains(card.HorseCardId);

    protected Card OwnedCard(MasterHorseData card)
    {
        return new HorseCardSprite(card) { Tapped = ShowDetail, Held = ShowDetail };

        void ShowDetail() => Run(MenuHorseDetail.Show(UserDataManager.CreateHorseDataFromCardId(card.HorseCardId)));
    }

    protected override void ShowCount(NumPanel panel, int all) => panel.SetHorseNumText(Listed.Count(IsOwned), all);
}
