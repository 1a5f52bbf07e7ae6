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

    /// <summary>Called when the player chooses to ride alone.</summary>
    public Action? Chosen { get; set; }

    protected override TitleBar Bar => new(TitleBoardType.Normal);

    public override void In()
    {
        FooterManager.Instance?.SetFooterAction(MenuType.RaceList);
        List<RaceMultiSelectItem> ways = [new("single", "button-turf", Leader()) { Tapped = Chosen }];
        if (NwCmdBasicInfo.Known?.IsMulti != 1)
            ways.Add(new("multiClosed", "button-cream", new Sprite("icon-friends") { Size = new(70) }) { Enabled = false });

        rows.Clear();
        rows.Add(new Column(ways) { Gap = 10, At = Area.Middle });
        base.In();
    }

    private static Node Leader()
    {
        if (UserDataManager.GetUseLeaderHorse() is not { } leader)
            return new Sprite("icon-race") { Size = new(70) };

        var figure = new HorseFigureSprite { Zoom = 0.66f, Y = 14 };
        figure.SetData(leader.Master);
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
}
