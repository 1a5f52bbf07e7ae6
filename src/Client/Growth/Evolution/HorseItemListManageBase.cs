using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>A list of the evolution screen with a <see cref="RouteBoard"/> for each entry: a horse, and what it needs to grow.</summary>
public abstract class HorseItemListManageBase : ListScreen<NwDataUserHorse>
{
    protected HorseItemListManageBase(HorseListSort sort)
    {
        Preload("cards");
        Sort = sort;
        List.PerPage = 20;
        List.RowLength = RouteBoard.BoardSize.Y;
    }

    protected override HorseListSort Sort { get; }

    protected EvolutionMain Hub => Above<EvolutionMain>()!;

    /// <summary>How many of its horses have a normal evolution, whatever the filters hide.</summary>
    public int GetEvolutionableNum() => Items.Count(static horse => MasterDataManager.Instance.IsAbleToNormalEvolution(horse.Master));

    protected override void ShowCount(NumPanel panel, int all)
    {
        panel.SetEvolutionableHorseNumText(Listed.Count);
        panel.ShowChangeBtn(TutorialManager.IsExecutingTutorialType() ? null : Hub.TouchChange);
    }

    protected override void ShowPicks()
    {
        base.ShowPicks();
        if (Selection != null)
            List.Redraw();
    }

    /// <summary>The horse's card for its board: a tap chooses, a hold opens the detail.</summary>
    protected HorseCardSprite CardOf(NwDataUserHorse horse, CardMarks marks, Action choose) => new(horse)
    {
        Text = horse.GetEvolutionText(Sort.Param),
        Marks = marks.Among(Selection, horse),
        Tapped = choose,
        Held = () => Run(MenuHorseDetail.Show(horse)),
    };
}
