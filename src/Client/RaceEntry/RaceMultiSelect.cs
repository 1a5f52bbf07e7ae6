using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.RaceEntry;

/// <summary>The first page of the race tab: the ways to ride.</summary>
public sealed class RaceMultiSelect : MenuBase
{
    private readonly Node rows = new();

    public RaceMultiSelect()
    {
        Panel = new SuggestPanel("race/banner", static () => MainMenuLogic.OpenAddress(GlobalConfig.NormalRaceUrl));
        Add(rows);
    }

    /// <summary>Whether the server lets players ride together.</summary>
    public static bool MultiModeEnable => NwCmdBasicInfo.Known?.IsMulti == 1;

    /// <summary>Called when the player chooses to ride alone.</summary>
    public Action? Alone { get; set; }

    /// <summary>Called when the player chooses to ride with others.</summary>
    public Action? Together { get; set; }

    protected override TitleBar Bar => new(TitleBoardType.Normal);

    public override void In()
    {
        FooterManager.Instance?.SetFooterAction(MenuType.RaceList);
        var alone = new RaceMultiSelectItem("single", "button-turf", Leader()) { Tapped = Alone };
        RaceMultiSelectItem together =
            MultiModeEnable ? new("multi", "button-claret", Herd()) { Tapped = Together } : RaceMultiSelectItem.Closed();
        rows.Clear();
        rows.Add(new Column(alone, together) { Gap = 10, At = Area.Middle });
        base.In();
    }

    private static Node Leader() => UserDataManager.GetUseLeaderHorse() is { } leader
        ? Figure(leader, new(0, 14), zoom: 0.66f)
        : new Sprite("icon-race") { Size = new(70) };

    // The horses behind the leader, abreast.
    private static Node Herd()
    {
        NwDataUserHorse[] horses = [.. UserDataManager.GetUseTeamHorses().Skip(1).OfType<NwDataUserHorse>().Take(3)];
        return horses.Length < 2
            ? new Sprite("icon-friends") { Size = new(70) }
            : new Node { Nodes = [.. horses.Select(static (horse, row) => Figure(horse, new(20 - 22 * row, 12 - 8 * row), zoom: 0.5f))] };
    }

    private static HorseFigureSprite Figure(NwDataUserHorse horse, Vector2 at, float zoom)
    {
        var figure = new HorseFigureSprite { At = at, Zoom = zoom };
        figure.SetData(horse.Master);
        return figure;
    }
}

/// <summary>A large button for one way to ride: a picture, a name and what it means.</summary>
public sealed class RaceMultiSelectItem : Button
{
    /// <param name="way">Its texts stand under "race/ways".</param>
    public RaceMultiSelectItem(string way, string look, Node picture)
    {
        Size = new(296, 124);
        Look = look;
        picture.X = -80;
        Add(
            picture,
            new Label(TextManager.GetText($"race/ways/{way}/name"), Styles.Large.OnCloth()) { At = new(62, 24), MaxWidth = 150 },
            new Label(TextManager.GetText($"race/ways/{way}/detail"), Styles.Text.OnCloth())
            {
                At = new(62, -14),
                WrapWidth = 150,
                Align = Align.Center,
            });
    }

    /// <summary>The row that says that nobody can ride together today.</summary>
    public static RaceMultiSelectItem Closed() =>
        new RaceMultiSelectItem("multiClosed", "button-cream", new Sprite("icon-friends") { Size = new(70) })
            .Close(TextManager.GetText("race/ways/multiClosed/detail"));
}
