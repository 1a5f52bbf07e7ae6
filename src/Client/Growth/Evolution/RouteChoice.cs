using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>A horse, and boards with its routes and previews of what it becomes. A tap on a board leads to its confirm screen.</summary>
public abstract class RouteChoice : MenuBase
{
    private const float Gap = 4;

    private readonly Node summary = new() { X = 160 };

    protected RouteChoice()
    {
        Preload("cards");
        Add(summary, List, new LayoutAdjuster(Place));
    }

    public long HorseId { get; set; }

    protected ScrollList List { get; } = new() { Anchor = Anchor.Top, X = 160, Width = 306, RowLength = RouteBoard.BoardSize.Y };

    public override void In()
    {
        Place();
        ShowHorse();
        CommonScrollBar.Instance.SetData(List);
        base.In();
    }

    protected override void Redraw()
    {
        float place = List.Offset;
        ShowHorse();
        List.ScrollTo(place);
    }

    protected abstract void ShowRoutes(NwDataUserHorse horse);

    /// <param name="tapShowsLei">A tap on a material opens its detail and one on the preview chooses, not the other way round.</param>
    protected RouteBoard BoardOf(GrowthRoute route, bool tapShowsLei = false)
    {
        var materials = new MaterialRow(route);
        foreach (Card material in materials.Cards)
        {
            material.Held = () => Run(MaterialRow.ShowDetail(material));
            material.Tapped = tapShowsLei ? material.Held : Choose;
        }

        var preview = new HorseCardSprite(route.Result)
        {
            Param = new HorseListSort(HorseSortCategory.Evolution).Param,
            Marks = route.Lacks is [] ? CardMarks.None : new(CardStatus.Unavailable, route.Lacks),
        };
        preview.Held = () => Run(MenuHorseDetail.Show(route.Result));
        preview.Tapped = tapShowsLei ? Choose : preview.Held;
        return new(route.Kind, RouteBoard.FlagText(route), route.Result.Master.Name, preview, materials)
        {
            Note = StrengthOf(route) is { } strength ? TextManager.GetText($"farm/evolution/overallList/{strength}") : "",
            Tapped = Choose,
        };

        void Choose() => Above<EvolutionMain>()!.Confirm(route);
    }

    /// <summary>What the route improves. For a reincarnation that follows from the evolutions of the new card.</summary>
    private static string? StrengthOf(GrowthRoute route) => route.IsReincarnation
        ? GrowthRoute.Numbers(route.Result.Master.Evolutions).ToArray() switch
        {
            [1, 2] => "LeaderSkill",
            [1, 3] => "Skill",
            [1, 2, 3] => null,
            _ => "Ability",
        }
        : route.Number switch
        {
            2 => "Skill",
            3 => "LeaderSkill",
            _ => "Ability",
        };

    private void ShowHorse()
    {
        summary.Clear();
        List.Fill(0, static _ => new Node());

        // A reload of the account may have taken the horse away.
        if (UserDataManager.GetHorse(HorseId) is { } horse)
        {
            summary.Add(new HorseSummary(horse, () => Run(MenuHorseDetail.Show(horse))));
            ShowRoutes(horse);
        }
    }

    private void Place()
    {
        summary.Y = Area.Top - Gap - HorseSummary.PanelSize.Y / 2;
        List.Y = Area.Top - Gap - HorseSummary.PanelSize.Y - 2;
        List.Height = List.Y - Area.Bottom;
    }
}

/// <summary>All routes of a horse. The first that can be taken now is scrolled into view.</summary>
public sealed class OverallChoice : RouteChoice
{
    protected override void ShowRoutes(NwDataUserHorse horse)
    {
        List<GrowthRoute> routes = [.. GrowthRoute.AllOf(horse)];
        List.Fill(routes, route => BoardOf(route));
        List.JumpTo(Math.Max(0, routes.FindIndex(static route => route.Lacks is [])));
    }
}

/// <summary>The three branches of an ultimate evolution. One that the horse can't take is shown closed.</summary>
public sealed class EvolutionChoice : RouteChoice
{
    protected override void ShowRoutes(NwDataUserHorse horse) => List.Fill(
        horse.Master.Evolutions.Length,
        index => IsOpen(horse.Master, index + 1) ? BoardOf(GrowthRoute.Ultimate(horse, index + 1), tapShowsLei: true) : ClosedBoard());

    // A horse of the highest rank doesn't take the branch again that it belongs to.
    private static bool IsOpen(MasterHorseData card, int branch) =>
        card.EvolutionOf(branch).MaterialIds.Length > 0 && (card.Rank < HorseRank.UL || card.EvolutionType != branch);

    private static RouteBoard ClosedBoard()
    {
        string name = TextManager.GetText("farm/evolution/noBranch");
        return new(GrowthKind.Ultimate, RouteBoard.FlagText(GrowthKind.Ultimate), name, Card.Blank(), new Node()) { Alpha = 0.5f };
    }
}
