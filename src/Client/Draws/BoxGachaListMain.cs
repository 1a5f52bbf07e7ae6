using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Draws;

/// <summary>The horses or the Leis in the box of a draw, with a mark on those that are gone. A box with both has tabs.</summary>
public abstract class BoxGachaListMain<T> : CardListScreen<T> where T : class
{
    private readonly TabRow tabs;

    protected BoxGachaListMain(PresentItemType type)
    {
        Add(tabs = new(TextManager.GetTexts("gacha/box/tabs"), index => Above<GachaMenu>()!.ShowBox(Gacha, (PresentItemType)index)));
        tabs.Chosen = (int)type;
        TextLines = 0;
    }

    public NwDataGachaData Gacha { get; set; } = new();

    protected override string EmptyText => "gacha/box/empty";

    protected override float RoomAbove => HasTabs ? TabRow.Room + 2 : 0;

    private bool HasTabs => Gacha.GetBoxGachaHorses().Any() && Gacha.GetBoxGachaLeis().Any();

    public override void In()
    {
        tabs.Active = HasTabs;
        base.In();
    }

    protected override void Redraw()
    {
        Gacha = GachaMenu.Find(Gacha.GachaId) ?? Gacha;
        base.Redraw();
    }

    protected abstract bool IsGot(T thing);

    protected override CardMarks Marks(T thing) => IsGot(thing) ? new(CardStatus.Got) : CardMarks.None;

    protected override void ShowCount(NumPanel panel, int all) =>
        panel.Text = TextManager.Format("gacha/box/left", Listed.Count(thing => !IsGot(thing)), all);
}

/// <summary>The horses in the box of a draw.</summary>
public sealed class BoxGachaHorseListMain() : BoxGachaListMain<NwDataUserHorse>(PresentItemType.HorseCard)
{
    protected override IEnumerable<NwDataUserHorse> Items => Gacha.GetBoxGachaHorses();

    protected override Card MakeCard(NwDataUserHorse horse) => new HorseCardSprite(horse.Master);

    protected override bool IsGot(NwDataUserHorse horse) => Gacha.IsGot(PresentItemType.HorseCard, horse.HorseId);

    protected override Routine ShowDetail(NwDataUserHorse horse) => MenuHorseDetail.Show(new NwDataUserHorse(horse.Master, 1));
}

/// <summary>The Leis in the box of a draw.</summary>
public sealed class BoxGachaLeiListMain() : BoxGachaListMain<NwDataUserLei>(PresentItemType.Lei)
{
    protected override IEnumerable<NwDataUserLei> Items => Gacha.GetBoxGachaLeis();

    protected override Card MakeCard(NwDataUserLei lei) => new EvolutionItemSprite(lei.Master);

    protected override bool IsGot(NwDataUserLei lei) => Gacha.IsGot(PresentItemType.Lei, lei.Id);

    protected override Routine ShowDetail(NwDataUserLei lei) => MenuLeiDetail.Show(lei.Master);
}
