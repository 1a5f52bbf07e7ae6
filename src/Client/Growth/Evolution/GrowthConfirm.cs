using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>The last screen before a horse takes a route: before and after, the materials, the price and the button.</summary>
public abstract class GrowthConfirm : MenuBase
{
    private const float Gap = 4;

    private readonly Node page = new();
    private Label heading = null!;

    protected GrowthConfirm()
    {
        Preload("cards");
        Add(page);
    }

    public GrowthRoute Route { get; set; } = null!;

    public Node Price { get; private set; } = null!;

    public Button ActionButton { get; private set; } = null!;

    public override void In()
    {
        ShowRoute();
        base.In();
    }

    protected override void Redraw()
    {
        ShowRoute();
        LeaveIfOutdated();
    }

    protected override void EndInAnim() => LeaveIfOutdated();

    // A horse that has grown already takes no route twice. A lesson that ends here has a way of its own.
    private void LeaveIfOutdated()
    {
        if (Route.IsOutdated && ScreenTransition.IsWithinReach)
            Above<EvolutionMain>()!.ReturnToList();
    }

    private void ShowRoute()
    {
        Route = Route.Renewed();
        var materials = new MaterialRow(Route, showsPicks: true) { Y = Route.IsReincarnation ? 4 : 1 };
        materials.Zoom = MathF.Min(1, 62 / LayoutGroup.Bounds(materials).Height);
        foreach ((int slot, Card card) in materials.Cards.Index())
        {
            card.Tapped = () => Run(TapMaterial(slot, card));
            card.Held = () => Run(MaterialRow.ShowDetail(card));
        }

        var column = new Column(
            new RouteComparison(Route, horse => Run(MenuHorseDetail.Show(horse))),
            new Sprite("panel") { Size = new(306, 76), Nodes = [materials] },
            Checkout())
        { Gap = Gap, At = Area.Middle };

        // The figures only fit on a tall screen.
        if (Area.Height - LayoutGroup.Bounds(column).Height > RouteFigures.PanelSize.Y + 3 * Gap)
            column.Insert(0, new RouteFigures(Route));
        column.Arrange();
        page.Clear();
        page.Add(column);
    }

    protected abstract Routine TapMaterial(int slot, Card card);

    /// <summary>Asks the server. Null if it has refused or the player has given up.</summary>
    protected abstract Routine<GrowthOutcome?> Send();

    protected async Routine<bool> Pay(Payment payment) => await Pay(payment, SayReplyIsLost) == NetworkError.NoError;

    private void SayReplyIsLost()
    {
        heading.Text = TextManager.GetText("farm/unanswered");
        heading.Color = Colors.Claret;
        heading.MaxWidth = 140;
    }

    private Sprite Checkout()
    {
        // By its name in the texts, which say what is missing and, on a tap, the way there.
        string? lack =
            Route.IsShortOfLevel ? "Level"
            : Route.IsShortOfMaterial ? Route.IsReincarnation ? "Horses" : "Leis"
            : Route.IsShortOfMoney ? "Money"
            : null;
        string price = Route.IsShortOfMoney ? TextManager.Format("farm/evolution/needCoinValueNoMoney", Route.Price) : $"{Route.Price:N0}";
        heading = lack == null
            ? new Label(TextManager.GetText("farm/evolution/needCoinName"), Styles.Small.In(Colors.Quiet))
            : new Label(Tell("need"), Styles.SmallValue.In(Colors.Claret));

        // A lesson enables the button when it has explained the screen.
        bool isReady = lack == null && !TutorialManager.IsExecutingTutorialType();
        ActionButton = new Button($"farm/evolution/action/{Route.Kind}")
        {
            X = 76, Size = new(136, 42), Enabled = isReady, Tapped = () => PayOrRepeat(TouchActionBtn),
        };
        if (lack != null)
            ActionButton.Close(Tell("closed"));
        Row coins = new(new Sprite("coin") { Size = new(18) }, new Label(price, Styles.Name)) { Gap = 3 };
        Price = new Column(heading, coins) { X = -70, Gap = 1 };
        return new("panel") { Size = new(306, 60), Nodes = [Price, ActionButton] };

        string Tell(string what) => TextManager.Format($"farm/evolution/{what}{lack}", Route.Horse.Master.MaxLevel);
    }

    /// <summary>A team that would cost too much with the grown horse, the active one first.</summary>
    private (int Team, int Cost)? DearTeam()
    {
        int more = Route.Result.Master.Cost - Route.Horse.Master.Cost;
        int limit = UserDataManager.GetMaxCost();
        IEnumerable<(int Team, int Cost)?> teams =
            from team in UserDataManager.GetTeamDatas()
            where Route.Horse.IsOrganized && team.Horses.Contains(Route.Horse.HorseId)
            let cost = UserDataManager.GetTeamCost(team.Id)
            where cost <= limit && cost + more > limit
            orderby team.Id != UserDataManager.GetUseTeamId()
            select ((int, int)?)(team.Id, cost + more);
        return teams.FirstOrDefault();
    }

    private async Routine TouchActionBtn()
    {
        if (DearTeam() is var (team, cost))
        {
            string warning = TextManager.Format(
                "GrowthBeyondCost/detail", TextType.CommonWindow, Route.Result.Master.Cost, team, cost, UserDataManager.GetMaxCost());
            if (await CommonWindow.Ask("GrowthBeyondCost", warning) != 0)
                return;
        }

        // A lesson asks nothing and costs nothing.
        GrowthOutcome? outcome = TutorialManager.IsExecutingTutorialType() ? new(Route.Result, PlateNo: 0, Title: "") : await Send();
        if (outcome != null)
            Above<EvolutionMain>()!.Celebrate(Route, outcome);
    }
}

/// <summary>Confirms an evolution. The Leis are picked for the player.</summary>
public sealed class EvolutionConfirm : GrowthConfirm
{
    protected override Routine TapMaterial(int slot, Card card) => MaterialRow.ShowDetail(card);

    protected override async Routine<GrowthOutcome?> Send()
    {
        var evolution = NetworkManager.GetCmd<NwCmdHorseEvolution>();
        if (!await Pay(evolution.ExecCmd(Route.Horse.HorseId, Route.MaterialIds, Route.Price, Route.Number)))
            return null;

        NwDataHorseEvolution reply = evolution.GetData();
        return new(reply.EvolutionHorse, reply.PlateNo, reply.GetTitle);
    }
}

/// <summary>Confirms a reincarnation. A tap on a material lets the player pick another horse for its place.</summary>
public sealed class ReincarnationConfirm : GrowthConfirm
{
    protected override async Routine TapMaterial(int slot, Card card) =>
        await Enter<ReincarnationMaterialSelect>(list => list.Slot = slot);

    protected override async Routine<GrowthOutcome?> Send()
    {
        var reincarnation = NetworkManager.GetCmd<NwCmdHorseReincarnation>();
        if (!await Pay(reincarnation.ExecCmd(Route.Horse.HorseId, Route.MaterialIds, Route.Price)))
            return null;

        NwDataHorseReincarnation reply = reincarnation.GetData();
        return new(reply.ReincarnationHorse, reply.PlateNo, reply.GetTitle);
    }
}
